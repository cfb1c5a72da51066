import type { SampleSubTopic } from '../format';

const lists: SampleSubTopic = {
  title: 'जोड्या लावा',
  questions: [
    {
      question:
        'योग्य जोड्या जुळवा:\\nA. गीतारहस्य\\nB. शतपत्रे\\nC. गुलामगिरी\\ni. लोकहितवादी\\nii. लोकमान्य टिळक\\niii. महात्मा फुले',
      options: ['A-ii, B-i, C-iii', 'A-i, B-ii, C-iii', 'A-iii, B-i, C-ii', 'A-ii, B-iii, C-i'],
      answer: 'A-ii, B-i, C-iii',
      explanation: 'टिळकांनी गीतारहस्य मंडालेच्या तुरुंगात लिहिले.',
      difficulty: 'EASY',
      type: 'MATCH',
    },
    {
      question:
        'जोड्या जुळवा:\nस्तंभ अ : धरण\n1) कोयना\n2) जायकवाडी\n3) उजनी\nस्तंभ ब : जिल्हा\nअ) सोलापूर\nब) सातारा\nक) छत्रपती संभाजीनगर',
      options: ['1-ब, 2-क, 3-अ', '1-अ, 2-ब, 3-क', '1-क, 2-ब, 3-अ', '1-ब, 2-अ, 3-क'],
      answer: '1-ब, 2-क, 3-अ',
      explanation: 'जायकवाडी धरण पैठणजवळ गोदावरी नदीवर आहे.',
      difficulty: 'MEDIUM',
      type: 'MATCH',
      stored: { difficulty: 'Moderate' },
    },
    {
      question:
        'खालीलपैकी कोणती जोडी चुकीची आहे?\nअ. वि. दा. सावरकर - अभिनव भारत\nब. म. गो. रानडे - सार्वजनिक सभा\nक. वि. रा. शिंदे - डिप्रेस्ड क्लासेस मिशन\nड. धों. के. कर्वे - आर्य समाज',
      options: ['अ', 'ब', 'क', 'ड'],
      answer: 'ड',
      explanation: 'धों. के. कर्वे यांनी स्त्री शिक्षणाचे काम केले; आर्य समाज दयानंद सरस्वतींनी स्थापन केला.',
      difficulty: 'MEDIUM',
      type: 'MATCH',
    },
    {
      question:
        'यादी-I\n(A) माथेरान\n(B) चिखलदरा\n(C) तोरणमाळ\nयादी-II\n(i) अमरावती\n(ii) नंदुरबार\n(iii) रायगड\nथंड हवेची ठिकाणे आणि जिल्हे यांची योग्य जोडी कोणत्या पर्यायात आहे?',
      options: ['A-iii, B-i, C-ii', 'A-i, B-iii, C-ii', 'A-iii, B-ii, C-i', 'A-ii, B-i, C-iii'],
      answer: 'A-iii, B-i, C-ii',
      explanation: 'चिखलदरा हे विदर्भातील थंड हवेचे ठिकाण आहे.',
      difficulty: 'EASY',
      type: 'MATCH',
      stored: { answerIndex: '0' },
    },
    {
      question:
        'जोड्या लावा: (अ) वारली चित्रकला (ब) पैठणी (क) हिमरू (i) येवला (ii) छत्रपती संभाजीनगर (iii) पालघर',
      options: ['अ-iii, ब-i, क-ii', 'अ-i, ब-iii, क-ii', 'अ-iii, ब-ii, क-i', 'अ-ii, ब-i, क-iii'],
      answer: 'अ-iii, ब-i, क-ii',
      explanation: 'पैठणी आज मुख्यतः येवला येथे विणली जाते.',
      difficulty: 'MEDIUM',
      type: 'MATCH',
    },
  ],
};

const facts: SampleSubTopic = {
  title: 'महाराष्ट्राविषयी प्रश्न',
  questions: [
    {
      question: 'नाशिक शहर ___ काठी वसले आहे.',
      options: ['कृष्णा नदी', 'गोदावरी नदी', 'भीमा नदी', 'तापी नदी'],
      answer: 'गोदावरी नदी',
      explanation: 'गोदावरीचा उगम त्र्यंबकेश्वर येथे होतो.',
      difficulty: 'EASY',
      type: 'FILL_BLANK',
    },
    {
      question: 'महाराष्ट्र राज्याची स्थापना केव्हा झाली?',
      options: ['1 मे 1960', '1 नोव्हेंबर 1956', '26 जानेवारी 1950', '15 ऑगस्ट 1947'],
      answer: '1 मे 1960',
      explanation: 'मुंबई राज्याचे विभाजन होऊन महाराष्ट्र आणि गुजरात ही राज्ये झाली.',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
      stored: {
        options: undefined,
        option1: '1 मे 1960',
        option2: '1 नोव्हेंबर 1956',
        option3: '26 जानेवारी 1950',
        option4: '15 ऑगस्ट 1947',
        answerIndex: undefined,
        answer: 1,
      },
    },
    {
      question: 'कळसूबाई शिखराची उंची सुमारे किती मीटर आहे?',
      options: ['1438', '1567', '1646', '2695'],
      answer: '1646',
      explanation: 'हे महाराष्ट्रातील सर्वात उंच शिखर आहे.',
      difficulty: 'MEDIUM',
      type: 'NUMERICAL',
      stored: { options: [1438, 1567, 1646, 2695], answerIndex: '2', difficulty: 'Medium' },
    },
    {
      question:
        'विधान (A): कोकणात पश्चिम महाराष्ट्राच्या पठारापेक्षा जास्त पाऊस पडतो.\\nकारण (R): सह्याद्री नैर्ऋत्य मोसमी वारे अडवतो.',
      options: [
        'A आणि R दोन्ही बरोबर, R हे A चे योग्य स्पष्टीकरण',
        'A आणि R दोन्ही बरोबर, पण R हे A चे स्पष्टीकरण नाही',
        'A बरोबर, R चूक',
        'A चूक, R बरोबर',
      ],
      answer: 'A आणि R दोन्ही बरोबर, R हे A चे योग्य स्पष्टीकरण',
      explanation: 'पठार पर्जन्यछायेच्या प्रदेशात येते.',
      difficulty: 'EASY',
      type: 'ASSERTION_REASON',
    },
    {
      question: '\n"दीनबंधू" हे वृत्तपत्र कोणी सुरू केले?\n\n',
      options: ['कृष्णराव भालेकर', 'गो. ग. आगरकर', 'बाळशास्त्री जांभेकर', 'शि. म. परांजपे'],
      answer: 'कृष्णराव भालेकर',
      explanation: 'ते 1877 मध्ये सुरू झाले. बाळशास्त्री जांभेकर यांनी "दर्पण" सुरू केले.',
      difficulty: 'HARD',
      type: 'DIRECT_FACT',
      stored: { answerIndex: undefined, correctAnswer: 'कृष्णराव भालेकर ' },
    },
    {
      question: 'जुन्या हैदराबाद संस्थानातील मराठी भाषक जिल्ह्यांचा प्रदेश कोणता?',
      options: ['विदर्भ ', 'मराठवाडा ', 'खानदेश ', 'कोकण '],
      answer: 'मराठवाडा ',
      explanation: 'हा प्रदेश 17 सप्टेंबर 1948 रोजी मुक्त झाला.',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
      stored: { answerIndex: undefined, answer: 'मराठवाडा' },
    },
  ],
};

export const marathiPaper = [lists, facts];
