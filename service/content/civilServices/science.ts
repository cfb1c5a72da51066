import type { SampleMain } from '../format';
import {
  bodyNotes,
  computersNotes,
  diseasesNotes,
  lightAndSoundNotes,
  matterNotes,
  nuclearNotes,
  spaceNotes,
} from './scienceNotes';
import { explains, doesNotExplain, onlyAssertion, reasonOptions } from './reasonOptions';

export const science: SampleMain = {
  title: 'Science and Technology',
  topics: [
    {
      title: 'Physics and Chemistry',
      subTopics: [
        {
          title: 'Light Sound and Motion',
          questions: [
            {
              question:
                'Which kind of mirror does a dentist use to see an enlarged image of a tooth?',
              options: ['Plane', 'Convex', 'Concave', 'Cylindrical'],
              answer: 'Concave',
              explanation:
                'Held close to the tooth, a concave mirror gives an upright, enlarged image. A convex mirror always makes things look smaller.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Consider the following statements about sound:\n1. It cannot travel through a vacuum.\n2. It travels faster in steel than in air.\n3. A louder sound always has a higher pitch.\nWhich of these is/are incorrect?',
              options: ['1 only', '2 only', '1 and 2 only', '3 only'],
              answer: '3 only',
              explanation:
                'Loudness depends on the amplitude of the vibration, pitch on its frequency. A drum can be loud and low, a whistle soft and high.',
              difficulty: 'EASY',
              type: 'STATEMENT',
            },
            {
              question:
                'A train moving at 72 km/h brakes evenly and stops in 10 seconds. How far does it travel while braking?',
              options: ['50 m', '100 m', '200 m', '360 m'],
              answer: '100 m',
              explanation:
                '72 km/h is 72 × 1000 ÷ 3600 = 20 m/s. Under even braking the average speed is half of that, 10 m/s, and 10 m/s × 10 s = 100 m.',
              difficulty: 'MEDIUM',
              type: 'NUMERICAL',
            },
            {
              question:
                'Match List I with List II:\nList I – What is seen\nA. Blue colour of the clear sky\nB. Light carried along an optical fibre\nC. Colours of a soap bubble\nD. Twinkling of stars\nList II – Cause\ni. Interference\nii. Scattering\niii. Refraction in the atmosphere\niv. Total internal reflection',
              options: [
                'A-ii, B-iv, C-i, D-iii',
                'A-iii, B-iv, C-i, D-ii',
                'A-ii, B-i, C-iv, D-iii',
                'A-i, B-iv, C-ii, D-iii',
              ],
              answer: 'A-ii, B-iv, C-i, D-iii',
              explanation:
                'Air scatters blue light more than red. In a soap bubble, light from the front and the back of the thin film overlaps, and some colours grow stronger while others vanish.',
              difficulty: 'MEDIUM',
              type: 'MATCH',
            },
            {
              question:
                'Assertion (A): Stars twinkle, but planets hardly do.\nReason (R): Stars shine by their own light, while planets reflect sunlight.',
              options: reasonOptions,
              answer: doesNotExplain,
              explanation:
                'Twinkling comes from the moving air that bends the light. A star is so far away that it looks like a point and flickers as a whole; a planet looks like a small disc, whose flickering evens out.',
              difficulty: 'HARD',
              type: 'ASSERTION_REASON',
            },
          ],
          cards: [
            {
              concept: 'Speed and velocity',
              detail:
                'Speed tells how fast something moves; velocity also tells in which direction.',
            },
            {
              concept: "Newton's first law",
              detail:
                'A body stays at rest, or keeps moving evenly in a straight line, unless a net force acts on it.',
            },
            {
              concept: 'Refraction',
              detail:
                'The bending of light when it passes at an angle from one medium into another, because its speed changes.',
            },
            {
              concept: 'Total internal reflection',
              detail:
                'Light inside a denser medium strikes the boundary at more than the critical angle and is wholly reflected. Optical fibres work this way.',
            },
            {
              concept: 'Ultrasound',
              detail:
                'Sound above 20,000 hertz, too high for human ears. It is used in sonar and in medical scans.',
            },
            {
              concept: 'Which lens corrects short sight (myopia)?',
              detail: 'A concave lens. Long sight (hypermetropia) is corrected by a convex lens.',
            },
          ],
          material: lightAndSoundNotes,
        },
        {
          title: 'Matter and Chemical Change',
          material: matterNotes,
          questions: [
            {
              question: 'The pH of pure water at 25 °C is _____.',
              options: ['0', '1', '14', '7'],
              answer: '7',
              explanation:
                'Pure water is neutral, and at 25 °C neutral means a pH of 7. Acids lie below it and alkalis above it.',
              difficulty: 'EASY',
              type: 'FILL_BLANK',
            },
            {
              question:
                'Going by what they are made of, which of the following does not belong to the group?',
              options: ['Quartz', 'Diamond', 'Graphite', 'Fullerene'],
              answer: 'Quartz',
              explanation:
                'Diamond, graphite and fullerene are forms of pure carbon. Quartz is silicon dioxide, the stuff of most sand.',
              difficulty: 'EASY',
              type: 'ODD_ONE_OUT',
            },
            {
              question: 'Which element is heated with natural rubber to vulcanise it?',
              options: ['Phosphorus', 'Sulphur', 'Silicon', 'Iodine'],
              answer: 'Sulphur',
              explanation:
                'Sulphur atoms link the long molecules of rubber to one another, which makes it stronger and more elastic and keeps it from turning sticky in the heat.',
              difficulty: 'MEDIUM',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Match List I with List II:\nList I – Common name\nA. Baking soda\nB. Washing soda\nC. Quicklime\nD. Gypsum\nList II – Chemical name\ni. Calcium oxide\nii. Sodium carbonate\niii. Hydrated calcium sulphate\niv. Sodium hydrogencarbonate',
              options: [
                'A-ii, B-iv, C-i, D-iii',
                'A-iv, B-ii, C-iii, D-i',
                'A-iv, B-ii, C-i, D-iii',
                'A-ii, B-iv, C-iii, D-i',
              ],
              answer: 'A-iv, B-ii, C-i, D-iii',
              explanation:
                'Baking soda gives off carbon dioxide when heated, which makes dough rise. Washing soda is the stronger alkali of the two and softens hard water.',
              difficulty: 'MEDIUM',
              type: 'MATCH',
            },
            {
              question:
                'Consider the following statements:\n1. A solution of pH 3 has ten times the hydrogen-ion concentration of a solution of pH 4.\n2. An acid turns red litmus paper blue.\n3. Healthy human blood is slightly alkaline.\nWhich of these are correct?',
              options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
              answer: '1 and 3 only',
              explanation:
                'Each step on the pH scale is a factor of ten, and blood has a pH of about 7.4. Acids turn blue litmus red; alkalis turn red litmus blue.',
              difficulty: 'HARD',
              type: 'STATEMENT',
            },
          ],
          cards: [
            {
              concept: 'Physical and chemical change',
              detail:
                'A physical change, such as melting, makes no new substance; a chemical change, such as burning, does.',
            },
            {
              concept: 'Sublimation',
              detail: 'The change from solid straight to gas, as with camphor or dry ice.',
            },
            {
              concept: 'Isotopes',
              detail:
                'Atoms of one element with the same number of protons but different numbers of neutrons.',
            },
            {
              concept: 'Alloy',
              detail:
                'A metal mixed with other elements. Brass is copper with zinc, bronze is copper with tin.',
            },
            {
              concept: 'Catalyst',
              detail: 'A substance that changes the speed of a reaction and is not used up itself.',
            },
            {
              concept: 'What does iron need to rust?',
              detail:
                'Both oxygen and water. Paint, oil or a coat of zinc (galvanising) keeps them away.',
            },
          ],
        },
      ],
    },
    {
      title: 'Health and the Human Body',
      subTopics: [
        {
          title: 'Human Body and Nutrition',
          questions: [
            {
              question: 'The largest gland of the human body is the _____.',
              options: ['pancreas', 'thyroid', 'liver', 'pituitary'],
              answer: 'liver',
              explanation:
                'The liver weighs about one and a half kilograms. It makes bile, stores sugar as glycogen and breaks down harmful substances.',
              difficulty: 'EASY',
              type: 'FILL_BLANK',
            },
            {
              question:
                "Which part of the brain keeps the body's balance and co-ordinates its movements?",
              options: ['Hypothalamus', 'Cerebrum', 'Medulla oblongata', 'Cerebellum'],
              answer: 'Cerebellum',
              explanation:
                'The cerebellum at the back of the head fine-tunes movements. The cerebrum thinks and decides, and the medulla oblongata controls breathing and heartbeat.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question: 'Which of the following does not belong to the group of hormones?',
              options: ['Insulin', 'Pepsin', 'Thyroxine', 'Adrenaline'],
              answer: 'Pepsin',
              explanation:
                'Pepsin is an enzyme that digests proteins in the stomach. Hormones are messengers that travel in the blood.',
              difficulty: 'MEDIUM',
              type: 'ODD_ONE_OUT',
            },
            {
              question:
                'Match List I with List II:\nList I – Vitamin\nA. Retinol\nB. Thiamine\nC. Ascorbic acid\nD. Calciferol\nList II – Disease caused by its lack\ni. Scurvy\nii. Rickets\niii. Night blindness\niv. Beriberi',
              options: [
                'A-iv, B-iii, C-i, D-ii',
                'A-iii, B-iv, C-ii, D-i',
                'A-iii, B-i, C-iv, D-ii',
                'A-iii, B-iv, C-i, D-ii',
              ],
              answer: 'A-iii, B-iv, C-i, D-ii',
              explanation:
                'Retinol is vitamin A, thiamine vitamin B1, ascorbic acid vitamin C and calciferol vitamin D.',
              difficulty: 'MEDIUM',
              type: 'MATCH',
            },
            {
              question:
                'Consider the following statements about the circulation of the blood:\n1. The pulmonary artery carries blood that is poor in oxygen.\n2. The left ventricle pumps blood to the lungs.\n3. In adults, red blood cells are formed in the bone marrow.\nWhich of these is/are incorrect?',
              options: ['2 only', '1 only', '3 only', '1 and 3 only'],
              answer: '2 only',
              explanation:
                'The right ventricle sends blood to the lungs through the pulmonary artery, which unlike the other arteries carries blood poor in oxygen. The stronger left ventricle serves the rest of the body.',
              difficulty: 'HARD',
              type: 'STATEMENT',
            },
          ],
          cards: [
            {
              concept: 'Haemoglobin',
              detail:
                'The iron-bearing protein of red blood cells, which carries oxygen from the lungs to the tissues.',
            },
            {
              concept: 'Insulin',
              detail:
                'A hormone of the pancreas that lowers the sugar level of the blood. Its lack or poor effect leads to diabetes.',
            },
            {
              concept: 'Which vitamins dissolve in fat?',
              detail: 'A, D, E and K. The B group and C dissolve in water.',
            },
            {
              concept: 'Where is most food absorbed?',
              detail:
                'In the small intestine, whose finger-like villi give it a very large surface.',
            },
            {
              concept: 'Kwashiorkor and marasmus',
              detail:
                'Kwashiorkor comes mainly from a lack of protein and shows in swelling; marasmus comes from a lack of food energy altogether and shows in wasting.',
            },
            {
              concept: 'Iodine',
              detail:
                'The thyroid needs it to make thyroxine. A lack causes goitre, which iodised salt prevents.',
            },
          ],
          material: bodyNotes,
        },
        {
          title: 'Diseases and Vaccines',
          material: diseasesNotes,
          questions: [
            {
              question: 'Which of the following does not belong to the group of viral diseases?',
              options: ['Measles', 'Rabies', 'Typhoid', 'Polio'],
              answer: 'Typhoid',
              explanation:
                'Typhoid is caused by a bacterium, Salmonella Typhi, and can be treated with antibiotics. The other three are caused by viruses.',
              difficulty: 'EASY',
              type: 'ODD_ONE_OUT',
            },
            {
              question:
                'Assertion (A): Antibiotics do not cure the common cold.\nReason (R): The common cold is caused by viruses, on which antibiotics have no effect.',
              options: reasonOptions,
              answer: explains,
              explanation:
                'Antibiotics attack parts and processes of bacteria that viruses do not have. Taking them for a cold only helps resistant bacteria to spread.',
              difficulty: 'MEDIUM',
              type: 'ASSERTION_REASON',
            },
            {
              question:
                'Match List I with List II:\nList I – Disease\nA. Malaria\nB. Dengue\nC. Kala-azar\nD. Bubonic plague\nList II – Usual carrier\ni. Sandfly\nii. Rat flea\niii. Aedes mosquito\niv. Anopheles mosquito',
              options: [
                'A-iii, B-iv, C-i, D-ii',
                'A-iv, B-iii, C-i, D-ii',
                'A-iv, B-iii, C-ii, D-i',
                'A-iv, B-i, C-iii, D-ii',
              ],
              answer: 'A-iv, B-iii, C-i, D-ii',
              explanation:
                'Anopheles mosquitoes bite mostly between dusk and dawn, Aedes mosquitoes mostly by day. Sandflies breed in damp places such as cattle sheds, and rat fleas turn to people when their hosts die.',
              difficulty: 'HARD',
              type: 'MATCH',
            },
            {
              question:
                "Arrange these events in the order in which they took place, the earliest first:\n1. Fleming discovers penicillin\n2. Jenner tests a vaccine against smallpox\n3. The World Health Organization declares smallpox eradicated\n4. Pasteur's vaccine protects a boy from rabies",
              options: ['4, 2, 1, 3', '2, 1, 4, 3', '2, 4, 1, 3', '2, 4, 3, 1'],
              answer: '2, 4, 1, 3',
              explanation:
                'Jenner made his test in 1796, Pasteur treated the boy in 1885, Fleming noticed the effect of the mould in 1928, and smallpox was declared eradicated in 1980.',
              difficulty: 'HARD',
              type: 'CHRONOLOGY',
            },
          ],
          cards: [
            {
              concept: 'How does a vaccine protect?',
              detail:
                'It shows the body a harmless form or part of a germ, so that defences are ready when the real one comes.',
            },
            {
              concept: 'Antigen and antibody',
              detail:
                'An antigen is what the body recognises as foreign; an antibody is the protein that it makes to bind to it.',
            },
            {
              concept: 'BCG vaccine',
              detail:
                'It protects small children from severe forms of tuberculosis and is given soon after birth.',
            },
            {
              concept: 'Endemic, epidemic, pandemic',
              detail:
                'Always present in a region; far more cases than usual in a region; an epidemic spread over many countries.',
            },
            {
              concept: 'When was India certified free of polio?',
              detail:
                'In March 2014, together with the rest of the South-East Asia Region of the World Health Organization.',
            },
          ],
        },
      ],
    },
    {
      title: 'Technology in India',
      subTopics: [
        {
          title: 'Indian Space Programme',
          questions: [
            {
              question:
                'The rover that Chandrayaan-3 set down on the Moon in August 2023 was named _____.',
              options: ['Pragyan', 'Vikram', 'Aditya', 'Rohini'],
              answer: 'Pragyan',
              explanation:
                'Pragyan rolled down from the lander, which was named Vikram after Vikram Sarabhai. It confirmed that there is sulphur in the soil near the lunar south pole.',
              difficulty: 'EASY',
              type: 'FILL_BLANK',
            },
            {
              question:
                'In which state is Sriharikota, the island with the Satish Dhawan Space Centre?',
              options: ['Tamil Nadu', 'Kerala', 'Odisha', 'Andhra Pradesh'],
              answer: 'Andhra Pradesh',
              explanation:
                'The island lies off the east coast. Rockets can fly out over the Bay of Bengal, and the place is near enough to the equator to gain speed from the turning Earth.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Arrange these events in the order in which they took place:\n1. The satellite Aryabhata is launched\n2. Chandrayaan-1 reaches the Moon\n3. The first rocket rises from Thumba\n4. The Mars Orbiter Mission reaches Mars',
              options: ['1, 3, 2, 4', '3, 1, 2, 4', '3, 1, 4, 2', '1, 3, 4, 2'],
              answer: '3, 1, 2, 4',
              explanation:
                'A sounding rocket rose from Thumba in 1963, Aryabhata followed in 1975, Chandrayaan-1 reached the Moon in 2008 and the Mars Orbiter Mission reached Mars in 2014.',
              difficulty: 'MEDIUM',
              type: 'CHRONOLOGY',
            },
            {
              question:
                'Consider the following statements:\n1. A PSLV rocket launched the Mars Orbiter Mission.\n2. A PSLV rocket launched Chandrayaan-3.\n3. Aditya-L1 observes the Sun from an orbit around the Earth.\nWhich of these is/are correct?',
              options: ['1 only', '1 and 2 only', '2 and 3 only', 'All of the above'],
              answer: '1 only',
              explanation:
                'Chandrayaan-3 was too heavy for a PSLV and rose on the stronger LVM3. Aditya-L1 circles the point L1, about 1.5 million kilometres from the Earth towards the Sun, where nothing hides the Sun from it.',
              difficulty: 'HARD',
              type: 'STATEMENT',
            },
            {
              question:
                'Match List I with List II:\nList I – Place\nA. Hassan\nB. Mahendragiri\nC. Byalalu\nD. Thumba\nList II – Part in the space programme\ni. Antennas of the Indian Deep Space Network\nii. Launches of sounding rockets\niii. Control of geostationary satellites\niv. Tests of rocket engines',
              options: [
                'A-iv, B-iii, C-i, D-ii',
                'A-iii, B-iv, C-ii, D-i',
                'A-iii, B-iv, C-i, D-ii',
                'A-i, B-iv, C-iii, D-ii',
              ],
              answer: 'A-iii, B-iv, C-i, D-ii',
              explanation:
                'Hassan and Byalalu are in Karnataka, Mahendragiri is in Tamil Nadu and Thumba in Kerala, close to the magnetic equator.',
              difficulty: 'HARD',
              type: 'MATCH',
            },
          ],
          cards: [
            {
              concept: 'ISRO',
              detail:
                'The Indian Space Research Organisation, formed on 15 August 1969. Vikram Sarabhai is remembered as the father of the space programme.',
            },
            {
              concept: 'Geostationary orbit',
              detail:
                'A circle about 36,000 km above the equator, in which a satellite keeps pace with the turning Earth and seems to stand still.',
            },
            {
              concept: 'Sun-synchronous orbit',
              detail:
                'An orbit close to the poles that passes over each place at the same local time, which makes pictures easy to compare.',
            },
            {
              concept: 'NavIC',
              detail:
                "India's own satellite navigation system, built for India and a region of about 1,500 km around it.",
            },
            {
              concept: 'What did Chandrayaan-1 find?',
              detail:
                'Signs of water molecules on the surface of the Moon, announced in 2009 from the data of its instruments.',
            },
            {
              concept: 'First Indian in space',
              detail: 'Rakesh Sharma, in April 1984, aboard the Soviet spacecraft Soyuz T-11.',
            },
          ],
          material: spaceNotes,
        },
        {
          title: 'Nuclear Energy and Defence',
          material: nuclearNotes,
          questions: [
            {
              question:
                'Which of the following does not belong to the group of nuclear power stations?',
              options: ['Tarapur', 'Kaiga', 'Narora', 'Koradi'],
              answer: 'Koradi',
              explanation:
                "Koradi near Nagpur burns coal. Tarapur, also in Maharashtra, is India's oldest nuclear power station and has worked since 1969.",
              difficulty: 'MEDIUM',
              type: 'ODD_ONE_OUT',
            },
            {
              question:
                'Match List I with List II:\nList I – Missile\nA. Akash\nB. Astra\nC. Nag\nD. Agni\nList II – Kind\ni. Against tanks\nii. From the ground against aircraft\niii. Ballistic, from surface to surface\niv. From aircraft against aircraft',
              options: [
                'A-ii, B-iv, C-i, D-iii',
                'A-iv, B-ii, C-i, D-iii',
                'A-ii, B-iv, C-iii, D-i',
                'A-ii, B-i, C-iv, D-iii',
              ],
              answer: 'A-ii, B-iv, C-i, D-iii',
              explanation:
                'Akash, Nag and Agni grew out of the guided missile programme that A. P. J. Abdul Kalam led from 1983, together with Prithvi and Trishul. Astra came later.',
              difficulty: 'HARD',
              type: 'MATCH',
            },
            {
              question:
                "Consider the following statements about India's three-stage nuclear power programme:\n1. The first stage uses natural uranium in pressurised heavy water reactors.\n2. The second stage uses fast breeder reactors.\n3. The third stage is meant to draw on thorium.\nWhich of these are correct?",
              options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
              answer: 'All of the above',
              explanation:
                'Homi Bhabha planned the stages because India has little uranium but much thorium. Plutonium from the first stage fuels the second, which in turn prepares the use of thorium.',
              difficulty: 'HARD',
              type: 'STATEMENT',
            },
            {
              question:
                'Assertion (A): A fast breeder reactor works without a moderator.\nReason (R): Its chain reaction is kept going by slow neutrons.',
              options: reasonOptions,
              answer: onlyAssertion,
              explanation:
                'A moderator slows neutrons down. A fast breeder reactor runs on fast neutrons, as its name says, and therefore has none.',
              difficulty: 'HARD',
              type: 'ASSERTION_REASON',
            },
          ],
          cards: [
            {
              concept: 'Fission and fusion',
              detail:
                'Fission splits heavy nuclei, as in power reactors. Fusion joins light ones, as in the Sun.',
            },
            {
              concept: 'Moderator and control rods',
              detail:
                'The moderator slows neutrons so that they split more nuclei; control rods absorb neutrons and so slow or stop the reaction.',
            },
            {
              concept: 'Why thorium?',
              detail:
                'India has large amounts of it in the monazite of its beach sands. It is not fissile itself, but a reactor can turn it into uranium-233.',
            },
            {
              concept: 'Pokhran',
              detail:
                'The place in Rajasthan where India tested nuclear devices in May 1974 and May 1998.',
            },
            {
              concept: 'Ballistic and cruise missile',
              detail:
                'A ballistic missile is driven at the start and then follows a high arc; a cruise missile is driven all the way and flies low. BrahMos is a cruise missile.',
            },
            {
              concept: 'DRDO',
              detail:
                'The Defence Research and Development Organisation, formed in 1958, which develops weapons and equipment for the armed forces.',
            },
          ],
        },
        {
          title: 'Computers and Communication',
          material: computersNotes,
          questions: [
            {
              question:
                'Consider the following statements:\n1. An operating system is a piece of hardware.\n2. One byte consists of eight bits.\n3. RAM loses its contents without power.\nWhich of these are correct?',
              options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
              answer: '2 and 3 only',
              explanation:
                'An operating system is software: it manages the hardware and lets other programs use it. RAM is the working memory, so files are kept on a disk or in flash memory.',
              difficulty: 'EASY',
              type: 'STATEMENT',
            },
            {
              question:
                'Arrange these events in the order in which they took place:\n1. Payments by UPI begin in India\n2. The first message crosses the ARPANET\n3. The transistor is invented\n4. The World Wide Web is proposed',
              options: ['3, 2, 4, 1', '2, 3, 4, 1', '3, 4, 2, 1', '3, 2, 1, 4'],
              answer: '3, 2, 4, 1',
              explanation:
                'The transistor dates from 1947, the first message on the ARPANET from 1969, the proposal of the World Wide Web from 1989 and UPI from 2016.',
              difficulty: 'EASY',
              type: 'CHRONOLOGY',
            },
            {
              question: 'The binary number 1101 is written _____ in the decimal system.',
              options: ['11', '13', '14', '25'],
              answer: '13',
              explanation:
                'From the left, the four places stand for 8, 4, 2 and 1. So 1101 is 8 + 4 + 0 + 1 = 13.',
              difficulty: 'MEDIUM',
              type: 'FILL_BLANK',
            },
            {
              question:
                'Which Act gave legal recognition to electronic records and digital signatures in India?',
              options: [
                'Indian Telegraph Act, 1885',
                'Right to Information Act, 2005',
                'Information Technology Act, 2000',
                'Consumer Protection Act, 2019',
              ],
              answer: 'Information Technology Act, 2000',
              explanation:
                'The Information Technology Act, 2000 put electronic records on the same footing as paper and also made offences such as breaking into computer systems punishable.',
              difficulty: 'MEDIUM',
              type: 'DIRECT_FACT',
            },
          ],
          cards: [
            {
              concept: 'Bit and byte',
              detail: 'A bit is a 0 or a 1. Eight bits make a byte.',
            },
            {
              concept: 'Open-source software',
              detail:
                'Software whose source code everybody may read, change and pass on under its licence.',
            },
            {
              concept: 'Phishing',
              detail:
                'Tricking people with false messages or pages into giving away passwords or bank details.',
            },
            {
              concept: 'Encryption',
              detail:
                'Turning a message into a form that only somebody with the right key can read.',
            },
            {
              concept: 'Near-field communication (NFC)',
              detail:
                'Radio contact over a few centimetres, used when a card is tapped on a payment terminal.',
            },
            {
              concept: 'IP address',
              detail:
                'The number by which a device is reached on a network. The domain name system finds the address that belongs to a name.',
            },
          ],
        },
      ],
    },
  ],
};
