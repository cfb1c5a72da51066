/*
 * Supplies ready-written study notes on numerical and logical reasoning as constant objects, with
 * a long prose text, a difficulty and an ordered list of typed blocks that go over the topic in
 * short form. The notes don't refer to one another, so one can be changed alone. Nearly everything
 * is literal text: sums, table cells and answers are typed by hand, and nothing here recalculates
 * them. The exception is the coding example in the notes on series, whose question and solution
 * are built from a word list and a letter-shifting function while the module loads, so those
 * helpers must stand above it.
 */
import type { SampleMaterial } from '../format';

/**
 * Several figures occur in more than one place and must change together: the 80 to 100 price, the
 * 4 : 5 split and the joined ratio 8 : 12 : 15 stand in the prose and again in the blocks. The
 * answerIndex counts from 0: 1 picks '1% less', which agrees with 1.10 × 0.90 = 0.99, so
 * reordering the options means changing the index too. In the table on undoing a change, a rise of
 * r% needs a fall of r ÷ (100 + r): for 25% that is 25 ÷ 125 = 20%, and for 10% it is 10 ÷ 110 = 9
 * 1/11%.
 */
export const percentagesNotes: SampleMaterial = {
  text: `A percentage is a fraction whose denominator is 100. It lets us compare parts of wholes of different size: 45 marks out of 60 and 66 out of 88 look unlike each other, but both are 75%. Whenever a percentage is given, ask at once: a percentage of what? That "what" is the base, and most wrong answers come from the wrong base.

For a change, the base is the old value. If a price goes from 80 to 100 rupees, it rises by 20 on a base of 80, which is 25%. If it goes back from 100 to 80, it falls by the same 20 rupees, but on a base of 100, which is 20%. For this reason a rise and a fall of the same percentage never cancel out.

Changes that follow each other are multiplied, not added. Turn each one into a factor: plus 10% is 1.10, minus 10% is 0.90. Two discounts of 20% and 10% leave 0.80 × 0.90 = 0.72 of the price, so together they are worth 28% and not 30%.

A few fractions are worth knowing by heart, because they turn long sums into short ones: 1/3 is 33⅓%, 1/6 is 16⅔%, 1/8 is 12.5%, 1/12 is 8⅓%. To find 37.5% of 640, take three eighths: 640 ÷ 8 × 3 = 240.

A ratio compares two quantities of the same kind. The ratio 3 : 2 says nothing about the amounts themselves, only that for every 3 parts here there are 2 parts there. To share an amount in a ratio, add the parts, find the value of one part, and multiply. When ₹4,500 is shared in the ratio 4 : 5, one part is 4,500 ÷ 9 = 500, and the shares are ₹2,000 and ₹2,500.

When two ratios have a member in common, make that member equal before joining them. If A : B is 2 : 3 and B : C is 4 : 5, write them as 8 : 12 and 12 : 15. Then A : B : C is 8 : 12 : 15.

In the examination, estimate before you calculate. If the answer must lie a little below a quarter of the total, two of the four options can often be struck out at sight.`,
  difficulty: 'EASY',
  blocks: [
    { type: 'HEADING', level: 2, text: 'Percentages' },
    {
      type: 'DEFINITION',
      term: 'Percentage',
      meaning: 'A part of a whole, counted as if the whole were 100.',
      note: 'Always ask: a percentage of what?',
    },
    {
      type: 'FORMULA',
      title: 'Percentage change',
      formula: '(new − old) ÷ old × 100',
      where: ['new: the value after the change', 'old: the value before it, always the base'],
      example: 'From 80 to 100: 20 ÷ 80 × 100 = 25%',
    },
    {
      type: 'EXAMPLE',
      title: 'Two discounts in a row',
      text: 'A shop takes 20% off a shirt of ₹1,500 and then another 10% off the reduced price. What does the shirt cost?',
      solution: '1,500 × 0.80 × 0.90 = ₹1,080. Together the discounts are worth 28%, not 30%.',
    },
    {
      type: 'TABLE',
      title: 'Fractions to know by heart',
      headers: ['Fraction', 'Percentage'],
      rows: [
        ['1/3', '33⅓%'],
        ['1/6', '16⅔%'],
        ['1/8', '12.5%'],
        ['3/8', '37.5%'],
        ['1/12', '8⅓%'],
      ],
    },
    { type: 'HEADING', level: 2, text: 'Ratio' },
    {
      type: 'FORMULA',
      title: 'Sharing in a ratio',
      formula: 'first share = amount × a ÷ (a + b)',
      where: ['a : b: the ratio of the two shares'],
      example: '₹4,500 in the ratio 4 : 5: 4,500 × 4 ÷ 9 = ₹2,000 and ₹2,500',
    },
    {
      type: 'EXAMPLE',
      title: 'Joining two ratios',
      text: 'A : B = 2 : 3 and B : C = 4 : 5. What is A : B : C?',
      solution: 'Make B equal: 8 : 12 and 12 : 15. So A : B : C = 8 : 12 : 15.',
    },
    {
      type: 'FACT',
      title: 'Not the same',
      text: 'A rise from 10% to 12% is 2 percentage points, but 20 per cent.',
      tone: 'WARNING',
    },
    {
      type: 'QUESTION',
      question: 'A number is raised by 10% and then lowered by 10%. What is the result?',
      options: ['The same number', '1% less', '1% more', '10% less'],
      answerIndex: 1,
      explanation: '1.10 × 0.90 = 0.99, so 1% is missing.',
      hint: 'Try it with 100.',
    },
    {
      type: 'SUMMARY',
      title: 'Remember',
      points: [
        'The base of a change is the old value.',
        'Changes in a row are multiplied as factors.',
        'A ratio gives parts: find the value of one part first.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'The base of a percentage change',
      device: 'Old is gold',
      explanation: 'Divide by the old value, never by the new one.',
    },
  ],
  examTraps: [
    'A rise of 25% is undone by a fall of 20%, not of 25%.',
    '"By what percentage is A more than B" has B as its base; "B less than A" has A.',
    'In the ratio 3 : 2 the first share is 3/5 of the total, not 3/2 or 2/3 of it.',
  ],
  comparisonTables: [
    {
      title: 'Undoing a change',
      headers: ['A rise of', 'is undone by a fall of'],
      rows: [
        ['10%', '9 1/11%'],
        ['25%', '20%'],
        ['50%', '33⅓%'],
        ['100%', '50%'],
      ],
    },
  ],
};

/**
 * The formula 2ab ÷ (a + b) holds for equal distances only, which is why the exam trap states that
 * condition. With 120 km each way, 40 km/h takes 3 hours and 60 km/h takes 2, so 240 ÷ 5 = 48. The
 * flowchart steps depend on their order: units must agree before the division, since 250 m can be
 * divided by 25 m/s but not by 90 km/h. The leak example uses the subtraction that the prose calls
 * a negative rate: 1/4 − 1/12 = 1/6 of the tank an hour. The 12 and 6 day pair appears in both
 * prose and formula, so keep the two alike.
 */
export const workAndSpeedNotes: SampleMaterial = {
  text: `Questions on work and on speed look different but are built alike: a rate multiplied by a time gives an amount. For work the rate is the share of the job done in a day; for motion it is the distance covered in an hour.

Start every question on work by turning days into shares. Whoever finishes a job in 12 days does 1/12 of it a day. The shares of people who work together are added, the days never are. If A needs 12 days and B needs 6 days, together they do 1/12 + 1/6 = 1/4 of the job a day and are ready in 4 days.

Fractions can be avoided by giving the job a size. Take the least common multiple of the days, here 12 units: A does 1 unit a day and B does 2, together 3, and 12 ÷ 3 = 4 days. This is quicker when three people come and go. A pipe that empties a tank is a worker with a negative rate.

For groups of equal workers use man-days. If 8 people build a wall in 15 days, the wall takes 8 × 15 = 120 man-days, and 10 people need 12 days. More workers mean fewer days: the product stays the same, not the quotient.

For speed, first bring all units together. Multiply km/h by 5/18 to get m/s, and m/s by 18/5 to get km/h. Minutes are parts of an hour: 1 hour 20 minutes is 1⅓ hours, not 1.2.

The average speed of a journey is the whole distance divided by the whole time. If you go to a town at 40 km/h and come back at 60 km/h, you spend more time at the lower speed, so the average is 48 km/h and not 50.

A train has a length, and that length counts. To pass a pole or a standing person it covers its own length; to pass a bridge or a platform, its own length and that of the bridge. When two trains meet, their speeds are added; when one overtakes the other, the difference counts. In both cases the distance is the sum of the two lengths.

A boat that makes 10 km/h in still water makes 12 km/h with a current of 2 km/h and 8 km/h against it. Half the sum of the two gives back the speed of the boat, and half the difference the speed of the current.`,
  difficulty: 'MEDIUM',
  blocks: [
    { type: 'HEADING', level: 2, text: 'Time and work' },
    {
      type: 'FORMULA',
      title: 'Two people together',
      formula: 'days together = a × b ÷ (a + b)',
      where: ['a: days that the first one needs alone', 'b: days that the second one needs alone'],
      example: '12 and 6 days: 72 ÷ 18 = 4 days',
    },
    {
      type: 'EXAMPLE',
      title: 'A tank with a leak',
      text: 'A pipe fills a tank in 4 hours. A leak empties the full tank in 12 hours. How long does filling take with the leak open?',
      solution: 'In an hour 1/4 − 1/12 = 2/12 = 1/6 of the tank is gained, so it takes 6 hours.',
    },
    {
      type: 'FACT',
      title: 'Give the job a size',
      text: 'Take the least common multiple of the days as the number of units. The rates become whole numbers and no fraction is needed.',
      tone: 'TIP',
    },
    { type: 'HEADING', level: 2, text: 'Speed' },
    {
      type: 'FORMULA',
      title: 'Average speed there and back',
      formula: '2ab ÷ (a + b)',
      where: ['a: speed on the way there', 'b: speed on the way back'],
      example: '40 and 60 km/h: 4,800 ÷ 100 = 48 km/h',
    },
    {
      type: 'TABLE',
      title: 'Units of speed',
      headers: ['km/h', 'm/s'],
      rows: [
        ['18', '5'],
        ['36', '10'],
        ['54', '15'],
        ['72', '20'],
        ['90', '25'],
      ],
    },
    {
      type: 'EXAMPLE',
      title: 'Two trains that meet',
      text: 'Two trains, 120 m and 130 m long, run towards each other at 50 km/h and 40 km/h. How long do they take to pass each other?',
      solution:
        'Together they make 90 km/h, which is 25 m/s. They cover 120 + 130 = 250 m, and 250 ÷ 25 = 10 seconds.',
    },
    {
      type: 'FLOWCHART',
      title: 'How to solve a question on trains',
      steps: [
        { label: 'Find the distance', note: 'The train alone, or both lengths' },
        { label: 'Find the speed', note: 'Towards each other: sum. Same way: difference' },
        { label: 'Bring the units together', note: 'km/h × 5/18 = m/s' },
        { label: 'Divide', note: 'Time = distance ÷ speed' },
      ],
    },
    {
      type: 'SUMMARY',
      title: 'Remember',
      points: [
        'Add the shares of a day, never the days.',
        'Average speed is whole distance ÷ whole time.',
        'A train that passes a platform covers both lengths.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'The factor between km/h and m/s',
      device: 'Small to small: times 5/18',
      explanation:
        'The figure in m/s is always the smaller one, so the small fraction leads to it.',
    },
  ],
  examTraps: [
    'The average of 40 and 60 km/h over equal distances is 48 km/h, not 50.',
    '1 hour 20 minutes is 1⅓ hours, not 1.2 hours.',
    'Twice as many workers need half the days, not twice as many.',
  ],
  comparisonTables: [
    {
      title: 'What a train must cover',
      headers: ['It passes', 'Distance', 'Speed that counts'],
      rows: [
        ['a pole', 'its own length', 'its own speed'],
        ['a platform', 'train and platform', 'its own speed'],
        ['a train that comes towards it', 'both trains', 'sum of the speeds'],
        ['a train that it overtakes', 'both trains', 'difference of the speeds'],
      ],
    },
  ],
};

/**
 * Mnemonics and comparison tables are left out here, and so is the 'where' list of two formulas,
 * so code that reads these notes has to cope with their absence. In the formulas r is the
 * percentage itself, 10 and not 0.10, hence the division by 100. The compound formula gives the
 * whole amount, while the prose speaks of interest alone: 1,000 × 1.1 × 1.1 = 1,210, less the
 * 1,000 lent, is the ₹210 named there. The newcomer example also shows the exam trap at work:
 * averaging 400 and 510 gives 455, yet the true average of the eleven is 410.
 */
export const interestNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `Simple interest is paid on the first sum only, so it is the same every year. Compound interest is paid on the interest of earlier years as well, so it grows. In the first year both are equal.

Take ₹1,000 at 10% a year. Simple interest gives 100 + 100 = ₹200 in two years. Compound interest gives 100 + 110 = ₹210. The difference of ₹10 is the interest on the first year's interest.

An average is the total divided by the number. Most questions are solved by going back to the total. If the average of 12 numbers is 45, they add up to 540, whatever they are. For evenly spaced numbers the average is simply the one in the middle.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Three formulas' },
    {
      type: 'FORMULA',
      title: 'Simple interest',
      formula: 'I = P × r × t ÷ 100',
      where: ['P: the sum lent', 'r: % a year', 't: years'],
      example: '₹12,000 at 5% for 2 years: ₹1,200',
    },
    {
      type: 'FORMULA',
      title: 'Amount at compound interest',
      formula: 'A = P × (1 + r ÷ 100)^t',
      example: '₹1,000 at 10% for 2 years: ₹1,210',
    },
    {
      type: 'FORMULA',
      title: 'Average',
      formula: 'average = total ÷ number',
      example: '4, 8 and 12: 24 ÷ 3 = 8',
    },
    {
      type: 'EXAMPLE',
      title: 'A newcomer',
      text: 'Ten workers earn ₹400 a day on average. With an eleventh, the average is ₹410. What does he earn?',
      solution: '11 × 410 − 10 × 400 = 4,510 − 4,000 = ₹510',
    },
  ],
  examTraps: ['Two groups of different size: never take the average of their averages.'],
};

/**
 * The answers in the list are worked out by hand from the table above it, so the two blocks must
 * stay in this order and be edited together. The rows are chosen so that the year with the most
 * living saplings is not the one with the best rate: 150 ÷ 200 = 75%, 200 ÷ 250 = 80% and 280 ÷
 * 400 = 70%. Raise the 200 alive in 2022 to above 280, or lower it below 187.5, and one of the
 * first two answers turns false. Table cells are strings, so no sum can be taken from them without
 * parsing.
 */
export const dataNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `Before you calculate anything, read the title, the units and the headings. Half of all mistakes in these questions come from lakhs read as thousands, or from a row taken for a column.

Then ask whether the question wants a number or a rate. A school where 90 of 120 passed has more passes than one where 60 of 75 passed, but a lower rate: 75% against 80%.

In a pie chart the whole is 360°, so 1% is 3.6°. Often you needn't work out every share: compare first, and calculate only what is close.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'One table, three questions' },
    {
      type: 'TABLE',
      title: 'Saplings planted in a village',
      headers: ['Year', 'Planted', 'Alive'],
      rows: [
        ['2021', '200', '150'],
        ['2022', '250', '200'],
        ['2023', '400', '280'],
      ],
    },
    {
      type: 'LIST',
      items: [
        'Most alive: 2023, with 280',
        'Highest rate: 2022, with 200 ÷ 250 = 80%',
        'Growth in planting from 2021 to 2022: 50 ÷ 200 = 25%',
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Units first, then the question, then the figures.',
        'Growth is measured against the earlier year.',
      ],
    },
  ],
};

/**
 * The table sets the same 5 people against both ways of counting. Ordered choice gives 5 × 4 = 20;
 * where order is of no account each pair has been counted twice, as AB and BA, so the product is
 * halved to 10. The coin example follows the prose rule of going through 'none': of 2 × 2 × 2 = 8
 * outcomes just one has no head, which leaves 7/8. The first summary point needs both of its
 * conditions, since multiplying plain probabilities fails when one event affects the other. Table,
 * example and summary carry no title here.
 */
export const probabilityNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `When all outcomes are equally likely, the probability of an event is the number of those that fit, divided by the number of all. It lies between 0 and 1.

Two dice have 6 × 6 = 36 outcomes. Of these, (3, 4) and (4, 3) are two, not one. A total of 7 comes up in six ways, more than any other.

"At least one" is easiest from the other side: take 1 and subtract the probability of none. If the order matters, count arrangements; if it doesn't, count selections.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Counting without a list' },
    {
      type: 'TABLE',
      headers: ['Question', 'Order matters?', 'Count'],
      rows: [
        ['President and secretary from 5', 'Yes', '5 × 4 = 20'],
        ['A committee of 2 from 5', 'No', '5 × 4 ÷ 2 = 10'],
        ['Handshakes among 5', 'No', '5 × 4 ÷ 2 = 10'],
      ],
    },
    {
      type: 'EXAMPLE',
      text: 'A coin is thrown three times. How likely is at least one head?',
      solution: '1 − (1/2 × 1/2 × 1/2) = 1 − 1/8 = 7/8',
    },
    {
      type: 'SUMMARY',
      points: [
        'Independent events: multiply. Events that exclude each other: add.',
        'Without putting back, both numbers shrink with each draw.',
      ],
    },
  ],
};

/**
 * Words for the coding exercise, in the order in which both question and solution list them. They
 * have to be capital letters, because the shift looks each one up in a capital alphabet. Put
 * exactly one space between words: a double space would make split return an empty string, which
 * would show up as a blank row in both lists.
 */
const words =
  'HEN CAT DOG PEN SUN MAP KEY BUS OWL RAT TEA JAM LIP NET PIG ROD SKY TIN VAN WIG ZOO'.split(' ');
/**
 * The 26 letters are followed by A and B again, so that a shift of two can run past the end
 * without a modulo: Y at 24 reads index 26, which is A, and Z at 25 reads 27, which is B. The tail
 * must be as long as the shift; a shift of three would need ABC.
 */
const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZAB';
/**
 * Replaces each character by the one two places further on in the alphabet. Since indexOf returns
 * the first match, A and B are found at 0 and 1 and not in the repeated tail. So HEN becomes JGP,
 * KEY becomes MGA and ZOO becomes BQQ. The exclamation mark only quiets the type checker and tests
 * nothing at run time. A character outside A to Z gives −1 + 2 = 1 and would come out as B without
 * any error, so pass capitals only.
 */
const movedOn = (word: string) =>
  word.replace(/./g, (letter) => ALPHABET[ALPHABET.indexOf(letter) + 2]!);

/**
 * The coding example joins the same word array twice, once plain and once shifted, so row n of the
 * solution answers row n of the question. Its sample pair, BAT and DCV, is typed by hand, as is
 * the phrase 'moves on by two': both must be changed if the shift in movedOn changes. The last
 * table row is two series woven together: 2, 4, 6 in the odd places and 20, 18 in the even ones,
 * so the sixth term is 16. In the row above, the steps 1, 2, 3 are followed by 4, which gives 11 +
 * 4 = 15.
 */
export const seriesNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `Write the differences between neighbours under a number series. If they are equal, or grow evenly, you have the rule. If they grow fast, try factors, squares or cubes. If they jump up and down, two series may be woven into one.

For letters, turn each into its place in the alphabet. Remember EJOTY: E, J, O, T and Y stand at 5, 10, 15, 20 and 25, and from C on no letter is more than two steps away. Opposite letters, such as A and Z or B and Y, add up to 27.

In coding questions compare the word with its code letter by letter, and check the rule on the last letter before you use it.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Find the rule' },
    {
      type: 'TABLE',
      headers: ['Series', 'Rule', 'Next'],
      rows: [
        ['3, 7, 11, 15', '+4', '19'],
        ['1, 4, 9, 16', 'Squares', '25'],
        ['5, 6, 8, 11', '+1, +2, +3', '15'],
        ['2, 20, 4, 18, 6', 'Two series: +2 and −2', '16'],
      ],
    },
    {
      type: 'EXAMPLE',
      text: `If BAT is written as DCV, how are these written?\n${words.join('\n')}`,
      solution: `Each letter moves on by two:\n${words.map(movedOn).join('\n')}`,
    },
  ],
  mnemonics: [
    {
      for: 'Places of letters',
      device: 'EJOTY',
      explanation: 'E 5, J 10, O 15, T 20, Y 25.',
    },
  ],
};

/**
 * Small words carry the answers here, so reword with care. In the example on relations 'only
 * daughter' rules out a sister; without 'only' the boy might be a nephew. The last table row needs
 * 'said by a man', because from a woman the same words would mean her brother. The walk works out
 * without a root because its legs fit a triple named in the prose: 6 × 6 + 8 × 8 = 36 + 64 = 100,
 * the square of 10. New distances should fit such a triple too if the answer is to remain a whole
 * number.
 */
export const directionsNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `Draw it. For directions, put north at the top and draw every walk to scale, more or less. A right turn goes with the clock: from north to east, south, west and back to north. The straight way home is often the long side of a right-angled triangle, so know 3-4-5, 6-8-10 and 5-12-13.

In the morning the sun stands in the east, and shadows fall to the west; in the evening it is the other way round.

For relations, draw a family tree, one generation above the other. Read the sentence from its end: "the son of my father's sister" begins with my father, goes to his sister, then to her son. Don't guess from a name whether somebody is a man or a woman.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Two drawings' },
    {
      type: 'EXAMPLE',
      title: 'Directions',
      text: 'Ali walks 6 km east, then 8 km north. How far is he from his start?',
      solution: '6-8-10: 10 km, towards the north-east.',
    },
    {
      type: 'EXAMPLE',
      title: 'Relations',
      text: 'A woman says of a boy: "His mother is the only daughter of my mother." Who is he?',
      solution: "The only daughter of her mother is she herself. The boy is the woman's son.",
    },
    {
      type: 'TABLE',
      headers: ['Said', 'Meant'],
      rows: [
        ["Father's or mother's father", 'Grandfather'],
        ["Mother's brother", 'Uncle'],
        ["Brother's daughter", 'Niece'],
        ["Father's only son, said by a man", 'He himself'],
      ],
    },
  ],
};

/**
 * The table follows from the circles in the prose. Overlap and separation look alike from either
 * side, so 'some' and 'no' can be turned round, but a circle inside a larger one cannot: if A is
 * {1} and B is {1, 2}, all A are B, yet 2 is a B that is no A. That single case is the kind of
 * drawing the summary calls enough to refuse a conclusion. In the odd one out, 17, 23 and 31 are
 * prime and 27 is not; since all four are odd numbers, a replacement must keep exactly one number
 * that isn't prime.
 */
export const syllogismNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `A syllogism asks what must be true if the given sentences are, however odd they sound. Draw circles. "All A are B" puts the circle A inside B. "No A is B" keeps the two apart. "Some A are B" lets them overlap.

A conclusion holds only if it is true in every drawing that fits. From "all roses are flowers" and "some flowers are red" nothing follows about roses: the red flowers may all be others.

To find the odd one out, look for what the others share: even numbers, primes, units of one quantity, animals of one class. If two answers seem possible, look for the rule that leaves just one over.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'What may be turned round?' },
    {
      type: 'TABLE',
      headers: ['Sentence', 'Turned round', 'Still true?'],
      rows: [
        ['All A are B', 'All B are A', 'Not necessarily'],
        ['No A is B', 'No B is A', 'Yes'],
        ['Some A are B', 'Some B are A', 'Yes'],
      ],
    },
    {
      type: 'EXAMPLE',
      title: 'Odd one out',
      text: '17, 23, 27, 31',
      solution: '27 = 3 × 9. The others are prime numbers.',
    },
    {
      type: 'SUMMARY',
      points: [
        'One drawing against it is enough to refuse a conclusion.',
        'The opposite of "all are" is "at least one is not", not "none is".',
      ],
    },
  ],
};
