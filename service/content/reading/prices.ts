import type { SampleSubTopic } from '../format';

/** Every kind of block and study aid, in English. */
export const prices: SampleSubTopic = {
  title: 'How prices are measured',
  material: {
    difficulty: 'MEDIUM',
    text: `Inflation is a lasting rise in the general level of prices. One dear onion is no inflation; a basket of goods that costs more month after month is.

THE TWO BASKETS
The Consumer Price Index (CPI) follows what households buy, services included. The Wholesale Price Index (WPI) follows goods as they change hands in bulk, and leaves services out. If the index stood at 160 a year ago and stands at 164.96 today, prices have risen by 3.1 percent.

-----

WHO SETS THE GOAL
Since 2016, the law has asked for an inflation target. The government sets it together with the Reserve Bank of India: 4 percent, with room of 2 percentage points on either side. A Monetary Policy Committee of six members decides on the repo rate to reach it.

WHO GAINS AND WHO LOSES
Inflation takes from those who lend and from those with fixed incomes. It helps those who owe: they pay back in money that buys less.`,
    blocks: [
      { type: 'HEADING', level: 2, text: 'The basket' },
      {
        type: 'PARAGRAPH',
        text: 'An index compares the cost of one fixed basket at two times.\nThe base period always stands at 100.',
      },
      {
        type: 'LIST',
        title: 'How an index is made',
        style: 'NUMBERED',
        items: [
          'Choose a base year.',
          'Fix the basket and the weight of each group in it.',
          'Collect the prices every month.',
          'Divide the cost of today by the cost in the base year, and multiply by 100.',
        ],
      },
      {
        type: 'TABLE',
        title: 'CPI and WPI side by side',
        headers: ['', 'CPI (combined)', 'WPI'],
        rows: [
          ['Prices paid by', 'Households', 'Buyers in bulk'],
          ['Services', 'Included', 'Left out'],
          ['Published by', 'National Statistics Office', 'Office of the Economic Adviser'],
          ['Used for', 'The inflation target', 'Contracts and trade'],
        ],
      },
      { type: 'HEADING', level: 3, text: 'Terms' },
      {
        type: 'DEFINITION',
        term: 'Core inflation',
        meaning: 'Inflation without food and fuel, whose prices swing the most.',
        note: 'It shows the lasting trend.',
      },
      {
        type: 'FORMULA',
        title: 'Rate of inflation',
        formula: '(P₂ − P₁) ÷ P₁ × 100',
        where: ['P₁ = index a year ago', 'P₂ = index today'],
        example: '(126 − 120) ÷ 120 × 100 = 5 %',
      },
      {
        type: 'EXAMPLE',
        title: 'The real rate',
        text: 'A deposit pays 7 % a year while prices rise by 5 %. What does the saver gain?',
        solution: 'About 7 − 5 = 2 %: the real rate of interest.',
      },
      {
        type: 'FACT',
        title: 'Easily mixed up',
        tone: 'WARNING',
        text: 'Disinflation is a slower rise of prices. Deflation is a fall.',
      },
      { type: 'FACT', tone: 'TIP', text: 'The target is measured by the CPI, not by the WPI.' },
      { type: 'FACT', text: 'The repo rate is what banks pay to borrow from the Reserve Bank.' },
      {
        type: 'SUMMARY',
        title: 'In short',
        points: [
          'Inflation: a lasting rise in the general level of prices.',
          'Target: 4 %, give or take 2.',
          'The Monetary Policy Committee has six members.',
        ],
      },
      {
        type: 'MINDMAP',
        title: 'Inflation at a glance',
        center: 'Inflation',
        branches: [
          { label: 'Causes', children: ['Demand outruns supply', 'Costs rise', 'Poor harvests'] },
          { label: 'Measures', children: ['CPI', 'WPI', 'GDP deflator'] },
          { label: 'Cures', children: ['Higher repo rate', 'Imports', 'Lower duties on fuel'] },
          { label: 'Losers', children: ['Lenders', 'Pensioners'] },
        ],
      },
      {
        type: 'TREE',
        title: 'Kinds of inflation',
        nodes: [
          {
            label: 'By cause',
            children: [
              { label: 'Demand-pull', detail: 'too much money after too few goods' },
              {
                label: 'Cost-push',
                detail: 'production gets dearer',
                children: [{ label: 'Imported', detail: 'crude oil, for instance' }],
              },
            ],
          },
          {
            label: 'By speed',
            children: [
              { label: 'Creeping', detail: 'a few percent a year' },
              { label: 'Galloping', detail: 'tens of percent a year' },
              { label: 'Hyperinflation', detail: 'prices run away' },
            ],
          },
        ],
      },
      {
        type: 'FLOWCHART',
        title: 'How a higher repo rate works',
        steps: [
          { label: 'The Reserve Bank raises the repo rate' },
          { label: 'Banks raise their own rates', note: 'It takes months.' },
          { label: 'People and firms borrow and spend less' },
          { label: 'Prices rise more slowly' },
        ],
      },
      {
        type: 'TIMELINE',
        title: 'Base years of the WPI',
        events: [
          { when: '1981–82', what: 'in use until the end of the 1990s' },
          { when: '1993–94', what: 'followed it' },
          { when: '2004–05', what: 'came with a wider basket' },
          { when: '2011–12', what: 'leaves indirect taxes out' },
        ],
      },
      {
        type: 'CHART',
        title: 'Weights in the CPI (combined)',
        chart: 'BAR',
        labels: ['Food', 'Tobacco etc.', 'Clothing', 'Housing', 'Fuel, light', 'Miscellaneous'],
        series: [{ name: 'Weight', values: [45.86, 2.38, 6.53, 10.07, 6.84, 28.32] }],
        unit: '%',
        source: 'Base year 2012',
      },
      {
        type: 'CHART',
        title: 'Weights in the WPI',
        chart: 'PIE',
        labels: ['Manufactured products', 'Primary articles', 'Fuel and power'],
        series: [{ name: 'Weight', values: [64.23, 22.62, 13.15] }],
        unit: '%',
        source: 'Base year 2011–12',
      },
      {
        type: 'CHART',
        title: 'One basket, two towns',
        chart: 'LINE',
        labels: ['Jan', 'Feb', 'Mar', 'Apr'],
        series: [
          { name: 'Town A', values: [100, 102, 103, 107] },
          { name: 'Town B', values: [100, 99, 101, 102] },
        ],
        unit: 'index',
        source: 'A made-up example',
      },
      {
        type: 'IMAGE',
        url: '/sample/preamble.svg',
        caption: 'Economic justice is a promise of the Preamble',
        alt: 'The Preamble promises justice, liberty, equality and fraternity',
      },
      {
        type: 'DIAGRAM',
        title: 'Rights that need stable prices',
        image: '/sample/rights.svg',
        parts: [
          { label: 'Equality', detail: 'Inflation hits the poor hardest' },
          { label: 'Freedom', detail: 'Plans need money that keeps its worth' },
        ],
        caption: 'The six groups of Fundamental Rights',
      },
      {
        type: 'QUESTION',
        question: 'An index rises from 150 to 156. What is the rate of inflation?',
        options: ['2 %', '4 %', '6 %', '56 %'],
        answerIndex: 1,
        answer: '4 %',
        explanation: '6 ÷ 150 × 100 = 4.',
        hint: 'Divide by the earlier value.',
      },
    ],
    mnemonics: [
      {
        for: 'What the CPI has and the WPI lacks',
        device: 'C for Consumer, C for Care',
        explanation: 'Care is a service: schools, doctors and haircuts are in the CPI alone.',
      },
    ],
    examTraps: [
      'The inflation target is set by the government together with the Reserve Bank, not by the bank alone.',
      'A falling rate of inflation does not mean that prices fall.',
    ],
    comparisonTables: [
      {
        title: 'Three words with "-flation"',
        headers: ['Word', 'Prices', 'Growth'],
        rows: [
          ['Inflation', 'rise', 'any'],
          ['Deflation', 'fall', 'often weak'],
          ['Stagflation', 'rise', 'stands still'],
        ],
      },
    ],
  },
  cards: [
    { concept: 'Stagflation', detail: 'Rising prices while the economy stands still.' },
    { concept: 'Base year', detail: 'The year whose prices count as 100.' },
  ],
  questions: [
    {
      question: 'Which index measures the inflation target of India?',
      options: ['WPI', 'CPI (combined)', 'GDP deflator', 'CPI for farm workers'],
      answer: 'CPI (combined)',
      explanation: 'The target is a yearly change of 4 % in the combined CPI.',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
    },
    {
      question: 'An index rises from 120 to 126. What is the rate of inflation?',
      options: ['5 %', '6 %', '26 %', '4.8 %'],
      answer: '5 %',
      explanation: '6 ÷ 120 × 100 = 5.',
      difficulty: 'EASY',
      type: 'NUMERICAL',
    },
    {
      question: 'Which of these is left out of the Wholesale Price Index?',
      options: ['Fuel', 'Food grains', 'Services', 'Steel'],
      answer: 'Services',
      explanation: 'The WPI follows goods only.',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
    },
    {
      question: 'How many members has the Monetary Policy Committee?',
      options: ['Four', 'Five', 'Six', 'Seven'],
      answer: 'Six',
      explanation: 'Three come from the Reserve Bank, three are named by the government.',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
    },
    {
      question: 'A fall in the rate of inflation is called',
      options: ['deflation', 'disinflation', 'reflation', 'stagflation'],
      answer: 'disinflation',
      explanation: 'Prices still rise, but more slowly.',
      difficulty: 'MEDIUM',
      type: 'DIRECT_FACT',
    },
    {
      question: 'Who gains from inflation that nobody expected?',
      options: ['Lenders', 'Borrowers', 'Pensioners', 'Savers'],
      answer: 'Borrowers',
      explanation: 'They pay back in money that buys less.',
      difficulty: 'MEDIUM',
      type: 'DIRECT_FACT',
    },
  ],
};
