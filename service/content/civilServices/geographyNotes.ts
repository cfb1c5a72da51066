/*
 * Exports eight constant objects, each a set of geography study notes on one topic, with a
 * difficulty, a long prose text and a list of typed blocks. Some sets add mnemonics, exam traps or
 * comparison tables, and those that have none leave the keys out. The import is type-only, so it
 * vanishes on compilation and the module is plain data that runs no logic and depends on nothing
 * at run time. The objects don't refer to one another, but they repeat facts: a range, river or
 * soil named in one prose text often returns in its blocks and again in another set. Correct such
 * a fact everywhere it occurs.
 */
import type { SampleMaterial } from '../format';

/**
 * The figures here hang together, so change them as a group. The polar circles follow from the
 * tilt: 90° − 23½° = 66½°. Time runs at four minutes a degree: 82½ × 4 = 330 minutes, India's five
 * and a half hours, and 75° − 30° = 45°, times 4, is 180 minutes, so noon becomes 3:00 p.m.
 * `answerIndex` counts from zero: 2 picks '20', which is 5 × 4, so reordering `options` means
 * changing the index as well. The flowchart splits the midnight check from the prose's third step
 * into a fourth. An empty first header stands over the column of row labels.
 */
export const globeNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `Two sets of imaginary lines fix every place on the globe. Parallels of latitude run east and west and tell how far a place lies from the Equator, from 0° to 90° north or south. Meridians of longitude run from pole to pole and tell how far it lies from Greenwich, from 0° to 180° east or west. Parallels grow shorter towards the poles; meridians are all of one length and meet there.

The Earth's axis leans by about 23½° from the upright of its orbit. That angle returns in four special parallels. The Tropics of Cancer and Capricorn, 23½° north and south, mark how far from the Equator the noon Sun can stand overhead. The Arctic and Antarctic Circles, 66½° north and south, mark where the Sun can stay up, or stay away, for a whole day. The Tropic of Cancer crosses eight states of India: Gujarat, Rajasthan, Madhya Pradesh, Chhattisgarh, Jharkhand, West Bengal, Tripura and Mizoram.

Longitude is time. The Earth turns through 360° in 24 hours, so 15° make an hour and 1° makes four minutes. Because it turns from west to east, eastern places see the Sun first and their clocks are ahead. A country of any width cannot live by a hundred local times, so it takes the time of one meridian. India uses 82°30′ E, which puts its clocks five and a half hours ahead of Greenwich. The Sun still keeps its own hours: it rises nearly two hours earlier in the far east of Arunachal Pradesh than in the west of Gujarat.

At 180° the two halves of the world meet with a full day between them. The International Date Line follows that meridian for the most part and bends so that no island group is cut in two. A ship that crosses it going west skips a day; one that goes east repeats a day. The sailors of the Victoria, who finished the first voyage round the world in 1522, found that their careful log was one day behind the calendar on shore. They had travelled west with the Sun, and had seen it rise once less than the people who stayed at home.

To solve any question on time, go in three steps. Find the difference in longitude: add when the places lie on opposite sides of Greenwich, subtract when they lie on the same side. Multiply by four to get minutes. Then add for a place further east, or subtract for a place further west, and watch whether you pass midnight.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'The grid on the globe' },
    {
      type: 'TABLE',
      title: 'Latitude and longitude',
      headers: ['', 'Latitude', 'Longitude'],
      rows: [
        ['Measured from', 'Equator', 'Greenwich'],
        ['Range', '0° to 90° N or S', '0° to 180° E or W'],
        ['Length of the lines', 'Shrinks towards the poles', 'All equal'],
        ['What it mainly decides', 'Heat and seasons', 'Time'],
      ],
    },
    {
      type: 'LIST',
      title: 'Parallels to know',
      items: [
        'Equator: 0°',
        'Tropic of Cancer: 23½° N',
        'Tropic of Capricorn: 23½° S',
        'Arctic Circle: 66½° N',
        'Antarctic Circle: 66½° S',
      ],
    },
    { type: 'HEADING', level: 2, text: 'Longitude is time' },
    {
      type: 'FORMULA',
      title: 'Difference in time',
      formula: 'minutes = degrees of longitude × 4',
      where: ['15° make one hour', 'Eastern places are ahead'],
      example: '82½° × 4 = 330 minutes = 5 hours 30 minutes',
    },
    {
      type: 'FLOWCHART',
      title: 'Solving a question on time',
      steps: [
        {
          label: 'Find the difference in longitude',
          note: 'Opposite sides of Greenwich: add. Same side: subtract.',
        },
        { label: 'Multiply by 4', note: 'The answer is in minutes.' },
        { label: 'Going east, add the time', note: 'Going west, subtract it.' },
        { label: 'Check the day', note: 'Did you pass midnight?' },
      ],
    },
    {
      type: 'EXAMPLE',
      title: 'Try it',
      text: 'It is noon at 30° E. What is the local time at 75° E?',
      solution:
        'Both places are east, so the difference is 45°. 45 × 4 = 180 minutes = 3 hours. The second place is further east: 3:00 p.m.',
    },
    {
      type: 'DEFINITION',
      term: 'International Date Line',
      meaning: 'The line near the 180° meridian where the calendar changes by a day.',
      note: 'Going west, skip a day; going east, repeat one.',
    },
    {
      type: 'QUESTION',
      question: 'How many minutes does the Earth take to turn through 5° of longitude?',
      options: ['5', '15', '20', '75'],
      answerIndex: 2,
      explanation: 'One degree takes 4 minutes, so 5° take 20.',
    },
  ],
  mnemonics: [
    {
      for: 'Which way to change the clock',
      device: 'East gains, west loses',
      explanation: 'Add time for a place further east, subtract for one further west.',
    },
  ],
  examTraps: [
    'Add the longitudes only when one place is east and the other west of Greenwich.',
    'The Date Line is not the 180° meridian all the way: it bends round island groups.',
    'The Tropic of Cancer does not cross Maharashtra or Odisha.',
  ],
  comparisonTables: [
    {
      title: 'Solstices and equinoxes',
      headers: ['About', 'Noon Sun overhead at', 'Northern hemisphere'],
      rows: [
        ['21 March', 'Equator', 'Day and night nearly equal'],
        ['21 June', 'Tropic of Cancer', 'Longest day'],
        ['23 September', 'Equator', 'Day and night nearly equal'],
        ['22 December', 'Tropic of Capricorn', 'Shortest day'],
      ],
    },
  ],
};

/**
 * The flowchart is a chain of causes, so its steps must keep their order: heat, low pressure,
 * winds crossing the Equator, the south-west wind, then rain where hills lift it. The prose also
 * describes desert soil, but the soils table and the mnemonic stop at four. 'A Big Red Lorry'
 * works by initials, A, B, R, L, in the order of the table's rows, so adding, renaming or moving a
 * soil breaks the device unless both change. December stands in two timeline entries because the
 * withdrawal rains and the cool season overlap. Table rows are plain arrays matched to `headers`
 * by position, four cells each in the table of branches.
 */
export const monsoonNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `The monsoon is a wind that changes its direction with the season. For about four months, from June to September, moist air flows over India from the south-west and brings roughly three quarters of the year's rain. For much of the rest of the year the wind blows the other way, from the land, and is dry.

Heat sets it going. In May the plains of the north are so hot that air rises and pressure falls. The belt of low pressure that usually lies near the Equator, the Intertropical Convergence Zone, moves north and settles over the Ganga plain. The trade winds of the southern hemisphere are drawn across the Equator towards it. Once across, the Earth's rotation turns them to the right, and they arrive from the south-west, laden with water from a warm sea.

The current reaches Kerala about 1 June and divides. The Arabian Sea branch strikes the Western Ghats, rises, cools and drops heavy rain on the coast; the plateau behind is left with little. The Bay of Bengal branch runs up against the hills of the north-east, where Mawsynram and Cherrapunji are among the wettest places on Earth, and then turns west along the Himalaya. It grows drier as it goes, so Kolkata gets more rain than Delhi. Western Rajasthan stays dry for another reason too: the Aravalli range runs along the path of the wind and does not lift it.

From September the land cools and the winds withdraw, first from Rajasthan. Blowing now from the north-east, they pick up water over the Bay of Bengal and give the coast of Tamil Nadu its main rain from October to December. In winter, weak storms from the Mediterranean region, called western disturbances, bring light rain to the north-west and snow to the Himalaya.

Rain, rock and rivers together make the soils. Rivers spread alluvium over the northern plains and the deltas; it covers more of India than any other soil. The Deccan basalt weathers to black soil, a clay that holds water and suits cotton. Old crystalline rocks in drier parts of the Peninsula give red soil, coloured by iron. Where heavy rain falls in a hot climate, it washes lime and silica out and leaves laterite, poor in plant food but good for cashew and, once hardened, for bricks. The sandy soils of the desert hold salt and little humus; they bear crops when they are watered.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'How the monsoon works' },
    {
      type: 'FLOWCHART',
      title: 'From heat to rain',
      steps: [
        { label: 'The northern plains heat up', note: 'April and May' },
        { label: 'Pressure falls over the plains', note: 'The convergence zone moves north' },
        { label: 'Southern trade winds cross the Equator', note: 'They turn to the right' },
        { label: 'Moist wind arrives from the south-west', note: 'Kerala, about 1 June' },
        { label: 'Hills lift the air and rain falls', note: 'The lee side stays dry' },
      ],
    },
    {
      type: 'TABLE',
      title: 'The two branches',
      headers: ['Branch', 'First barrier', 'Wet side', 'Drier side'],
      rows: [
        ['Arabian Sea', 'Western Ghats', 'West coast', 'Deccan plateau'],
        ['Bay of Bengal', 'Hills of Meghalaya', 'Cherrapunji, Mawsynram', 'Shillong'],
      ],
    },
    {
      type: 'TIMELINE',
      title: 'The year of the monsoon',
      events: [
        { when: 'March to May', what: 'Hot season; mango showers and Kalbaisakhi storms' },
        { when: 'June to September', what: 'South-west monsoon' },
        { when: 'October to December', what: 'Winds withdraw; rain on the coast of Tamil Nadu' },
        { when: 'December to February', what: 'Cool season; western disturbances' },
      ],
    },
    { type: 'HEADING', level: 2, text: 'Soils' },
    {
      type: 'TABLE',
      title: 'Main soils of India',
      headers: ['Soil', 'Where', 'Crops'],
      rows: [
        ['Alluvial', 'Northern plains, deltas', 'Wheat, rice, sugar cane'],
        ['Black', 'Deccan lava region', 'Cotton, jowar, soya bean'],
        ['Red', 'Drier parts of the Peninsula', 'Millets, groundnut, pulses'],
        ['Laterite', 'Hot, very wet hills', 'Cashew, tea, coffee'],
      ],
    },
    {
      type: 'FACT',
      title: 'Why is red soil red?',
      text: 'Iron in the old crystalline rocks rusts as they weather.',
      tone: 'INFO',
    },
    {
      type: 'SUMMARY',
      title: 'In short',
      points: [
        'Low pressure over the hot north draws the wind in.',
        'Mountains decide where the rain falls.',
        'Rock and rain decide the soil.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'Four main soils of India',
      device: 'A Big Red Lorry',
      explanation: 'Alluvial, Black, Red, Laterite.',
    },
  ],
  examTraps: [
    'Tamil Nadu gets its main rain from the north-east winds, not from the south-west monsoon.',
    'The Aravalli range does not stop the Arabian Sea branch: it runs along the path of the wind.',
    'Black soil is rich in lime and iron, but poor in nitrogen and humus.',
  ],
  comparisonTables: [
    {
      title: 'South-west and north-east monsoon',
      headers: ['', 'South-west', 'North-east'],
      rows: [
        ['Months', 'June to September', 'October to December'],
        ['Blows', 'From sea to land', 'From land, then over the Bay of Bengal'],
        ['Gives rain to', 'Most of India', 'Mainly the south-east coast'],
      ],
    },
  ],
};

/**
 * North-to-south order carries the meaning here. The numbered list alternates four rivers with the
 * three ranges between them, and the mnemonic's initials T, G, B, K follow the same rivers. The
 * question rests on that order too: Godavari, then Harishchandra–Balaghat, then Bhima, so the
 * zero-based `answerIndex` of 1 points to the second option. In the tree, `detail` and `children`
 * appear only on nodes that need them; the three range names are bare labels. The rivers table
 * sends the Bhima to the Krishna, while the comparison puts it among Bay of Bengal rivers, which
 * it reaches through the Krishna. Range names are joined by an en dash, so a search with a hyphen
 * misses them.
 */
export const plateauNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `Maharashtra has three natural parts: a low coast, a steep range of mountains, and a wide plateau that slopes gently to the east. Learn the mountains first, because they decide where the rivers run and where the rain falls.

The Sahyadri, the northern part of the Western Ghats, stands like a wall along the coast. Seen from the Konkan it rises steeply; seen from the plateau it is a line of low hills. Its highest peak in the state, Kalsubai, reaches 1,646 m. The old roads cross it at a few ghats: Thal towards Nashik, Bhor towards Pune, Kumbharli between Chiplun and Karad, Amba between Ratnagiri and Kolhapur.

Most of the state is built of basalt. About 66 million years ago lava poured out of long cracks, flow upon flow, and cooled into level sheets. Weathering and streams have cut them into flat-topped hills and steps, and that is why so many of the state's forts stand on natural tables of rock. The far east is different: in Nagpur, Bhandara, Gondia and Gadchiroli much older rocks come to the surface, with iron and manganese ore.

The Sahyadri is the great water divide. Streams that rise on its western side, such as the Vaitarna, Ulhas, Savitri and Vashishti, are short and swift and reach the Arabian Sea after a brief run. On the eastern side the Godavari, Bhima and Krishna begin less than a hundred kilometres from the coast, but turn their backs on it and cross the whole Peninsula to the Bay of Bengal. Three lower ranges branch off eastwards and keep the basins apart: the Satmala–Ajanta hills between the Tapi and the Godavari, the Harishchandra–Balaghat range between the Godavari and the Bhima, and the Shambhu Mahadev hills between the Bhima and the Krishna.

The Tapi is the exception. It rises in Madhya Pradesh and flows west through Khandesh in a trough south of the Satpura range, to the sea near Surat. In the east of the state the Wardha and the Wainganga gather the waters of most of Vidarbha. Joined, they are called the Pranhita, which carries them to the Godavari.

The wind from the sea meets the same wall. The Konkan and the crest of the Sahyadri get heavy rain, over 2,000 mm a year in most places and far more at Mahabaleshwar and Amboli. A short way to the east, in the rain shadow, many talukas of Ahilyanagar (Ahmednagar), Solapur, Satara and Sangli get less than 600 mm. Further east the rain increases again, because Vidarbha also receives some from the Bay of Bengal.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Three parts of the state' },
    {
      type: 'TREE',
      title: 'The land from west to east',
      nodes: [
        { label: 'Konkan', detail: 'Low, narrow and wet' },
        {
          label: 'Sahyadri',
          detail: 'Steep to the west, gentle to the east',
          children: [
            { label: 'Kalsubai', detail: '1,646 m, the highest peak' },
            { label: 'Ghats', detail: 'Thal, Bhor, Kumbharli, Amba' },
          ],
        },
        {
          label: 'Plateau',
          detail: 'Basalt, sloping to the east',
          children: [
            { label: 'Satmala–Ajanta' },
            { label: 'Harishchandra–Balaghat' },
            { label: 'Shambhu Mahadev' },
          ],
        },
      ],
    },
    {
      type: 'TABLE',
      title: 'Rivers and where they rise',
      headers: ['River', 'Rises near', 'Flows to'],
      rows: [
        ['Godavari', 'Trimbakeshwar', 'Bay of Bengal'],
        ['Bhima', 'Bhimashankar', 'Krishna'],
        ['Krishna', 'Mahabaleshwar', 'Bay of Bengal'],
        ['Tapi', 'Multai, Madhya Pradesh', 'Arabian Sea'],
      ],
    },
    {
      type: 'LIST',
      title: 'From north to south: river, range, river',
      style: 'NUMBERED',
      items: [
        'Tapi',
        'Satmala–Ajanta hills',
        'Godavari',
        'Harishchandra–Balaghat range',
        'Bhima',
        'Shambhu Mahadev hills',
        'Krishna',
      ],
    },
    {
      type: 'DEFINITION',
      term: 'Water divide',
      meaning: 'High ground from which streams run off to different rivers or seas.',
      note: 'The Sahyadri parts the Arabian Sea from the Bay of Bengal.',
    },
    {
      type: 'FACT',
      title: 'Why the forts have flat tops',
      text: 'The lava cooled in level sheets, and the hard ones remain as natural tables.',
      tone: 'INFO',
    },
    {
      type: 'FACT',
      title: 'On the map',
      text: 'Draw the Sahyadri first, then the three ranges that branch off to the east. The rivers fall into place between them.',
      tone: 'TIP',
    },
    {
      type: 'QUESTION',
      question: 'Which range lies between the Godavari and the Bhima?',
      options: ['Satmala–Ajanta', 'Harishchandra–Balaghat', 'Shambhu Mahadev', 'Satpura'],
      answerIndex: 1,
      explanation: 'From north to south the rivers are Godavari, Bhima, Krishna.',
    },
  ],
  mnemonics: [
    {
      for: 'Rivers from north to south',
      device: 'The Good Boat Keeps going',
      explanation: 'Tapi, Godavari, Bhima, Krishna.',
    },
  ],
  examTraps: [
    'The Tapi flows through Maharashtra but rises in Madhya Pradesh and meets the sea in Gujarat.',
    'Thal Ghat leads to Nashik and Bhor Ghat to Pune: questions like to swap them.',
    'The Satpura range is on the northern border of the state.',
  ],
  comparisonTables: [
    {
      title: 'Rivers on the two sides of the Sahyadri',
      headers: ['', 'West side', 'East side'],
      rows: [
        ['Length', 'Short', 'Long'],
        ['Reach', 'Arabian Sea', 'Bay of Bengal'],
        ['Examples', 'Ulhas, Savitri, Vashishti', 'Godavari, Bhima, Krishna'],
      ],
    },
  ],
};

/**
 * A shorter set, with neither exam traps nor comparison tables, and its summary block has no
 * title, unlike the one in the monsoon notes. The prose separates breaking rock from carrying it
 * away and names four agents: rivers, ice, wind and waves. The table adds ground water as a fifth
 * and sorts each agent's forms into those worn out of the land and those built up by deposits, so
 * a new landform must go in the right column as well as the right row. The mnemonic depends on the
 * ground water row, since stalactites aren't mentioned in the prose. The Moho and the Gutenberg
 * boundary are named only in the summary, where they put names to the limits of the layers
 * described first.
 */
export const landformsNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `The Earth has a thin crust, a thick mantle and a core of iron and nickel. We know this from earthquakes: S waves do not pass through liquids, and they do not pass through the outer core.

Rocks are of three kinds. Igneous rocks, such as basalt and granite, are cooled magma. Sedimentary rocks, such as sandstone and limestone, are made of layers that were laid down and pressed together. Heat and pressure change both into metamorphic rocks: limestone becomes marble, and shale becomes slate.

Weathering breaks rock where it lies; erosion carries it away. Rivers, ice, wind and waves each leave forms of their own, by which one can tell who was at work.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Who shaped this land?' },
    {
      type: 'TABLE',
      title: 'Landforms and their makers',
      headers: ['Agent', 'Worn out', 'Built up'],
      rows: [
        ['River', 'Gorge, waterfall', 'Delta, natural levee'],
        ['Glacier', 'Cirque, U-shaped valley', 'Moraine'],
        ['Wind', 'Mushroom rock', 'Barchan, loess'],
        ['Waves', 'Cliff, sea stack', 'Beach, spit'],
        ['Ground water', 'Doline, cave', 'Stalactite, stalagmite'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Igneous, sedimentary and metamorphic rocks turn into one another.',
        'The Moho lies below the crust, the Gutenberg boundary around the core.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'Which grows from the ceiling of a cave',
      device: 'Stalactites hold tight to the ceiling',
      explanation: 'Stalagmites grow up from the ground.',
    },
  ],
};

/**
 * The list of layers is numbered because it runs upwards from the ground; sorting it by name would
 * make its title untrue. The prose describes only the lowest two of the five. At about 6.5 °C for
 * each kilometre, a climb of 2 km within the troposphere means air some 13 °C colder. The rule
 * that winds turn right in the northern half of the globe is the one the monsoon notes use for
 * trade winds that have crossed the Equator, so the two must agree. The exam trap follows from the
 * prose: new moon and full moon each bring a spring tide, hence two in a month. This set has no
 * mnemonics.
 */
export const atmosphereNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `Weather happens in the troposphere, the lowest layer of the air. There it grows colder with height, by about 6.5 °C for each kilometre. The stratosphere above it holds most of the ozone.

Winds blow from high to low pressure. The Earth's rotation turns them aside, to the right in the northern half of the globe and to the left in the southern one. This is the Coriolis force.

The sea warms and cools slowly, so coasts have mild winters, while the interior of a continent has hot summers and cold winters. Ocean currents carry heat, too: the Gulf Stream warms north-western Europe, while the cold Labrador Current chills the coast of Canada. At new and full moon, Sun and Moon pull in one line and the tides are highest; these are spring tides.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Air and water on the move' },
    {
      type: 'TABLE',
      title: 'Local winds',
      headers: ['Wind', 'Where', 'Kind'],
      rows: [
        ['Loo', 'Plains of northern India', 'Hot, dry'],
        ['Chinook', 'East of the Rocky Mountains', 'Warm, dry'],
        ['Sirocco', 'From the Sahara to southern Europe', 'Hot'],
        ['Mistral', 'Rhône valley in France', 'Cold'],
      ],
    },
    {
      type: 'LIST',
      title: 'Layers of the atmosphere from below',
      style: 'NUMBERED',
      items: ['Troposphere', 'Stratosphere', 'Mesosphere', 'Thermosphere', 'Exosphere'],
    },
    {
      type: 'SUMMARY',
      points: [
        'Isobars join places of equal pressure; close together, they mean strong wind.',
        'The sea moderates the climate of its coasts.',
      ],
    },
  ],
  examTraps: ['A spring tide has nothing to do with the season: it comes twice in every month.'],
};

/**
 * The table has no title, so code that reads these blocks can't count on one. Its empty first
 * header covers the row labels, and the other two columns contrast the river families named in the
 * heading. The Peninsular examples mix directions on purpose of the prose: the Godavari and
 * Krishna flow east, while the Narmada goes west through a rift valley. The Tapi's westward course
 * is also told in the plateau notes, so keep both alike. Each pass is a single string with its
 * place after a colon, not a pair of fields, so new entries should keep that pattern. The exam
 * trap on the Western Ghats stands alone, as the prose here doesn't mention them.
 */
export const mountainsNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `The Himalaya rose when the Indian plate pushed into Asia. It has three parallel ranges: the Greater Himalaya with the highest peaks, the Lesser Himalaya, and the low Shiwaliks in the south. Rivers such as the Indus, the Sutlej and the Brahmaputra are older than the mountains and cut deep gorges through them.

Himalayan rivers are fed by rain and by melting snow, so they flow all the year. The rivers of the Peninsula live on rain and shrink in summer. Most of them, among them the Godavari, the Krishna and the Kaveri, flow east to the Bay of Bengal, because the Peninsula slopes that way. The Narmada and the Tapi flow west to the Arabian Sea through rift valleys.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Two families of rivers' },
    {
      type: 'TABLE',
      headers: ['', 'Himalayan rivers', 'Peninsular rivers'],
      rows: [
        ['Water', 'Rain and snow', 'Rain'],
        ['Flow', 'All the year', 'Weak in summer'],
        ['Valleys', 'Deep, still being cut', 'Old and broad'],
        ['Examples', 'Ganga, Kosi, Sutlej', 'Godavari, Krishna, Narmada'],
      ],
    },
    {
      type: 'LIST',
      title: 'Mountain passes and where they are',
      items: [
        'Nathu La: Sikkim',
        'Shipki La: Himachal Pradesh',
        'Bomdi La: Arunachal Pradesh',
        'Zoji La: between Kashmir and Ladakh',
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'The Godavari is the longest river of the Peninsula.',
        'The Narmada and the Tapi end in estuaries, not in deltas.',
      ],
    },
  ],
  examTraps: ['The Western Ghats are not fold mountains: they are the raised edge of a plateau.'],
};

/**
 * The prose gives three sowing seasons, but the mnemonic and the summary cover only kharif and
 * rabi; the short zaid season is left out of both, which is why the mnemonic speaks of two main
 * ones. Its first half works by sound, the K of Kharif against the C of Clouds, and its second by
 * the shared R, with the explanation glossing a razai as a quilt. The table is arranged by mine,
 * so Rajasthan rightly appears twice, for copper at Khetri and for zinc and lead at Zawar. None of
 * these mines is named in the prose. The summary's split into metallic and non-metallic minerals
 * adds gypsum, which appears nowhere else in this set.
 */
export const cropsNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `Farming in India follows the rain. Kharif crops, such as rice, cotton and jowar, are sown when the monsoon arrives and harvested in autumn. Rabi crops, such as wheat, gram and mustard, are sown in October or November and harvested in spring. A short zaid season in summer gives melons and cucumbers.

Most minerals lie in the old rocks of the Peninsula. The Chota Nagpur Plateau, most of it in Jharkhand, has coal, iron ore and mica side by side, and steel works grew up near them. Petroleum and gas come from younger, sedimentary rocks: from Assam, Gujarat and the sea off Mumbai.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'From field and mine' },
    {
      type: 'TABLE',
      title: 'Mining areas',
      headers: ['Mine', 'State', 'Mineral'],
      rows: [
        ['Khetri', 'Rajasthan', 'Copper'],
        ['Bailadila', 'Chhattisgarh', 'Iron ore'],
        ['Zawar', 'Rajasthan', 'Zinc and lead'],
        ['Jaduguda', 'Jharkhand', 'Uranium'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Kharif comes with the monsoon, rabi with winter.',
        'Iron, copper and zinc ores are metallic minerals; gypsum and mica are not.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'The two main seasons',
      device: 'Kharif for Clouds, Rabi for Razai',
      explanation: 'One is sown in the rains, the other when quilts come out.',
    },
  ],
};

/**
 * The plainest set: prose, a heading, one table and an untitled summary, with no mnemonics, traps
 * or comparisons. It leans on facts set out in earlier notes, namely basalt weathering to black
 * soil that suits cotton, laterite with cashew, and the dry rain shadow east of the Sahyadri, so a
 * change to one of those belongs here too. The summary condenses the prose into pairs of soil or
 * land and crop, then separates power from falling water, at Koyna, from power from coal, at
 * Koradi and Chandrapur. In the fruit table the second column holds places, and a cell may name
 * two districts in one string, as with Ratnagiri and Sindhudurg for the Alphonso mango.
 */
export const stateResourcesNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `Most of Maharashtra lies on basalt, the cooled lava of the Deccan. It weathers into black regur soil, which holds water for a long time and suits cotton. The rainy Konkan has red and lateritic soils with rice, mango and cashew. In the dry rain shadow east of the Sahyadri, farmers trust jowar and bajra, and sugar cane where there is water from canals.

Coal comes from Vidarbha, above all from the districts of Chandrapur, Nagpur and Yavatmal. Manganese is mined in Bhandara and Nagpur. The large thermal power stations stand near the coal, as at Koradi and Chandrapur, while Koyna in the Sahyadri makes electricity from falling water.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'What grows and what is mined' },
    {
      type: 'TABLE',
      title: 'Fruit and its district',
      headers: ['Fruit', 'Known for it'],
      rows: [
        ['Alphonso mango', 'Ratnagiri and Sindhudurg'],
        ['Orange', 'Nagpur and Amravati'],
        ['Grape', 'Nashik'],
        ['Banana', 'Jalgaon'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Black soil and cotton, laterite and mango, dry plateau and jowar belong together.',
        'The coal of the State lies in Vidarbha.',
        'Koyna is a hydroelectric station; Koradi and Chandrapur burn coal.',
      ],
    },
  ],
};
