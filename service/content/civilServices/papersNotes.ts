import type { SampleMaterial } from '../format';

export const electionsNotes: SampleMaterial = {
  text: `Many questions on polity ask for the same small set of facts about offices: who chooses the holder, how old one must be, how long the term is, before whom the oath is taken, and to whom one resigns. Learn them side by side, for the options are usually taken from the neighbouring office.

Age first. A citizen votes from 18, since the 61st Amendment lowered the age from 21. One can stand for a panchayat at 21, for the Lok Sabha and a Legislative Assembly at 25, for the Rajya Sabha and a Legislative Council at 30. The President, the Vice-President and a Governor must be 35.

Next, who elects whom. The people elect the Lok Sabha and the Assemblies directly. The elected members of the Assemblies choose the members of the Rajya Sabha, except the twelve whom the President nominates. The President is chosen by the elected members of both Houses of Parliament and of the Assemblies of the States, Delhi and Puducherry. In the election of the Vice-President all members of both Houses vote, the nominated ones as well, but nobody from the States. A Governor is not elected at all: the President appoints him or her.

The Lok Sabha and the Assemblies last five years unless dissolved earlier. The Rajya Sabha is never dissolved; its members sit for six years, and about a third of them retire every second year. The same holds for a Legislative Council. Maharashtra has both Houses, with 288 elected members in the Assembly and 78 members in the Council.

The oath follows one idea: the head of the judiciary swears in the head of the state. The Chief Justice of India does so for the President, the Chief Justice of the High Court for the Governor. Ministers and judges in turn take the oath before the President or the Governor.

Resignations go crosswise: the President writes to the Vice-President, the Vice-President to the President, the Speaker to the Deputy Speaker and a Governor to the President.

The Election Commission conducts the elections to Parliament, to the State Legislatures and to the offices of President and Vice-President. Panchayats and municipalities are not its business: for them each State has a State Election Commission.`,
  difficulty: 'MEDIUM',
  blocks: [
    { type: 'HEADING', level: 2, text: 'Offices and elections side by side' },
    {
      type: 'TABLE',
      title: 'Least age',
      headers: ['For', 'Years'],
      rows: [
        ['Voting', '18'],
        ['Panchayat', '21'],
        ['Lok Sabha and Assembly', '25'],
        ['Rajya Sabha and Council', '30'],
        ['President, Vice-President, Governor', '35'],
      ],
    },
    {
      type: 'LIST',
      title: 'Who elects the President',
      items: [
        'Elected members of the Lok Sabha',
        'Elected members of the Rajya Sabha',
        'Elected members of the Assemblies of the States, Delhi and Puducherry',
      ],
    },
    {
      type: 'FACT',
      title: 'Nominated members',
      text: 'They vote in the election of the Vice-President, but not in that of the President.',
      tone: 'WARNING',
    },
    {
      type: 'TABLE',
      title: 'Oath and resignation',
      headers: ['Office', 'Oath before', 'Resigns to'],
      rows: [
        ['President', 'Chief Justice of India', 'Vice-President'],
        ['Vice-President', 'President', 'President'],
        ['Governor', 'Chief Justice of the High Court', 'President'],
      ],
    },
    {
      type: 'DEFINITION',
      term: 'State Election Commission',
      meaning: 'The body that conducts the elections to panchayats and municipalities in a State.',
      note: 'It is not a branch of the Election Commission of India.',
    },
    {
      type: 'QUESTION',
      question: 'Who votes in the election of the Vice-President?',
      options: [
        'Elected members of Parliament only',
        'All members of both Houses of Parliament',
        'Members of Parliament and of the Assemblies',
        'Members of the Rajya Sabha only',
      ],
      answerIndex: 1,
      explanation: 'Nominated members vote too, and the State Legislatures have no part in it.',
    },
    {
      type: 'SUMMARY',
      title: 'Remember',
      points: [
        'Ages: 18, 21, 25, 30, 35.',
        'The judiciary swears in the head of the state.',
        'Local elections belong to the State Election Commission.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'Ages of candidates',
      device: 'Lower House 25, upper House 30, head of state 35',
      explanation: 'Each step up adds five years.',
    },
  ],
  examTraps: [
    'The President appoints a Governor, but the Chief Justice of the High Court administers the oath.',
    'Members of Legislative Councils have no vote in the election of the President.',
  ],
  comparisonTables: [
    {
      title: 'Two elections',
      headers: ['', 'President', 'Vice-President'],
      rows: [
        ['Elected members of Parliament', 'Vote', 'Vote'],
        ['Nominated members of Parliament', 'No vote', 'Vote'],
        ['Elected members of the Assemblies', 'Vote', 'No vote'],
      ],
    },
  ],
};

export const openGovernmentNotes: SampleMaterial = {
  text: `Good governance is a broad term. In an answer it becomes concrete through three questions: can people see what the administration does, can they get what is due to them in time, and does somebody independent check the spending?

The first question leads to the Right to Information Act of 2005. Any citizen can ask a public authority for information in writing, with a small fee and without giving reasons. The Public Information Officer has 30 days to answer, or 48 hours when the life or liberty of a person is at stake. Whoever gets no answer, or a poor one, can appeal to a senior officer of the same authority and after that to the Information Commission. An officer who delays without good cause can be fined ₹250 a day, up to ₹25,000. Some matters are exempt, such as the security of the country. Section 4 goes further than requests: offices must publish much of their information on their own.

The second question is that of service. A citizen's charter tells which services an office gives, how fast and at what cost. By itself it is only a promise. The Maharashtra Right to Public Services Act of 2015 turned such promises into a right for notified services. The officer in charge has a time limit, there are appeals, and a commission watches over the whole.

The third question is answered by the Comptroller and Auditor General, whose office rests on Article 148. The reports on the Union go to the President, who has them laid before Parliament; those on a State go to the Governor and from there to the Legislature. The Public Accounts Committee then examines them and calls officers to explain. Complaints of corruption go to the Lokpal at the Union and to the Lokayukta in the State; Maharashtra has had a Lokayukta since 1972.

Audit also works from below. In a social audit the people of a village compare the records of a scheme with what they see: was the road built, were the wages paid? The rural employment law of 2005 made this a duty of the Gram Sabha.

In the Main Examination, name the law, say what it changed for a citizen, give one weakness, such as vacant posts in the commissions or low awareness, and end with a remedy that fits that weakness.`,
  difficulty: 'MEDIUM',
  blocks: [
    { type: 'HEADING', level: 2, text: 'Open and answerable government' },
    {
      type: 'MINDMAP',
      title: 'Three questions',
      center: 'Good governance',
      branches: [
        { label: 'Can people see it?', children: ['Right to Information Act', 'Open records'] },
        { label: 'Do they get their due?', children: ["Citizen's charter", 'Right to services'] },
        { label: 'Who checks it?', children: ['Auditor General', 'Lokayukta', 'Social audit'] },
      ],
    },
    {
      type: 'FLOWCHART',
      title: 'The way of a request for information',
      steps: [
        { label: 'Request', note: 'To the Public Information Officer' },
        { label: 'Answer', note: 'Within 30 days' },
        { label: 'First appeal', note: 'To a senior officer of the authority' },
        { label: 'Second appeal', note: 'To the Information Commission' },
      ],
    },
    {
      type: 'DEFINITION',
      term: 'Social audit',
      meaning: 'A check of a public scheme by the people for whom it is meant.',
    },
    {
      type: 'TIMELINE',
      title: 'Milestones',
      events: [
        { when: '1972', what: 'Lokayukta in Maharashtra' },
        { when: '2005', what: 'Right to Information Act' },
        { when: '2013', what: 'Parliament passes the Lokpal and Lokayuktas Act' },
        { when: '2015', what: 'Maharashtra Right to Public Services Act' },
      ],
    },
    {
      type: 'FACT',
      title: 'For your answer',
      text: 'Name the law, say what it changed for a citizen, add one weakness and a remedy for it.',
      tone: 'TIP',
    },
    {
      type: 'SUMMARY',
      title: 'Remember',
      points: [
        'Information: 30 days, or 48 hours for life and liberty.',
        'Audit reports go through the President or the Governor to the Legislature.',
        'A charter is a promise; the Act of 2015 gives a right.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'What to check in a question on governance',
      device: 'See, serve, scrutinise',
      explanation: 'Information, services, audit.',
    },
  ],
  examTraps: [
    'An applicant for information need not give reasons.',
    'The Auditor General reports to the President or the Governor, not to the Prime Minister.',
  ],
  comparisonTables: [
    {
      title: 'Charter and law',
      headers: ['', "Citizen's charter", 'Right to services'],
      rows: [
        ['Nature', 'Promise of an office', 'Legal right'],
        ['When time runs out', 'Complaint', 'Appeal and fine'],
      ],
    },
  ],
};
