import type { QuestionFormat } from '../../src/api/shapes/questions';
import type { SampleQuestion } from '../content/format';

// As many questions as a play of each game has rounds, so that every play shows all of them. No first
// line is there twice: the journeys know a question by it.

interface Row {
  question: string;
  answer: string;
  others: string[];
  explanation: string;
}

const DIFFICULTIES = ['EASY', 'MEDIUM', 'HARD'] as const;

const rows = (type: QuestionFormat, list: Row[]): SampleQuestion[] =>
  list.map(({ others, ...row }, at) => ({
    ...row,
    options: others.toSpliced(at % (others.length + 1), 0, row.answer),
    difficulty: DIFFICULTIES[at % DIFFICULTIES.length]!,
    type,
  }));

const swapped = (parts: string[], one: number, other: number) =>
  parts.with(one, parts[other]!).with(other, parts[one]!);

/** The right option and three that mix it up. */
function mixed(parts: string[], written: (parts: string[]) => string) {
  const others = [swapped(parts, 0, 1), swapped(parts, 1, 2), swapped(parts, 0, 2)];
  return { answer: written(parts), others: others.map(written) };
}

/** "2 1 3": the events in their order. */
const inOrder = (question: string, order: string, explanation: string): Row => ({
  question,
  explanation,
  ...mixed(order.split(' '), (parts) => parts.join(', ')),
});

/** "ii i iii": the partners of A, B and C. */
const inPairs = (question: string, partners: string, explanation: string): Row => ({
  question,
  explanation,
  ...mixed(partners.split(' '), (parts) =>
    parts.map((partner, at) => `${'ABCD'[at]}-${partner}`).join(', '),
  ),
});

/** By chapter. */
export const arenaGames: Record<string, SampleQuestion[]> = {
  'True or False': [
    {
      question:
        'Which of the following statements are correct?\n1. The Rajya Sabha can be dissolved.\n2. Money bills begin in the Rajya Sabha.',
      options: ['Only 1', 'Only 2', 'Both 1 and 2', 'Neither 1 nor 2'],
      answer: 'Neither 1 nor 2',
      explanation: 'The Rajya Sabha is permanent, and money bills begin in the Lok Sabha.',
      difficulty: 'EASY',
      type: 'STATEMENT',
    },
    ...rows('STATEMENT', [
      {
        question:
          'भारताच्या राष्ट्रपतींच्या निवडणुकीविषयी खाली दिलेल्या विधानांचा काळजीपूर्वक विचार करा आणि त्यांतील योग्य विधाने ओळखा:\n1. राष्ट्रपतींची निवड संसदेच्या दोन्ही सभागृहांचे आणि राज्यांच्या विधानसभांचे निवडून आलेले सदस्य मिळून करतात.\n2. राज्यांच्या विधान परिषदांचे सदस्यही राष्ट्रपतींच्या निवडणुकीत मतदान करतात.\n3. राष्ट्रपतींचा कार्यकाल पदग्रहणाच्या दिवसापासून पाच वर्षांचा असतो.',
        answer: 'फक्त 1 आणि 3',
        others: ['फक्त 1 आणि 2', 'फक्त 2 आणि 3', 'वरील सर्व'],
        explanation: 'कलम ५४ नुसार विधान परिषदांचे सदस्य या निवडणुकीत मतदान करत नाहीत.',
      },
      {
        question:
          'महाराष्ट्रातील नद्यांविषयी कोणते विधान चुकीचे आहे?\n1. गोदावरी नदी नाशिक जिल्ह्यात त्र्यंबकेश्वर येथे उगम पावते.\n2. कृष्णा नदी अरबी समुद्राला मिळते.\n3. तापी नदी पश्चिमेकडे वाहते.',
        answer: 'फक्त 2',
        others: ['फक्त 1', 'फक्त 3', 'वरीलपैकी एकही नाही'],
        explanation: 'कृष्णा नदी बंगालच्या उपसागराला मिळते.',
      },
      {
        question:
          'भारताच्या संविधान सभेविषयी कोणती विधाने बरोबर आहेत?\n1. महात्मा गांधी तिचे अध्यक्ष होते.\n2. तिची पहिली बैठक १९५० मध्ये झाली.',
        answer: 'दोन्ही नाही',
        others: ['फक्त 1', 'फक्त 2', '1 आणि 2'],
        explanation: 'डॉ. राजेंद्र प्रसाद तिचे अध्यक्ष होते; पहिली बैठक ९ डिसेंबर १९४६ रोजी झाली.',
      },
      {
        question:
          'नीचे दिए गए कथनों को ध्यान से पढ़िए और बताइए कि इनमें से कौन से कथन सत्य हैं:\n1. गंगा डॉल्फ़िन भारत का राष्ट्रीय जलीय जीव है।\n2. राजधानी को कलकत्ता से दिल्ली ले जाने की घोषणा 1911 के दिल्ली दरबार में की गई थी।\n3. गंगा नदी अरब सागर में गिरती है।',
        answer: 'केवल 1 और 2',
        others: ['केवल 1 और 3', 'केवल 2 और 3', 'उपर्युक्त सभी'],
        explanation: 'गंगा नदी बंगाल की खाड़ी में गिरती है।',
      },
      {
        question:
          'भारत के पड़ोसी देशों के बारे में असत्य कथन पहचानिए:\n1. नेपाल की सीमा बिहार से लगती है।\n2. श्रीलंका एक द्वीपीय देश है।\n3. भूटान की सीमा राजस्थान से लगती है।',
        answer: 'केवल 3',
        others: ['केवल 1', 'केवल 2', 'इनमें से कोई नहीं'],
        explanation: 'भूटान की सीमा सिक्किम, पश्चिम बंगाल, असम और अरुणाचल प्रदेश से लगती है।',
      },
      {
        question:
          'Which of these statements about the human heart are true?\n1. It has four chambers.\n2. Its right side pumps blood to the lungs.\n3. Its left side pumps blood to the rest of the body.',
        answer: 'All of the above',
        others: ['1 and 2 only', '1 and 3 only', '2 and 3 only'],
        explanation: 'Blood passes through the heart twice on its way round the body.',
      },
      {
        question:
          'Which statement about the Election Commission of India is not correct?\n1. Its members are appointed by the President.\n2. It conducts the elections to the Panchayats of every State.\n3. It conducts the elections to the Lok Sabha.',
        answer: '2 only',
        others: ['1 only', '3 only', 'None of the above'],
        explanation: 'The State Election Commissions conduct the elections to Panchayats.',
      },
    ]),
  ],
  'Type It': [
    {
      question: 'A national emergency is proclaimed under ____ of the Constitution.',
      options: ['Article 352', 'Article 356', 'Article 360', 'Article 365'],
      answer: 'Article 352',
      explanation: 'Article 356 is about the emergency of a state.',
      difficulty: 'EASY',
      type: 'FILL_BLANK',
    },
    ...rows('FILL_BLANK', [
      {
        question:
          'महाराष्ट्र राज्याची स्थापना १ मे १९६० रोजी झाली, तेव्हा राज्याचे पहिले मुख्यमंत्री म्हणून ____ यांनी सूत्रे हाती घेतली.',
        answer: 'यशवंतराव चव्हाण',
        others: ['वसंतराव नाईक', 'मारोतराव कन्नमवार', 'शंकरराव चव्हाण'],
        explanation: 'त्यांच्यानंतर १९६२ मध्ये मारोतराव कन्नमवार मुख्यमंत्री झाले.',
      },
      {
        question: 'समुद्रसपाटीला शुद्ध पाणी ____ अंश सेल्सिअस तापमानाला उकळते.',
        answer: '१००',
        others: ['५०', '८०', '२१२'],
        explanation: 'फॅरनहाइट मापनात हेच तापमान २१२ अंश असते.',
      },
      {
        question: 'अहिंसक ‘____ चळवळ’ महात्मा गांधींनी १९२० मध्ये सुरू केली.',
        answer: 'असहकार',
        others: ['भूदान', 'होमरूल', 'सहकार'],
        explanation: 'चौरीचौरा येथील हिंसाचारानंतर १९२२ मध्ये ती मागे घेण्यात आली.',
      },
      {
        question: 'भारत का राष्ट्रगान ‘जन गण मन’ ____ ने लिखा है।',
        answer: 'रवींद्रनाथ टैगोर',
        others: ['बंकिमचंद्र चट्टोपाध्याय', 'सुब्रह्मण्य भारती', 'मैथिलीशरण गुप्त'],
        explanation: 'राष्ट्रगीत ‘वंदे मातरम्’ बंकिमचंद्र चट्टोपाध्याय की रचना है।',
      },
      {
        question: 'आगरा का ताजमहल बनवाने वाले मुग़ल बादशाह ____ ने दिल्ली का लाल किला भी बनवाया था।',
        answer: 'शाहजहाँ',
        others: ['अकबर', 'जहाँगीर', 'औरंगज़ेब'],
        explanation: 'लाल किले का निर्माण 1639 में शुरू हुआ।',
      },
      {
        question:
          'Green plants make their food with the help of light; this process is called ____.',
        answer: 'photosynthesis',
        others: ['respiration', 'transpiration', 'germination'],
        explanation: 'Carbon dioxide and water turn into sugar, and oxygen is set free.',
      },
      {
        question: 'The planet nearest to the Sun is ____.',
        answer: 'Mercury',
        others: ['Venus', 'Mars', 'Jupiter'],
        explanation: 'It takes 88 days to go round the Sun.',
      },
    ]),
  ],
  'Odd One Out': rows('ODD_ONE_OUT', [
    {
      question: 'बंगालच्या उपसागराला मिळणाऱ्या नद्यांच्या गटात न बसणारी नदी ओळखा.',
      answer: 'नर्मदा',
      others: ['गोदावरी', 'कृष्णा', 'महानदी'],
      explanation: 'नर्मदा अरबी समुद्राला मिळते.',
    },
    {
      question: 'चारही बाजूंनी समुद्राने वेढलेल्या महाराष्ट्रातील किल्ल्यांच्या गटात न बसणारा किल्ला कोणता?',
      answer: 'प्रतापगड',
      others: ['मुरुड-जंजिरा', 'सिंधुदुर्ग', 'सुवर्णदुर्ग'],
      explanation: 'प्रतापगड हा सातारा जिल्ह्यातील डोंगरी किल्ला आहे.',
    },
    {
      question: 'भारतीय राज्यघटनेतील मूलभूत हक्कांच्या गटात न बसणारा हक्क कोणता?',
      answer: 'कायद्याच्या आधाराशिवाय मालमत्तेपासून वंचित न केले जाण्याचा हक्क',
      others: [
        'कायद्यापुढे समानता आणि कायद्याचे समान संरक्षण मिळण्याचा हक्क',
        'सदसद्विवेकबुद्धीचे आणि धर्माचरणाचे स्वातंत्र्य',
        'मानवी अपव्यापार आणि वेठबिगारी यांपासून संरक्षण',
      ],
      explanation: 'मालमत्तेचा हक्क १९७८ पासून कलम ३०० अ मध्ये आहे; तो मूलभूत हक्क राहिलेला नाही.',
    },
    {
      question: 'सौरमंडल के ग्रहों के समूह में कौन सा पिंड नहीं आता?',
      answer: 'चंद्रमा',
      others: ['मंगल', 'शुक्र', 'शनि'],
      explanation: 'चंद्रमा पृथ्वी का उपग्रह है।',
    },
    {
      question: 'तार वाले वाद्य यंत्रों के समूह में कौन सा वाद्य यंत्र नहीं आता?',
      answer: 'बाँसुरी',
      others: ['सितार', 'वीणा', 'सारंगी'],
      explanation: 'बाँसुरी फूँककर बजाई जाती है।',
    },
    {
      question: 'Which of these does not belong to the group of prime numbers?',
      answer: '21',
      others: ['13', '17', '19'],
      explanation: '21 is 3 times 7.',
    },
    {
      question: 'Which of these does not belong to the group of SI base units?',
      answer: 'Newton',
      others: ['Kelvin', 'Mole', 'Ampere'],
      explanation: 'A newton is made up of kilogram, metre and second.',
    },
    {
      question:
        'Which of these does not belong to the group of bodies that the Constitution provides for?',
      answer: 'NITI Aayog',
      others: ['Election Commission', 'Finance Commission', 'Union Public Service Commission'],
      explanation: 'NITI Aayog was set up in 2015 by a resolution of the Union Cabinet.',
    },
    {
      question: 'Which of these does not belong to the group of mammals?',
      answer: 'Crocodile',
      others: ['Whale', 'Bat', 'Elephant'],
      explanation: 'A crocodile is a reptile. Whales and bats feed their young with milk.',
    },
    {
      question: 'Which of these does not belong to the group of states with a coast?',
      answer: 'Telangana',
      others: ['Gujarat', 'Odisha', 'Kerala'],
      explanation: 'The coast fell to Andhra Pradesh when Telangana was formed in 2014.',
    },
  ]),
  Timeline: rows('CHRONOLOGY', [
    inOrder(
      'छत्रपती शिवाजी महाराजांच्या जीवनातील पुढील घटना सर्वांत आधीच्या घटनेपासून सुरुवात करून लावा:\n1. रायगडावर छत्रपती म्हणून झालेला राज्याभिषेक\n2. प्रतापगडाच्या पायथ्याशी अफजलखानाशी झालेली भेट\n3. औरंगजेबाच्या आग्र्यातील नजरकैदेतून झालेली सुटका\n4. मिर्झाराजे जयसिंगाशी झालेला पुरंदरचा तह',
      '2 4 3 1',
      'या घटना अनुक्रमे १६५९, १६६५, १६६६ आणि १६७४ मध्ये घडल्या.',
    ),
    inOrder(
      'स्वातंत्र्यलढ्यातील या घटना कालानुक्रमे लावा:\n1. दांडी यात्रा\n2. चले जाव चळवळ\n3. बंगालची फाळणी\n4. जालियनवाला बाग हत्याकांड',
      '3 4 1 2',
      'या घटना अनुक्रमे १९०५, १९१९, १९३० आणि १९४२ मध्ये घडल्या.',
    ),
    inOrder(
      'भारत के इन प्रधानमंत्रियों को पहली बार पद संभालने के अनुसार, सबसे पहले वाले से शुरू करके लगाइए:\n1. इंदिरा गांधी\n2. लाल बहादुर शास्त्री\n3. राजीव गांधी\n4. मोरारजी देसाई',
      '2 1 4 3',
      'इन्होंने क्रमशः 1964, 1966, 1977 और 1984 में पद संभाला।',
    ),
    inOrder(
      'इन मुग़ल बादशाहों को उनके शासनकाल के अनुसार लगाइए:\n1. जहाँगीर\n2. बाबर\n3. औरंगज़ेब\n4. अकबर',
      '2 4 1 3',
      'बाबर का शासन 1526 में, अकबर का 1556 में, जहाँगीर का 1605 में और औरंगज़ेब का 1658 में शुरू हुआ।',
    ),
    inOrder(
      "Arrange these inventions, the earliest first:\n1. Bell's telephone\n2. Gutenberg's printing press\n3. The World Wide Web\n4. Watt's steam engine",
      '2 4 1 3',
      'They date from about 1450, 1769, 1876 and 1989.',
    ),
    inOrder(
      'Arrange these Indian spacecraft by the day of their launch:\n1. Chandrayaan-1\n2. Aryabhata\n3. Chandrayaan-3\n4. Mars Orbiter Mission',
      '2 1 4 3',
      'They were launched in 1975, 2008, 2013 and 2023.',
    ),
    inOrder(
      'Arrange these planets by their distance from the Sun, the nearest first:\n1. Earth\n2. Saturn\n3. Venus\n4. Mars',
      '3 1 4 2',
      'Mercury is nearer than all of them, and Jupiter lies between Mars and Saturn.',
    ),
    inOrder(
      'Arrange the stages in the life of a frog:\n1. Tadpole\n2. Egg\n3. Adult frog',
      '2 1 3',
      'A tadpole hatches from the egg and lives in water until it has legs and lungs.',
    ),
  ]),
  'Pair Up': rows('MATCH', [
    inPairs(
      'संत आणि त्यांच्या साहित्यकृती यांच्या योग्य जोड्या जुळवा:\nयादी I – संत\nA. संत ज्ञानेश्वर\nB. समर्थ रामदास\nC. संत एकनाथ\nD. संत तुकाराम\nयादी II – साहित्यकृती\ni. दासबोध\nii. अभंगगाथा\niii. भावार्थदीपिका, म्हणजेच ज्ञानेश्वरी\niv. भावार्थ रामायण',
      'iii i iv ii',
      'ज्ञानेश्वरी हे भगवद्गीतेवरील मराठी भाष्य आहे.',
    ),
    inPairs(
      'महाराष्ट्रातील जिल्हे आणि तेथील प्रसिद्ध ठिकाणे यांच्या जोड्या जुळवा:\nयादी I – जिल्हा\nA. छत्रपती संभाजीनगर\nB. बुलढाणा\nC. सातारा\nD. रायगड\nयादी II – प्रसिद्ध ठिकाण\ni. घारापुरी बेटावरील लेणी\nii. महाबळेश्वर हे थंड हवेचे ठिकाण\niii. वेरूळची लेणी आणि कैलास मंदिर\niv. उल्कापातामुळे तयार झालेले लोणार सरोवर',
      'iii iv ii i',
      'घारापुरी बेट मुंबईजवळ असले, तरी रायगड जिल्ह्यात आहे.',
    ),
    inPairs(
      'राज्यों का उनकी राजधानियों से मिलान कीजिए:\nसूची I – राज्य\nA. मध्य प्रदेश\nB. बिहार\nC. राजस्थान\nसूची II – राजधानी\ni. जयपुर\nii. भोपाल\niii. पटना',
      'ii iii i',
      'इंदौर मध्य प्रदेश का सबसे बड़ा नगर है, पर राजधानी भोपाल है।',
    ),
    inPairs(
      'विटामिनों का उनकी कमी से होने वाले रोगों से मिलान कीजिए:\nसूची I – विटामिन\nA. विटामिन ए\nB. विटामिन सी\nC. विटामिन डी\nसूची II – रोग\ni. मसूड़ों से ख़ून आना (स्कर्वी)\nii. बच्चों की हड्डियों का मुड़ जाना (रिकेट्स)\niii. कम रोशनी में दिखाई न देना (रतौंधी)',
      'iii i ii',
      'विटामिन डी धूप में त्वचा के भीतर भी बनता है।',
    ),
    inPairs(
      'Match the countries with their currencies:\nList I – Country\nA. Japan\nB. Bangladesh\nC. Thailand\nD. South Africa\nList II – Currency\ni. Baht\nii. Yen\niii. Rand\niv. Taka',
      'ii iv i iii',
      'The rand is named after the Witwatersrand, where gold was found.',
    ),
    inPairs(
      'Match the units with what they measure:\nList I – Unit\nA. Ohm\nB. Joule\nC. Pascal\nD. Hertz\nList II – Quantity\ni. Pressure\nii. Frequency\niii. Electrical resistance\niv. Energy',
      'iii iv i ii',
      'All four are named after scientists.',
    ),
    inPairs(
      'Match the scientists with their work:\nList I – Scientist\nA. Marie Curie\nB. Edward Jenner\nC. Charles Darwin\nList II – Work\ni. Vaccine against smallpox\nii. Natural selection\niii. Discovery of radium',
      'iii i ii',
      'Jenner tested his vaccine in 1796, and Curie found radium in 1898.',
    ),
    inPairs(
      'Match the Articles of the Constitution with what they provide for:\nList I – Article\nA. Article 17\nB. Article 21A\nC. Article 32\nD. Article 51A\nList II – Provision\ni. Free and compulsory education for children from six to fourteen years of age\nii. Fundamental Duties of every citizen\niii. Abolition of untouchability\niv. The right to move the Supreme Court for the enforcement of Fundamental Rights',
      'iii i iv ii',
      'Article 51A stands in Part IVA, the other three in Part III.',
    ),
  ]),
};
