/*
 * Supplies the reading notes of the history course, one exported constant for each sub-topic,
 * which './history' imports and attaches as `material`. A note joins a running text with typed
 * blocks such as tables, timelines and summaries, and may add memory aids, exam traps and
 * comparison tables. The `type` of a block goes with the other keys it carries, for example
 * `headers` and `rows` for a table or `events` for a timeline. The constants do not refer to one
 * another, so their order here is free, but a renamed one must be renamed in the import as well.
 */
import type { SampleMaterial } from '../format';

/**
 * The text is a template literal, so what stands between the backticks is kept as typed: a blank
 * line parts two paragraphs, and indenting a paragraph to suit the code would put spaces into the
 * note. In the FORMULA block the example follows from the ratio 1 : 2 : 4: a thickness of 7 cm
 * gives 2 × 7 = 14 cm of width and 4 × 7 = 28 cm of length, so a new thickness changes all three
 * numbers. SHaBaM packs two pairs into one word, S with Ha for Sahni and Harappa, Ba with M for
 * Banerji and Mohenjo-daro.
 */
export const harappanNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `The Harappan Civilisation is named after Harappa on the Ravi, the first of its cities to be excavated. Daya Ram Sahni began there in 1921, R. D. Banerji worked at Mohenjo-daro on the Indus from 1922, and in 1924 John Marshall announced the discovery of a new civilisation to the world. Its cities flourished from about 2600 to 1900 BCE, in the same age as those of Egypt and Mesopotamia.

What strikes the visitor is the planning. Many towns had a raised part, the citadel, and a larger lower town. Main streets crossed each other nearly at right angles. Houses of burnt brick had bathrooms, and their waste water ran into covered drains along the streets. Bricks kept the same proportions in distant places, and so did the stone weights of the merchants, which points to common rules even if we do not know who made them.

No palace or royal tomb has been found for certain. The best-known building is the Great Bath at Mohenjo-daro, a tank made watertight with bitumen, perhaps for ritual bathing. Dholavira in Gujarat stored rainwater in large reservoirs. Lothal, also in Gujarat, has a brick basin that is generally explained as a dockyard.

Most people lived from farming and cattle. They grew wheat and barley, and were among the first in the world to grow cotton. Craftsmen made beads of carnelian, shell bangles and bronze figures. Harappan seals found in Mesopotamia show how far trade reached.

The seals carry short texts in a script that has not been deciphered. That is why we know the houses of the Harappans better than their thoughts, and why statements about their religion or language should be read with care.

After 1900 BCE the cities were slowly abandoned. Scholars discuss changes in rivers and rainfall, and a decline of trade; one single cause is unlikely. Village life went on, and in Maharashtra the site of Daimabad shows late Harappan influence far to the south.`,
  blocks: [
    {
      type: 'TABLE',
      title: 'Sites, rivers and finds',
      headers: ['Site', 'River', 'Known for'],
      rows: [
        ['Harappa', 'Ravi', 'First city to be excavated'],
        ['Mohenjo-daro', 'Indus', 'Great Bath, Dancing Girl'],
        ['Kalibangan', 'Ghaggar', 'Ploughed field'],
        ['Lothal', 'Bhogavo', 'Basin identified as a dockyard'],
        ['Dholavira', 'Between two seasonal streams', 'Reservoirs, large signboard'],
        ['Daimabad', 'Pravara', 'Bronze chariot'],
      ],
    },
    {
      type: 'MINDMAP',
      center: 'A Harappan city',
      branches: [
        { label: 'Plan', children: ['Citadel', 'Lower town', 'Straight streets'] },
        { label: 'Water', children: ['Wells', 'Bathrooms', 'Covered drains'] },
        { label: 'Trade', children: ['Seals', 'Standard weights', 'Beads'] },
        { label: 'Crafts', children: ['Bronze', 'Pottery', 'Shell'] },
      ],
    },
    {
      type: 'FORMULA',
      title: 'Proportions of a brick',
      formula: 'thickness : width : length = 1 : 2 : 4',
      where: ['the same proportions were used in distant cities'],
      example: 'A brick 7 cm thick is 14 cm wide and 28 cm long.',
    },
    {
      type: 'FACT',
      title: 'Bronze, not iron',
      tone: 'WARNING',
      text: 'The Harappans knew copper, tin, gold and silver, but not iron.',
    },
    {
      type: 'TIMELINE',
      title: 'Discovery',
      events: [
        { when: '1921', what: 'Excavation begins at Harappa' },
        { when: '1922', what: 'Work begins at Mohenjo-daro' },
        { when: '1924', what: 'John Marshall announces the discovery' },
        { when: '2021', what: 'Dholavira becomes a World Heritage Site' },
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Cities from about 2600 to 1900 BCE.',
        'Planned streets, drains, standard bricks and weights.',
        'The script has not been deciphered.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'Excavators of the two first cities',
      device: 'SHaBaM',
      explanation: 'Sahni – Harappa, Banerji – Mohenjo-daro.',
    },
  ],
  examTraps: [
    'Harappa and Mohenjo-daro lie in Pakistan today; Dholavira and Rakhigarhi lie in India.',
    'The Great Bath is at Mohenjo-daro, not at Harappa.',
  ],
  comparisonTables: [
    {
      title: 'Harappan and Early Vedic life',
      headers: ['Point', 'Harappan', 'Early Vedic'],
      rows: [
        ['Settlement', 'Cities and villages', 'Villages'],
        ['Main source', 'Excavations', 'Rigveda'],
        ['Writing', 'Undeciphered script', 'Oral tradition'],
      ],
    },
  ],
};

/**
 * The FORMULA and EXAMPLE blocks have to agree. Chauth is a quarter and sardeshmukhi a tenth of
 * the same full revenue, so the tenth is not taken from what the quarter leaves over. For 40,000
 * rupees that is 40,000 ÷ 4 = 10,000 and 40,000 ÷ 10 = 4,000, together 14,000, which is the 25 +
 * 10 = 35 per cent given as the sum. In the memory aid the initials of "Very Brave, Never Meek"
 * follow Vishwanath, Bajirao, Nanasaheb and Madhavrao, and the four years of office stand in the
 * same order. The TREE block nests its outcomes as `children`, which here carry a label without a
 * `detail`.
 */
export const marathaNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `Shivaji was born in 1630 in the fort of Shivneri near Junnar. His father Shahaji served the sultans of the Deccan, and the boy grew up in the Pune estate with his mother Jijabai. From the 1640s he took one hill fort after another from Bijapur. In 1659 Bijapur sent Afzal Khan against him, who was killed when the two met below Pratapgad.

The Mughals were the stronger enemy. Shivaji surprised their governor Shaista Khan in Pune in 1663 and raided Surat in 1664. Aurangzeb then sent Jai Singh, and by the Treaty of Purandar of 1665 Shivaji had to give up 23 forts. A visit to the court at Agra in 1666 ended in house arrest and a famous escape. Within a few years he had won back most of what he had lost, and on 6 June 1674 he was crowned Chhatrapati at Raigad.

His state rested on forts, light cavalry and a navy. Eight ministers, the Ashtapradhan, helped him to govern. Officers were paid in cash where possible, so that they did not turn into local lords. Outside his own territory he claimed chauth, a quarter of the revenue, and sardeshmukhi, a further tenth.

After his death in 1680 his son Sambhaji fought Aurangzeb until he was captured and executed in 1689. The war went on under Rajaram and then under his widow Tarabai, and wore the Mughals down. Aurangzeb died in 1707 without having won it.

Under Shahu power passed to the Peshwas, beginning with Balaji Vishwanath in 1713. Bajirao I carried Maratha arms to the north, and the houses of Shinde, Holkar, Gaekwad and Bhosale built up states of their own. The defeat by Ahmad Shah Abdali at Panipat on 14 January 1761 was a heavy blow, though Madhavrao I restored much of the lost influence.

Three wars with the English followed. The first ended with the Treaty of Salbai in 1782, the second broke the strength of Shinde and Bhosale, and the third put an end to the rule of the Peshwas in 1818.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'From Shivneri to Raigad' },
    {
      type: 'TIMELINE',
      title: 'Life of Shivaji',
      events: [
        { when: '1630', what: 'Born at Shivneri' },
        { when: '1659', what: 'Afzal Khan is killed below Pratapgad' },
        { when: '1665', what: 'Treaty of Purandar with Jai Singh' },
        { when: '1666', what: 'Escape from Agra' },
        { when: '1674', what: 'Coronation at Raigad' },
        { when: '1680', what: 'Death at Raigad' },
      ],
    },
    {
      type: 'TABLE',
      title: 'The Ashtapradhan',
      headers: ['Minister', 'Department'],
      rows: [
        ['Peshwa', 'General administration'],
        ['Amatya', 'Finance'],
        ['Sachiv', 'Royal correspondence'],
        ['Mantri', 'Household and records of the court'],
        ['Senapati', 'Army'],
        ['Sumant', 'Foreign affairs'],
        ['Nyayadhish', 'Justice'],
        ['Panditrao', 'Religious affairs'],
      ],
    },
    {
      type: 'FORMULA',
      title: 'The two claims',
      formula: 'chauth = revenue ÷ 4, sardeshmukhi = revenue ÷ 10',
      where: ['revenue: the assessed land revenue of the area'],
      example: 'Together they make 25 + 10 = 35 per cent.',
    },
    {
      type: 'EXAMPLE',
      title: 'How much was due?',
      text: 'An area is assessed at 40,000 rupees. What are chauth and sardeshmukhi?',
      solution: 'Chauth 10,000 rupees, sardeshmukhi 4,000 rupees, 14,000 rupees in all.',
    },
    {
      type: 'LIST',
      title: 'Maratha houses and their seats',
      items: [
        'Peshwa: Pune',
        'Shinde: Gwalior',
        'Holkar: Indore',
        'Gaekwad: Baroda',
        'Bhosale: Nagpur',
      ],
    },
    {
      type: 'TREE',
      title: 'Three Anglo-Maratha Wars',
      nodes: [
        { label: 'First', detail: '1775 to 1782', children: [{ label: 'Treaty of Salbai' }] },
        {
          label: 'Second',
          detail: '1803 to 1805',
          children: [{ label: 'Caused by the Treaty of Bassein of 1802' }],
        },
        {
          label: 'Third',
          detail: '1817 to 1818',
          children: [{ label: 'End of the rule of the Peshwas' }],
        },
      ],
    },
    {
      type: 'FACT',
      title: 'Which Panipat?',
      tone: 'TIP',
      text: '1526 Babur and Ibrahim Lodi, 1556 Akbar and Hemu, 1761 Abdali and the Marathas.',
    },
  ],
  mnemonics: [
    {
      for: 'The Peshwas from 1713 to 1772',
      device: 'Vishwanath, Bajirao, Nanasaheb, Madhavrao: Very Brave, Never Meek',
      explanation: 'They took office in 1713, 1720, 1740 and 1761.',
    },
  ],
  examTraps: [
    'Chauth is a quarter, sardeshmukhi a tenth of the revenue.',
    'At the Third Battle of Panipat Sadashivrao Bhau commanded the Marathas. The Peshwa, Balaji Bajirao (Nanasaheb), was not there.',
  ],
  comparisonTables: [
    {
      title: 'Two treaties that cost the Marathas dear',
      headers: ['Treaty', 'Year', 'With', 'Result'],
      rows: [
        ['Purandar', '1665', 'Jai Singh for the Mughals', '23 forts given up'],
        ['Bassein', '1802', 'English Company', 'Peshwa accepts a subsidiary alliance'],
      ],
    },
  ],
};

/**
 * In the QUESTION block `answerIndex` counts from zero: 2 points to the third entry of `options`,
 * 'Government of India Act 1858', and `answer` repeats that text. Inserting or moving an option
 * means changing the index as well, or the two would name different Acts. The questions in
 * './history' differ in this, as they hold only the text. The FLOWCHART steps follow the years in
 * their notes, from 1757 to 1858, and two of them say "from" because they mark the start of a
 * policy and not a single event. The memory aid pairs its three names with 1793, 1798 and 1848 by
 * position.
 */
export const revoltNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `The English East India Company came to trade and stayed to rule. Plassey in 1757 made it master of the Nawab of Bengal, and at Buxar in 1764 it defeated Mir Qasim of Bengal, the Nawab of Awadh and the Mughal emperor together. In 1765 the emperor granted the Company the Diwani, the right to collect the revenue of Bengal, Bihar and Orissa.

Its power then grew by war and by treaty. Under Wellesley's Subsidiary Alliances Indian rulers paid for British troops and gave up their own foreign policy. Mysore fell in 1799, the Peshwa in 1818 and Punjab in 1849. Dalhousie's Doctrine of Lapse took states whose rulers died without a natural heir, among them Satara, Jhansi and Nagpur. Awadh was annexed in 1856 on the charge of misgovernment.

Land revenue was heavy everywhere. In Bengal the Permanent Settlement of 1793 made zamindars owners of the land against a fixed payment. The ryotwari system of Madras and Bombay settled directly with the cultivator, and the mahalwari system of the north-west with the village.

By 1857 many groups had reasons for anger: rulers who had lost their states, landholders who had lost estates, peasants in debt, and sepoys with low pay and little hope of promotion. The new Enfield rifle set it off. Its cartridges had to be bitten open, and they were believed to be greased with the fat of cows and pigs. Mangal Pandey attacked his officers at Barrackpore on 29 March. On 10 May the sepoys at Meerut rose, marched to Delhi and proclaimed Bahadur Shah Zafar their emperor.

The revolt spread over the north and centre of India. It lacked a common plan, and large parts of the country, as well as many rulers, stayed out of it. Delhi was retaken in September 1857, and Rani Lakshmibai fell near Gwalior in June 1858.

The consequences were lasting. The Government of India Act of 1858 ended the rule of the Company and placed India under the Crown. The Queen's Proclamation of 1 November 1858 promised the princes that there would be no more annexations. The army was reorganised, with a larger share of British soldiers.`,
  blocks: [
    {
      type: 'FLOWCHART',
      title: 'From trade to rule',
      steps: [
        { label: 'Plassey', note: '1757' },
        { label: 'Buxar', note: '1764' },
        { label: 'Diwani of Bengal', note: '1765' },
        { label: 'Subsidiary Alliances', note: 'from 1798' },
        { label: 'Doctrine of Lapse', note: 'from 1848' },
        { label: 'Rule of the Crown', note: '1858' },
      ],
    },
    {
      type: 'TABLE',
      title: 'Three land revenue systems',
      headers: ['System', 'Settled with', 'Main area'],
      rows: [
        ['Permanent Settlement', 'Zamindar', 'Bengal'],
        ['Ryotwari', 'Cultivator', 'Madras and Bombay'],
        ['Mahalwari', 'Village or estate', 'North-Western Provinces'],
      ],
    },
    {
      type: 'MINDMAP',
      title: 'Why 1857?',
      center: 'Causes',
      branches: [
        { label: 'Political', children: ['Annexations', 'Loss of pensions'] },
        { label: 'Economic', children: ['High revenue', 'Ruin of crafts'] },
        { label: 'Military', children: ['Low pay', 'Service overseas'] },
        { label: 'Immediate', children: ['Greased cartridges'] },
      ],
    },
    {
      type: 'TABLE',
      title: 'Centres and leaders',
      headers: ['Centre', 'Leader'],
      rows: [
        ['Delhi', 'Bahadur Shah Zafar, Bakht Khan'],
        ['Kanpur', 'Nana Saheb, Tatya Tope'],
        ['Lucknow', 'Begum Hazrat Mahal'],
        ['Jhansi', 'Rani Lakshmibai'],
        ['Jagdishpur', 'Kunwar Singh'],
      ],
    },
    {
      type: 'DEFINITION',
      term: 'Doctrine of Lapse',
      meaning:
        'The rule that a dependent state fell to the Company when its ruler died without a natural heir.',
      note: 'Used by Lord Dalhousie, Governor-General from 1848 to 1856',
    },
    {
      type: 'QUESTION',
      question: 'Which Act ended the rule of the East India Company?',
      options: ['Regulating Act 1773', 'Charter Act 1833', 'Government of India Act 1858'],
      answerIndex: 2,
      answer: 'Government of India Act 1858',
      explanation: 'The Act of 1858 transferred the government of India to the Crown.',
      hint: 'It followed the Revolt.',
    },
  ],
  mnemonics: [
    {
      for: 'Governors-General and their measures',
      device: 'Cornwallis – Permanent, Wellesley – Subsidiary, Dalhousie – Lapse',
      explanation: 'In this order: 1793, 1798 and 1848.',
    },
  ],
  examTraps: [
    'Awadh was annexed for misgovernment, not under the Doctrine of Lapse.',
    'Mangal Pandey acted at Barrackpore in March; the Revolt itself began at Meerut in May.',
  ],
  comparisonTables: [
    {
      title: 'Before and after 1858',
      headers: ['Point', 'Before', 'After'],
      rows: [
        ['Ruler', 'East India Company', 'British Crown'],
        ['In London', 'Board of Control and Directors', 'Secretary of State for India'],
        ['In India', 'Governor-General', 'Viceroy and Governor-General'],
      ],
    },
  ],
};

/**
 * Two dates belong to the salt march and are easily confused: Gandhi set out on 12 March 1930 and
 * broke the law on 6 April, 25 days later. The text and the FACT block both give them, so they
 * need to be corrected together. "No Curd Quickly" carries the initials of Non-Cooperation, Civil
 * Disobedience and Quit India, and the order 1920, 1930, 1942 is the same in the TIMELINE and in
 * the table of mass movements. The exam traps on Lahore and on the first session of the Congress
 * prepare for questions in './history' that offer Gandhi and Hume as tempting wrong choices.
 */
export const freedomNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `The Indian National Congress met for the first time in Bombay in December 1885. Its early leaders, the Moderates, asked for reforms by petition and debate. Dadabhai Naoroji showed with figures how wealth drained from India to Britain, and Gopal Krishna Gokhale pressed the government on budgets and education.

The partition of Bengal in 1905 changed the mood. The Swadeshi movement boycotted British goods and opened national schools. Bal Gangadhar Tilak, Lala Lajpat Rai and Bipin Chandra Pal wanted stronger methods, and in 1907 the Congress split at Surat. It came together again at Lucknow in 1916, where it also made a pact with the Muslim League. In the same year Tilak and Annie Besant founded Home Rule Leagues.

Gandhi returned from South Africa in 1915 and tried satyagraha first in Champaran, Ahmedabad and Kheda. In 1919 the Rowlatt Act allowed detention without trial. On 13 April of that year troops under General Dyer fired on a peaceful meeting at Jallianwala Bagh in Amritsar. The Non-Cooperation Movement of 1920 brought millions into politics, until Gandhi stopped it after the violence at Chauri Chaura in February 1922.

The Lahore session of 1929 declared complete independence to be the goal. On 12 March 1930 Gandhi set out from Sabarmati for Dandi, where he broke the salt law on 6 April, and Civil Disobedience spread across the country. In Maharashtra people broke the forest laws as well, and Solapur was for some days in the hands of the people. The Poona Pact of 1932 between Dr. Ambedkar and the Congress leaders replaced separate electorates for the depressed classes by reserved seats.

On 8 August 1942 the Congress passed the Quit India resolution at Gowalia Tank in Bombay. The leaders were arrested within hours, and the movement went on without them. In Satara the Prati Sarkar of Nana Patil ran courts and supplies of its own. Outside India Subhas Chandra Bose led the Indian National Army from 1943.

After the war Britain could no longer hold India. The naval mutiny at Bombay in February 1946 showed it plainly. The Indian Independence Act of 1947 created two dominions, India and Pakistan, and on 15 August 1947 India was free.`,
  blocks: [
    {
      type: 'TIMELINE',
      title: 'From Congress to freedom',
      events: [
        { when: '1885', what: 'First session of the Congress in Bombay' },
        { when: '1905', what: 'Partition of Bengal, Swadeshi movement' },
        { when: '1907', what: 'The Congress splits at Surat' },
        { when: '1916', what: 'Lucknow Pact and Home Rule Leagues' },
        { when: '1919', what: 'Rowlatt Act and Jallianwala Bagh' },
        { when: '1920', what: 'Non-Cooperation Movement' },
        { when: '1930', what: 'Dandi March and Civil Disobedience' },
        { when: '1942', what: 'Quit India Movement' },
        { when: '1947', what: 'Independence and Partition' },
      ],
    },
    {
      type: 'TABLE',
      title: 'Three mass movements',
      headers: ['Movement', 'Began', 'Special mark'],
      rows: [
        ['Non-Cooperation', '1920', 'Boycott of schools, courts and councils'],
        ['Civil Disobedience', '1930', 'Open breach of laws, first the salt law'],
        ['Quit India', '1942', 'Demand that British rule end at once'],
      ],
    },
    {
      type: 'DEFINITION',
      term: 'Satyagraha',
      meaning: 'Holding fast to truth: open, non-violent resistance to injustice.',
      note: 'First practised by Gandhi in South Africa',
    },
    {
      type: 'LIST',
      title: 'Newspapers and the names behind them',
      items: [
        'Kesari and Mahratta: Tilak with Agarkar and Chiplunkar',
        'Bengalee: made famous by Surendranath Banerjee',
        'Young India and Harijan: weeklies through which Gandhi spoke',
        'Mooknayak and Bahishkrit Bharat: B. R. Ambedkar',
      ],
    },
    {
      type: 'FACT',
      title: 'Two salt dates',
      tone: 'INFO',
      text: 'The march began on 12 March 1930 and reached its aim on 6 April, when Gandhi picked up salt at Dandi.',
    },
    {
      type: 'SUMMARY',
      points: [
        'Moderates petitioned, Extremists boycotted, Gandhi brought in the masses.',
        'The goal of complete independence dates from Lahore, 1929.',
        'Quit India began in Bombay and lived on in places such as Satara.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'Order of the mass movements',
      device: 'No Curd Quickly',
      explanation: 'Non-Cooperation (1920), Civil Disobedience (1930), Quit India (1942).',
    },
  ],
  examTraps: [
    'Nehru, not Gandhi, presided over the Lahore session of 1929.',
    'A. O. Hume organised the first session of the Congress; W. C. Bonnerjee presided.',
    'The Congress split at Surat (1907) and reunited at Lucknow (1916).',
  ],
  comparisonTables: [
    {
      title: 'Moderates and Extremists',
      headers: ['Point', 'Moderates', 'Extremists'],
      rows: [
        ['Leaders', 'Naoroji, Gokhale, Mehta', 'Tilak, Lajpat Rai, Pal'],
        ['Methods', 'Petitions and debate', 'Boycott, Swadeshi, national education'],
        ['Aim', 'Reform step by step', 'Swaraj'],
      ],
    },
  ],
};

/**
 * A shorter note of three paragraphs, which leaves out `examTraps` and `comparisonTables`
 * altogether instead of giving empty arrays. The list of truths sets `style` to 'NUMBERED' because
 * its order carries meaning: suffering, its cause, its end and the path to that end, each line
 * leaning on the one before. The numbers are not typed into the items. The table of visitors runs
 * by time, and "My First X-ray" takes its initials from the same order: Megasthenes, Faxian,
 * Xuanzang. A question in './history' adds Al-Biruni from the eleventh century, who comes after
 * all three, so the memory aid still helps there.
 */
export const empiresNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `In the sixth century BCE, towns and kingdoms grew along the Ganga, and with them new ideas. Gautama Buddha taught a middle path between luxury and self-torment; he gave his first sermon at Sarnath and died at Kushinagar. Mahavira, the 24th Tirthankara of the Jains, put non-violence above all.

Chandragupta founded the Maurya empire about 321 BCE. His grandson Ashoka conquered Kalinga about 261 BCE, was shaken by the suffering, and had his message of dhamma cut into rocks and pillars. Most of these edicts are in Prakrit, in the Brahmi script.

The Guptas ruled much of the north from the fourth century CE. The deeds of Samudragupta are praised on a pillar at Prayag. In the Deccan, the Satavahanas had ruled from Pratishthana, today's Paithan.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Empires and teachers' },
    {
      type: 'TABLE',
      title: 'Visitors and the kings of their time',
      headers: ['Visitor', 'From', 'King'],
      rows: [
        ['Megasthenes', 'Greek court of Seleucus', 'Chandragupta Maurya'],
        ['Faxian', 'China', 'Chandragupta II'],
        ['Xuanzang', 'China', 'Harsha'],
      ],
    },
    {
      type: 'LIST',
      title: 'The Four Noble Truths',
      style: 'NUMBERED',
      items: [
        'There is suffering.',
        'It comes from craving.',
        'It can end.',
        'The Eightfold Path leads to its end.',
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Buddha and Mahavira, then the Mauryas, then the Guptas.',
        'Ashoka turned to dhamma after the war in Kalinga.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'The order of the three visitors',
      device: 'My First X-ray',
      explanation: 'Megasthenes, Faxian, Xuanzang.',
    },
  ],
};

/**
 * The TIMELINE has six entries for five dynasties. The first five years mark the start of a
 * dynasty and so also the end of the one before it, as with the Khaljis from 1290 to 1320; the
 * last entry, 1526, closes the Lodi period that began in 1451 and opens no further dynasty.
 * Without it the line would have no end. "Many Kings Tried Some Luck" gives the initials of
 * Mamluk, Khalji, Tughlaq, Sayyid and Lodi in that order. This block carries no title, while the
 * timelines of the longer notes have one; the heading above it already names the subject.
 */
export const sultanateNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `From 1206 to 1526 five dynasties ruled in Delhi one after the other. Qutbuddin Aibak began the line; Iltutmish made the sultanate firm, and his daughter Raziya was the only woman on its throne.

Alauddin Khalji fixed the prices of grain, cloth and horses, so that a large army could live on its pay. Muhammad bin Tughlaq moved the capital to Daulatabad in the Deccan and issued token coins of brass and copper; both plans failed. Firoz Shah Tughlaq built canals and towns.

Officers were paid with an iqta, the right to collect the revenue of an area. As Delhi grew weak, Vijayanagara (1336) and the Bahmani kingdom (1347) rose in the south. In 1526 Babur defeated Ibrahim Lodi at Panipat and ended the sultanate.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Five dynasties of Delhi' },
    {
      type: 'TIMELINE',
      events: [
        { when: '1206', what: 'Mamluk (Slave) dynasty' },
        { when: '1290', what: 'Khalji' },
        { when: '1320', what: 'Tughlaq' },
        { when: '1414', what: 'Sayyid' },
        { when: '1451', what: 'Lodi' },
        { when: '1526', what: 'Babur wins at Panipat' },
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Alauddin Khalji is known for price control, Muhammad bin Tughlaq for token coins.',
        'The sultanate ended with the First Battle of Panipat.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'The dynasties in order',
      device: 'Many Kings Tried Some Luck',
      explanation: 'Mamluk, Khalji, Tughlaq, Sayyid, Lodi.',
    },
  ],
};

export const mughalNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `Babur founded Mughal rule in 1526. His son Humayun lost it to Sher Shah Suri, whose roads and revenue system outlived him, and won it back in 1555.

Akbar (1556–1605) gave the empire its form. Each officer held a mansab, a rank that fixed his pay and the horsemen he had to keep. Todar Mal had the land measured and the revenue worked out from average harvests and prices. Akbar abolished the jizya, a tax on non-Muslims, and called his policy sulh-i kul, peace with all. Abul Fazl described the whole administration in the Ain-i-Akbari.

Jahangir received the English envoy Sir Thomas Roe. Shah Jahan built the Taj Mahal and the Red Fort of Delhi. Aurangzeb ruled the largest area, but imposed the jizya again in 1679 and spent his last decades at war in the Deccan.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'From Babur to Aurangzeb' },
    {
      type: 'TABLE',
      title: 'Battles of the Mughal period',
      headers: ['Year', 'Battle', 'Winner', 'Defeated'],
      rows: [
        ['1526', 'Panipat I', 'Babur', 'Ibrahim Lodi'],
        ['1527', 'Khanwa', 'Babur', 'Rana Sanga'],
        ['1540', 'Kannauj', 'Sher Shah', 'Humayun'],
        ['1556', 'Panipat II', 'Akbar', 'Hemu'],
        ['1576', 'Haldighati', 'Akbar', 'Rana Pratap'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Mansab was a rank, not a piece of land; a jagir was the revenue that paid for it.',
        'Akbar abolished the jizya, Aurangzeb brought it back.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'The first six emperors',
      device: 'BHAJSA',
      explanation: 'Babur, Humayun, Akbar, Jahangir, Shah Jahan, Aurangzeb.',
    },
  ],
};

/**
 * The rows of the table run by year of foundation, from 1828 to 1919, and a new one belongs at its
 * year. Four of them, 1828, 1867, 1875 and 1897, are what a learner needs for the question in
 * './history' that puts the societies in order, so changing a year here can upset the answer
 * there. The block has no `title`, since the heading right above it says what the table shows. Of
 * the four shorter notes this is the one with `examTraps` and without `mnemonics`, so code that
 * reads a note has to cope with either key being absent.
 */
export const reformNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `In the nineteenth century, Indians began to question customs that kept women and lower castes down. Raja Rammohan Roy founded the Brahmo Sabha in 1828 and fought against sati, which was forbidden in 1829. Ishwar Chandra Vidyasagar worked for the Widow Remarriage Act of 1856.

In western India, Jyotirao and Savitribai Phule opened a school for girls in Pune in 1848. Phule founded the Satyashodhak Samaj in 1873. Maharshi Karve worked for the education of widows and founded a university for women in 1916. Vitthal Ramji Shinde's Depressed Classes Mission dates from 1906.

Dr. B. R. Ambedkar made equality a matter of rights. At Mahad in 1927 he led people to drink from a public tank that had been closed to them.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Reformers and what they founded' },
    {
      type: 'TABLE',
      headers: ['Year', 'Founded', 'By'],
      rows: [
        ['1828', 'Brahmo Sabha', 'Raja Rammohan Roy'],
        ['1867', 'Prarthana Samaj', 'Atmaram Pandurang'],
        ['1873', 'Satyashodhak Samaj', 'Jyotirao Phule'],
        ['1875', 'Arya Samaj', 'Dayananda Saraswati'],
        ['1897', 'Ramakrishna Mission', 'Swami Vivekananda'],
        ['1919', 'Rayat Shikshan Sanstha', 'Bhaurao Patil'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Education was the tool that almost all reformers chose.',
        'Bengal asked first about widows, Maharashtra soon about caste as well.',
      ],
    },
  ],
  examTraps: ['The Prarthana Samaj began in Mumbai, and so did the Arya Samaj.'],
};
