import type { SampleMaterial } from '../format';

export const lightAndSoundNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: [
    'Most questions on physics in a general paper ask why something everyday happens. A few ideas answer nearly all of them.',
    'Motion first. Speed is distance divided by time. Acceleration is the change of velocity in each second. Newton found that a body needs no force to keep moving, only to change its motion. That is why you are thrown forward when a bus brakes: the bus slows down, and your body goes on. The force needed for a given change is mass times acceleration. And forces come in pairs: a rocket pushes gas down, and the gas pushes the rocket up, even where there is no air.',
    'Light travels in straight lines at about 300,000 kilometres a second in empty space. At a mirror it is reflected at the angle at which it came. When it passes at an angle from air into water or glass, it slows down and bends; this is refraction, and it makes a pool look shallower than it is. If light inside the denser medium meets the boundary at too flat an angle, none of it gets out. This total internal reflection keeps light inside an optical fibre and makes a cut diamond sparkle.',
    'White light is a mixture of colours. A prism or a raindrop bends violet more than red and so spreads them out: dispersion. Air scatters blue light far more than red. So the sky is blue by day, while the low sun, whose light has crossed a long stretch of air, looks red.',
    'Sound is a vibration that travels through matter, and so there is none in empty space. It runs at about 340 metres a second in air, several times faster in water and faster still in steel. The number of vibrations in a second, the frequency, is heard as pitch; their size, the amplitude, as loudness. People hear roughly from 20 to 20,000 hertz. Bats and ships find their way by ultrasound, which lies above that: they send out a call and time the echo.',
  ].join('\n\n'),
  blocks: [
    { type: 'HEADING', level: 2, text: 'Everyday physics' },
    {
      type: 'FORMULA',
      title: 'Uniform acceleration',
      formula: 'v = u + a × t',
      where: ['u: speed at the start', 'v: speed at the end', 'a: acceleration', 't: time'],
      example: 'From rest, with 2 m/s² for 5 s: v = 0 + 2 × 5 = 10 m/s.',
    },
    {
      type: 'TABLE',
      title: 'Why does it happen?',
      headers: ['What is seen', 'Cause'],
      rows: [
        ['A pool looks shallower than it is', 'Refraction'],
        ['The sky is blue', 'Scattering'],
        ['A rainbow', 'Dispersion, refraction and reflection in raindrops'],
        ['A cut diamond sparkles', 'Total internal reflection'],
        ['Colours on a film of oil', 'Interference'],
      ],
    },
    {
      type: 'EXAMPLE',
      title: 'How far is the cliff?',
      text: 'You shout towards a cliff and hear the echo after 2 seconds. Sound travels at 340 m/s. How far away is the cliff?',
      solution:
        'The sound has gone there and back: 340 × 2 = 680 m. The cliff is half as far, 340 m away.',
    },
    {
      type: 'TREE',
      title: 'Sound by frequency',
      nodes: [
        { label: 'Infrasound', detail: 'Below 20 hertz; elephants use it' },
        { label: 'Audible sound', detail: 'About 20 to 20,000 hertz' },
        { label: 'Ultrasound', detail: 'Above 20,000 hertz; bats, sonar, medical scans' },
      ],
    },
    {
      type: 'FACT',
      title: 'Lightning and thunder',
      text: 'Both start at the same moment, but sound needs about 3 seconds for a kilometre. Count the seconds between flash and thunder and divide by three.',
      tone: 'TIP',
    },
    {
      type: 'QUESTION',
      question: 'Why do drivers have convex mirrors at the side of the car?',
      options: [
        'They show things larger',
        'They show a wider view',
        'They show the true distance',
        'They do not reflect headlights',
      ],
      answerIndex: 1,
      explanation:
        'A convex mirror makes things smaller, so more of the road fits in. It also makes them seem farther away than they are.',
      hint: 'Think of the mirrors at blind corners.',
    },
    {
      type: 'SUMMARY',
      title: 'In short',
      points: [
        'Force changes motion; it is not needed to keep it up.',
        'Light bends where its speed changes.',
        'Pitch is frequency, loudness is amplitude.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'The colours of white light',
      device: 'VIBGYOR',
      explanation:
        'Violet, indigo, blue, green, yellow, orange, red: from the most bent to the least.',
    },
  ],
  examTraps: [
    'Sound is fastest in solids and slowest in gases; light is the other way round.',
    'In an echo the sound covers the distance twice.',
    'Mass stays the same on the Moon; weight falls to about a sixth.',
  ],
  comparisonTables: [
    {
      title: 'Mirrors',
      headers: ['Mirror', 'Image', 'Used for'],
      rows: [
        ['Plane', 'Upright, same size', 'Dressing table, periscope'],
        ['Concave', 'Upright and enlarged when held close', 'Dentists, shaving, headlamps'],
        ['Convex', 'Upright and smaller', 'Side mirrors, blind corners'],
      ],
    },
  ],
};

export const bodyNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: [
    'Food serves the body in three ways. Carbohydrates and fats give energy, proteins build and repair tissue, and vitamins and minerals keep the chemistry going. Water and fibre complete a balanced diet. Fat holds more than twice as much energy as the same weight of sugar or protein.',
    'Digestion turns food into molecules small enough to enter the blood. It begins in the mouth, where saliva starts on starch. The stomach adds acid and pepsin, which attacks proteins. In the small intestine, bile from the liver breaks fat into droplets, and the juice of the pancreas deals with starch, protein and fat. The same intestine takes up most of the food through millions of tiny folds, the villi. The large intestine mainly takes back water.',
    'The heart is a double pump. Its right side sends blood to the lungs, where it gives off carbon dioxide and takes up oxygen; its left side sends that blood through the whole body. Arteries lead away from the heart, veins lead towards it. A little more than half of the blood is plasma, a yellowish fluid that is mostly water. The rest is cells: red ones carry oxygen, white ones fight germs, and platelets help to close wounds.',
    'Two systems steer all this. Nerves carry fast electrical messages to one place. Hormones travel in the blood and work more slowly, but everywhere at once. Insulin from the pancreas lowers blood sugar, and glucagon raises it. Thyroxine from the thyroid sets the pace at which the body uses energy. Adrenaline readies it for a fight or for flight. The pituitary, a gland as small as a pea, directs several of the others.',
    'What is missing in the diet shows in typical diseases. Too little iron causes anaemia, the most common of them in India, above all among women and children. Too little iodine causes goitre. Each vitamin has its own sign as well, and examiners like to ask for the pairs: learn them from the table, in both directions.',
  ].join('\n\n'),
  blocks: [
    { type: 'HEADING', level: 2, text: 'From food to energy' },
    {
      type: 'FLOWCHART',
      title: 'The way of food',
      steps: [
        { label: 'Mouth', note: 'Saliva begins to break down starch' },
        { label: 'Stomach', note: 'Acid and pepsin act on proteins' },
        { label: 'Small intestine', note: 'Bile and pancreatic juice; most food is absorbed' },
        { label: 'Large intestine', note: 'Water is taken back' },
      ],
    },
    {
      type: 'TABLE',
      title: 'Vitamins',
      headers: ['Vitamin', 'Good sources', 'Disease when it is missing'],
      rows: [
        ['A (retinol)', 'Liver, eggs, milk; carrots supply a forerunner', 'Night blindness'],
        ['B1 (thiamine)', 'Whole grains, pulses', 'Beriberi'],
        ['B3 (niacin)', 'Groundnuts, meat, fish', 'Pellagra'],
        ['B12 (cobalamin)', 'Milk, eggs, meat', 'A form of anaemia'],
        ['C (ascorbic acid)', 'Amla, guava, citrus fruit', 'Scurvy'],
        ['D (calciferol)', 'Sunlight on the skin, fish oil', 'Rickets'],
        ['K', 'Green leaves', 'Blood clots too slowly'],
      ],
    },
    {
      type: 'CHART',
      title: 'What blood consists of',
      chart: 'PIE',
      labels: ['Plasma', 'Blood cells and platelets'],
      series: [{ name: 'Share of the volume, rounded', values: [55, 45] }],
      unit: '%',
    },
    {
      type: 'MINDMAP',
      title: 'Glands and their hormones',
      center: 'Hormones',
      branches: [
        { label: 'Pancreas', children: ['Insulin', 'Glucagon'] },
        { label: 'Thyroid', children: ['Thyroxine'] },
        { label: 'Adrenal glands', children: ['Adrenaline', 'Cortisol'] },
        { label: 'Pituitary', children: ['Growth hormone'] },
      ],
    },
    {
      type: 'DEFINITION',
      term: 'Enzyme',
      meaning: 'A protein that speeds up one kind of chemical reaction in the body.',
      note: 'Pepsin, for example, splits proteins in the acid of the stomach.',
    },
    {
      type: 'QUESTION',
      question: 'Where is bile made, and where is it stored?',
      options: [
        'Made in the gall bladder, stored in the liver',
        'Made in the liver, stored in the gall bladder',
        'Made in the pancreas, stored in the liver',
        'Made in the stomach, stored in the gall bladder',
      ],
      answerIndex: 1,
      explanation: 'The gall bladder only keeps and thickens the bile that the liver makes.',
      hint: 'The largest gland makes it.',
    },
    {
      type: 'SUMMARY',
      title: 'In short',
      points: [
        'Most food is absorbed in the small intestine.',
        'Right side of the heart: lungs. Left side: body.',
        'Nerves are quick and exact, hormones slow and far-reaching.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'The vitamins that dissolve in fat',
      device: 'KEDA',
      explanation: 'K, E, D and A. The body can store them, so too much can do harm.',
    },
    {
      for: 'Arteries and veins',
      device: 'A for Away',
      explanation: 'Arteries lead away from the heart, whatever blood they carry.',
    },
  ],
  examTraps: [
    'The pulmonary artery carries blood poor in oxygen, and the pulmonary veins carry blood rich in it.',
    'Bile holds no digestive enzymes: it breaks fat into droplets on which enzymes can act.',
    'The pancreas makes both digestive juice and hormones.',
  ],
  comparisonTables: [
    {
      title: 'Two messengers',
      headers: ['', 'Nerves', 'Hormones'],
      rows: [
        ['Way', 'Nerve fibres', 'Blood'],
        ['Speed', 'Fractions of a second', 'Seconds to days'],
        ['Effect', 'Short, in one place', 'Lasting, in many places'],
      ],
    },
  ],
};

export const spaceNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: [
    "India's space programme began in a fishing village. Thumba in Kerala lies close to the magnetic equator, which made it a good place to study the upper air. The first sounding rocket rose there on 21 November 1963. Vikram Sarabhai, who had pressed for the programme, held that a poor country needs space technology to solve its own problems: to forecast storms, to find water, to teach far-off villages. The Indian Space Research Organisation was formed in 1969.",
    'The first satellite, Aryabhata, was built in India and launched by a Soviet rocket in 1975. In 1980 India put a satellite, Rohini, into orbit with a rocket of its own, the SLV-3. Since then two families of satellites have done most of the daily work: those that look at the Earth, for maps, harvests and disasters, and those that carry television, telephone and weather data.',
    'Three launchers are worth knowing. The Polar Satellite Launch Vehicle (PSLV) is the workhorse; in 2017 it carried 104 satellites on one flight. The Geosynchronous Satellite Launch Vehicle (GSLV) lifts heavier satellites with the help of a cryogenic stage, which burns liquid hydrogen with liquid oxygen. The LVM3 is the strongest of the three and carried Chandrayaan-2 and Chandrayaan-3.',
    'An orbit is chosen for its purpose. A geostationary satellite circles about 36,000 kilometres above the equator and seems to stand still, so that a dish on a roof need not turn. A satellite that maps the Earth flies much lower, at a few hundred kilometres, and passes near the poles while the Earth turns below it.',
    'The missions beyond the Earth made the programme famous. Chandrayaan-1 (2008) found signs of water on the Moon. The Mars Orbiter Mission reached Mars in September 2014 at the first attempt. The lander of Chandrayaan-2 was lost in 2019, but its orbiter went on working. On 23 August 2023 Chandrayaan-3 made India the fourth country to land softly on the Moon and the first to do so near its south pole. Aditya-L1, launched ten days later, watches the Sun from a point about 1.5 million kilometres away.',
  ].join('\n\n'),
  blocks: [
    { type: 'HEADING', level: 2, text: 'From Thumba to the Moon' },
    {
      type: 'TIMELINE',
      title: 'Milestones',
      events: [
        { when: '1963', what: 'First sounding rocket from Thumba' },
        { when: '1969', what: 'ISRO is formed' },
        { when: '1975', what: 'Aryabhata, the first satellite' },
        { when: '1980', what: 'SLV-3 puts Rohini into orbit' },
        { when: '2008', what: 'Chandrayaan-1 reaches the Moon' },
        { when: '2014', what: 'The Mars Orbiter Mission reaches Mars' },
        { when: '2023', what: 'Chandrayaan-3 lands on the Moon' },
      ],
    },
    {
      type: 'TABLE',
      title: 'Launchers',
      headers: ['Launcher', 'Known for'],
      rows: [
        ['PSLV', 'Chandrayaan-1, Mars Orbiter Mission, Aditya-L1'],
        ['GSLV', 'Communication and weather satellites'],
        ['LVM3', 'Chandrayaan-2 and Chandrayaan-3'],
      ],
    },
    {
      type: 'TREE',
      title: 'Satellites by task',
      nodes: [
        {
          label: 'Looking at the Earth',
          children: [
            { label: 'Cartosat', detail: 'Maps and towns' },
            { label: 'Resourcesat', detail: 'Crops, forests, water' },
            { label: 'Oceansat', detail: 'The sea and its winds' },
          ],
        },
        {
          label: 'Communication and weather',
          children: [{ label: 'INSAT' }, { label: 'GSAT' }],
        },
        { label: 'Finding positions', children: [{ label: 'NavIC' }] },
        { label: 'Science', children: [{ label: 'AstroSat' }, { label: 'Aditya-L1' }] },
      ],
    },
    {
      type: 'DEFINITION',
      term: 'Geostationary orbit',
      meaning:
        'A circular orbit about 36,000 km above the equator, in which a satellite goes round once while the Earth turns once.',
      note: 'Seen from the ground, the satellite stands still.',
    },
    {
      type: 'CHART',
      title: 'Distance from the Earth, rounded',
      chart: 'BAR',
      labels: ['Geostationary orbit', 'Moon', 'Point L1'],
      series: [{ name: 'Distance', values: [36, 384, 1500] }],
      unit: 'thousand km',
    },
    {
      type: 'QUESTION',
      question: 'Why does a television satellite fly in a geostationary orbit?',
      options: [
        'It is closest to the ground there',
        'Dishes on the ground need not turn',
        'It passes over both poles',
        'It is outside the pull of the Earth',
      ],
      answerIndex: 1,
      explanation:
        'The satellite keeps pace with the turning Earth, so it stays at one point of the sky.',
      hint: 'Look at the dishes on the roofs: do they move?',
    },
    {
      type: 'SUMMARY',
      title: 'In short',
      points: [
        'Aryabhata flew on a Soviet rocket, Rohini on an Indian one.',
        'PSLV for low orbits and light probes, LVM3 for the heaviest loads.',
        'Chandrayaan-3: fourth soft landing by a country, first near the south pole.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'What the three Moon missions did',
      device: 'Water, Watcher, Wheels',
      explanation:
        'The first found water, the second left a watcher in orbit, and the third put wheels on the ground.',
    },
  ],
  examTraps: [
    'Aryabhata was the first Indian satellite, but Rohini was the first one put into orbit by an Indian rocket.',
    'Aditya-L1 does not circle the Earth: it moves around the point L1 between the Earth and the Sun.',
    'Vikram is the lander, Pragyan the rover.',
  ],
  comparisonTables: [
    {
      title: 'Two orbits',
      headers: ['', 'Geostationary', 'Sun-synchronous'],
      rows: [
        ['Height', 'About 36,000 km', 'Mostly 600 to 800 km'],
        ['Path', 'Above the equator', 'Near the poles'],
        ['Used for', 'Television, weather', 'Maps, crops, disasters'],
      ],
    },
  ],
};

export const matterNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `In a physical change a substance stays what it is: ice melts, and is still water. In a chemical change something new is formed: iron rusts, milk turns sour.

An element has atoms of one kind only; in a compound, elements are joined in a fixed ratio; a mixture can be taken apart again without a chemical change. Air and brass are mixtures, water and salt are compounds.

Acids taste sour and turn blue litmus red. Bases feel soapy and turn red litmus blue. The pH scale measures this: 7 is neutral, less is acid, more is basic. Each step means ten times as much, so a solution of pH 3 is ten times as acid as one of pH 4.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Chemistry in the kitchen and the workshop' },
    {
      type: 'TABLE',
      title: 'Everyday names',
      headers: ['Name', 'Chemical name', 'Formula'],
      rows: [
        ['Baking soda', 'Sodium hydrogen carbonate', 'NaHCO₃'],
        ['Washing soda', 'Sodium carbonate', 'Na₂CO₃·10H₂O'],
        ['Quicklime', 'Calcium oxide', 'CaO'],
        ['Slaked lime', 'Calcium hydroxide', 'Ca(OH)₂'],
      ],
    },
    {
      type: 'FACT',
      title: 'Rust needs two guests',
      tone: 'TIP',
      text: 'Iron rusts only where both water and oxygen reach it. Paint, oil and zinc keep them away.',
    },
    {
      type: 'SUMMARY',
      points: [
        'New substance: chemical change. Same substance: physical change.',
        'The lower the pH, the stronger the acid solution.',
      ],
    },
  ],
};

export const diseasesNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `Infectious diseases are caused by germs. Bacteria are living cells and can be killed with antibiotics. Viruses multiply only inside the cells of others, and antibiotics do nothing against them. Malaria comes from a third kind, a single-celled parasite.

A vaccine shows the body a harmless form or part of a germ, the antigen. The body learns to make fitting antibodies and remembers it, so that the real germ meets a prepared defence. Edward Jenner began in 1796 with cowpox against smallpox, which was declared extinct in 1980. India was certified free of polio in 2014.

Many diseases need a carrier. Whoever keeps water from standing about keeps mosquitoes away.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Cause and carrier' },
    {
      type: 'TABLE',
      headers: ['Disease', 'Cause', 'Carried by'],
      rows: [
        ['Malaria', 'Parasite', 'Anopheles mosquito'],
        ['Dengue', 'Virus', 'Aedes mosquito'],
        ['Kala-azar', 'Parasite', 'Sandfly'],
        ['Plague', 'Bacterium', 'Rat flea'],
        ['Typhoid', 'Bacterium', 'Dirty water and food'],
        ['Tuberculosis', 'Bacterium', 'Air'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Antibiotics work against bacteria, not against viruses.',
        'BCG protects children from severe tuberculosis.',
      ],
    },
  ],
  examTraps: [
    'Typhoid and typhus are two diseases: one comes with dirty water, the other with lice.',
  ],
};

export const nuclearNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `In a reactor, neutrons split heavy atoms such as uranium-235. Each fission sets free heat and more neutrons, which split further atoms. Control rods swallow neutrons and keep the chain reaction steady; in most reactors a moderator slows neutrons down, so that they split atoms more easily.

India has little uranium but much thorium. Homi Bhabha therefore planned three stages. Heavy-water reactors burn natural uranium and leave plutonium. Fast breeder reactors use that plutonium and make more fuel than they burn. Reactors of the third stage are to run on uranium-233, which is bred from thorium.

For defence, the DRDO has developed missiles of many ranges. Ballistic missiles fall towards their target along a curve; cruise missiles fly like an aircraft, low and under power.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Three stages and four missiles' },
    {
      type: 'FLOWCHART',
      title: 'The nuclear power programme',
      steps: [
        { label: 'Heavy-water reactors', note: 'natural uranium → plutonium' },
        { label: 'Fast breeder reactors', note: 'plutonium → more fuel' },
        { label: 'Thorium reactors', note: 'thorium → uranium-233' },
      ],
    },
    {
      type: 'TABLE',
      headers: ['Missile', 'Kind'],
      rows: [
        ['Agni', 'Ballistic, surface to surface'],
        ['Akash', 'Surface to air'],
        ['Astra', 'Air to air'],
        ['Nag', 'Against tanks'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        "Tarapur in Maharashtra is India's oldest nuclear power station (1969).",
        'Tests at Pokhran took place in 1974 and 1998.',
      ],
    },
  ],
};

export const computersNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `A computer knows only two states, written 0 and 1. One such digit is a bit, and eight bits are a byte. Hardware is what one can touch: processor, memory, screen. Software tells it what to do; the operating system is the software that runs all the rest.

On a network each device has an IP address, as a house has a postal one. Encryption turns a message into a form that only the holder of the key can read. Phishing needs no skill at all: somebody pretends to be your bank and asks for your password.

In India, the Information Technology Act of 2000 put electronic records and digital signatures on the same footing as paper. UPI, which moves money from phone to phone at once, started in 2016.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Reading binary numbers' },
    {
      type: 'TABLE',
      title: 'What is 1011?',
      headers: ['Digit', 'Worth', 'Adds'],
      rows: [
        ['1', '8', '8'],
        ['0', '4', '0'],
        ['1', '2', '2'],
        ['1', '1', '1'],
      ],
    },
    { type: 'PARAGRAPH', text: 'Together that is 8 + 2 + 1 = 11.' },
    {
      type: 'FACT',
      title: 'Never share it',
      tone: 'WARNING',
      text: 'You never need a PIN to receive money. Who asks for it wants to take some.',
    },
    {
      type: 'SUMMARY',
      points: [
        'Each binary place is worth twice the one to its right.',
        'An operating system is software.',
      ],
    },
  ],
};
