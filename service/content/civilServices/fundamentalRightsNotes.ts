import type { SampleMaterial } from '../format';

const text = `Part III of the Constitution (Articles 12 to 35) lists the Fundamental Rights. They are called fundamental for two reasons. The Constitution itself guarantees them, so an ordinary law cannot take them away, and a person whose right is infringed can go straight to the Supreme Court.

The rights are mostly directed against the State. Article 12 defines the State broadly: the government and Parliament of India, the governments and legislatures of the States, and all local or other authorities. A municipality or a public corporation is therefore bound as much as a ministry. A few rights bind private persons as well: untouchability (Article 17), forced labour and trafficking (Article 23) and child labour in factories and mines (Article 24) are forbidden to everybody.

Article 13 gives the rights their force. A law that is inconsistent with them is void, but only to the extent of the inconsistency: if one section offends and can be separated, the rest of the Act stands.

There are six groups today. The right to equality covers Articles 14 to 18, the right to freedom Articles 19 to 22, the right against exploitation Articles 23 and 24, freedom of religion Articles 25 to 28, cultural and educational rights Articles 29 and 30, and the right to constitutional remedies Article 32. In 1950 there were seven. The right to property was removed by the 44th Amendment of 1978 and survives in Article 300A as a constitutional right outside Part III.

The rights are not absolute. Parliament and the legislatures may place reasonable restrictions on the six freedoms of Article 19, but only on the grounds that the Article names, such as public order or the security of the State. The courts decide whether a restriction is reasonable. Article 21 has no such list, yet since the Maneka Gandhi case of 1978 a procedure that takes away life or liberty must be fair, just and reasonable. The Supreme Court has read many rights into this one Article, among them the rights to livelihood, to a speedy trial and, in 2017, to privacy.

Emergencies change the picture. When a National Emergency is declared because of war or external aggression, the freedoms of Article 19 are suspended at once (Article 358). The President may also suspend the right to go to court for other rights (Article 359), but never for Articles 20 and 21.

Can Parliament amend Part III? After two decades of argument the Kesavananda Bharati case of 1973 gave the answer that still holds. Parliament may amend every part of the Constitution, Fundamental Rights included, but it may not damage the basic structure.

For the examination, learn the Articles by number first, then ask three questions of each: whom does it protect, against whom, and can it be restricted?`;

export const fundamentalRightsNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text,
  blocks: [
    { type: 'HEADING', level: 2, text: 'What Part III promises' },
    {
      type: 'IMAGE',
      url: '/sample/preamble.svg',
      caption: 'The four promises of the Preamble',
      alt: 'The Preamble promises justice, liberty, equality and fraternity',
    },
    {
      type: 'PARAGRAPH',
      text: "Fundamental Rights stand above ordinary laws, and the basic structure stands above amendments. In short: an ordinary law < a Fundamental Right, and Parliament's power to amend < the basic structure. As a note in the margin: law<right, amendment<basic structure.",
    },
    {
      type: 'DEFINITION',
      term: 'Fundamental Right',
      meaning:
        'A right guaranteed by Part III of the Constitution, which a court can enforce against the State.',
      note: 'Articles 12 to 35',
    },
    {
      type: 'DIAGRAM',
      title: 'The six groups of rights',
      image: '/sample/rights.svg',
      parts: [
        { label: 'Equality', detail: 'Articles 14 to 18' },
        { label: 'Freedom', detail: 'Articles 19 to 22' },
        { label: 'Against exploitation', detail: 'Articles 23 and 24' },
        { label: 'Religion', detail: 'Articles 25 to 28' },
        { label: 'Culture & education', detail: 'Articles 29 and 30' },
        { label: 'Remedies', detail: 'Article 32' },
      ],
      caption: 'The numbers follow one another, so the order is worth learning.',
    },
    {
      type: 'TABLE',
      title: 'Part III, Article by Article',
      headers: ['Article', 'What it says', 'Protects'],
      rows: [
        ['12', 'Defines "the State"', '–'],
        ['13', 'Ordinary law < Fundamental Right: an inconsistent law is void', 'Everybody'],
        ['14', 'Equality before the law & equal protection of the laws', 'Everybody'],
        ['15', 'No discrimination by religion, race, caste, sex or place of birth', 'Citizens'],
        ['16', 'Equal opportunity in public employment', 'Citizens'],
        ['17', 'Untouchability abolished', 'Everybody'],
        ['18', 'Titles abolished, except military & academic distinctions', '–'],
        ['19', 'Six freedoms, from speech to occupation', 'Citizens'],
        ['20', 'Protection in respect of conviction for offences', 'Everybody'],
        ['21', 'Life & personal liberty', 'Everybody'],
        ['21A', 'Free & compulsory education', 'Children aged 6 to 14'],
        ['22', 'Safeguards on arrest & detention', 'Everybody'],
        ['23', 'No trafficking, no forced labour', 'Everybody'],
        ['24', 'No work in factories, mines or hazardous jobs', 'Children aged < 14'],
        ['25', 'Freedom of conscience; to profess, practise & propagate religion', 'Everybody'],
        ['26', 'Freedom to manage religious affairs', 'Denominations'],
        ['27', 'No tax to promote a particular religion', 'Everybody'],
        ['28', 'Limits on religious instruction in educational institutions', 'Everybody'],
        ['29', 'Right to conserve language, script & culture', 'Citizens'],
        ['30', 'Right to set up & run educational institutions', 'Minorities'],
        ['32', 'Right to move the Supreme Court', 'Everybody whose right is infringed'],
        ['33', 'Parliament may limit the rights of armed & police forces', '–'],
        ['34', 'Restrictions while martial law is in force', '–'],
        ['35', 'Some laws under Part III are for Parliament alone', '–'],
      ],
    },
    {
      type: 'CHART',
      title: 'Whom the Articles protect',
      chart: 'PIE',
      labels: ['Citizens only', 'Citizens & foreigners'],
      series: [{ name: 'Articles', values: [5, 11] }],
      unit: 'Articles',
      source: 'Articles 14 to 30 without the general bans of Articles 17 and 18',
    },
    {
      type: 'TREE',
      title: 'From group to Article to right',
      nodes: [
        {
          label: 'Equality',
          children: [
            {
              label: 'Article 14',
              children: [
                { label: 'Equality before the law', detail: 'nobody is above the law' },
                { label: 'Equal protection', detail: 'equals are treated alike' },
              ],
            },
            {
              label: 'Article 15',
              children: [
                { label: 'No discrimination' },
                { label: 'Special provisions', detail: 'for women, children & backward classes' },
              ],
            },
            { label: 'Article 16', detail: 'public employment' },
            { label: 'Article 17', detail: 'untouchability' },
            { label: 'Article 18', detail: 'titles' },
          ],
        },
        {
          label: 'Freedom',
          children: [
            {
              label: 'Article 19',
              detail: 'six freedoms of citizens',
              children: [
                { label: 'Speech and expression' },
                { label: 'Peaceful assembly without arms' },
                { label: 'Associations, unions & co-operative societies' },
                { label: 'Movement throughout India' },
                { label: 'Residence in any part of India' },
                { label: 'Profession, occupation, trade or business' },
              ],
            },
            {
              label: 'Article 20',
              detail: 'for persons accused of an offence',
              children: [
                { label: 'No punishment under a later law' },
                { label: 'No second punishment for one offence' },
                { label: 'No duty to testify against oneself' },
              ],
            },
            { label: 'Article 21', detail: 'life & personal liberty' },
            { label: 'Article 21A', detail: 'education' },
            { label: 'Article 22', detail: 'arrest & detention' },
          ],
        },
        {
          label: 'Against exploitation',
          children: [
            { label: 'Article 23', detail: 'trafficking & forced labour' },
            { label: 'Article 24', detail: 'child labour' },
          ],
        },
        {
          label: 'Religion',
          children: [
            { label: 'Article 25', detail: 'the individual' },
            { label: 'Article 26', detail: 'the denomination' },
            { label: 'Article 27', detail: 'taxes' },
            { label: 'Article 28', detail: 'educational institutions' },
          ],
        },
        {
          label: 'Culture & education',
          children: [
            { label: 'Article 29', detail: 'language, script & culture' },
            { label: 'Article 30', detail: 'institutions of minorities' },
          ],
        },
        { label: 'Remedies', children: [{ label: 'Article 32', detail: 'Supreme Court' }] },
      ],
    },
    { type: 'HEADING', level: 3, text: 'When a freedom may be restricted' },
    {
      type: 'FORMULA',
      title: 'Three tests for Article 19',
      formula: 'valid restriction = law + listed ground + reasonableness',
      where: [
        'law: made or authorised by a legislature, not a mere order',
        'listed ground: one that Article 19(2) to (6) names for that freedom',
        'reasonableness: no more than the purpose needs; the courts decide',
      ],
      example: 'Defamation laws restrict speech on a ground that Article 19(2) lists.',
    },
    {
      type: 'TABLE',
      title: 'Grounds for restricting the freedoms',
      headers: ['Freedom', 'Grounds'],
      rows: [
        [
          'Speech & expression',
          'Sovereignty & integrity of India, security of the State, friendly relations with foreign States, public order, decency or morality, contempt of court, defamation, incitement to an offence',
        ],
        ['Assembly', 'Sovereignty & integrity of India, public order'],
        ['Association', 'Sovereignty & integrity of India, public order, morality'],
        ['Movement & residence', 'Interests of the general public, protection of Scheduled Tribes'],
        ['Occupation & trade', 'Interests of the general public'],
      ],
    },
    {
      type: 'EXAMPLE',
      title: 'Test it yourself',
      text: 'A district officer bans all public meetings in a town for five years. The order rests on no law and gives no reason. Can a citizen challenge it?',
      solution:
        'Yes. Peaceful assembly is a freedom under Article 19(1)(b). There is no law behind the ban and no listed ground, and five years without any meeting is far more than public order could need. A High Court or the Supreme Court can quash it.',
    },
    {
      type: 'FACT',
      title: 'Two that always stay',
      tone: 'TIP',
      text: 'Articles 20 and 21 can be enforced even during a National Emergency.',
    },
    { type: 'HEADING', level: 2, text: 'How a right is enforced' },
    {
      type: 'FLOWCHART',
      title: 'From grievance to writ',
      steps: [
        { label: 'A right is infringed', note: 'usually by the State as defined in Article 12' },
        {
          label: 'A petition is filed',
          note: 'High Court under Article 226 or Supreme Court under Article 32',
        },
        { label: 'The court hears the State', note: 'is there a law, a ground, a fair procedure?' },
        { label: 'The court issues a writ or strikes down the law' },
      ],
    },
    {
      type: 'LIST',
      title: 'The five writs',
      style: 'NUMBERED',
      items: [
        'Habeas corpus: bring the detained person before the court',
        'Mandamus: do your public duty',
        'Prohibition: a lower court must stop a case outside its powers',
        'Certiorari: the order of a lower court is quashed',
        'Quo warranto: by what authority do you hold this public office?',
      ],
    },
    {
      type: 'FACT',
      title: 'Not against everybody',
      tone: 'WARNING',
      text: 'Mandamus does not lie against the President or the Governor of a State, nor against a private person without a public duty.',
    },
    { type: 'HEADING', level: 2, text: 'How Part III has changed' },
    {
      type: 'CHART',
      title: 'Articles in each group',
      chart: 'BAR',
      labels: [
        'Equality',
        'Freedom',
        'Exploitation',
        'Religion',
        'Culture & education',
        'Property',
        'Remedies',
      ],
      series: [
        { name: 'In 1950', values: [5, 4, 2, 4, 2, 1, 1] },
        { name: 'Since 2010', values: [5, 5, 2, 4, 2, 0, 1] },
      ],
      unit: 'Articles',
      source: 'Part III; Article 21A is in force since 2010, Article 31 was repealed in 1979',
    },
    {
      type: 'TIMELINE',
      title: 'Parliament, courts & rights',
      events: [
        { when: '1950', what: 'Part III comes into force with seven groups of rights' },
        { when: '1951', what: 'The 1st Amendment adds Article 15(4) and the Ninth Schedule' },
        { when: '1967', what: 'Golaknath case: Parliament cannot take away Fundamental Rights' },
        { when: '1971', what: 'The 24th Amendment restores the power to amend Part III' },
        { when: '1973', what: 'Kesavananda Bharati case: the basic structure is the limit' },
        { when: '1978', what: 'Maneka Gandhi case: the procedure must be fair' },
        { when: '1979', what: 'Property ceases to be a Fundamental Right' },
        { when: '2002', what: 'The 86th Amendment adds Article 21A on education' },
        { when: '2010', what: 'Article 21A comes into force' },
        { when: '2017', what: 'Puttaswamy case: privacy is a Fundamental Right' },
      ],
    },
    {
      type: 'CHART',
      title: 'The Ninth Schedule grows',
      chart: 'LINE',
      labels: ['1951', '1964', '1976', '1984', '1990', '1995'],
      series: [{ name: 'Number of the last entry', values: [13, 64, 188, 202, 257, 284] }],
      unit: 'entries',
      source: 'Constitution Amendment Acts of these years',
    },
    {
      type: 'FACT',
      title: 'Ninth Schedule',
      tone: 'INFO',
      text: 'Article 31B shields the laws in this Schedule from challenge under Part III. Since the Coelho judgment of 2007, laws added after 24 April 1973 can be tested against the basic structure.',
    },
    {
      type: 'MINDMAP',
      title: 'What the courts have read into Article 21',
      center: 'Article 21',
      branches: [
        { label: 'Dignity', children: ['Privacy', 'Protection from torture'] },
        { label: 'Living', children: ['Livelihood', 'Health', 'Clean environment'] },
        { label: 'Justice', children: ['Speedy trial', 'Free legal aid', 'Fair procedure'] },
        { label: 'Liberty', children: ['Travel abroad', 'Choice of a spouse'] },
      ],
    },
    {
      type: 'LIST',
      title: 'Not in Part III',
      items: [
        'Right to property: Article 300A',
        'Right to vote in elections to the Lok Sabha & Assemblies: Article 326',
        'Freedom of trade & commerce within India: Article 301',
      ],
    },
    {
      type: 'QUESTION',
      question: 'Which right can a foreigner living in India claim?',
      options: [
        'Equal opportunity in public employment',
        'Freedom of speech under Article 19',
        'Protection of life and liberty',
        'Freedom to settle anywhere in India',
      ],
      answerIndex: 2,
      answer: 'Protection of life and liberty',
      explanation: 'Article 21 protects every person. Articles 16 and 19 speak of citizens.',
      hint: 'Look for the Article that says "no person".',
    },
    {
      type: 'SUMMARY',
      title: 'In one minute',
      points: [
        'Part III, Articles 12 to 35, holds six groups of rights.',
        'Laws that conflict with them are void to that extent.',
        'Articles 15, 16, 19, 29 and 30 are for citizens only.',
        'Restrictions must be reasonable & rest on a listed ground.',
        'Articles 20 and 21 survive every emergency.',
        'Parliament may amend the rights, but not damage the basic structure.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'The six groups of rights in order',
      device: 'Every Free Elephant Roams Cool Rivers',
      explanation: 'Equality, Freedom, Exploitation, Religion, Culture & education, Remedies.',
    },
    {
      for: 'The five writs',
      device: 'Hari Met Priya Carrying Questions',
      explanation: 'Habeas corpus, Mandamus, Prohibition, Certiorari, Quo warranto.',
    },
    {
      for: 'Articles for citizens only',
      device: 'A pair, a single, a pair: 15-16, 19, 29-30',
      explanation: 'Two neighbours on each side, with Article 19 alone between them.',
    },
    {
      for: 'The three protections of Article 20',
      device: 'PaST',
      explanation:
        'Past acts are not punished by a later law, no Second punishment for one offence, no forced Testimony against oneself.',
    },
  ],
  examTraps: [
    'The right to property is still a constitutional right (Article 300A). It is only no longer a Fundamental Right.',
    'The writ power of a High Court is wider than that of the Supreme Court: Article 226 covers Fundamental Rights "and any other purpose", Article 32 only Fundamental Rights.',
    'Article 19 is suspended automatically only when the emergency rests on war or external aggression, not on armed rebellion.',
    'Article 18 forbids titles, but national awards such as the Bharat Ratna are not titles, as long as they are not used before or after the name.',
    'Article 21A covers children from 6 to 14 years of age. The care of younger children is a Directive Principle (Article 45).',
  ],
  comparisonTables: [
    {
      title: 'Fundamental Rights & Directive Principles',
      headers: ['Point', 'Fundamental Rights', 'Directive Principles'],
      rows: [
        ['Place', 'Part III', 'Part IV'],
        ['Nature', 'Mostly limit the State', 'Tell the State what to aim for'],
        ['Courts', 'Enforceable', 'Not enforceable'],
        ['Aim', 'Political democracy', 'Social & economic democracy'],
        ['Model', 'United States', 'Ireland'],
      ],
    },
    {
      title: 'Article 32 & Article 226',
      headers: ['Point', 'Article 32', 'Article 226'],
      rows: [
        ['Court', 'Supreme Court', 'High Court'],
        ['Purpose', 'Fundamental Rights only', 'Fundamental Rights & other legal rights'],
        ['Itself a Fundamental Right?', 'Yes', 'No'],
        ['Refusal', 'Not at will, as it is a guaranteed right', 'At the discretion of the court'],
      ],
    },
  ],
};
