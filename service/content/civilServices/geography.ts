/*
 * Builds one constant tree of geography study content: topics hold subtopics, and each subtopic
 * carries multiple-choice questions, short concept cards and a notes value imported from
 * geographyNotes. The topics go from the physical world to India and then to Maharashtra. The code
 * here computes nothing; it places literals and imported values when the module loads. Assertion
 * and reason questions take their option list and their answer from reasonOptions, so the wording
 * of those choices is kept in one place, while the other questions spell out their own options.
 */
import type { SampleMain } from '../format';
import {
  atmosphereNotes,
  cropsNotes,
  globeNotes,
  landformsNotes,
  monsoonNotes,
  mountainsNotes,
  plateauNotes,
  stateResourcesNotes,
} from './geographyNotes';
import { doesNotExplain, explains, onlyAssertion, reasonOptions } from './reasonOptions';

/**
 * In each question the answer repeats the text of one option, not its position, so options can be
 * reordered freely but a reworded option needs the same edit in answer. Codes also depend on the
 * numbering inside the question string: in the voyages question, 2, 4, 1, 3 stands for 1498, 1522,
 * 1773, 1911, so renumbering the events means changing options and answer together. The three
 * assertion questions share the same reasonOptions array, so changing it in place would alter them
 * all. Key order within a subtopic varies and has no effect on lookup by name.
 */
export const geography: SampleMain = {
  title: 'Geography',
  topics: [
    {
      title: 'Physical Geography',
      subTopics: [
        {
          title: 'The Globe and Its Explorers',
          questions: [
            {
              question:
                'On which line do the rays of the Sun fall vertically at noon on the June solstice?',
              options: ['Equator', 'Arctic Circle', 'Tropic of Cancer', 'Tropic of Capricorn'],
              answer: 'Tropic of Cancer',
              explanation:
                'About 21 June the North Pole leans towards the Sun, and the noon Sun stands overhead at 23°30′ N, the Tropic of Cancer. It stands over the Tropic of Capricorn about 22 December.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'The meridian 82°30′ E, which gives India its standard time, passes near the town of _____ in Uttar Pradesh.',
              options: ['Mirzapur', 'Kanpur', 'Meerut', 'Agra'],
              answer: 'Mirzapur',
              explanation:
                'Indian Standard Time is the mean time of 82°30′ E, which passes near Mirzapur. It is five and a half hours ahead of Greenwich.',
              difficulty: 'EASY',
              type: 'FILL_BLANK',
            },
            {
              question:
                'Arrange the following events in chronological order:\n1. James Cook crosses the Antarctic Circle\n2. Vasco da Gama reaches Calicut by sea\n3. Roald Amundsen reaches the South Pole\n4. The Victoria completes the first voyage round the world',
              options: ['2, 1, 4, 3', '4, 2, 1, 3', '2, 4, 3, 1', '2, 4, 1, 3'],
              answer: '2, 4, 1, 3',
              explanation:
                "Vasco da Gama reached Calicut in 1498, and the Victoria, the one ship of Magellan's fleet to go all the way round, came home in 1522. Cook crossed the Antarctic Circle in 1773 and Amundsen stood at the South Pole in 1911.",
              difficulty: 'MEDIUM',
              type: 'CHRONOLOGY',
            },
            {
              question:
                'It is 4:00 p.m. on Sunday, by local mean time, at a place on longitude 45° W. What is the local mean time at a place on longitude 82°30′ E?',
              options: [
                '7:30 a.m. on Sunday',
                '12:30 a.m. on Monday',
                '6:30 p.m. on Sunday',
                '1:30 p.m. on Sunday',
              ],
              answer: '12:30 a.m. on Monday',
              explanation:
                'The places lie on opposite sides of Greenwich, so the difference is 45° + 82.5° = 127.5°. At 4 minutes a degree that is 510 minutes, or 8 hours 30 minutes. The eastern place is ahead, so 4:00 p.m. becomes 12:30 a.m. the next day.',
              difficulty: 'HARD',
              type: 'NUMERICAL',
            },
          ],
          cards: [
            {
              concept: 'How long does the Earth take to turn through 1° of longitude?',
              detail: 'Four minutes: 360° in 24 hours is 15° an hour.',
            },
            {
              concept: 'Great circle',
              detail:
                'A circle that cuts the globe into two equal halves. The Equator is the only parallel that is one; the shortest way between two places follows a great circle.',
            },
            {
              concept: 'International Date Line',
              detail:
                'It follows the 180° meridian for the most part and bends round island groups. Going west across it you skip a day; going east you repeat one.',
            },
            {
              concept: 'Equinox',
              detail:
                'About 21 March and 23 September the noon Sun is overhead at the Equator, and day and night are nearly equal everywhere.',
            },
            {
              concept: 'Local time and standard time',
              detail:
                'Local time follows the Sun at one meridian. Standard time is the local time of one chosen meridian, used by a whole country or zone.',
            },
          ],
          material: globeNotes,
        },
        {
          title: 'Rocks and Landforms',
          material: landformsNotes,
          questions: [
            {
              question:
                'Match List I with List II:\nList I – Landform\nA. Barchan\nB. Cirque\nC. Sea stack\nD. Doline\nList II – Agent that shapes it\ni. Waves\nii. Water dissolving limestone\niii. Wind\niv. Moving ice',
              options: [
                'A-iii, B-iv, C-i, D-ii',
                'A-iv, B-iii, C-i, D-ii',
                'A-iii, B-ii, C-i, D-iv',
                'A-i, B-iv, C-iii, D-ii',
              ],
              answer: 'A-iii, B-iv, C-i, D-ii',
              explanation:
                'A barchan is a crescent dune built by wind, a cirque is a hollow cut by a glacier, and a sea stack is a pillar left standing by waves. A doline is a hollow where water has dissolved limestone.',
              difficulty: 'MEDIUM',
              type: 'MATCH',
            },
            {
              question: 'Which of the following rocks does not belong to the group?',
              options: ['Marble', 'Quartzite', 'Slate', 'Shale'],
              answer: 'Shale',
              explanation:
                'Shale is a sedimentary rock. The other three are metamorphic: marble comes from limestone, quartzite from sandstone, and slate from shale itself.',
              difficulty: 'MEDIUM',
              type: 'ODD_ONE_OUT',
            },
            {
              question:
                'Consider the following statements:\n1. P waves reach a seismograph before S waves.\n2. S waves pass through the liquid outer core.\n3. The epicentre lies on the surface above the focus.\nWhich of the above statements are correct?',
              options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
              answer: '1 and 3 only',
              explanation:
                'S waves shake material sideways, and a liquid cannot carry such a movement, so they stop at the outer core. That is how we know that it is liquid. P waves are the fastest and arrive first.',
              difficulty: 'MEDIUM',
              type: 'STATEMENT',
            },
            {
              question:
                "The boundary between the Earth's mantle and its outer core is named after _____.",
              options: ['Mohorovicic', 'Conrad', 'Gutenberg', 'Lehmann'],
              answer: 'Gutenberg',
              explanation:
                'The Gutenberg discontinuity lies about 2,900 km down. The Mohorovicic discontinuity is much higher, between the crust and the mantle, and the Lehmann discontinuity parts the outer core from the inner.',
              difficulty: 'HARD',
              type: 'FILL_BLANK',
            },
          ],
          cards: [
            {
              concept: 'Igneous rock',
              detail:
                'Rock that has cooled from molten material: slowly underground (granite) or quickly at the surface (basalt).',
            },
            {
              concept: 'Metamorphic rock',
              detail:
                'Rock changed by heat or pressure without melting: limestone becomes marble, sandstone becomes quartzite.',
            },
            {
              concept: 'Weathering and erosion',
              detail:
                'Weathering breaks rock up where it stands. Erosion wears it away and carries the pieces off.',
            },
            {
              concept: 'Oxbow lake',
              detail: 'A cut-off meander: the river has broken through the neck of its own loop.',
            },
            {
              concept: 'Moraine',
              detail: 'Rock and soil carried and dropped by a glacier.',
            },
            {
              concept: 'Why do S waves matter?',
              detail: 'They cannot cross the outer core, which shows that it is liquid.',
            },
          ],
        },
        {
          title: 'Atmosphere and Oceans',
          material: atmosphereNotes,
          questions: [
            {
              question: 'What is a line on a map that joins places of equal air pressure called?',
              options: ['Isobar', 'Isotherm', 'Isohyet', 'Isohaline'],
              answer: 'Isobar',
              explanation:
                'Isobars join places of equal pressure; where they lie close together, winds are strong. Isotherms show temperature, isohyets rainfall and isohalines salinity.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Match List I with List II:\nList I – Local wind\nA. Chinook\nB. Mistral\nC. Sirocco\nD. Loo\nList II – Where it blows\ni. Plains of northern India\nii. From the Sahara towards southern Europe\niii. Rhône valley of France\niv. Eastern slopes of the Rocky Mountains',
              options: [
                'A-iii, B-iv, C-ii, D-i',
                'A-iv, B-ii, C-iii, D-i',
                'A-iv, B-iii, C-i, D-ii',
                'A-iv, B-iii, C-ii, D-i',
              ],
              answer: 'A-iv, B-iii, C-ii, D-i',
              explanation:
                'The Chinook is a warm, dry wind that melts snow east of the Rockies, while the Mistral is cold and blows down the Rhône valley. The Sirocco brings hot air from the Sahara, and the Loo scorches the plains of northern India in May and June.',
              difficulty: 'HARD',
              type: 'MATCH',
            },
            {
              question:
                'Assertion (A): The interior of a continent has a larger yearly range of temperature than its coast.\nReason (R): Land heats up and cools down more slowly than water.',
              options: reasonOptions,
              answer: onlyAssertion,
              explanation:
                'Land heats up and cools down faster than water, so the reason turns the fact round. The slow sea keeps coasts mild, while the interior has hot summers and cold winters.',
              difficulty: 'MEDIUM',
              type: 'ASSERTION_REASON',
            },
            {
              question:
                'Consider the following statements about ocean currents:\n1. The Labrador Current is a cold current of the North Atlantic.\n2. The Kuroshio Current is a warm current of the North Pacific.\n3. The Benguela Current flows along the eastern coast of Africa.\nWhich of the above statements is incorrect?',
              options: ['3 only', '1 only', '2 only', 'None of the above'],
              answer: '3 only',
              explanation:
                'The Benguela Current is a cold current along the south-western coast of Africa, beside the Namib Desert. The warm Agulhas Current flows down the south-eastern coast.',
              difficulty: 'HARD',
              type: 'STATEMENT',
            },
          ],
          cards: [
            {
              concept: 'Troposphere',
              detail:
                'The lowest layer of the atmosphere, where nearly all weather happens. Temperature falls by about 6.5°C for each kilometre of height.',
            },
            {
              concept: 'Coriolis force',
              detail:
                "The effect of the Earth's rotation that turns winds and currents to the right in the northern hemisphere and to the left in the southern.",
            },
            {
              concept: 'Intertropical Convergence Zone',
              detail:
                'The belt of low pressure near the Equator where the trade winds meet. It moves north and south with the Sun.',
            },
            {
              concept: 'Spring tide and neap tide',
              detail:
                'Spring tides, at new and full moon, have the greatest range. Neap tides, at the half moons, have the smallest.',
            },
            {
              concept: 'Why are many deserts on western coasts?',
              detail:
                'Cold currents offshore and the sinking air of the subtropics leave little rain: the Atacama and the Namib are examples.',
            },
          ],
        },
      ],
    },
    {
      title: 'Geography of India',
      subTopics: [
        {
          title: 'Mountains and Rivers of India',
          material: mountainsNotes,
          questions: [
            {
              question:
                'Consider the following statements:\n1. The Narmada flows through a rift valley.\n2. The Godavari is the longest river of peninsular India.\n3. The Mahanadi flows into the Arabian Sea.\nWhich of the above statements are correct?',
              options: ['1 and 3 only', '2 and 3 only', '1 and 2 only', 'All of the above'],
              answer: '1 and 2 only',
              explanation:
                'The Mahanadi flows east and enters the Bay of Bengal in Odisha. The Narmada runs west in a trough between the Vindhya and Satpura ranges, and the Godavari is about 1,465 km long.',
              difficulty: 'EASY',
              type: 'STATEMENT',
            },
            {
              question: 'Which of the following rivers does not belong to the group?',
              options: ['Chenab', 'Kosi', 'Ravi', 'Satluj'],
              answer: 'Kosi',
              explanation:
                'The Kosi joins the Ganga in Bihar. The Chenab, Ravi and Satluj belong to the Indus system.',
              difficulty: 'EASY',
              type: 'ODD_ONE_OUT',
            },
            {
              question:
                'Match List I with List II:\nList I – Mountain pass\nA. Nathu La\nB. Shipki La\nC. Bomdi La\nD. Niti Pass\nList II – State\ni. Uttarakhand\nii. Sikkim\niii. Arunachal Pradesh\niv. Himachal Pradesh',
              options: [
                'A-iii, B-iv, C-ii, D-i',
                'A-ii, B-iv, C-iii, D-i',
                'A-ii, B-i, C-iii, D-iv',
                'A-iv, B-ii, C-iii, D-i',
              ],
              answer: 'A-ii, B-iv, C-iii, D-i',
              explanation:
                'Nathu La links Sikkim with Tibet, and the Satluj enters India near Shipki La in Himachal Pradesh. Bomdi La is in the west of Arunachal Pradesh, and the Niti Pass is in Uttarakhand.',
              difficulty: 'HARD',
              type: 'MATCH',
            },
            {
              question:
                "Arrange the following events of India's geological past in chronological order:\n1. Outpouring of the Deccan lavas\n2. Formation of the Gondwana coal seams\n3. Formation of the oldest gneisses of the Peninsula\n4. Spread of today's river alluvium over the northern plains",
              options: ['3, 2, 1, 4', '2, 3, 1, 4', '3, 1, 2, 4', '3, 2, 4, 1'],
              answer: '3, 2, 1, 4',
              explanation:
                'The oldest gneisses are more than 3,000 million years old, and the Gondwana coal is mostly of Permian age, over 250 million years old. The Deccan lavas poured out about 66 million years ago; the alluvium is younger than the Himalaya, from which much of it comes.',
              difficulty: 'HARD',
              type: 'CHRONOLOGY',
            },
          ],
          cards: [
            {
              concept: 'Antecedent river',
              detail:
                'A river older than the mountains it crosses. The Indus, Satluj and Brahmaputra cut gorges as the Himalaya rose.',
            },
            {
              concept: 'Doab',
              detail:
                'The land between two rivers that meet, such as that of the Ganga and Yamuna.',
            },
            {
              concept: 'Dun',
              detail:
                'A long valley between the Shiwalik hills and the Lesser Himalaya; Dehradun lies in one.',
            },
            {
              concept: 'Karewas',
              detail: 'Old lake deposits of the Kashmir valley, on which saffron is grown.',
            },
            {
              concept: 'Ten Degree Channel',
              detail: 'It separates the Andaman Islands from the Nicobar Islands.',
            },
            {
              concept: 'Which large rivers of the Peninsula flow west?',
              detail: 'The Narmada and the Tapi, both through rift valleys.',
            },
          ],
        },
        {
          title: 'Monsoon and Soils of India',
          questions: [
            {
              question:
                'The south-west monsoon usually reaches the mainland of India first on the coast of _____.',
              options: ['Goa', 'Gujarat', 'Odisha', 'Kerala'],
              answer: 'Kerala',
              explanation:
                'The Arabian Sea branch normally reaches the Kerala coast about 1 June, and the India Meteorological Department dates the start of the season from there.',
              difficulty: 'EASY',
              type: 'FILL_BLANK',
            },
            {
              question:
                'Match List I with List II:\nList I – Soil\nA. Black soil\nB. Laterite soil\nC. Alluvial soil\nD. Peaty soil\nList II – How it forms\ni. Basaltic lava weathers\nii. Plant remains gather in waterlogged ground\niii. Heavy rain washes minerals out in a hot climate\niv. Rivers lay down silt',
              options: [
                'A-iii, B-i, C-iv, D-ii',
                'A-i, B-iv, C-iii, D-ii',
                'A-i, B-iii, C-iv, D-ii',
                'A-i, B-iii, C-ii, D-iv',
              ],
              answer: 'A-i, B-iii, C-iv, D-ii',
              explanation:
                'Black soil comes from the Deccan basalt. Laterite is what leaching leaves behind where it is hot and wet, alluvium is laid down by rivers, and peat needs waterlogged ground, as in the Kuttanad area of Kerala.',
              difficulty: 'EASY',
              type: 'MATCH',
            },
            {
              question:
                'Which weather systems bring most of the winter rain of the plains of north-west India?',
              options: [
                'Mango showers',
                'Western disturbances',
                'Kalbaisakhi storms',
                'Retreating monsoon winds',
              ],
              answer: 'Western disturbances',
              explanation:
                'Western disturbances travel from the Mediterranean region with the westerly winds and give light rain that helps the wheat crop. Mango showers and Kalbaisakhi storms come in the hot season.',
              difficulty: 'MEDIUM',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Assertion (A): The coast of Tamil Nadu gets most of its rain from October to December.\nReason (R): The north-east winds of that season pick up moisture over the Bay of Bengal.',
              options: reasonOptions,
              answer: explains,
              explanation:
                'From June to September this coast lies in the rain shadow of the Western Ghats. When the winds turn and blow from the north-east, they cross the Bay of Bengal and bring rain, often with cyclones.',
              difficulty: 'MEDIUM',
              type: 'ASSERTION_REASON',
            },
          ],
          cards: [
            {
              concept: 'Khadar and bhangar',
              detail:
                'Khadar is the new alluvium of the flood plains, renewed by floods. Bhangar is the older alluvium on higher ground, often with lime nodules.',
            },
            {
              concept: 'Mango showers',
              detail:
                'Rain before the monsoon in Kerala and coastal Karnataka; it helps mangoes ripen.',
            },
            {
              concept: 'Kalbaisakhi',
              detail:
                'Violent thunderstorms of the hot season in West Bengal and its neighbours, also called norwesters.',
            },
            {
              concept: 'Break in the monsoon',
              detail:
                'A dry spell of days or weeks in the rainy season, when the monsoon trough moves to the foot of the Himalaya.',
            },
            {
              concept: 'Why does black soil suit rain-fed farming?',
              detail:
                'Its clay holds water for long. It swells when wet, and cracks deeply when dry, which lets in air.',
            },
            {
              concept: 'Orographic rain',
              detail:
                'Rain that falls when moist wind is forced up a mountain side. The lee side stays dry: the rain shadow.',
            },
          ],
          material: monsoonNotes,
        },
        {
          title: 'Crops and Minerals of India',
          material: cropsNotes,
          questions: [
            {
              question:
                'Consider the following statements:\n1. Wheat is a rabi crop.\n2. Kharif crops are sown when the south-west monsoon sets in.\n3. Watermelon is a typical zaid crop.\nWhich of the above statements are correct?',
              options: ['1 and 2 only', '2 and 3 only', '1 and 3 only', 'All of the above'],
              answer: 'All of the above',
              explanation:
                'Rabi crops such as wheat and gram are sown in winter and harvested in spring. Kharif crops grow with the monsoon, and the short zaid season of summer gives watermelons, cucumbers and fodder.',
              difficulty: 'EASY',
              type: 'STATEMENT',
            },
            {
              question:
                'Which plateau, most of it in Jharkhand, is known for its rich deposits of coal, iron ore and mica?',
              options: [
                'Malwa Plateau',
                'Meghalaya Plateau',
                'Chota Nagpur Plateau',
                'Karnataka Plateau',
              ],
              answer: 'Chota Nagpur Plateau',
              explanation:
                'The old rocks of the Chota Nagpur Plateau hold iron ore and mica, and the Damodar valley has the coalfields of Jharia and Bokaro. That is why steel plants grew up in the region.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Match List I with List II:\nList I – Mining area\nA. Khetri\nB. Bailadila\nC. Zawar\nD. Jaduguda\nList II – Mineral\ni. Uranium\nii. Copper\niii. Lead and zinc\niv. Iron ore',
              options: [
                'A-iii, B-iv, C-ii, D-i',
                'A-ii, B-i, C-iii, D-iv',
                'A-ii, B-iv, C-iii, D-i',
                'A-iv, B-ii, C-iii, D-i',
              ],
              answer: 'A-ii, B-iv, C-iii, D-i',
              explanation:
                'Khetri (copper) and Zawar (lead and zinc) are both in Rajasthan. Bailadila in Chhattisgarh has iron ore, and Jaduguda in Jharkhand has uranium.',
              difficulty: 'HARD',
              type: 'MATCH',
            },
            {
              question: 'Which of the following minerals does not belong to the group?',
              options: ['Haematite', 'Chromite', 'Pyrolusite', 'Gypsum'],
              answer: 'Gypsum',
              explanation:
                'Gypsum is a non-metallic mineral, used in cement and plaster. The others are ores of metals: haematite of iron, chromite of chromium and pyrolusite of manganese.',
              difficulty: 'HARD',
              type: 'ODD_ONE_OUT',
            },
          ],
          cards: [
            {
              concept: 'Rabi crops',
              detail: 'Sown from October to December, harvested in spring: wheat, gram, mustard.',
            },
            {
              concept: 'Kharif crops',
              detail:
                'Sown with the monsoon, harvested in autumn: rice, bajra, cotton, soya bean, groundnut.',
            },
            {
              concept: 'Mumbai High',
              detail: 'An oil and gas field under the Arabian Sea west of Mumbai, found in 1974.',
            },
            {
              concept: 'Monazite',
              detail: 'A mineral of the beach sands of Kerala and a source of thorium.',
            },
            {
              concept: 'Jhum',
              detail:
                'Shifting cultivation in north-east India: a patch of forest is cleared, burnt, farmed for a few years and left to recover.',
            },
            {
              concept: 'Which age is most Indian coal of?',
              detail:
                'Gondwana, over 250 million years old. The younger Tertiary coal is found in the north-east.',
            },
          ],
        },
      ],
    },
    {
      title: 'Land and Resources of Maharashtra',
      subTopics: [
        {
          title: 'Sahyadri Plateau and Rivers',
          questions: [
            {
              question:
                'Match List I with List II:\nList I – River\nA. Godavari\nB. Krishna\nC. Bhima\nD. Tapi\nList II – Where it rises\ni. Near Mahabaleshwar\nii. Near Multai\niii. Near Trimbakeshwar\niv. Near Bhimashankar',
              options: [
                'A-i, B-iii, C-iv, D-ii',
                'A-iii, B-iv, C-i, D-ii',
                'A-iii, B-i, C-ii, D-iv',
                'A-iii, B-i, C-iv, D-ii',
              ],
              answer: 'A-iii, B-i, C-iv, D-ii',
              explanation:
                'The Godavari, Krishna and Bhima rise in the Sahyadri and flow east. The Tapi rises near Multai in Madhya Pradesh and flows west through Khandesh.',
              difficulty: 'MEDIUM',
              type: 'MATCH',
            },
            {
              question:
                'Which ghat carries the main road and railway from Mumbai to Nashik over the Sahyadri?',
              options: ['Bhor Ghat', 'Thal Ghat', 'Amba Ghat', 'Kumbharli Ghat'],
              answer: 'Thal Ghat',
              explanation:
                'Thal Ghat, also called Kasara Ghat, leads to Nashik. Bhor Ghat leads from Mumbai to Pune, Kumbharli from Chiplun to Karad, and Amba from Ratnagiri to Kolhapur.',
              difficulty: 'MEDIUM',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Consider the following statements:\n1. The Satpura range runs along the southern border of Maharashtra.\n2. Kalsubai is the highest peak of Maharashtra.\n3. The Ulhas flows into the Arabian Sea.\nWhich of the above statements are correct?',
              options: ['2 and 3 only', '1 and 2 only', '1 and 3 only', 'All of the above'],
              answer: '2 and 3 only',
              explanation:
                'The Satpura range is on the northern border of the state. Kalsubai, in the Sahyadri, is 1,646 m high, and the Ulhas is one of the short rivers that flow west through the Konkan.',
              difficulty: 'MEDIUM',
              type: 'STATEMENT',
            },
            {
              question:
                'Assertion (A): The land just east of the Sahyadri in Maharashtra gets far less rain than the Konkan.\nReason (R): The Sahyadri in Maharashtra is built mainly of basalt.',
              options: reasonOptions,
              answer: doesNotExplain,
              explanation:
                'Both are facts, but the kind of rock has nothing to do with the rain. The range forces the moist wind up, most of the rain falls on the western side, and the land behind lies in the rain shadow.',
              difficulty: 'HARD',
              type: 'ASSERTION_REASON',
            },
          ],
          cards: [
            {
              concept: 'Konkan',
              detail: 'The narrow lowland between the Sahyadri and the Arabian Sea.',
            },
            {
              concept: 'Kalsubai',
              detail: 'The highest peak of Maharashtra, 1,646 m, in the Sahyadri.',
            },
            {
              concept: 'Which hills part the Godavari basin from the Bhima basin?',
              detail: 'The Harishchandra–Balaghat range.',
            },
            {
              concept: 'Pranhita',
              detail:
                'The river formed where the Wardha and the Wainganga meet; it joins the Godavari.',
            },
            {
              concept: 'Chandrabhaga',
              detail: 'The name of the Bhima at Pandharpur, where it bends like a crescent moon.',
            },
            {
              concept: 'Where do the Koyna and the Krishna meet?',
              detail: 'At Karad in Satara district.',
            },
          ],
          material: plateauNotes,
        },
        {
          title: 'Farms Mines and Power of the State',
          material: stateResourcesNotes,
          questions: [
            {
              question:
                'Match List I with List II:\nList I – Fruit\nA. Alphonso mango\nB. Orange\nC. Grape\nD. Banana\nList II – District known for it\ni. Nashik\nii. Jalgaon\niii. Nagpur\niv. Ratnagiri',
              options: [
                'A-iii, B-iv, C-i, D-ii',
                'A-iv, B-iii, C-ii, D-i',
                'A-iv, B-iii, C-i, D-ii',
                'A-iv, B-i, C-iii, D-ii',
              ],
              answer: 'A-iv, B-iii, C-i, D-ii',
              explanation:
                'The Alphonso thrives on the laterite of Ratnagiri and its neighbours, and Nagpur is called the Orange City. Nashik is known for grapes and Jalgaon, in the Tapi valley, for bananas.',
              difficulty: 'EASY',
              type: 'MATCH',
            },
            {
              question:
                'The black soil of the Deccan, which suits cotton, is also known as _____ soil.',
              options: ['khadar', 'bhangar', 'laterite', 'regur'],
              answer: 'regur',
              explanation:
                'Regur is another name for black cotton soil. Khadar and bhangar are the new and the old alluvium of the northern plains.',
              difficulty: 'EASY',
              type: 'FILL_BLANK',
            },
            {
              question: 'Which of the following power stations does not belong to the group?',
              options: ['Koyna', 'Koradi', 'Bhusawal', 'Chandrapur'],
              answer: 'Koyna',
              explanation:
                'Koyna makes electricity from falling water. Koradi, Bhusawal and Chandrapur are thermal stations that burn coal.',
              difficulty: 'MEDIUM',
              type: 'ODD_ONE_OUT',
            },
            {
              question:
                'Consider the following statements about Maharashtra:\n1. The coalfields of Maharashtra lie in Vidarbha.\n2. The black soil of Maharashtra has formed mainly from granite.\n3. Manganese ore is mined in Nagpur and Bhandara districts.\nWhich of the above statements is incorrect?',
              options: ['1 only', '2 only', '3 only', 'None of the above'],
              answer: '2 only',
              explanation:
                'Black soil has formed from basalt, the lava rock that covers most of the state. Coal comes from the Wardha valley and the Nagpur area, and manganese ore from the old rocks of Nagpur and Bhandara.',
              difficulty: 'HARD',
              type: 'STATEMENT',
            },
          ],
          cards: [
            {
              concept: 'Koyna project',
              detail:
                'Water stored behind the Koyna dam is led west through the Sahyadri and falls to power stations on the Konkan side.',
            },
            {
              concept: 'Where is laterite soil found in Maharashtra?',
              detail:
                'In the wet south: Ratnagiri, Sindhudurg and the high Sahyadri. Mango and cashew do well on it.',
            },
            {
              concept: 'Where is rice grown in Maharashtra?',
              detail:
                'In the Konkan and in the east, in Bhandara, Gondia, Gadchiroli and Chandrapur.',
            },
            {
              concept: 'Why is jowar grown around Solapur?',
              detail:
                'It needs little rain, and the deep black soil keeps enough moisture for a winter crop.',
            },
            {
              concept: 'Lonar Lake',
              detail:
                'A salt lake in Buldhana district, in a crater that a meteorite made in the basalt.',
            },
          ],
        },
      ],
    },
  ],
};
