import type { SampleMain } from '../format';
import {
  dataNotes,
  directionsNotes,
  interestNotes,
  percentagesNotes,
  probabilityNotes,
  seriesNotes,
  syllogismNotes,
  workAndSpeedNotes,
} from './aptitudeNotes';

export const aptitude: SampleMain = {
  title: 'Aptitude and Reasoning',
  topics: [
    {
      title: 'Arithmetic',
      subTopics: [
        {
          title: 'Percentages and Ratio',
          questions: [
            {
              question:
                'The population of a village rose from 8,000 to 9,200. By what percentage did it grow?',
              options: ['12%', '13%', '15%', '20%'],
              answer: '15%',
              explanation:
                'The rise is 9,200 − 8,000 = 1,200. As a share of the old figure it is 1,200 ÷ 8,000 = 0.15, that is 15%. Dividing by the new figure would give about 13%, which is the usual slip.',
              difficulty: 'EASY',
              type: 'NUMERICAL',
            },
            {
              question:
                'The price of rice goes up by 25%. By what percentage must it come down to return to the old price?',
              options: ['20%', '22.5%', '25%', '30%'],
              answer: '20%',
              explanation:
                'Take the old price as 100; the new one is 125. The fall needed is 25 out of 125, and 25 ÷ 125 = 20%. The same 25 rupees are a smaller share of the larger price.',
              difficulty: 'MEDIUM',
              type: 'NUMERICAL',
            },
            {
              question:
                'The incomes of Asha and Bharat are in the ratio 5 : 4 and their spending is in the ratio 3 : 2. Each of them saves ₹8,000 a month. What is the monthly income of Asha?',
              options: ['₹15,000', '₹16,000', '₹18,000', '₹20,000'],
              answer: '₹20,000',
              explanation:
                'Let the incomes be 5x and 4x and the spending 3y and 2y. Then 5x − 3y = 8,000 and 4x − 2y = 8,000, which gives x = 4,000 and y = 4,000. Asha earns 5 × 4,000 = ₹20,000; ₹16,000 is the income of Bharat.',
              difficulty: 'HARD',
              type: 'NUMERICAL',
            },
            {
              question: 'If 3 : 5 = 12 : x, then x is equal to _____.',
              options: ['14', '20', '15', '24'],
              answer: '20',
              explanation:
                'In a proportion the product of the outer terms equals that of the inner ones: 3 × x = 5 × 12 = 60, so x = 20. Adding 9 to both terms, which gives 14, does not keep the ratio.',
              difficulty: 'EASY',
              type: 'FILL_BLANK',
            },
          ],
          cards: [
            {
              concept: 'Percentage change',
              detail:
                '(New value − old value) ÷ old value × 100. The old value is always the base.',
            },
            {
              concept: 'Up by 20%, then down by 20%: what is left?',
              detail: '1.20 × 0.80 = 0.96, so 4% is lost. Equal rises and falls never cancel out.',
            },
            {
              concept: '12.5% as a fraction',
              detail: '1/8. In the same family 25% is 1/4, 37.5% is 3/8 and 62.5% is 5/8.',
            },
            {
              concept: 'Dividing an amount in the ratio a : b',
              detail:
                'The first share is a ÷ (a + b) of the amount, the second is b ÷ (a + b) of it.',
            },
            {
              concept: 'Percentage and percentage point',
              detail:
                'A rate that goes from 10% to 12% rises by 2 percentage points, but by 20 per cent of itself.',
            },
          ],
          material: percentagesNotes,
        },
        {
          title: 'Time Work and Speed',
          questions: [
            {
              question: 'A bus covers 150 km in 2 hours 30 minutes. What is its average speed?',
              options: ['50 km/h', '60 km/h', '65 km/h', '75 km/h'],
              answer: '60 km/h',
              explanation:
                '2 hours 30 minutes is 2.5 hours, and 150 ÷ 2.5 = 60 km/h. Dividing by 2.3 is a common slip: 30 minutes is half an hour.',
              difficulty: 'EASY',
              type: 'NUMERICAL',
            },
            {
              question:
                'Anil can plough a field in 10 days and Baban in 15 days. In how many days do they plough it together?',
              options: ['5 days', '6 days', '7.5 days', '12.5 days'],
              answer: '6 days',
              explanation:
                'In a day they do 1/10 + 1/15 = 5/30 = 1/6 of the field, so they need 6 days. Two people together always need less time than the faster of them alone.',
              difficulty: 'MEDIUM',
              type: 'NUMERICAL',
            },
            {
              question:
                'A train 180 m long passes a platform 270 m long completely in 27 seconds. What is its speed?',
              options: ['24 km/h', '36 km/h', '54 km/h', '60 km/h'],
              answer: '60 km/h',
              explanation:
                'The train covers its own length and that of the platform: 180 + 270 = 450 m in 27 s, which is 50/3 m/s. Times 18/5 that is 60 km/h. Counting the platform alone gives 36 km/h.',
              difficulty: 'HARD',
              type: 'NUMERICAL',
            },
            {
              question:
                'Kavita can finish a job in 12 days and Leela in 18 days. They work together for 4 days, then Kavita leaves. How many more days does Leela need to finish the job?',
              options: ['8 days', '9 days', '10 days', '14 days'],
              answer: '8 days',
              explanation:
                'In 4 days they do 4 × (1/12 + 1/18) = 4 × 5/36 = 5/9 of the job. Leela does the other 4/9 at 1/18 a day: 4/9 × 18 = 8 days.',
              difficulty: 'HARD',
              type: 'NUMERICAL',
            },
          ],
          cards: [
            {
              concept: 'km/h to m/s',
              detail: 'Multiply by 5/18. The other way round, multiply by 18/5: 10 m/s is 36 km/h.',
            },
            {
              concept: 'Work of a day',
              detail:
                'Whoever finishes a job in n days does 1/n of it a day. Add the shares, not the days.',
            },
            {
              concept: 'Average speed over two equal distances',
              detail:
                '2ab ÷ (a + b) for speeds a and b. At 40 and 60 km/h that is 48 km/h, not 50.',
            },
            {
              concept: 'Two trains that run towards each other',
              detail: 'Add their speeds. When both run the same way, take the difference.',
            },
            {
              concept: 'A train that passes a pole',
              detail: 'It covers only its own length. With a platform it covers both lengths.',
            },
          ],
          material: workAndSpeedNotes,
        },
        {
          title: 'Interest and Averages',
          material: interestNotes,
          questions: [
            {
              question: 'What is the simple interest on ₹12,000 at 8% a year for 3 years?',
              options: ['₹960', '₹2,400', '₹2,880', '₹3,117'],
              answer: '₹2,880',
              explanation:
                'Simple interest = 12,000 × 8 × 3 ÷ 100 = ₹2,880. ₹960 is the interest of one year only, and about ₹3,117 would be the compound interest.',
              difficulty: 'EASY',
              type: 'NUMERICAL',
            },
            {
              question:
                'On ₹10,000 at 10% a year for 2 years, by how much is yearly compound interest larger than simple interest?',
              options: ['₹100', '₹110', '₹200', '₹210'],
              answer: '₹100',
              explanation:
                "Simple interest is ₹2,000. Compound interest is 10,000 × 1.1 × 1.1 − 10,000 = ₹2,100. The extra ₹100 is the second year's interest on the first year's ₹1,000.",
              difficulty: 'MEDIUM',
              type: 'NUMERICAL',
            },
            {
              question:
                'The average mark of 12 pupils is 45. When one more pupil joins, the average becomes 46. What is the mark of the new pupil?',
              options: ['46', '47', '57', '58'],
              answer: '58',
              explanation:
                'All marks together were 12 × 45 = 540 and are now 13 × 46 = 598. The difference, 58, is the new mark: it must bring 46 for itself and 1 more for each of the 12 others.',
              difficulty: 'MEDIUM',
              type: 'NUMERICAL',
            },
            {
              question:
                'A sum of money doubles in 8 years at simple interest. Consider the following statements:\n1. The rate of interest is 12.5% a year.\n2. The sum becomes three times itself in 16 years.\n3. The sum becomes four times itself in 32 years.\nWhich of the statements given above are correct?',
              options: ['1 and 2 only', '2 and 3 only', '1 and 3 only', 'All of the above'],
              answer: '1 and 2 only',
              explanation:
                'Interest equal to the whole sum in 8 years means 100 ÷ 8 = 12.5% a year. Each further 8 years add the sum once more, so it is threefold after 16 years and fourfold after 24 years, not 32.',
              difficulty: 'HARD',
              type: 'STATEMENT',
            },
          ],
          cards: [
            {
              concept: 'Simple interest',
              detail: 'Principal × rate × years ÷ 100. The interest is the same every year.',
            },
            {
              concept: 'Amount at compound interest',
              detail: 'P × (1 + r/100)ⁿ for a principal P at r% a year over n years.',
            },
            {
              concept: 'Difference of compound and simple interest over 2 years',
              detail: 'P × (r/100)². On ₹10,000 at 5% that is ₹25.',
            },
            {
              concept: 'Average of evenly spaced numbers',
              detail: 'Half the sum of the first and the last one. From 11 to 29 it is 20.',
            },
            {
              concept: 'Joining two groups of different size',
              detail:
                'Add the totals and divide by all members. The average of the two averages is wrong unless the groups are equally large.',
            },
          ],
        },
      ],
    },
    {
      title: 'Data and Chance',
      subTopics: [
        {
          title: 'Data Interpretation',
          material: dataNotes,
          questions: [
            {
              question:
                'A library lent these numbers of books:\nMonday 120, Tuesday 150, Wednesday 90, Thursday 180, Friday 210\nHow many books did it lend a day on average?',
              options: ['140', '150', '160', '180'],
              answer: '150',
              explanation:
                '120 + 150 + 90 + 180 + 210 = 750 books in 5 days, and 750 ÷ 5 = 150 books a day.',
              difficulty: 'EASY',
              type: 'NUMERICAL',
            },
            {
              question:
                'Candidates of four schools in an examination:\nSchool P: 80 sat, 60 passed\nSchool Q: 120 sat, 96 passed\nSchool R: 150 sat, 105 passed\nSchool S: 60 sat, 39 passed\nBy how many percentage points does the best pass rate exceed the lowest?',
              options: ['5', '10', '15', '57'],
              answer: '15',
              explanation:
                'The pass rates are P 60/80 = 75%, Q 96/120 = 80%, R 105/150 = 70% and S 39/60 = 65%. The gap between Q and S is 80 − 65 = 15 points. School R has the most passes, but not the best rate.',
              difficulty: 'HARD',
              type: 'NUMERICAL',
            },
            {
              question:
                'A family spends 35% of its income on food, 25% on rent, 15% on school and 10% on travel, and saves the rest. In a pie chart, the slice for savings has an angle of ___.',
              options: ['15°', '36°', '45°', '54°'],
              answer: '54°',
              explanation:
                'Savings are 100 − (35 + 25 + 15 + 10) = 15%. The full circle has 360°, and 15% of 360° is 54°. The figure 15 is the percentage, not the angle.',
              difficulty: 'MEDIUM',
              type: 'FILL_BLANK',
            },
            {
              question:
                'Rain measured in a taluka: June 200 mm, July 500 mm, August 400 mm, September 100 mm. Consider the following statements:\n1. July brought more than 40% of the rain of the four months.\n2. August brought 25% less rain than July.\n3. The monthly average was 300 mm.\nWhich of the statements given above are correct?',
              options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
              answer: '1 and 3 only',
              explanation:
                'The total is 1,200 mm, so July has 500 ÷ 1,200 = 41.7% and the average is 300 mm. August had 100 mm less than July, and 100 ÷ 500 is 20%; 25% is what July has more than August.',
              difficulty: 'HARD',
              type: 'STATEMENT',
            },
          ],
          cards: [
            {
              concept: 'Degrees for 1% of a pie chart',
              detail: '3.6°. A quarter of the whole is 25% and 90°.',
            },
            {
              concept: 'Which chart for a change over years?',
              detail:
                'A line chart. Bars compare separate groups, and a pie shows shares of one whole.',
            },
            {
              concept: 'First look at a table',
              detail:
                'Read the title, the unit and the notes before any figure: thousands taken for lakhs spoil every answer of the set.',
            },
            {
              concept: 'Rate or number?',
              detail:
                'The largest group often has the largest number but not the best rate. See which of the two is asked.',
            },
            {
              concept: 'Quick estimate of a share',
              detail: 'Work out 10% of the total first, then see how often it fits into the part.',
            },
          ],
        },
        {
          title: 'Probability and Counting',
          material: probabilityNotes,
          questions: [
            {
              question:
                'A fair die is thrown once. What is the probability of a number greater than 4?',
              options: ['1/6', '1/3', '1/2', '2/3'],
              answer: '1/3',
              explanation:
                'Only 5 and 6 are greater than 4: 2 of 6 equally likely results, so 2/6 = 1/3. With 4 itself counted it would be 1/2.',
              difficulty: 'EASY',
              type: 'NUMERICAL',
            },
            {
              question:
                'Two fair dice are thrown together. What is the probability that the numbers add up to 8?',
              options: ['1/12', '1/9', '5/36', '1/6'],
              answer: '5/36',
              explanation:
                'Two dice give 6 × 6 = 36 equally likely pairs. Five of them make 8: (2, 6), (3, 5), (4, 4), (5, 3) and (6, 2). The probability is 5/36.',
              difficulty: 'MEDIUM',
              type: 'NUMERICAL',
            },
            {
              question:
                'A bag holds 5 red and 4 blue balls. Three balls are drawn at random without putting any back. What is the probability that exactly two of them are blue?',
              options: ['5/14', '5/42', '10/21', '1/21'],
              answer: '5/14',
              explanation:
                'There are 9C3 = 84 ways to draw three balls. Two blue and one red can be drawn in 4C2 × 5C1 = 6 × 5 = 30 ways, and 30/84 = 5/14. For exactly two red balls it would be 10/21.',
              difficulty: 'HARD',
              type: 'NUMERICAL',
            },
          ],
          cards: [
            {
              concept: 'Probability of an event',
              detail:
                'Favourable results ÷ all results, as long as all results are equally likely.',
            },
            {
              concept: 'At least one',
              detail: '1 − probability of none. At least one head in 3 tosses: 1 − 1/8 = 7/8.',
            },
            {
              concept: 'Arrangement or selection?',
              detail:
                'If the order counts, use nPr (a row, a code). If it does not, use nCr (a team, a handshake).',
            },
            {
              concept: 'Handshakes among n people',
              detail: 'n(n − 1) ÷ 2. Ten people shake hands 45 times.',
            },
            {
              concept: 'Two independent events',
              detail:
                'For both to happen, multiply: the probability of two sixes in a row is 1/6 × 1/6 = 1/36.',
            },
          ],
        },
      ],
    },
    {
      title: 'Logical Reasoning',
      subTopics: [
        {
          title: 'Series and Coding',
          material: seriesNotes,
          questions: [
            {
              question: 'Which number comes next in the series 2, 6, 12, 20, 30, …?',
              options: ['36', '40', '44', '42'],
              answer: '42',
              explanation:
                'The steps grow by 2 each time: 4, 6, 8, 10, then 12, and 30 + 12 = 42. The terms are also 1 × 2, 2 × 3, 3 × 4 and so on, up to 6 × 7.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question: 'In a code, RIVER is written as SJWFS. How is PLANT written in that code?',
              options: ['QMBOU', 'OKZMS', 'QMBPU', 'RNCPV'],
              answer: 'QMBOU',
              explanation:
                'Every letter is replaced by the next one of the alphabet: R becomes S, I becomes J. So P, L, A, N, T become Q, M, B, O, U.',
              difficulty: 'MEDIUM',
              type: 'DIRECT_FACT',
            },
            {
              question: 'The next pair in the series AZ, BY, CX is _____.',
              options: ['DV', 'EW', 'DW', 'DX'],
              answer: 'DW',
              explanation:
                'The first letters go forwards from A and the second letters go backwards from Z. After C comes D, and before X comes W.',
              difficulty: 'MEDIUM',
              type: 'FILL_BLANK',
            },
            {
              question: 'Which of the following letter groups does not belong to the group?',
              options: ['BDF', 'KMO', 'GIL', 'PRT'],
              answer: 'GIL',
              explanation:
                'In the others each letter stands two places after the one before it. In GIL the last step, from I to L, is three places; GIK would have fitted.',
              difficulty: 'HARD',
              type: 'ODD_ONE_OUT',
            },
          ],
          cards: [
            {
              concept: 'First step with any number series',
              detail:
                'Write the differences below it. If they show no pattern, try ratios, squares or two series in turn.',
            },
            {
              concept: 'EJOTY',
              detail:
                'The letters with the places 5, 10, 15, 20 and 25: E, J, O, T, Y. From them every other place is quickly counted.',
            },
            {
              concept: 'Opposite letters',
              detail:
                'The places of A and Z, B and Y, C and X add up to 27. So the opposite of the 8th letter, H, is the 19th, S.',
            },
            {
              concept: '1, 4, 9, 16, 25',
              detail: 'Squares. The differences are the odd numbers 3, 5, 7, 9.',
            },
            {
              concept: '1, 1, 2, 3, 5, 8',
              detail:
                'The Fibonacci series: each term is the sum of the two before it, so 13 follows.',
            },
          ],
        },
        {
          title: 'Directions and Relations',
          material: directionsNotes,
          questions: [
            {
              question:
                'Meena walks 3 km north, turns right and walks 4 km. How far is she from her starting point in a straight line?',
              options: ['1 km', '5 km', '6 km', '7 km'],
              answer: '5 km',
              explanation:
                'North and then right is east, so the two legs meet at a right angle. The distance is √(3² + 4²) = √25 = 5 km; 7 km is the length of her walk.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Suresh faces south. He turns left, then left again, and then right. Which direction does he face now?',
              options: ['East', 'North', 'South', 'West'],
              answer: 'East',
              explanation:
                'Facing south, the left hand points east. The second left turn brings him to north, and the right turn back to east.',
              difficulty: 'MEDIUM',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Pointing to a girl in a photograph, Ravi says: "She is the daughter of the only son of my father\'s father." How is the girl related to Ravi?',
              options: ['Cousin', 'Daughter', 'Niece', 'Sister'],
              answer: 'Sister',
              explanation:
                "The only son of his father's father is Ravi's own father. The daughter of his father is his sister. A cousin would be the child of an uncle or an aunt.",
              difficulty: 'HARD',
              type: 'DIRECT_FACT',
            },
          ],
          cards: [
            {
              concept: 'Right turns from north',
              detail:
                'North, east, south, west: the way of the clock. Left turns go the other way.',
            },
            {
              concept: 'Shadow at sunrise',
              detail:
                'The sun stands in the east, so the shadow falls to the west. At sunset it falls to the east.',
            },
            {
              concept: "My mother's only daughter, said by a woman",
              detail: 'She herself. Said by a man, it is his sister.',
            },
            {
              concept: 'How to read a chain of relations',
              detail:
                'Start at the end, with "my", and replace one link at a time: my father\'s father is my grandfather, and so on.',
            },
            {
              concept: 'Names and gender',
              detail:
                'Do not take the gender from a name. Only words such as son, wife or brother settle it.',
            },
          ],
        },
        {
          title: 'Syllogisms and Classification',
          material: syllogismNotes,
          questions: [
            {
              question:
                'All judges are lawyers. No lawyer is a trader. Which conclusion must be true?',
              options: [
                'All lawyers are judges',
                'No judge is a trader',
                'Some traders are judges',
                'Some judges are not lawyers',
              ],
              answer: 'No judge is a trader',
              explanation:
                'The judges lie wholly inside the group of lawyers, and that group has nobody in common with the traders. That all judges are lawyers does not mean that all lawyers are judges.',
              difficulty: 'HARD',
              type: 'DIRECT_FACT',
            },
            {
              question: 'Which of the following numbers does not belong to the group?',
              options: ['25', '36', '49', '60'],
              answer: '60',
              explanation:
                '25, 36 and 49 are the squares of 5, 6 and 7. 60 is no square; the next one would be 64.',
              difficulty: 'EASY',
              type: 'ODD_ONE_OUT',
            },
            {
              question: 'Which of these numbers does not belong to the group?',
              options: ['31', '41', '51', '61'],
              answer: '51',
              explanation:
                '31, 41 and 61 are prime numbers. 51 looks like one but is 3 × 17; its digits add up to 6, so 3 divides it.',
              difficulty: 'MEDIUM',
              type: 'ODD_ONE_OUT',
            },
            {
              question: 'Which of the following words does not belong to the group?',
              options: ['Kilometre', 'Barometer', 'Hygrometer', 'Anemometer'],
              answer: 'Kilometre',
              explanation:
                'A barometer measures air pressure, a hygrometer humidity and an anemometer the speed of wind. A kilometre is a unit of length, not an instrument.',
              difficulty: 'EASY',
              type: 'ODD_ONE_OUT',
            },
          ],
        },
      ],
    },
  ],
};
