/*
 * Supplies the Maharashtra part of a civil services course as one constant of plain data, with no
 * functions and nothing computed beyond the imports it pulls in. Topics hold subtopics, and a
 * subtopic joins study notes, multiple-choice questions and, in all but the one on nature and
 * produce, short recall cards. The long notes come from a sibling module and are attached by
 * reference as `material`, so their text is edited there, while questions and cards are written
 * inline. Assertion and reason questions borrow both their option list and their answer from
 * `reasonOptions`, which keeps the shared wording in one place.
 */
import type { SampleMain } from '../format';
import {
  dynastiesNotes,
  localGovernmentNotes,
  makingOfTheStateNotes,
  peshwaNotes,
  produceNotes,
  riversNotes,
  saintsNotes,
  swarajyaNotes,
} from './maharashtraNotes';
import { explains, onlyReason, reasonOptions } from './reasonOptions';

/**
 * `answer` holds the full text of the right option, not its index, so options can be reordered
 * freely but rewording one means changing both places. Numbers inside a question bind its options,
 * answer and explanation together: in the first, Satavahanas (2), Vakatakas (4), Rashtrakutas (1)
 * and Yadavas (3) give '2, 4, 1, 3', and renumbering the events would make that wrong. Where a
 * question asks which statements are incorrect, the answer names the false ones, as '3 only' does
 * for Bajirao I. The jowar question takes `onlyReason` because its assertion is false while its
 * reason holds.
 */
export const maharashtra: SampleMain = {
  title: 'Maharashtra',
  topics: [
    {
      title: 'Maharashtra before 1818',
      subTopics: [
        {
          title: 'Early Dynasties of Maharashtra',
          material: dynastiesNotes,
          questions: [
            {
              question:
                'Arrange the following events in chronological order:\n1. Rise of the Rashtrakutas\n2. Rise of the Satavahanas\n3. Rise of the Yadavas of Devagiri\n4. Rise of the Vakatakas',
              options: ['2, 1, 4, 3', '2, 4, 1, 3', '4, 2, 1, 3', '4, 2, 3, 1'],
              answer: '2, 4, 1, 3',
              explanation:
                'The Satavahanas rose in the first century BCE, the Vakatakas in the third century CE, the Rashtrakutas in the eighth and the Yadavas of Devagiri, as independent kings, in the twelfth.',
              difficulty: 'MEDIUM',
              type: 'CHRONOLOGY',
            },
            {
              question:
                'Match List I with List II:\nList I – Site\nA. Ajanta\nB. Ellora\nC. Elephanta\nD. Karla\nList II – Known for\ni. Three-faced image of Shiva\nii. Great rock-cut chaitya hall with a wooden-ribbed roof\niii. Buddhist wall paintings\niv. Kailasa temple cut out of one rock',
              options: [
                'A-iii, B-iv, C-i, D-ii',
                'A-iii, B-i, C-iv, D-ii',
                'A-ii, B-iv, C-i, D-iii',
                'A-iv, B-iii, C-i, D-ii',
              ],
              answer: 'A-iii, B-iv, C-i, D-ii',
              explanation:
                'Ajanta is famous for its paintings, Ellora for the monolithic Kailasa temple, Elephanta for the three-faced Shiva often called Trimurti, and Karla near Lonavala for its large chaitya hall, which still has ancient wooden ribs.',
              difficulty: 'MEDIUM',
              type: 'MATCH',
            },
            {
              question: 'With which Rashtrakuta king is the Kailasa temple at Ellora associated?',
              options: ['Amoghavarsha I', 'Dhruva', 'Govinda III', 'Krishna I'],
              answer: 'Krishna I',
              explanation:
                'The temple was cut from the top of the rock downwards in the eighth century, in the main under Krishna I. Amoghavarsha I ruled in the ninth century and is known for his capital Manyakheta.',
              difficulty: 'HARD',
              type: 'DIRECT_FACT',
            },
            {
              question:
                "Pratishthana, the capital of the Satavahanas, is today's _____ on the Godavari.",
              options: ['Nashik', 'Nanded', 'Paithan', 'Junnar'],
              answer: 'Paithan',
              explanation:
                'Pratishthana is the old name of Paithan, a trading town on the road from the Deccan to the ports of the west coast. Nashik and Nanded also lie on the Godavari, but were not the capital.',
              difficulty: 'MEDIUM',
              type: 'FILL_BLANK',
            },
          ],
          cards: [
            {
              concept: 'Gautamiputra Satakarni',
              detail:
                'Satavahana king who defeated the Kshatrapa ruler Nahapana and had his silver coins struck again with his own marks.',
            },
            {
              concept: 'Naneghat',
              detail:
                'A pass near Junnar on an old trade route, with an inscription of the Satavahana queen Naganika.',
            },
            {
              concept: 'Gatha Saptashati',
              detail:
                'Collection of short poems in Maharashtri Prakrit, ascribed to the Satavahana king Hala.',
            },
            {
              concept: 'Vakatakas',
              detail:
                'Dynasty of Vidarbha. Many of the later caves at Ajanta were cut in the time of their king Harishena.',
            },
            {
              concept: 'Hemadpanti style',
              detail:
                'Temples of closely fitted stones without mortar, named after Hemadri, a minister of the Yadavas of Devagiri.',
            },
            {
              concept: 'Devagiri',
              detail:
                'Capital of the Yadavas. Muhammad bin Tughlaq made it his capital in the fourteenth century and called it Daulatabad.',
            },
          ],
        },
        {
          title: 'Shivaji and His Successors',
          questions: [
            {
              question:
                'Arrange the following events in chronological order:\n1. Rajaram takes refuge at Jinji\n2. Tarabai begins to rule for her son\n3. Sambhaji is crowned\n4. Aurangzeb dies',
              options: ['1, 3, 2, 4', '3, 2, 1, 4', '3, 1, 2, 4', '3, 1, 4, 2'],
              answer: '3, 1, 2, 4',
              explanation:
                'Sambhaji was crowned in 1681. After his death in 1689 his half-brother Rajaram carried on the war from Jinji in the south. Tarabai, the widow of Rajaram, led it from 1700, and Aurangzeb died in 1707 without having broken the Marathas.',
              difficulty: 'HARD',
              type: 'CHRONOLOGY',
            },
            {
              question:
                'Match List I with List II:\nList I – Place of battle\nA. Sinhagad\nB. Pavankhind\nC. Purandar\nD. Nesari\nList II – Commander who fell there\ni. Murarbaji Deshpande\nii. Prataprao Gujar\niii. Tanaji Malusare\niv. Baji Prabhu Deshpande',
              options: [
                'A-i, B-iv, C-iii, D-ii',
                'A-iii, B-iv, C-ii, D-i',
                'A-iv, B-iii, C-i, D-ii',
                'A-iii, B-iv, C-i, D-ii',
              ],
              answer: 'A-iii, B-iv, C-i, D-ii',
              explanation:
                'Baji Prabhu held the pass at Pavankhind in 1660 while Shivaji reached Vishalgad. Murarbaji defended Purandar in 1665, Tanaji won back Sinhagad in 1670, and Prataprao Gujar fell at Nesari in 1674.',
              difficulty: 'MEDIUM',
              type: 'MATCH',
            },
            {
              question: 'Shivaji was born in 1630 at the fort of _____ near Junnar.',
              options: ['Shivneri', 'Rajgad', 'Torna', 'Sinhagad'],
              answer: 'Shivneri',
              explanation:
                'Shivneri stands above the town of Junnar in Pune district. Torna was among the first forts that he took, and Rajgad was his capital before Raigad.',
              difficulty: 'EASY',
              type: 'FILL_BLANK',
            },
            {
              question:
                "Consider these statements on Shivaji's rule:\n1. Chauth was a claim to one-fourth of the revenue.\n2. Sardeshmukhi was a further claim to one-tenth.\n3. The Ashtapradhan was a council of twelve.\nWhich of them are correct?",
              options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
              answer: '1 and 2 only',
              explanation:
                'Chauth means a fourth part, and sardeshmukhi was another ten per cent. The name Ashtapradhan says that there were eight ministers.',
              difficulty: 'MEDIUM',
              type: 'STATEMENT',
            },
          ],
          cards: [
            {
              concept: 'Santaji Ghorpade and Dhanaji Jadhav',
              detail:
                'Generals who wore down the army of Aurangzeb by swift raids in the time of Rajaram.',
            },
            {
              concept: 'Treaty of Purandar',
              detail:
                'Made in 1665 with the Mughal general Jai Singh. Shivaji gave up 23 forts and kept 12.',
            },
            {
              concept: 'Bargir and shiledar',
              detail:
                'Horsemen of the Maratha army. The state gave the bargir his horse and arms; the shiledar brought his own.',
            },
            {
              concept: 'Sindhudurg',
              detail: 'Island fort that Shivaji had built off Malvan to guard the coast.',
            },
            {
              concept: 'Ashtapradhan',
              detail: 'The council of eight ministers, headed by the Peshwa.',
            },
            {
              concept: 'Rajyavyavaharakosha',
              detail:
                "A dictionary made in Shivaji's time that gave Sanskrit terms for the Persian ones used in administration.",
            },
          ],
          material: swarajyaNotes,
        },
        {
          title: 'Maharashtra under the Peshwas',
          material: peshwaNotes,
          questions: [
            {
              question:
                'Arrange the following events in chronological order:\n1. The English surrender at Wadgaon\n2. Battle of Palkhed\n3. Battle of Khadki\n4. Chimaji Appa takes Vasai from the Portuguese',
              options: ['2, 4, 3, 1', '2, 4, 1, 3', '4, 2, 1, 3', '2, 1, 4, 3'],
              answer: '2, 4, 1, 3',
              explanation:
                'Bajirao I overcame the Nizam at Palkhed in 1728, and his brother Chimaji Appa took Vasai in 1739. The English gave in at Wadgaon in 1779, during the first war with the Marathas, and won at Khadki in 1817, in the third.',
              difficulty: 'HARD',
              type: 'CHRONOLOGY',
            },
            {
              question: 'Who was Peshwa when the Marathas fought the Third Battle of Panipat?',
              options: ['Bajirao I', 'Bajirao II', 'Balaji Bajirao', 'Madhavrao I'],
              answer: 'Balaji Bajirao',
              explanation:
                'Balaji Bajirao, also called Nanasaheb, was Peshwa from 1740 to 1761 and died a few months after the battle. His son Madhavrao I followed him and restored much of the lost power.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Assertion (A): After 1802 Peshwa Bajirao II depended on the English.\nReason (R): By the Treaty of Bassein he accepted English troops in his territory.',
              options: reasonOptions,
              answer: explains,
              explanation:
                'The treaty was a subsidiary alliance: the Peshwa paid for an English force in his lands and could not deal with other powers freely. That made him dependent.',
              difficulty: 'MEDIUM',
              type: 'ASSERTION_REASON',
            },
            {
              question:
                'Consider the following statements about Peshwa Bajirao I:\n1. Shaniwar Wada in Pune was built in his time.\n2. He overcame the Nizam at Palkhed.\n3. He died in the Third Battle of Panipat.\nWhich of the statements given above is/are incorrect?',
              options: ['1 only', '2 only', '1 and 2 only', '3 only'],
              answer: '3 only',
              explanation:
                'Bajirao I died in 1740 at Raverkhedi on the Narmada, 21 years before the Third Battle of Panipat. The wada was begun in 1730, and Palkhed was one of his best-known victories.',
              difficulty: 'HARD',
              type: 'STATEMENT',
            },
          ],
          cards: [
            {
              concept: 'Balaji Vishwanath',
              detail:
                'First Peshwa of the Bhat family. In 1719 he brought from Delhi the Mughal grants of chauth and sardeshmukhi in the Deccan.',
            },
            {
              concept: 'Madhavrao I',
              detail:
                'Peshwa from 1761 to 1772, who restored Maratha power after Panipat and died at Theur.',
            },
            {
              concept: 'Barbhai council',
              detail:
                'Ministers, among them Nana Phadnavis, who governed for the infant Peshwa Sawai Madhavrao and opposed Raghunathrao.',
            },
            {
              concept: 'Treaty of Salbai',
              detail:
                'Ended the First Anglo-Maratha War in 1782 and gave some twenty years of peace with the English.',
            },
            {
              concept: 'Mountstuart Elphinstone',
              detail:
                "Took charge of the Peshwa's former lands in 1818 and was later Governor of Bombay.",
            },
          ],
        },
      ],
    },
    {
      title: 'Terrain and Climate of Maharashtra',
      subTopics: [
        {
          title: 'Rivers and Relief of Maharashtra',
          questions: [
            {
              question:
                'Match List I with List II:\nList I – River\nA. Godavari\nB. Bhima\nC. Penganga\nD. Tapi\nList II – Dam\ni. Hatnur\nii. Jayakwadi\niii. Isapur\niv. Ujani',
              options: [
                'A-iv, B-ii, C-iii, D-i',
                'A-ii, B-iv, C-iii, D-i',
                'A-ii, B-iii, C-iv, D-i',
                'A-ii, B-iv, C-i, D-iii',
              ],
              answer: 'A-ii, B-iv, C-iii, D-i',
              explanation:
                'Jayakwadi near Paithan dams the Godavari, Ujani in Solapur district the Bhima, Isapur the Penganga and Hatnur near Bhusawal the Tapi.',
              difficulty: 'HARD',
              type: 'MATCH',
            },
            {
              question: 'Which city stands on the river Panchganga?',
              options: ['Nanded', 'Pandharpur', 'Sangli', 'Kolhapur'],
              answer: 'Kolhapur',
              explanation:
                'The Panchganga flows past Kolhapur and joins the Krishna at Narsobawadi. Sangli stands on the Krishna itself, Pandharpur on the Bhima and Nanded on the Godavari.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Consider the following statements:\n1. The Godavari rises near Trimbakeshwar.\n2. The Krishna rises near Mahabaleshwar.\n3. The Tapi flows west to the Arabian Sea.\nWhich of the statements given above are correct?',
              options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
              answer: 'All of the above',
              explanation:
                'The Godavari and the Krishna rise in the Sahyadri and cross the plateau to the Bay of Bengal. The Tapi flows the other way, through a trough between hill ranges, and meets the sea near Surat.',
              difficulty: 'EASY',
              type: 'STATEMENT',
            },
            {
              question:
                'Which of the following rivers does not belong to the basin of the Krishna?',
              options: ['Wardha', 'Bhima', 'Koyna', 'Panchganga'],
              answer: 'Wardha',
              explanation:
                'The Bhima, the Koyna and the Panchganga all join the Krishna. The Wardha meets the Wainganga; as the Pranhita their water reaches the Godavari.',
              difficulty: 'HARD',
              type: 'ODD_ONE_OUT',
            },
          ],
          cards: [
            {
              concept: 'Khandesh',
              detail:
                'The north of the state along the Tapi: Jalgaon, Dhule and Nandurbar districts.',
            },
            {
              concept: 'Thal Ghat and Bhor Ghat',
              detail:
                'Passes in the Sahyadri: Thal (Kasara) Ghat towards Nashik, Bhor Ghat towards Pune.',
            },
            {
              concept: 'Nath Sagar',
              detail: 'The reservoir of the Jayakwadi dam on the Godavari, near Paithan.',
            },
            {
              concept: 'Shivsagar',
              detail: 'The reservoir of the Koyna dam in Satara district.',
            },
            {
              concept: 'Where does the Narmada touch Maharashtra?',
              detail: 'In the far north, where it forms the border of Nandurbar district.',
            },
            {
              concept: 'Which hills part the Godavari from the Tapi?',
              detail: 'The Satmala and Ajanta hills.',
            },
          ],
          material: riversNotes,
        },
        {
          title: 'Nature and Produce of Maharashtra',
          material: produceNotes,
          questions: [
            {
              question:
                'The salt lake in a meteorite crater in Buldhana district is called _____ Lake.',
              options: ['Rankala', 'Lonar', 'Venna', 'Ambazari'],
              answer: 'Lonar',
              explanation:
                'At Lonar a meteorite struck the basalt of the plateau and left a nearly round crater. Its water is salty and alkaline. Rankala is in Kolhapur, Venna Lake in Mahabaleshwar and Ambazari in Nagpur.',
              difficulty: 'EASY',
              type: 'FILL_BLANK',
            },
            {
              question:
                'Match List I with List II:\nList I – Product\nA. Strawberries\nB. Turmeric\nC. Cotton chaddars\nD. Paithani saris\nList II – Place known for it\ni. Solapur\nii. Yeola\niii. Sangli\niv. Mahabaleshwar',
              options: [
                'A-iii, B-iv, C-i, D-ii',
                'A-iv, B-iii, C-ii, D-i',
                'A-iv, B-iii, C-i, D-ii',
                'A-iv, B-i, C-iii, D-ii',
              ],
              answer: 'A-iv, B-iii, C-i, D-ii',
              explanation:
                'Strawberries do well in the cool air of Mahabaleshwar, and Sangli has a large market for turmeric. Solapur weaves chaddars, thick cotton sheets; the Paithani, named after Paithan, is now woven above all in Yeola.',
              difficulty: 'EASY',
              type: 'MATCH',
            },
            {
              question:
                'Assertion (A): Jowar is the main crop of the Konkan.\nReason (R): Jowar grows well with little rain.',
              options: reasonOptions,
              answer: onlyReason,
              explanation:
                'Jowar is a crop of the dry plateau, around Solapur for example. The Konkan has heavy monsoon rain, and its main crop is rice.',
              difficulty: 'MEDIUM',
              type: 'ASSERTION_REASON',
            },
            {
              question: 'Which ore is mined at Dongri Buzurg in Bhandara district?',
              options: ['Manganese', 'Bauxite', 'Chromite', 'Copper'],
              answer: 'Manganese',
              explanation:
                'Dongri Buzurg is a large opencast manganese mine. The manganese belt runs through Bhandara and Nagpur districts into Madhya Pradesh; the bauxite of the state lies mainly around Kolhapur and in the Konkan.',
              difficulty: 'HARD',
              type: 'DIRECT_FACT',
            },
          ],
        },
      ],
    },
    {
      title: 'Society and State of Maharashtra',
      subTopics: [
        {
          title: 'Saints and Reformers of Maharashtra',
          material: saintsNotes,
          questions: [
            {
              question:
                'Match List I with List II:\nList I – Author\nA. Mukundraj\nB. Mhaimbhat\nC. Eknath\nD. Ramdas\nList II – Work\ni. Bhavarth Ramayan\nii. Dasbodh\niii. Vivekasindhu\niv. Lilacharitra',
              options: [
                'A-iii, B-i, C-iv, D-ii',
                'A-iv, B-iii, C-i, D-ii',
                'A-iii, B-iv, C-ii, D-i',
                'A-iii, B-iv, C-i, D-ii',
              ],
              answer: 'A-iii, B-iv, C-i, D-ii',
              explanation:
                'The Vivekasindhu of Mukundraj is counted among the first works in Marathi. Mhaimbhat wrote down the life of Chakradhar Swami in the Lilacharitra, Eknath retold the Ramayana, and Ramdas gave advice on life in the Dasbodh.',
              difficulty: 'HARD',
              type: 'MATCH',
            },
            {
              question:
                "Arrange the following events in chronological order:\n1. Founding of the Satyashodhak Samaj\n2. Mahad satyagraha for the right to water\n3. Opening of the Phules' first school for girls in Pune\n4. Founding of the Deccan Education Society",
              options: ['3, 1, 4, 2', '1, 3, 4, 2', '3, 4, 1, 2', '3, 1, 2, 4'],
              answer: '3, 1, 4, 2',
              explanation:
                'The school opened in 1848 and the Satyashodhak Samaj was founded in 1873. The Deccan Education Society followed in 1884, and Dr. Ambedkar led the satyagraha at Mahad in 1927.',
              difficulty: 'HARD',
              type: 'CHRONOLOGY',
            },
            {
              question:
                'By its founder, which of the following newspapers does not belong to the group?',
              options: ['Bahishkrit Bharat', 'Janata', 'Kesari', 'Mooknayak'],
              answer: 'Kesari',
              explanation:
                'Mooknayak (1920), Bahishkrit Bharat (1927) and Janata (1930) were started by Dr. B. R. Ambedkar. Kesari was begun in 1881 by Tilak, Agarkar and their friends.',
              difficulty: 'MEDIUM',
              type: 'ODD_ONE_OUT',
            },
            {
              question:
                'The Marathi commentary on the Bhagavad Gita completed at Nevasa in 1290 is popularly called _____.',
              options: ['Dasbodh', 'Dnyaneshwari', 'Lilacharitra', 'Amrutanubhav'],
              answer: 'Dnyaneshwari',
              explanation:
                'Sant Dnyaneshwar called it Bhavarthadeepika. The Amrutanubhav is his too, but is a work of his own thought; the Dasbodh is by Ramdas.',
              difficulty: 'EASY',
              type: 'FILL_BLANK',
            },
          ],
          cards: [
            {
              concept: 'Chakradhar Swami',
              detail:
                'Founder of the Mahanubhav sect in the thirteenth century. The Lilacharitra, an early prose work in Marathi, tells of his life.',
            },
            {
              concept: 'Namdev',
              detail:
                'Varkari saint who carried the message of bhakti to the north. Hymns of his are in the Guru Granth Sahib.',
            },
            {
              concept: 'Tukaram',
              detail: 'Saint-poet of Dehu in the seventeenth century, loved for his abhangas.',
            },
            {
              concept: 'Savitribai Phule',
              detail:
                'Taught at the school for girls that opened in Pune in 1848 and wrote the poems of Kavya Phule.',
            },
            {
              concept: 'Rajarshi Shahu of Kolhapur',
              detail:
                'In 1902 he reserved half of the vacant posts in his state for the backward classes.',
            },
            {
              concept: 'Dhondo Keshav Karve',
              detail:
                'Worked for the education of widows and founded a university for women in 1916. He received the Bharat Ratna in 1958.',
            },
          ],
        },
        {
          title: 'Making of the State of Maharashtra',
          questions: [
            {
              question:
                'Arrange the following events in chronological order:\n1. Bilingual Bombay State is formed\n2. Nagpur Pact\n3. Maharashtra and Gujarat are formed\n4. Dhar Commission is appointed',
              options: ['2, 4, 1, 3', '4, 2, 1, 3', '4, 1, 2, 3', '4, 2, 3, 1'],
              answer: '4, 2, 1, 3',
              explanation:
                'The Dhar Commission on linguistic provinces was appointed in 1948 and leaders signed the Nagpur Pact in 1953. The enlarged bilingual state came in 1956 and was divided in 1960.',
              difficulty: 'MEDIUM',
              type: 'CHRONOLOGY',
            },
            {
              question: 'Who was the first Chief Minister of the State of Maharashtra?',
              options: [
                'Yashwantrao Chavan',
                'Marotrao Kannamwar',
                'Morarji Desai',
                'Vasantrao Naik',
              ],
              answer: 'Yashwantrao Chavan',
              explanation:
                'Yashwantrao Chavan led the bilingual Bombay State from 1956 and became the first Chief Minister of Maharashtra on 1 May 1960. Kannamwar followed him in 1962 and Vasantrao Naik in 1963.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Consider these statements on Maharashtra:\n1. The state was formed on 26 January 1960.\n2. It was formed under the Bombay Reorganisation Act.\n3. Mumbai became its capital.\nWhich of them are correct?',
              options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
              answer: '2 and 3 only',
              explanation:
                'The state came into being on 1 May 1960, the day that is kept as Maharashtra Day. The Bombay Reorganisation Act, 1960 divided Bombay State, and Mumbai became the capital of Maharashtra.',
              difficulty: 'EASY',
              type: 'STATEMENT',
            },
            {
              question:
                'In which city is the winter session of the Maharashtra Legislature usually held?',
              options: ['Amravati', 'Chhatrapati Sambhajinagar', 'Pune', 'Nagpur'],
              answer: 'Nagpur',
              explanation:
                'The Nagpur Pact of 1953 promised Vidarbha that the government would move to Nagpur for a part of each year. The winter session there keeps that promise.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
          ],
          cards: [
            {
              concept: 'Samyukta Maharashtra Parishad',
              detail:
                'Founded in 1946 under Shankarrao Deo to work for one state of all Marathi speakers.',
            },
            {
              concept: 'Samyukta Maharashtra Samiti',
              detail:
                'The alliance of parties that led the movement from 1956. Among its leaders were S. M. Joshi, P. K. Atre and S. A. Dange.',
            },
            {
              concept: 'Hutatma Chowk',
              detail:
                'Square in Mumbai with the memorial to those who died in the Samyukta Maharashtra movement.',
            },
            {
              concept: 'C. D. Deshmukh',
              detail:
                'Union Finance Minister who resigned in 1956 over the plan to part Mumbai from Maharashtra.',
            },
            {
              concept: 'Article 371(2)',
              detail:
                'Allows for separate development boards for Vidarbha, Marathwada and the rest of Maharashtra.',
            },
          ],
          material: makingOfTheStateNotes,
        },
        {
          title: 'Local Government in Maharashtra',
          material: localGovernmentNotes,
          questions: [
            {
              question:
                'Consider these statements on panchayati raj in Maharashtra:\n1. A Panchayat Samiti works for a taluka.\n2. Half of the seats are reserved for women.\n3. The Zilla Parishads Act dates from 1961.\nWhich of them is/are incorrect?',
              options: ['1 only', '2 only', '3 only', 'None of the above'],
              answer: 'None of the above',
              explanation:
                'All three hold. The Panchayat Samiti is the middle tier, between village and district. The Maharashtra Zilla Parishads and Panchayat Samitis Act was passed in 1961, and the share for women was raised from a third to a half in 2011.',
              difficulty: 'MEDIUM',
              type: 'STATEMENT',
            },
            {
              question:
                'Consider the following statements about the Zilla Parishad in Maharashtra:\n1. Its President is appointed by the District Collector.\n2. Its Chief Executive Officer is appointed by the State Government.\nWhich of the statements given above is/are correct?',
              options: ['1 only', '2 only', 'All of the above', 'None of the above'],
              answer: '2 only',
              explanation:
                'The President is elected by the councillors from among themselves. The Chief Executive Officer, who heads the administration, is an officer appointed by the State Government.',
              difficulty: 'HARD',
              type: 'STATEMENT',
            },
            {
              question: 'Which of the following local bodies does not belong to the group?',
              options: [
                'Gram Panchayat',
                'Municipal Council',
                'Panchayat Samiti',
                'Zilla Parishad',
              ],
              answer: 'Municipal Council',
              explanation:
                'A Municipal Council governs a town. The other three are the tiers of panchayati raj in the countryside: village, taluka and district.',
              difficulty: 'EASY',
              type: 'ODD_ONE_OUT',
            },
            {
              question:
                "On which committee's report was the panchayati raj of 1962 in Maharashtra based?",
              options: [
                'Ashok Mehta Committee',
                'L. N. Bongirwar Committee',
                'Vasantrao Naik Committee',
                'P. B. Patil Committee',
              ],
              answer: 'Vasantrao Naik Committee',
              explanation:
                'The Vasantrao Naik Committee of 1960–61 proposed three tiers with a strong Zilla Parishad, and the system began on 1 May 1962. The committees of Bongirwar and P. B. Patil reviewed it later.',
              difficulty: 'MEDIUM',
              type: 'DIRECT_FACT',
            },
          ],
          cards: [
            {
              concept: 'Gram Sabha',
              detail:
                'The meeting of all registered voters of a village. The Gram Panchayat answers to it.',
            },
            {
              concept: 'Block Development Officer',
              detail: 'Heads the administration of the Panchayat Samiti and acts as its secretary.',
            },
            {
              concept: 'Municipal Commissioner',
              detail:
                'Heads the administration of a municipal corporation. The State Government appoints the officer.',
            },
            {
              concept: 'Divisional Commissioner',
              detail:
                'Senior revenue officer over a group of districts. The Collectors report to this office.',
            },
            {
              concept: '73rd Constitutional Amendment',
              detail:
                'Gave panchayats a place in the Constitution in 1993: Part IX and the Eleventh Schedule with 29 subjects.',
            },
          ],
        },
      ],
    },
  ],
};
