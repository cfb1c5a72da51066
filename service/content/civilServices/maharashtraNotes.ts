/*
 * Holds eight constants of study notes on Maharashtra's history, geography and local government,
 * all plain data with nothing to call and no state. Each pairs running prose in `text` with a list
 * of `blocks`, whose `type` decides which other fields a block carries. The blocks condense the
 * prose and sometimes add to it, so a fact such as a year can stand in several places of one
 * constant and has to be changed in all of them. The constants don't refer to one another in code,
 * though some touch on the same names. The import is type-only and leaves nothing behind at run
 * time.
 */
import type { SampleMaterial } from '../format';

/**
 * The annotation checks the literal against `SampleMaterial` and keeps values such as 'MEDIUM' and
 * 'TIMELINE' from widening to plain strings. `answerIndex` counts from zero: 2 picks 'Jai Singh',
 * the third option, as the explanation confirms, so reordering the options means changing the
 * index too. The mnemonic depends on order as well: its initials P, P, A, R stand for Pratapgad,
 * Purandar, Agra and Raigad, 1659 to 1674. The two levies add up, since a fourth and a further
 * tenth make 35 of every 100. Rajgad and Raigad are two different forts, so the one-letter
 * difference must survive any spelling correction.
 */
export const swarajyaNotes: SampleMaterial = {
  text: `Shivaji was born in 1630 at the fort of Shivneri near Junnar. His father Shahaji served the sultans of the Deccan; his mother Jijabai brought him up in Pune, on the family's estate. From there he took one hill fort after another, beginning in the 1640s with those on the western edge of the sultanate of Bijapur. Swarajya, the word he used for his aim, means rule of one's own.

Bijapur sent its general Afzal Khan against him. The two met below Pratapgad in 1659, and the general was killed. Four years later Shivaji surprised the Mughal governor Shaista Khan at night in the Lal Mahal in Pune, and in 1664 he raided the rich port of Surat. Aurangzeb now sent Jai Singh of Amber with a strong army. By the Treaty of Purandar in 1665 Shivaji gave up 23 forts, kept 12, and went to the Mughal court at Agra the next year. Held there under guard, he escaped.

In the following years he won back most of the forts. In 1674 he was crowned at Raigad with the title Chhatrapati. The coronation mattered in law as well as in show: he was now no rebel or estate holder but a sovereign, who could grant land, make treaties and begin an era of his own. His last great campaign, from 1677, led to the south as far as Jinji. He died at Raigad in 1680.

Eight ministers, the Ashtapradhan, helped him to govern. Each answered to him alone, and their posts were not hereditary. Officers were as a rule paid in money and not by grants of land, so that no new lords could grow up. Land was measured, and the state's share fixed by its yield.

Outside his own territory he claimed chauth, a fourth of the revenue, and sardeshmukhi, a further tenth. The hill forts were the backbone of defence. In each one, three officers of equal standing shared the command, so that no single man could hand it over. On the coast he built ships and sea forts such as Sindhudurg, because the Siddis of Janjira, the Portuguese and the English held strong places there.`,
  difficulty: 'MEDIUM',
  blocks: [
    { type: 'HEADING', level: 2, text: 'Shivaji and the founding of Swarajya' },
    {
      type: 'DEFINITION',
      term: 'Swarajya',
      meaning: "Rule of one's own: the independent state that Shivaji founded.",
    },
    {
      type: 'TIMELINE',
      title: 'From Shivneri to Raigad',
      events: [
        { when: '1630', what: 'Birth at Shivneri' },
        { when: '1659', what: 'Afzal Khan is killed at Pratapgad' },
        { when: '1664', what: 'First raid on Surat' },
        { when: '1665', what: 'Treaty of Purandar' },
        { when: '1666', what: 'Escape from Agra' },
        { when: '1674', what: 'Coronation at Raigad' },
        { when: '1680', what: 'Death at Raigad' },
      ],
    },
    {
      type: 'TABLE',
      title: 'Ashtapradhan',
      headers: ['Minister', 'Charge'],
      rows: [
        ['Peshwa', 'General administration'],
        ['Amatya', 'Revenue and accounts'],
        ['Sachiv', 'Royal letters'],
        ['Mantri', 'Daily record and household'],
        ['Senapati', 'Army'],
        ['Sumant', 'Foreign relations'],
        ['Nyayadhish', 'Justice'],
        ['Panditrao', 'Religious affairs'],
      ],
    },
    {
      type: 'FACT',
      title: 'Why a coronation?',
      text: 'It made him a sovereign in the eyes of others: he could now grant land and make treaties in his own name.',
      tone: 'INFO',
    },
    {
      type: 'MINDMAP',
      title: 'How the state was kept',
      center: 'Swarajya',
      branches: [
        { label: 'Forts', children: ['Three officers of equal standing', 'Stores for a siege'] },
        { label: 'Revenue', children: ['Measured land', 'Chauth and sardeshmukhi outside'] },
        { label: 'Army', children: ['Bargirs', 'Shiledars', 'Infantry of the hills'] },
        { label: 'Coast', children: ['Own fleet', 'Sindhudurg and other sea forts'] },
      ],
    },
    {
      type: 'QUESTION',
      question: 'With whom did Shivaji make the Treaty of Purandar?',
      options: ['Afzal Khan', 'Shaista Khan', 'Jai Singh', 'Jaswant Singh'],
      answerIndex: 2,
      explanation: 'Mirza Raja Jai Singh of Amber led the Mughal army in 1665.',
    },
    {
      type: 'SUMMARY',
      title: 'Remember',
      points: [
        'Pratapgad 1659, Purandar 1665, Agra 1666, Raigad 1674.',
        'Eight ministers, none of them hereditary.',
        'Chauth is a fourth, sardeshmukhi a further tenth.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'The order Pratapgad, Purandar, Agra, Raigad',
      device: 'Proud Peaks Are Remembered',
      explanation: 'The first letters: 1659, 1665, 1666, 1674.',
    },
  ],
  examTraps: [
    'Rajgad was the earlier capital; the coronation was at Raigad.',
    'The Sumant dealt with foreign powers, the Sachiv with the royal letters.',
    'The Peshwas became hereditary only in the eighteenth century, not under Shivaji.',
  ],
  comparisonTables: [
    {
      title: 'Two claims on revenue',
      headers: ['', 'Chauth', 'Sardeshmukhi'],
      rows: [
        ['Share', 'One fourth', 'One tenth'],
        ['Ground', 'Protection from attack', 'Right of the chief deshmukh'],
      ],
    },
  ],
};

/**
 * The chart pairs `labels` with `values` by position, so Kalsubai gets 1646 and Harishchandragad
 * 1424; adding or sorting one list without the other would give peaks the wrong height. Values are
 * bare numbers, with 'm' kept apart in `unit`, while the prose writes 1,646 m. In the river table
 * the Bhima flows to 'Krishna', a river and not a sea, and the next row leads on to the Bay of
 * Bengal. Four basins from north to south leave three gaps, and the prose names hills for each;
 * index 1 in the question picks the middle pair, between the Godavari and the Bhima.
 */
export const riversNotes: SampleMaterial = {
  text: `Maharashtra has three natural divisions that lie side by side from west to east: the Konkan, the Sahyadri and the plateau.

The Konkan is the coastal lowland. It is narrow, broken by creeks and spurs of the mountains, and very wet from June to September. Its rivers, among them the Ulhas, the Savitri and the Vashishti, are short and swift. They end in creeks and not in deltas, for they have no long plain on which to drop their silt.

The Sahyadri, or Western Ghats, rises steeply from the Konkan like a wall. Seen from the east it is only the raised edge of the plateau. Kalsubai, at 1,646 m, is the highest peak of the state. Roads and railways cross the range at a few passes, called ghats: Thal Ghat on the way from Mumbai to Nashik, Bhor Ghat to Pune, Kumbharli Ghat from Chiplun to Karad, Amba Ghat from Ratnagiri to Kolhapur.

The plateau covers most of the state. It is built of flows of basalt that cooled about 66 million years ago, layer on layer, which is why its hills look like steps with flat tops. It slopes gently to the east, and so the great rivers that rise in the Sahyadri, a few dozen kilometres from the Arabian Sea, flow right across the peninsula to the Bay of Bengal.

The Godavari rises near Trimbakeshwar and drains about half of the state. In the east it receives the Pranhita, which carries the water of the Wardha and the Wainganga. The Bhima rises at Bhimashankar, the Krishna near Mahabaleshwar; they meet outside Maharashtra.

Low ranges that run from the Sahyadri to the east part the basins from one another. The Satmala and Ajanta hills lie between the Tapi and the Godavari, the Harishchandra and Balaghat hills between the Godavari and the Bhima, and the Shambhu Mahadev hills between the Bhima and the Krishna.

The Tapi and the Narmada are the exceptions. They flow west, each in a long trough between hill ranges, and reach the sea in Gujarat. The Narmada only touches the state in the far north, in Nandurbar district.`,
  difficulty: 'EASY',
  blocks: [
    { type: 'HEADING', level: 2, text: 'Relief and rivers' },
    {
      type: 'TREE',
      title: 'Three natural divisions',
      nodes: [
        {
          label: 'Maharashtra',
          children: [
            { label: 'Konkan', detail: 'Coastal lowland, short and swift rivers' },
            { label: 'Sahyadri', detail: 'Mountain wall and watershed' },
            { label: 'Plateau', detail: 'Basalt, slopes to the east' },
          ],
        },
      ],
    },
    {
      type: 'TABLE',
      title: 'Where the rivers rise and end',
      headers: ['River', 'Source', 'Flows to'],
      rows: [
        ['Godavari', 'Trimbakeshwar', 'Bay of Bengal'],
        ['Bhima', 'Bhimashankar', 'Krishna'],
        ['Krishna', 'Mahabaleshwar', 'Bay of Bengal'],
        ['Tapi', 'Multai in Madhya Pradesh', 'Arabian Sea'],
      ],
    },
    {
      type: 'CHART',
      title: 'High places of the Sahyadri',
      chart: 'BAR',
      labels: ['Kalsubai', 'Salher', 'Mahabaleshwar', 'Harishchandragad'],
      series: [{ name: 'Height', values: [1646, 1567, 1438, 1424] }],
      unit: 'm',
    },
    {
      type: 'LIST',
      title: 'Passes',
      items: [
        'Thal Ghat: Mumbai and Nashik',
        'Bhor Ghat: Mumbai and Pune',
        'Kumbharli Ghat: Chiplun and Karad',
        'Amba Ghat: Ratnagiri and Kolhapur',
      ],
    },
    {
      type: 'FACT',
      title: 'Why no deltas in the west?',
      text: 'The rivers of the Konkan are short and steep. They reach the sea in creeks before they can spread their silt.',
      tone: 'INFO',
    },
    {
      type: 'QUESTION',
      question: 'Which hills part the basins of the Godavari and the Bhima?',
      options: ['Satmala and Ajanta', 'Harishchandra and Balaghat', 'Shambhu Mahadev', 'Satpura'],
      answerIndex: 1,
      explanation:
        'The Shambhu Mahadev hills lie further south, between the Bhima and the Krishna.',
    },
    {
      type: 'SUMMARY',
      title: 'Remember',
      points: [
        'The Sahyadri is the watershed.',
        'The plateau slopes east, and with it the Godavari, the Bhima and the Krishna.',
        'The Tapi and the Narmada flow west.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'The basins from north to south: Tapi, Godavari, Bhima, Krishna',
      device: 'Tigers Guard Big Kingdoms',
      explanation: 'Between each two of them runs a range of hills.',
    },
  ],
  examTraps: [
    'The Godavari rises near the west coast, but flows to the Bay of Bengal.',
    'The Wardha belongs to the basin of the Godavari, not to that of the Krishna.',
    'Thal Ghat leads to Nashik, Bhor Ghat to Pune.',
  ],
  comparisonTables: [
    {
      title: 'Rivers on both sides of the Sahyadri',
      headers: ['', 'Konkan', 'Plateau'],
      rows: [
        ['Length', 'Short', 'Long'],
        ['Flow', 'West', 'Mostly east'],
        ['Mouth', 'Creeks', 'Deltas on the east coast'],
      ],
    },
  ],
};

/**
 * Here `answerIndex` is 0, a real answer that points to 'C. D. Deshmukh'; since 0 is falsy in
 * JavaScript, code that tests the index for truthiness would take it for unset. Two events share
 * the 1956 entry, joined by a semicolon: the Samiti in February and the bilingual state on 1
 * November. The thirteen years in the paragraph block run from 1947 to 1960, not from the
 * conference of 1946. That block says "most of them" because Belgaum stayed outside the state.
 * Parishad and Samiti are separate bodies ten years apart, 1946 and 1956, and the mnemonic and the
 * comparison table both rest on that.
 */
export const makingOfTheStateNotes: SampleMaterial = {
  text: `When India became independent, most speakers of Marathi lived under three governments: in Bombay Province, in the Central Provinces and Berar, and in the princely state of Hyderabad. The wish to bring them together was older. In 1946 a literary conference at Belgaum asked for one Marathi state, and the Samyukta Maharashtra Parishad was founded the same year under Shankarrao Deo.

The first answers from Delhi were cautious. The Dhar Commission of 1948 advised against provinces drawn by language alone, and a committee of Jawaharlal Nehru, Vallabhbhai Patel and Pattabhi Sitaramayya agreed with it. The mood changed in 1952, when Potti Sriramulu died on a fast for a Telugu state and the government agreed to create Andhra.

In September 1953 leaders of western Maharashtra, Vidarbha and Marathwada signed the Nagpur Pact. It promised the poorer regions a fair share of spending, of places in education and of posts, and said that the government would sit in Nagpur for a part of each year. At the end of that year the States Reorganisation Commission under Fazl Ali was appointed. In 1955 it proposed a bilingual Bombay State and a separate Vidarbha. Another plan would have placed the city of Bombay under the Union.

Mumbai answered with strikes and marches, and many people died when the police opened fire. Hutatma Chowk recalls them. C. D. Deshmukh, the Union Finance Minister, resigned over the question. In February 1956 parties of very different colours joined in the Samyukta Maharashtra Samiti, led by S. M. Joshi, P. K. Atre, S. A. Dange and others.

On 1 November 1956 a large bilingual Bombay State was formed, which took in Vidarbha, Marathwada, Saurashtra and Kutch. Yashwantrao Chavan became its Chief Minister. It pleased few: the Mahagujarat movement, led by Indulal Yagnik, asked for a state of its own as well, and in the election of 1957 the Samiti did very well in western Maharashtra.

Parliament then passed the Bombay Reorganisation Act, 1960. On 1 May 1960 Maharashtra and Gujarat came into being, with Mumbai as the capital of Maharashtra. The new state had 26 districts. Belgaum, where the conference of 1946 had met, remained outside it.`,
  difficulty: 'MEDIUM',
  blocks: [
    { type: 'HEADING', level: 2, text: 'The road to 1 May 1960' },
    {
      type: 'PARAGRAPH',
      text: 'In 1947 most speakers of Marathi lived under three governments. It took thirteen years and a mass movement to bring most of them into one state.',
    },
    {
      type: 'TIMELINE',
      title: 'Steps to the state',
      events: [
        { when: '1946', what: 'Samyukta Maharashtra Parishad is founded' },
        { when: '1948', what: 'Dhar Commission' },
        { when: '1953', what: 'Nagpur Pact' },
        { when: '1955', what: 'Report of the States Reorganisation Commission' },
        { when: '1956', what: 'Samyukta Maharashtra Samiti; bilingual Bombay State' },
        { when: '1960', what: 'Maharashtra and Gujarat are formed' },
      ],
    },
    {
      type: 'DEFINITION',
      term: 'Nagpur Pact',
      meaning:
        'Agreement of 1953 between leaders of western Maharashtra, Vidarbha and Marathwada on fair treatment of the regions in a joint state.',
      note: 'The winter session in Nagpur goes back to it.',
    },
    {
      type: 'LIST',
      title: 'Leaders of the Samiti',
      items: ['S. M. Joshi', 'P. K. Atre', 'S. A. Dange', 'Prabodhankar Thackeray'],
    },
    {
      type: 'FACT',
      title: 'Two states on one day',
      text: 'Gujarat too was formed on 1 May 1960, by the same Act.',
      tone: 'TIP',
    },
    {
      type: 'QUESTION',
      question: 'Which Union minister resigned in 1956 over the future of Mumbai?',
      options: ['C. D. Deshmukh', 'Morarji Desai', 'S. K. Patil', 'Y. B. Chavan'],
      answerIndex: 0,
      explanation: 'C. D. Deshmukh was Finance Minister at the time.',
    },
    {
      type: 'SUMMARY',
      title: 'Remember',
      points: [
        'Parishad 1946, Samiti 1956.',
        'Bilingual Bombay State: 1 November 1956.',
        'Maharashtra: 1 May 1960, with Yashwantrao Chavan as Chief Minister.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'Parishad and Samiti',
      device: 'P comes before S',
      explanation: 'The Parishad was founded in 1946, the Samiti ten years later.',
    },
  ],
  examTraps: [
    'The States Reorganisation Act of 1956 did not create Maharashtra; the Act of 1960 did.',
    'Yashwantrao Chavan was Chief Minister of Bombay State before he was that of Maharashtra.',
  ],
  comparisonTables: [
    {
      title: 'Two bodies of one movement',
      headers: ['', 'Parishad', 'Samiti'],
      rows: [
        ['Founded', '1946', '1956'],
        ['Known leader', 'Shankarrao Deo', 'S. M. Joshi'],
        ['Nature', 'Joint forum', 'Alliance of parties'],
      ],
    },
  ],
};

/**
 * From here on `difficulty` stands before `text`; property order makes no difference to code that
 * reads fields by name. This constant has mnemonics but neither exam traps nor comparison tables,
 * which type-checks only if `SampleMaterial` makes those fields optional, so a reader of these
 * notes has to allow for undefined. The list is 'NUMBERED' because its sequence carries meaning:
 * the five items run in order of time, and the initials S, V, C, R, Y of the mnemonic follow them
 * one by one. Moving a dynasty breaks both. In the cave table 'Raigad' is a district, whereas
 * `swarajyaNotes` uses the name for the fort of the coronation.
 */
export const dynastiesNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `The Satavahanas were the first great rulers of Maharashtra. Their capital was Pratishthana, today's Paithan on the Godavari, and trade with Rome made them rich. Gautamiputra Satakarni, their best-known king, defeated the Kshatrapa Nahapana in the second century CE.

The Vakatakas followed in Vidarbha; under them the finest of the Ajanta caves were painted. Then came the Chalukyas of Badami, and the Rashtrakutas, whose king Krishna I had the Kailasa temple at Ellora cut out of the living rock, from the top downwards.

The Yadavas of Devagiri made Marathi a language of the court. Alauddin Khalji attacked them in 1296, and in 1317 or 1318 their rule ended.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'From Paithan to Devagiri' },
    {
      type: 'LIST',
      title: 'In order',
      style: 'NUMBERED',
      items: ['Satavahanas', 'Vakatakas', 'Chalukyas of Badami', 'Rashtrakutas', 'Yadavas'],
    },
    {
      type: 'TABLE',
      title: 'Caves',
      headers: ['Site', 'District', 'Known for'],
      rows: [
        ['Ajanta', 'Chhatrapati Sambhajinagar', 'Buddhist paintings'],
        ['Ellora', 'Chhatrapati Sambhajinagar', 'Kailasa temple'],
        ['Elephanta', 'Raigad', 'Three-headed Shiva'],
        ['Karla', 'Pune', 'Large Buddhist prayer hall'],
      ],
    },
  ],
  mnemonics: [
    {
      for: 'The dynasties in order',
      device: 'Seven Villages Came Running Yesterday',
      explanation: 'Satavahana, Vakataka, Chalukya, Rashtrakuta, Yadava.',
    },
  ],
};

/**
 * The timeline and the summary carry no title here, so code that displays blocks can't count on
 * one. Events are typed in ascending order, 1713 to 1818, and `when` is a string, so a new event
 * has to be put in its place by hand. The years 1779, 1782 and 1802 stand only in the timeline;
 * the prose just speaks of three wars. Similar names need care: Bajirao I, his son Balaji Bajirao,
 * also called Nanasaheb, and Bajirao II are three Peshwas, and Panipat belongs to the second of
 * them. The exam trap keeps that Nanasaheb apart from the Nana Saheb of 1857.
 */
export const peshwaNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `The Peshwa was the Chhatrapati's first minister. From the time of Balaji Vishwanath, appointed by Shahu in 1713, the office stayed in one family, and power moved from Satara to Pune.

Bajirao I (1720–40) took Maratha rule far to the north and never lost a major battle. Under his son Balaji Bajirao it reached its largest extent, and suffered its worst defeat, against Ahmad Shah Abdali at Panipat on 14 January 1761. The young Madhavrao I restored much of what was lost, but died in 1772.

Then quarrels over the succession let the English in. They fought three wars with the Marathas. After the third, in 1818, Bajirao II gave up his office and lived on a pension at Bithur.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'The road to 1818' },
    {
      type: 'TIMELINE',
      events: [
        { when: '1713', what: 'Balaji Vishwanath becomes Peshwa' },
        { when: '1761', what: 'Defeat at Panipat' },
        { when: '1779', what: 'The English surrender at Wadgaon' },
        { when: '1782', what: 'Treaty of Salbai ends the first war' },
        { when: '1802', what: 'Treaty of Bassein: the Peshwa accepts English protection' },
        { when: '1818', what: "The Peshwa's rule ends" },
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Panipat was lost under Balaji Bajirao, also called Nanasaheb.',
        'The Treaty of Bassein cost the Marathas their independence in all but name.',
      ],
    },
  ],
  examTraps: ['Nanasaheb Peshwa of Panipat and Nana Saheb of 1857 are two persons.'],
};

/**
 * This constant goes without mnemonics, exam traps and comparison tables, so it shows the smallest
 * set of fields used here: difficulty, text and blocks. The rainfall figures explain the crops:
 * 2,000 to 3,500 mm in the Konkan gives rice, under 600 mm in the rain shadow gives jowar and
 * bajra, and rising rain towards Vidarbha brings rice back. That is why the table can list rice
 * for Bhandara, far from the coast. The prose explains geographical indications in general, but
 * the table doesn't say which products hold one. The summary stresses the meteorite because the
 * surrounding basalt is itself volcanic and invites the wrong answer.
 */
export const produceNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `What grows in Maharashtra depends above all on the Sahyadri. The Konkan, west of it, gets 2,000 to 3,500 mm of rain and grows rice. East of the crest lies a rain shadow with often less than 600 mm; there jowar and bajra are at home. Towards Vidarbha the rain increases again, and Bhandara and Gondia grow rice once more.

Many places are known for one thing. Such products can be protected by a geographical indication: the name may then be used only for what comes from there.

Lonar Lake in Buldhana district fills a crater that a meteorite struck into the basalt. Its water is both salty and alkaline. It has been a Ramsar site since 2020.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Place and product' },
    {
      type: 'TABLE',
      headers: ['Place', 'Known for'],
      rows: [
        ['Mahabaleshwar', 'Strawberries'],
        ['Sangli', 'Turmeric and raisins'],
        ['Solapur', 'Cotton chaddars and towels'],
        ['Paithan', 'Paithani saris'],
        ['Kolhapur', 'Leather chappals and jaggery'],
        ['Bhandara', 'Manganese and rice'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Rice where it rains much, jowar and bajra where it rains little.',
        'Lonar was made by a meteorite, not by a volcano.',
      ],
    },
  ],
};

/**
 * The work table has two columns, so an author with two works gets both in one cell, as
 * 'Dnyaneshwari, Amrutanubhav'; a third cell would have no header above it. The newspaper items
 * likewise hold their year inside the string, as in 'Janata (1930)', because list items here are
 * plain text without a date field. The Kesari trap belongs with that list, as it names a paper
 * that must not be added there. Satyashodhak Samaj 1873 occurs only in the summary. Shahu of
 * Kolhapur, who reserved posts in 1902, is not the Shahu of `peshwaNotes`, who appointed a Peshwa
 * in 1713.
 */
export const saintsNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `From the thirteenth century on, the saints of Maharashtra spoke of God in the language of the people. Chakradhar Swami founded the Mahanubhav sect. Dnyaneshwar explained the Bhagavad Gita in Marathi verse, the Dnyaneshwari, in 1290. Namdev, Eknath and Tukaram carried the Varkari tradition on; each year it still leads hundreds of thousands on foot to Pandharpur.

The reformers of the nineteenth century took up the question of equality, now with schools and newspapers. Jyotirao and Savitribai Phule taught girls and Dalits. Shahu of Kolhapur reserved half of the posts in his service for backward communities in 1902, and later made primary education free and compulsory.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Who wrote what?' },
    {
      type: 'TABLE',
      headers: ['Author', 'Work'],
      rows: [
        ['Mukundraj', 'Vivekasindhu'],
        ['Mhaimbhat', 'Lilacharitra'],
        ['Dnyaneshwar', 'Dnyaneshwari, Amrutanubhav'],
        ['Eknath', 'Eknathi Bhagwat'],
        ['Ramdas', 'Dasbodh'],
        ['Jyotirao Phule', 'Gulamgiri'],
      ],
    },
    {
      type: 'LIST',
      title: 'Newspapers of Dr. Ambedkar',
      items: ['Mooknayak (1920)', 'Bahishkrit Bharat (1927)', 'Janata (1930)'],
    },
    {
      type: 'SUMMARY',
      points: [
        'The saints opened religion to everybody, the reformers schools and offices.',
        'Dnyaneshwari 1290, Satyashodhak Samaj 1873, reservation in Kolhapur 1902.',
      ],
    },
  ],
  examTraps: ['Kesari was founded by Tilak and his friends, not by Dr. Ambedkar.'],
};

/**
 * Rows run from the smallest area to the largest, and the four cells follow the headers by
 * position. The last two columns must not be swapped, since the lesson rests on the split between
 * them: for the Zilla Parishad the President is elected and the Chief Executive Officer is the
 * official who carries out decisions. The exam trap builds on this, as the Collector fits neither
 * column. "Country" in the heading means countryside; bodies for towns appear only in the prose
 * and the summary. The starting date, 1 May 1962, falls exactly two years after the founding of
 * the state in `makingOfTheStateNotes`, so the two are easily confused.
 */
export const localGovernmentNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `Maharashtra has had panchayati raj since 1 May 1962. It follows the report of the Vasantrao Naik Committee, which made the district the strongest of three tiers.

A Gram Panchayat looks after a village or a group of villages, a Panchayat Samiti after a taluka, and a Zilla Parishad after the rural part of a district. Each has elected members, and an officer who carries out what they decide.

Towns have bodies of their own: a Nagar Panchayat where a village is turning into a town, a Municipal Council in smaller towns, and a Municipal Corporation in large cities. At least half of the seats in all of these bodies are reserved for women.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Three tiers in the country' },
    {
      type: 'TABLE',
      headers: ['Body', 'Area', 'Elected head', 'Officer'],
      rows: [
        ['Gram Panchayat', 'Village', 'Sarpanch', 'Gram Sevak'],
        ['Panchayat Samiti', 'Taluka', 'Sabhapati', 'Block Development Officer'],
        ['Zilla Parishad', 'District', 'President', 'Chief Executive Officer'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'All voters of a village together are its Gram Sabha.',
        'In a Municipal Corporation the Commissioner, an official, runs the administration.',
      ],
    },
  ],
  examTraps: ['The Collector is not the head of the Zilla Parishad.'],
};
