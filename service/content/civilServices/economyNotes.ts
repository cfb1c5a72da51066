/*
 * Supplies seven sets of study notes on the Indian economy as plain data, each an exported
 * constant checked against SampleMaterial. Nothing here is called: the objects are built once when
 * the module loads, and importers share them, so a change made to one at run time would be seen
 * everywhere. Each set treats its subject in prose under text and again as an ordered list of
 * blocks, which opens with a heading and closes with a summary. Many facts stand in both, and some
 * also in the extra lists after the blocks, so a correction in one place has to be carried to the
 * others.
 */
import type { SampleMaterial } from '../format';

/**
 * The paragraphs are array entries joined by a blank line, so each entry must hold one whole
 * paragraph. The band of 2, 4 and 6 per cent stands in the prose, the bar chart and the summary;
 * in the chart, labels and values pair by position, so neither list can be reordered alone.
 * answerIndex counts from zero: 1 picks "Buying government securities", and moving an option means
 * changing it. In the tools table the last row reads Sell, then Buy, because selling takes money
 * out, which tightens. Real interest runs 7 − 5 = 2, while 8 per cent inflation gives 7 − 8 = −1,
 * a loss.
 */
export const monetaryPolicyNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: [
    'Inflation is a lasting rise in the general level of prices. When it runs high, money buys less every month: savers and people on fixed incomes lose, while those who owe money at a fixed rate gain. A little inflation is normal in a growing economy; falling prices are a danger of their own, because buyers wait and firms cut jobs.',
    'Two causes are told apart. Demand-pull inflation comes from spending that grows faster than output. Cost-push inflation comes from dearer inputs, such as crude oil, or from a failed harvest. The difference matters: a central bank can cool demand, but it cannot make it rain.',
    'Monetary policy is the way in which the Reserve Bank of India steers the cost and the amount of money. An amendment of the Reserve Bank of India Act in 2016 gave this work a clear goal and a committee. The goal was set as inflation of 4 per cent a year by the Consumer Price Index, with a band from 2 to 6 per cent. The Monetary Policy Committee has six members, three from the Reserve Bank and three appointed by the Union government. Each has one vote, and the Governor, who presides, has a second one in a tie. If average inflation stays outside the band for three quarters in a row, the Reserve Bank must report to the government why, and what it will do.',
    "The committee's main tool is the repo rate, at which the Reserve Bank lends to banks for a short time against government securities. A higher repo rate makes it dearer for banks to find money. They raise their own rates, people and firms borrow and spend less, and prices rise more slowly. This takes months, so the committee has to act on forecasts.",
    'Other tools work on quantity. The cash reserve ratio fixes how much of its deposits a bank must leave with the Reserve Bank. The statutory liquidity ratio fixes how much it must hold in cash, gold or approved securities. In open market operations the Reserve Bank buys securities to add money to the system and sells them to take money out.',
    'To answer a question on any tool, follow the money: does the step leave banks with more to lend, or less? More money at a lower price is an easy policy, which supports growth. Less money at a higher price is a tight policy, which holds back inflation.',
  ].join('\n\n'),
  blocks: [
    { type: 'HEADING', level: 2, text: 'How the Reserve Bank holds prices in check' },
    {
      type: 'DEFINITION',
      term: 'Inflation',
      meaning: 'A lasting rise in the general level of prices.',
      note: 'One dear vegetable is not inflation; a dearer basket is.',
    },
    {
      type: 'FLOWCHART',
      title: 'From the repo rate to the shop',
      steps: [
        { label: 'The repo rate goes up', note: 'Banks pay more for money' },
        { label: 'Banks raise their lending rates' },
        { label: 'People and firms borrow less', note: 'Spending slows' },
        { label: 'Prices rise more slowly', note: 'Often only after several months' },
      ],
    },
    {
      type: 'TABLE',
      title: 'What each step does to the money in the system',
      headers: ['Tool', 'To tighten', 'To ease'],
      rows: [
        ['Repo rate', 'Raise', 'Lower'],
        ['Cash reserve ratio', 'Raise', 'Lower'],
        ['Statutory liquidity ratio', 'Raise', 'Lower'],
        ['Open market operations', 'Sell securities', 'Buy securities'],
      ],
    },
    {
      type: 'CHART',
      title: 'The inflation target set in 2016',
      chart: 'BAR',
      labels: ['Lower limit', 'Target', 'Upper limit'],
      series: [{ name: 'Consumer price inflation', values: [2, 4, 6] }],
      unit: '% a year',
    },
    {
      type: 'TREE',
      title: 'Monetary Policy Committee',
      nodes: [
        {
          label: 'Six members',
          children: [
            {
              label: 'Three from the Reserve Bank',
              detail: 'The Governor, a Deputy Governor and one officer',
            },
            {
              label: 'Three appointed by the Union government',
              detail: 'For four years; they cannot be appointed again',
            },
          ],
        },
      ],
    },
    {
      type: 'EXAMPLE',
      title: 'Real interest',
      text: 'A deposit earns 7 per cent a year while prices rise by 5 per cent. What does the saver really gain?',
      solution: 'About 7 − 5 = 2 per cent. With inflation of 8 per cent, the saver would lose.',
    },
    {
      type: 'QUESTION',
      question: 'Which of these steps adds money to the banking system?',
      options: [
        'Raising the cash reserve ratio',
        'Buying government securities',
        'Raising the repo rate',
        'Selling government securities',
      ],
      answerIndex: 1,
      explanation: 'The Reserve Bank pays for the securities that it buys, and that money is new.',
      hint: 'Who receives money from whom?',
    },
    {
      type: 'SUMMARY',
      title: 'In short',
      points: [
        'The target of 2016: 4 per cent by the Consumer Price Index, within a band from 2 to 6.',
        'Six members decide; the Governor breaks a tie.',
        'Higher rates and ratios tighten, lower ones ease.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'Where the two reserves are kept',
      device:
        "CRR: Cash Rests with the Reserve Bank. SLR: it Stays in the bank's Lockers as a Reserve.",
      explanation:
        'The cash reserve lies with the Reserve Bank; the bank itself holds its liquid assets.',
    },
  ],
  examTraps: [
    'Disinflation is not deflation: prices still rise, only more slowly.',
    'The inflation target refers to consumer prices, not to wholesale prices.',
    'Buying securities eases and selling them tightens. Many candidates turn this round.',
  ],
  comparisonTables: [
    {
      title: 'Consumer and wholesale prices',
      headers: ['', 'Consumer Price Index', 'Wholesale Price Index'],
      rows: [
        ['Measures', 'What households pay', 'What is paid in bulk trade'],
        ['Services', 'Included', 'Left out'],
        ['Used for the inflation target', 'Yes', 'No'],
      ],
    },
  ],
};

/**
 * The two formula blocks form a chain, so their order and numbers depend on each other: 100 − (70
 * + 5) = 25, and the primary deficit then starts from that 25, giving 25 − 18 = 7. Changing E, R
 * or C in the first example means reworking the second. C must leave borrowing out; if the 25
 * borrowed were counted in it, the result would be 100 − (70 + 30) = 0 and the deficit would
 * vanish. The letters in where have to match those in formula. answerIndex 2, counted from zero,
 * is "Capital receipt", which agrees with the sale of shares under capital receipts in the tree.
 */
export const budgetNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: [
    'The word "budget" does not occur in the Constitution. Article 112 speaks of an annual financial statement: the estimated receipts and expenditure of the Government of India for a year, which runs from 1 April to 31 March. Article 202 asks the same of each state.',
    'The statement has two sides, and each side has two parts. Revenue receipts, such as taxes, fees and dividends, leave no debt behind and use up no asset. Capital receipts do one or the other: borrowing creates a debt, while selling shares in a public company or getting a loan back uses up an asset. In the same way, revenue expenditure keeps things running (salaries, interest, subsidies, pensions), while capital expenditure builds assets or repays debt.',
    'From these parts follow the deficits. The revenue deficit is revenue expenditure less revenue receipts. It shows whether the government borrows for its daily bread. The fiscal deficit is total expenditure less all receipts other than borrowing, which is just what has to be borrowed. The primary deficit is the fiscal deficit less interest payments. It shows what this year adds to the debt, apart from the burden of earlier years.',
    'A deficit is not bad in itself. A loan that builds a railway may pay for itself; a loan that pays salaries has to be served by later taxpayers. Heavy borrowing also competes with private firms for savings, which is called crowding out. To set limits, Parliament passed the Fiscal Responsibility and Budget Management Act in 2003.',
    'Parliament controls the money step by step. After the general discussion, the Lok Sabha votes on the demands for grants; the Rajya Sabha may discuss the budget but does not vote on demands. Some expenditure, such as the salaries of Supreme Court judges, is charged on the Consolidated Fund: it may be discussed, but is not put to the vote. The Appropriation Bill then allows money to be drawn from the Consolidated Fund, and the Finance Bill gives effect to the tax proposals. If all this is not finished when the year begins, a vote on account under Article 116 bridges the gap.',
  ].join('\n\n'),
  blocks: [
    { type: 'HEADING', level: 2, text: 'Reading a budget' },
    {
      type: 'TREE',
      title: 'The parts of the budget',
      nodes: [
        {
          label: 'Receipts',
          children: [
            { label: 'Revenue', detail: 'Taxes, fees, dividends, interest received' },
            { label: 'Capital', detail: 'Borrowing, loans recovered, sale of shares' },
          ],
        },
        {
          label: 'Expenditure',
          children: [
            { label: 'Revenue', detail: 'Salaries, interest paid, subsidies, pensions' },
            { label: 'Capital', detail: 'Roads, buildings, machines, repayment of debt' },
          ],
        },
      ],
    },
    {
      type: 'FORMULA',
      title: 'Fiscal deficit',
      formula: 'Fiscal deficit = E − (R + C)',
      where: [
        'E: total expenditure',
        'R: revenue receipts',
        'C: capital receipts other than borrowing',
      ],
      example: 'E = 100, R = 70 and C = 5 give a fiscal deficit of 25.',
    },
    {
      type: 'FORMULA',
      title: 'Primary deficit',
      formula: 'Primary deficit = fiscal deficit − interest payments',
      example: 'A fiscal deficit of 25 with interest of 18 leaves a primary deficit of 7.',
    },
    {
      type: 'FLOWCHART',
      title: 'The budget in Parliament',
      steps: [
        { label: 'Presentation', note: 'Annual financial statement, Article 112' },
        { label: 'General discussion', note: 'In both Houses' },
        { label: 'Vote on demands for grants', note: 'Lok Sabha only' },
        { label: 'Appropriation Bill', note: 'Allows money to be drawn' },
        { label: 'Finance Bill', note: 'Gives effect to the tax proposals' },
      ],
    },
    {
      type: 'FACT',
      title: 'Three funds',
      text: 'Receipts flow into the Consolidated Fund (Article 266). Money that the government only keeps for others, such as provident funds, goes to the Public Account. The Contingency Fund (Article 267) is for unforeseen needs.',
      tone: 'INFO',
    },
    {
      type: 'QUESTION',
      question: 'A government sells its shares in a steel company. What kind of receipt is this?',
      options: ['Revenue receipt', 'Tax receipt', 'Capital receipt', 'Grant'],
      answerIndex: 2,
      explanation: 'The sale reduces what the government owns, so it is a capital receipt.',
      hint: 'Does the government own as much after the sale as before?',
    },
    {
      type: 'SUMMARY',
      title: 'In short',
      points: [
        'Revenue items leave assets and debts as they are; capital items change them.',
        'The fiscal deficit is what has to be borrowed.',
        'Only the Lok Sabha votes on demands for grants.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'The test for a capital receipt',
      device: 'DAD: Debt up or Assets Down',
      explanation:
        'A receipt that raises debt or reduces assets is a capital receipt; every other one is a revenue receipt.',
    },
  ],
  examTraps: [
    'Interest paid is revenue expenditure, but the repayment of the loan itself is capital expenditure.',
    'Dividends from public companies are revenue receipts; the sale of their shares is a capital receipt.',
    'The Constitution speaks of an annual financial statement, never of a budget.',
  ],
  comparisonTables: [
    {
      title: 'Three deficits',
      headers: ['Deficit', 'How it is found', 'What it tells'],
      rows: [
        [
          'Revenue',
          'Revenue expenditure − revenue receipts',
          'Whether running costs are paid by borrowing',
        ],
        ['Fiscal', 'Total expenditure − receipts other than borrowing', 'How much is borrowed'],
        ['Primary', 'Fiscal deficit − interest payments', 'What this year adds by itself'],
      ],
    },
  ],
};

/**
 * The pie chart takes its figures from the example block just before it, so the two must stay
 * together and change together. At 10 per cent the sale bears 1,600 × 0.10 = 160 and the cloth
 * 1,000 × 0.10 = 100, leaving 60 for the tailor; the slices 100 and 60 add up to the 160 in the
 * chart's title. A new rate or price alters all of these. The claim that neither side can decide
 * alone rests on the vote weights: two thirds is about 67 per cent, short of the 75 needed. Mind
 * map children are plain strings, whereas tree children elsewhere are objects with a label.
 */
export const gstNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: [
    'Before July 2017 a shirt was taxed many times on its way to the buyer. The Union took excise duty at the factory, the state took value added tax in the shop, and some states and cities took an entry tax at their borders. Often one tax was charged on a price that already held another. This is called cascading, and it made goods dearer the more hands they passed through.',
    'The Goods and Services Tax replaced most of these taxes by one. The Constitution (One Hundred and First Amendment) Act, 2016 made it possible: Article 246A lets both Parliament and the state legislatures make laws on GST, which was a departure from the strict division of taxes between them. The tax came into force on 1 July 2017.',
    'Three ideas carry the system. First, it is charged at every stage, but only on the value added there, because each trader subtracts the tax already paid on purchases. This is the input tax credit. It also makes traders ask for proper bills, since without a bill there is no credit. Second, the tax follows consumption: it belongs to the state where the goods are used, not to the one where they are made. Third, it is shared. A sale within a state bears central GST and state GST side by side. A sale from one state to another bears integrated GST, which the Union collects and divides.',
    "Rates and rules are recommended by the GST Council under Article 279A. The Union Finance Minister presides, and every state sends a minister. In a vote the Union has one third of the weight and the states together two thirds; a decision needs three fourths of the weighted votes of those present. So neither side can carry a decision alone. In 2022 the Supreme Court held that the Council's recommendations guide Parliament and the state legislatures but do not bind them.",
    'Some things stay outside. Alcoholic liquor for human consumption is left to the states by the Constitution itself. Crude oil, petrol, diesel, aviation fuel and natural gas come in only from a date that the Council recommends. Basic customs duty on imports also goes on beside GST.',
  ].join('\n\n'),
  blocks: [
    { type: 'HEADING', level: 2, text: 'One tax on the way to the buyer' },
    {
      type: 'TIMELINE',
      title: 'The road to GST',
      events: [
        { when: '1986', what: 'MODVAT gives factories a credit for excise paid on inputs' },
        { when: '1994', what: 'The Union begins to tax services' },
        { when: '2005', what: 'Most states replace sales tax with value added tax' },
        { when: '2016', what: 'The 101st amendment of the Constitution' },
        { when: '1 July 2017', what: 'GST comes into force' },
      ],
    },
    {
      type: 'EXAMPLE',
      title: 'The input tax credit at work',
      text: 'A tailor buys cloth for ₹1,000 and sells the shirts made from it for ₹1,600. Suppose that the rate is 10 per cent on both. How much does the tailor pay to the government?',
      solution:
        'Tax on the sale is ₹160. The tax of ₹100 already paid on the cloth is subtracted, so ₹60 is due: 10 per cent of the ₹600 that the tailor added.',
    },
    {
      type: 'CHART',
      title: 'Who pays in the tax of ₹160 in this example',
      chart: 'PIE',
      labels: ['Cloth maker', 'Tailor'],
      series: [{ name: 'Tax', values: [100, 60] }],
      unit: '₹',
    },
    {
      type: 'TABLE',
      title: 'Which GST on which sale',
      headers: ['Sale', 'Tax'],
      rows: [
        ['Pune to Nashik', 'Central GST and state GST'],
        ['Pune to Bengaluru', 'Integrated GST'],
        ['Import from abroad', 'Customs duty and integrated GST'],
      ],
    },
    {
      type: 'MINDMAP',
      title: 'GST Council',
      center: 'Article 279A',
      branches: [
        {
          label: 'Members',
          children: ['Union Finance Minister', 'Union minister of state', 'A minister per state'],
        },
        { label: 'Weight of votes', children: ['Union: one third', 'States: two thirds'] },
        { label: 'To decide', children: ['Three fourths of the weighted votes'] },
      ],
    },
    {
      type: 'FACT',
      title: 'Outside GST',
      text: 'Alcoholic liquor for human consumption is outside by the Constitution. Petrol, diesel, crude oil, natural gas and aviation fuel wait for a date from the Council.',
      tone: 'WARNING',
    },
    {
      type: 'SUMMARY',
      title: 'In short',
      points: [
        'Charged at every stage, but only on the value added.',
        'Belongs to the place of consumption.',
        'Shared by the Union and the states, who decide together in the Council.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'The three GST articles',
      device: '246A: Authority. 269A: Across states. 279A: Advisory council.',
      explanation:
        'They give the power to make GST laws, rule on trade between states, and provide for the GST Council.',
    },
  ],
  examTraps: [
    'The amending Act is the 101st; the Bill was the 122nd.',
    'GST did not replace the basic customs duty.',
    'The Council recommends. Parliament and the state legislatures make the law.',
  ],
  comparisonTables: [
    {
      title: 'Before and after July 2017',
      headers: ['', 'Before', 'With GST'],
      rows: [
        ['Taxed event', 'Making, selling or entry, each by its own tax', 'Supply'],
        ['Tax on tax', 'Frequent', 'Avoided by the input tax credit'],
        ['Revenue goes to', 'Often the state of origin', 'The state of consumption'],
      ],
    },
  ],
};

/**
 * Here text is a single template literal, so line breaks and leading spaces in it become part of
 * the string. Its later paragraphs therefore start at the left margin, and indenting them to match
 * the code would put spaces into the prose. Blank lines separate paragraphs, giving the same form
 * as the joined arrays above. The worked example uses the first two rows of the table: 500 + (−10)
 * = 490 turns domestic into national, then 490 − 40 = 450 turns gross into net. The third row is
 * not needed, since the question stays at market prices. Dropping the minus sign would give 470,
 * the slip that the exam trap warns of.
 */
export const nationalIncomeNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `Gross domestic product, GDP, is the value of all final goods and services made within a country in one year. "Final" matters: the flour in a loaf isn't counted again beside the loaf. Second-hand goods and pensions don't count, because nothing new is made.

From GDP one gets to the other measures step by step. Add what residents earn abroad and take away what foreigners earn here, and domestic becomes national. Take away depreciation, the wear of machines and buildings, and gross becomes net. Take away indirect taxes and add subsidies, and market prices become factor cost.

GDP at current prices is called nominal. To see whether more was really made, one values each year's output at the prices of one base year; that is real GDP.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Three steps between the measures' },
    {
      type: 'TABLE',
      headers: ['From', 'To', 'Step'],
      rows: [
        ['Domestic', 'National', '+ net factor income from abroad'],
        ['Gross', 'Net', '− depreciation'],
        ['Market prices', 'Factor cost', '− indirect taxes + subsidies'],
      ],
    },
    {
      type: 'EXAMPLE',
      text: 'GDP is ₹500 crore, depreciation ₹40 crore, and net factor income from abroad −₹10 crore. How large is net national product at market prices?',
      solution: '500 − 10 − 40 = ₹450 crore',
    },
    {
      type: 'SUMMARY',
      points: [
        'GDP asks where something was made, GNP by whom.',
        'Dadabhai Naoroji made the first estimate for India.',
      ],
    },
  ],
  examTraps: ['Net factor income from abroad can be negative. Mind its sign before you add it.'],
};

/**
 * The table is a selection, not the full list: it goes from Third to Fifth, then to Eighth and
 * Twelfth, while the summary speaks of twelve plans. A row added later belongs at its place in
 * time, because the order comes only from the array, and it needs three cells to match the
 * headers. Years are strings with a shortened end, such as 1992–97, so code cannot compare them as
 * numbers without taking them apart. The first row begins in 1951 and the last ends in 2017, the
 * same span that opens the prose. Double quotes can stand unescaped in the text because backticks
 * enclose it.
 */
export const planningNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `From 1951 to 2017 India planned its economy in steps of five years. The Planning Commission, set up in 1950 with the Prime Minister as chairman, wrote the plans and advised on the money for the States.

The First Plan put farming and irrigation first. The Second, shaped by P. C. Mahalanobis, put heavy industry first; the steel plants of Bhilai, Rourkela and Durgapur belong to it. After two wars and two droughts there were only yearly plans from 1966 to 1969, the "plan holiday". From the Eighth Plan (1992–97) on, plans pointed the way rather than gave orders.

On 1 January 2015, NITI Aayog took the Commission's place. It advises and compares, and works with the States, but hands out no money.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'What each plan wanted' },
    {
      type: 'TABLE',
      headers: ['Plan', 'Years', 'Main aim'],
      rows: [
        ['First', '1951–56', 'Farming and irrigation'],
        ['Second', '1956–61', 'Heavy industry'],
        ['Third', '1961–66', 'Self-reliance'],
        ['Fifth', '1974–79', 'Removal of poverty'],
        ['Eighth', '1992–97', 'Human development'],
        ['Twelfth', '2012–17', 'Faster, more inclusive, sustainable growth'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Twelve plans, with breaks in 1966–69, 1978–80 and 1990–92.',
        'The Prime Minister chairs NITI Aayog, as he or she had chaired the Planning Commission.',
      ],
    },
  ],
  examTraps: ['Neither the Planning Commission nor NITI Aayog was created by the Constitution.'],
};

/**
 * This set ends with its blocks and has no exam traps, mnemonics or comparison tables, which the
 * type accepts; code that reads those lists has to cope with their absence. The comparison of the
 * two kinds of bank sits among the blocks instead, so it appears in the reading order. Payments
 * banks occur only in that table and in the summary, never in the prose, so a reader of text alone
 * would not meet them; the "No" beside loans and the words "lend nothing" must agree. The timeline
 * keeps its order by array position, and its years repeat those in the prose except 1935, which
 * stands only there.
 */
export const financialInclusionNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `Banks take deposits and lend most of them on. For a long time they did so mainly in towns. In 1969, fourteen large banks were nationalised to bring branches and loans to villages and small firms; six more followed in 1980. Regional rural banks began in 1975, and NABARD, the bank for farming and rural development, in 1982.

Financial inclusion means that everybody can save, borrow, insure and pay at a fair price. The Jan Dhan scheme of 2014 offers a basic account without a minimum balance. Banks must also give a fixed share of their loans to the priority sector, such as farming, small firms and housing.

A loan on which nothing has been paid for more than 90 days is called a non-performing asset.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Who may do what' },
    {
      type: 'TABLE',
      headers: ['', 'Commercial bank', 'Payments bank'],
      rows: [
        ['Deposits', 'Any amount', 'Up to a limit for each customer'],
        ['Loans', 'Yes', 'No'],
        ['Credit cards', 'Yes', 'No'],
        ['Debit cards and payments', 'Yes', 'Yes'],
      ],
    },
    {
      type: 'TIMELINE',
      events: [
        { when: '1935', what: 'The Reserve Bank of India begins its work' },
        { when: '1969', what: 'Fourteen banks are nationalised' },
        { when: '1982', what: 'NABARD is founded' },
        { when: '2014', what: 'Jan Dhan accounts' },
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'An account is the first step; credit, insurance and pensions follow.',
        'Payments banks take deposits and make payments, but lend nothing.',
      ],
    },
  ],
};

/**
 * The summary separates two balances that are easily mixed up, and the prose depends on the
 * difference. Suppose goods leave a gap of 10 while services and remittances bring in 7: the
 * balance of trade is −10, but the current account deficit is only 3, and that 3 is what
 * investment, loans or reserves must cover. The exam trap on remittances guards the same line,
 * since moving them to the capital account would make the deficit 10 again if they were the whole
 * 7. The wording "devalued" for 1991 fits the last summary point, where devaluing is an act of
 * government and depreciation comes from the market.
 */
export const tradeNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `The balance of payments records all dealings between a country's residents and the rest of the world. Its current account holds trade in goods and services, income such as interest, and remittances sent home by workers abroad. Investment and loans stand in the capital account.

India buys more goods than it sells, crude oil above all. Services such as software, and remittances, make up for much of the gap. What is still missing is the current account deficit, which must be covered by foreign investment, loans or reserves.

When reserves were almost used up in 1991, India pledged gold, devalued the rupee and opened its economy. Since 1994 the rupee can be changed freely for the current account, but only in part for the capital account.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Trade with the world' },
    {
      type: 'TABLE',
      title: 'Institutions',
      headers: ['Institution', 'Seat', 'Task'],
      rows: [
        ['International Monetary Fund', 'Washington', 'Helps with payments; creates SDRs'],
        ['World Bank', 'Washington', 'Long loans for development'],
        ['World Trade Organization', 'Geneva', 'Rules of trade'],
        ['Asian Development Bank', 'Manila', 'Loans for Asia'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Balance of trade: goods only. Current account: services and remittances, too.',
        'Governments devalue a currency; markets let it depreciate.',
      ],
    },
  ],
  examTraps: ['Remittances belong to the current account, although they often arrive as savings.'],
};
