import type { SampleSubTopic } from '../format';

// "ढ़" is one character or two, depending on the keyboard.
const CHANDIGARH = 'चण्डीग\u0922\u093c';
const CHANDIGARH_SHORT = 'चण्डीग\u095d';

const lists: SampleSubTopic = {
  title: 'सूचियाँ',
  questions: [
    {
      question:
        'सूची-I को सूची-II से सुमेलित कीजिए और नीचे दिए गए कूट से सही उत्तर चुनिए:\nसूची-I (रचना)\nA. गोदान\nB. कामायनी\nC. मधुशाला\nD. भारत-भारती\nसूची-II (रचनाकार)\ni. जयशंकर प्रसाद\nii. हरिवंश राय बच्चन\niii. प्रेमचन्द\niv. मैथिलीशरण गुप्त',
      options: [
        'A-iii, B-i, C-ii, D-iv',
        'A-i, B-iii, C-ii, D-iv',
        'A-iii, B-ii, C-i, D-iv',
        'A-iv, B-i, C-ii, D-iii',
      ],
      answer: 'A-iii, B-i, C-ii, D-iv',
      explanation: 'गोदान प्रेमचन्द का अन्तिम पूर्ण उपन्यास है।',
      difficulty: 'MEDIUM',
      type: 'MATCH',
      stored: { difficulty: 'Moderate' },
    },
    {
      question:
        'सही मिलान कीजिए:\n(अ) हॉकी - (ii) ध्यानचंद\n(ब) शतरंज - (iii) विश्वनाथन आनंद\n(स) बैडमिंटन - (i) प्रकाश पादुकोण\nऊपर दिए गए कितने युग्म सही हैं?',
      options: ['केवल एक', 'केवल दो', 'तीनों', 'कोई नहीं'],
      answer: 'तीनों',
      explanation: 'प्रकाश पादुकोण ने 1980 में ऑल इंग्लैंड प्रतियोगिता जीती।',
      difficulty: 'EASY',
      type: 'MATCH',
      stored: { answerIndex: '2' },
    },
    {
      question:
        'निम्नलिखित में से कौन-से युग्म का मिलान सही नहीं है?\n1. सी. वी. रामन - भौतिकी\n2. एम. एस. स्वामीनाथन - कृषि\n3. ए. पी. जे. अब्दुल कलाम - चिकित्सा',
      options: ['केवल 1', 'केवल 2', 'केवल 3', 'सभी सही हैं'],
      answer: 'केवल 3',
      explanation: 'अब्दुल कलाम प्रक्षेपास्त्रों और रॉकेट पर काम करते थे।',
      difficulty: 'EASY',
      type: 'MATCH',
    },
    {
      question:
        'मिलान कीजिए: (A) भारत छोड़ो आन्दोलन (1942) (B) दांडी यात्रा (1930) (C) चम्पारण सत्याग्रह (1917) (i) नील की खेती (ii) नमक कर (iii) "करो या मरो"',
      options: ['A-iii, B-ii, C-i', 'A-i, B-ii, C-iii', 'A-ii, B-iii, C-i', 'A-iii, B-i, C-ii'],
      answer: 'A-iii, B-ii, C-i',
      explanation:
        'चम्पारण के किसानों से जबरन नील की खेती करवाई जाती थी। लोकमान्य टिळक तब मांडले से लौट चुके थे।',
      difficulty: 'EASY',
      type: 'MATCH',
    },
    {
      question:
        'सूची-I\\nA. सतलुज\\nB. चम्बल\\nC. दामोदर\\nसूची-II\\n1. गांधी सागर\\n2. मैथन\\n3. भाखड़ा\\nनदियों का बाँधों से सही मिलान किस कूट में है?',
      options: ['A-3, B-1, C-2', 'A-1, B-3, C-2', 'A-3, B-2, C-1', 'A-2, B-1, C-3'],
      answer: 'A-3, B-1, C-2',
      explanation: 'मैथन बाँध दामोदर की सहायक नदी बराकर पर है।',
      difficulty: 'MEDIUM',
      type: 'MATCH',
      stored: { difficulty: 'Medium' },
    },
  ],
};

const facts: SampleSubTopic = {
  title: 'सामान्य ज्ञान',
  questions: [
    {
      question: 'पंजाब और हरियाणा, दोनों की राजधानी कौन-सा नगर है?',
      options: ['अमृतसर', 'लुधियाना', CHANDIGARH, 'शिमला'],
      answer: CHANDIGARH,
      explanation: 'यह नगर एक केन्द्र शासित प्रदेश भी है।',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
      stored: {
        options: ['अमृतसर', 'लुधियाना', CHANDIGARH_SHORT, 'शिमला'],
        answerIndex: undefined,
        answer: CHANDIGARH,
      },
    },
    {
      question:
        'कथन (A): समुद्र के पास के नगरों में गर्मी और सर्दी का अन्तर कम होता है।\nकारण (R): पानी भूमि से धीरे गर्म और धीरे ठंडा होता है।',
      options: [
        'A और R दोनों सही हैं, और R, A की सही व्याख्या है',
        'A और R दोनों सही हैं, पर R, A की सही व्याख्या नहीं है',
        'A सही है, पर R गलत है',
        'A गलत है, पर R सही है',
      ],
      answer: 'A और R दोनों सही हैं, और R, A की सही व्याख्या है',
      explanation: 'इसी कारण मुम्बई में दिल्ली से कम सर्दी पड़ती है।',
      difficulty: 'MEDIUM',
      type: 'ASSERTION_REASON',
    },
    {
      question: 'भारत का राष्ट्रीय जलीय जीव कौन-सा है?',
      options: ['घड़ियाल', 'गंगा डॉल्फिन', 'कछुआ', 'रोहू'],
      answer: 'गंगा डॉल्फिन',
      explanation: 'इसे 2009 में राष्ट्रीय जलीय जीव घोषित किया गया।',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
      stored: {
        options: undefined,
        option1: 'घड़ियाल',
        option2: 'गंगा डॉल्फिन',
        option3: 'कछुआ',
        option4: 'रोहू',
        answerIndex: '1',
      },
    },
    {
      question: 'संविधान सभा की प्रारूप समिति के अध्यक्ष कौन थे?',
      options: ['डॉ. राजेन्द्र प्रसाद', 'डॉ. बी. आर. अम्बेडकर', 'के. एम. मुंशी', 'बी. एन. राव'],
      answer: 'डॉ. बी. आर. अम्बेडकर',
      explanation: 'डॉ. राजेन्द्र प्रसाद संविधान सभा के अध्यक्ष थे।',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
      stored: { answerIndex: undefined, answer: 'डॉ. बी. आर. अम्बेडकर ' },
    },
    {
      question:
        '\n\nनिम्नलिखित कथनों पर विचार कीजिए:<br>1. लोक सभा का कार्यकाल सामान्यतः पाँच वर्ष है।<br>2. राज्य सभा के एक-तिहाई सदस्य हर दो वर्ष में सेवानिवृत्त होते हैं।<br>इनमें से कौन-सा सही है?\n',
      options: ['केवल 1', 'केवल 2', '1 और 2 दोनों', 'न 1 और न 2'],
      answer: '1 और 2 दोनों',
      explanation: 'राज्य सभा के सदस्य छह वर्ष के लिए चुने जाते हैं।',
      difficulty: 'EASY',
      type: 'STATEMENT',
    },
  ],
};

export const hindiPaper = [lists, facts];
