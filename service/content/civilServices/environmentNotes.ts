/*
 * Supplies the study texts that environment.ts attaches to its subtopics, as seven independent
 * constants without any logic. Each pairs a plain text of several paragraphs with a list of typed
 * blocks, such as tables, timelines and flowcharts, that present the same subject in another form.
 * The type field of a block tells which other fields it carries, and the order of the array is the
 * order in which the blocks are given. The three longest entries also hold mnemonics, exam traps
 * and comparison tables; the shorter ones leave out some or all of these keys. The questions in
 * environment.ts lean on many of the figures and dates given here, so the two need to agree.
 */
import type { SampleMaterial } from '../format';

/**
 * The text, chart, formula and question all rest on the same division by ten, so their numbers
 * must change together. Chart labels and values pair up by position: 10000 belongs to 'Plants', 10
 * to 'Top hunters'. The formula's example takes two steps, 5,000 to 500 to 50, because it asks
 * about the animals that eat plant eaters. The question does the same: 20,000 to 2,000 to 200. Its
 * answerIndex counts from zero, so 1 picks '200 units', and reordering these options means
 * changing the index too. Blank lines in the template string part the paragraphs, and indenting
 * its lines would put spaces into the text.
 */
export const foodChainNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `Every living thing needs energy, and nearly all of it comes from the Sun. Green plants catch a small part of the light that falls on them and store it as food. They are the producers, the first trophic level. Animals that eat plants are primary consumers, those that eat these animals are secondary consumers, and so on up the chain. Decomposers, mostly bacteria and fungi, work on the remains of all levels and return their nutrients to the soil.

Two things move through this system, and they move differently. Matter goes round: a carbon atom may pass from the air into grass, from the grass into a cow, and back into the air with the cow's breath. Energy does not come back. At every step living things use most of what they eat to move, grow and keep their bodies going, and in the end this energy leaves as heat. That is why an ecosystem can do without new matter for ages, but not without sunlight.

On average only about a tenth of the energy at one level is built into the next. If plants store 10,000 units, the animals that eat them hold about 1,000, their hunters 100 and the hunters of those 10. This rule, described by Raymond Lindeman in 1942, explains much that we see. Food chains are short, seldom of more than four or five links, because too little is left to live on. Tigers are rare and need wide forests. And the same field can feed more people with grain than with the meat of animals fed on that grain.

Ecologists draw the levels as pyramids. A pyramid of numbers can stand upside down: one tree feeds thousands of insects. So can a pyramid of biomass: in the sea, tiny plants that live for a few days can at any moment weigh less than the animals that feed on them. A pyramid of energy never can, for no level can hand on more than it received.

Some poisons break the pattern in a dangerous way. DDT and mercury compounds are hardly broken down and hardly leave the body. While energy thins out on its way up, these poisons grow denser: each fish keeps what was in all the small creatures it has eaten, and each bird what was in all its fish. This is biomagnification, and it strikes the top of the chain hardest.

In nature chains are tied together into food webs. When one kind of prey fails, a hunter can turn to another, so a rich web withstands shocks better than a single chain.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Who eats whom' },
    {
      type: 'FLOWCHART',
      title: 'A grassland food chain',
      steps: [
        { label: 'Grass', note: 'Producer' },
        { label: 'Grasshopper', note: 'Primary consumer' },
        { label: 'Frog', note: 'Secondary consumer' },
        { label: 'Snake', note: 'Tertiary consumer' },
        { label: 'Eagle', note: 'Top of the chain' },
      ],
    },
    {
      type: 'CHART',
      title: 'A tenth is handed on',
      chart: 'BAR',
      labels: ['Plants', 'Plant eaters', 'Their hunters', 'Top hunters'],
      series: [{ name: 'Energy', values: [10000, 1000, 100, 10] }],
      unit: 'units',
      source: 'Worked example of the ten per cent law',
    },
    {
      type: 'FORMULA',
      title: 'Ten per cent law',
      formula: 'energy at the next level ≈ energy at this level ÷ 10',
      where: ['An average: real values vary from place to place'],
      example: '5,000 units in plants leave about 50 for the animals that eat plant eaters.',
    },
    {
      type: 'TABLE',
      title: 'Which pyramids can stand upside down?',
      headers: ['Pyramid of', 'Upside down?', 'Example'],
      rows: [
        ['Numbers', 'Yes', 'One tree and its insects'],
        ['Biomass', 'Yes', 'Plankton and fish in the sea'],
        ['Energy', 'Never', 'None'],
      ],
    },
    {
      type: 'DEFINITION',
      term: 'Biomagnification',
      meaning: 'The growing concentration of a lasting poison from one trophic level to the next.',
      note: 'DDT and mercury are the usual examples.',
    },
    {
      type: 'FACT',
      title: 'Matter and energy',
      text: 'Matter cycles. Energy flows one way.',
      tone: 'TIP',
    },
    {
      type: 'QUESTION',
      question:
        'Plants hold 20,000 units of energy. About how much reaches the secondary consumers?',
      options: ['2,000 units', '200 units', '20 units', '20,000 units'],
      answerIndex: 1,
      explanation:
        'Primary consumers get about 2,000 units and secondary consumers a tenth of that, 200.',
    },
  ],
  mnemonics: [
    {
      for: 'The pyramid that is always upright',
      device: 'E for energy, E for Eiffel Tower',
      explanation:
        'Both are always broad at the foot. Pyramids of numbers and biomass can be inverted.',
    },
  ],
  examTraps: [
    'The secondary consumer is at the third trophic level, not the second.',
    'Nutrients are recycled, energy is not.',
    'Eutrophication is about too many nutrients in water; biomagnification is about poisons in a food chain.',
  ],
  comparisonTables: [
    {
      title: 'Two kinds of food chain',
      headers: ['', 'Grazing chain', 'Detritus chain'],
      rows: [
        ['Starts from', 'Living plants', 'Dead matter'],
        ['First eaters', 'Plant eaters', 'Earthworms, fungi, bacteria'],
        ['Main in', 'Open water', 'Most forests'],
      ],
    },
  ],
};

/**
 * The tree lists only categories of the Act of 1972; biosphere reserves and Ramsar sites are left
 * out on purpose of that heading, as the WARNING block says, and adding them there would
 * contradict it. In the tables the first cell of a row is its label, so a row needs as many cells
 * as there are headers: four in 'Three that are often mixed up'. Timeline years are strings listed
 * from oldest to newest, and a new event has to be put in its place by hand. The years 1936, 1955,
 * 1973 and 1986 also decide the answer to the chronology question on protected areas.
 */
export const protectedAreaNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `India protects wild places in several ways, and examiners like to ask for the differences. Start with the law. The Wild Life (Protection) Act of 1972 provides for sanctuaries and national parks. Later amendments added conservation reserves, community reserves and tiger reserves.

A sanctuary protects animals and their surroundings, but some human rights may go on in it: the authorities can allow people to graze cattle or to pass through. A national park is stricter. Rights over the land are settled before it is finally declared, and livestock may not graze there. The boundaries of either can be changed only when the National Board for Wild Life recommends it. Many parks began as sanctuaries.

Conservation reserves and community reserves widen the net. The first are made on land of the government, often to join two parks or to shield one. The second are made on private or community land whose owners offer it. In both, people keep a say in how the land is run.

A tiger reserve has a core, kept free of disturbance, and a buffer where people and wildlife share the land. Project Tiger began in 1973 with nine reserves; one of them was Melghat in Maharashtra. Tadoba, near Chandrapur, became the first national park of the state in 1955 and is now part of the Tadoba–Andhari tiger reserve.

A biosphere reserve is something else. It follows a programme of UNESCO, called Man and the Biosphere, and not the Act of 1972. It covers a large landscape in three zones: a core where nature is left alone, a buffer for research and teaching, and a transition zone where people farm and live. National parks and sanctuaries often form its core. The first in India was Nilgiri, in 1986, which spreads over parts of Tamil Nadu, Kerala and Karnataka.

Two labels come from abroad and are added to places that Indian law already protects or can protect. Ramsar sites are wetlands of international importance; Chilika and Keoladeo were the first in India, in 1981. World Heritage sites are chosen under a convention of UNESCO; Kaziranga, Manas and Keoladeo joined that list in 1985.

Long before any of this, villages kept sacred groves, the devrais of Maharashtra, where no branch may be cut. Some are only as large as a field, yet they shelter old trees, springs and rare plants. They are a reminder that a protected area lasts when the people around it want it to.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Kinds of protected area' },
    {
      type: 'TREE',
      title: 'Under the Wild Life (Protection) Act of 1972',
      nodes: [
        { label: 'National park', detail: 'The strictest: no grazing' },
        { label: 'Sanctuary', detail: 'Some rights may go on' },
        { label: 'Conservation reserve', detail: 'Government land' },
        { label: 'Community reserve', detail: 'Private or community land' },
        { label: 'Tiger reserve', detail: 'Core and buffer' },
      ],
    },
    {
      type: 'TABLE',
      title: 'Three that are often mixed up',
      headers: ['', 'Sanctuary', 'National park', 'Biosphere reserve'],
      rows: [
        ['Based on', 'Act of 1972', 'Act of 1972', 'UNESCO programme'],
        ['Grazing', 'Can be allowed', 'Not allowed', 'Outside the core'],
        ['People living inside', 'Sometimes', 'Not as a rule', 'In the transition zone'],
      ],
    },
    {
      type: 'MINDMAP',
      title: 'Parks and their animals',
      center: 'Known for',
      branches: [
        { label: 'Kaziranga', children: ['One-horned rhinoceros'] },
        { label: 'Gir', children: ['Asiatic lion'] },
        { label: 'Kanha', children: ['Barasingha', 'Tiger'] },
        { label: 'Keibul Lamjao', children: ['Sangai deer'] },
        { label: 'Keoladeo', children: ['Water birds'] },
      ],
    },
    {
      type: 'TIMELINE',
      title: 'Milestones',
      events: [
        { when: '1936', what: 'Hailey, today Corbett, becomes the first national park' },
        { when: '1955', what: 'Tadoba becomes the first national park in Maharashtra' },
        { when: '1972', what: 'Wild Life (Protection) Act' },
        { when: '1973', what: 'Project Tiger' },
        { when: '1986', what: 'Nilgiri, the first biosphere reserve' },
        { when: '1992', what: 'Project Elephant' },
      ],
    },
    {
      type: 'FACT',
      title: 'Not in the Act',
      text: 'Biosphere reserves and Ramsar sites are not categories of the Act of 1972.',
      tone: 'WARNING',
    },
    {
      type: 'SUMMARY',
      title: 'In short',
      points: [
        'National park: strictest.',
        'Sanctuary: some rights go on.',
        'Biosphere reserve: three zones, people included.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'Zones of a biosphere reserve, from the inside out',
      device: 'Can Birds Talk?',
      explanation: 'Core, Buffer, Transition.',
    },
  ],
  examTraps: [
    'Gir is in Gujarat and Keoladeo in Rajasthan.',
    'A national park is stricter than a sanctuary, though "sanctuary" sounds safer.',
    'Project Tiger is of 1973, a year after the Wild Life (Protection) Act.',
  ],
  comparisonTables: [
    {
      title: 'Two labels from abroad',
      headers: ['', 'Ramsar site', 'Natural World Heritage site'],
      rows: [
        ['Protects', 'Wetlands', 'Places of outstanding value to the world'],
        ['Convention of', '1971', '1972'],
        ['First in India', 'Chilika and Keoladeo', 'Kaziranga, Manas and Keoladeo'],
      ],
    },
  ],
};

/**
 * Warming and ozone loss are kept apart in the text, the first table and the exam traps, and
 * several questions depend on that split: chlorofluorocarbons do both harms, yet their warming
 * effect does not explain the thinning, hence the answer doesNotExplain. The Kigali Amendment is
 * the one link between the two, an ozone agreement that acts for the climate. In the block
 * question answerIndex 2, counted from zero, picks 'Montreal Protocol'. The timeline years 1988,
 * 1992, 1997 and 2015 give the order '4, 1, 3, 2' in the matching chronology question. A flowchart
 * step may do without a note, as the first three do here.
 */
export const climateNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `Two different problems of the air are easily mixed up: global warming and the loss of ozone. They have different causes, happen in different places and are dealt with in different agreements. Keep them apart and half of the questions on this subject become easy.

Warming first. Sunlight passes through the air and heats the ground, and the ground sends the heat back as infrared rays. Some gases let the light in but hold part of the heat: water vapour, carbon dioxide, methane, nitrous oxide. Without this greenhouse effect the Earth would be about 33°C colder and largely frozen. The trouble is the extra share. Burning coal, oil and gas and clearing forests have raised the carbon dioxide in the air by about half since 1750. Rice fields, cattle, landfills and leaking gas wells add methane; fertilised soil adds nitrous oxide.

Now ozone. Between about 15 and 35 km above us, in the stratosphere, a thin spread of ozone stops most of the ultraviolet light that would burn skin and harm crops. Chlorofluorocarbons, once used in refrigerators and spray cans, rise that far unchanged. There ultraviolet light breaks them up and sets chlorine free, and a single atom of chlorine can destroy thousands of molecules of ozone. The loss is worst over Antarctica in its spring, from September to November, when high clouds of ice speed the reaction. That is the ozone hole, described by British scientists in 1985.

The world answered the second problem quickly. The Montreal Protocol of 1987 phased these substances out, every member state of the United Nations joined, and the ozone layer is slowly healing. Some of the gases that took their place, the hydrofluorocarbons, do not harm ozone but do warm the climate; the Kigali Amendment of 2016 phases them down.

The first problem is harder, because energy is part of all we do. The framework convention on climate change was opened for signature at the Earth Summit in Rio de Janeiro in 1992. Under it the Kyoto Protocol of 1997 set binding targets for developed countries only. The Paris Agreement of 2015 took another way: every country names its own contribution and is asked to raise it over time, so that warming stays well below 2°C, and if possible at 1.5°C, above the level before industry. The science is summed up by the Intergovernmental Panel on Climate Change, set up in 1988, which does no research of its own but weighs what others have found.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Two problems, not one' },
    {
      type: 'TABLE',
      title: 'Warming and ozone loss',
      headers: ['', 'Global warming', 'Ozone loss'],
      rows: [
        ['Main cause', 'Carbon dioxide, methane', 'Chlorofluorocarbons'],
        ['Where', 'Lower atmosphere', 'Stratosphere'],
        ['Harm', 'Heat, rising seas, wild weather', 'More ultraviolet light'],
        ['Agreements', 'Kyoto, Paris', 'Montreal'],
      ],
    },
    {
      type: 'FLOWCHART',
      title: 'How the greenhouse effect works',
      steps: [
        { label: 'Sunlight heats the ground' },
        { label: 'The ground sends out infrared rays' },
        { label: 'Greenhouse gases take up part of them' },
        { label: 'They send some of the heat back down', note: 'The surface stays warmer' },
      ],
    },
    {
      type: 'TIMELINE',
      title: 'Agreements',
      events: [
        { when: '1987', what: 'Montreal Protocol, on ozone' },
        { when: '1988', what: 'Intergovernmental Panel on Climate Change' },
        { when: '1992', what: 'Framework convention on climate change' },
        { when: '1997', what: 'Kyoto Protocol' },
        { when: '2015', what: 'Paris Agreement' },
        { when: '2016', what: 'Kigali Amendment to the Montreal Protocol' },
      ],
    },
    {
      type: 'DEFINITION',
      term: 'Greenhouse gas',
      meaning:
        'A gas that lets sunlight in but takes up part of the heat that the ground sends out.',
      note: 'Nitrogen and oxygen, nearly all of the air, are not greenhouse gases.',
    },
    {
      type: 'LIST',
      title: 'Sources of methane',
      items: ['Flooded rice fields', 'Cattle', 'Landfills', 'Leaks from gas wells and coal mines'],
    },
    {
      type: 'FACT',
      title: 'Same gas, two places',
      text: 'High up, ozone protects us. Near the ground it is a pollutant that harms lungs and crops.',
      tone: 'INFO',
    },
    {
      type: 'QUESTION',
      question: 'Which agreement phases out the substances that destroy ozone?',
      options: ['Kyoto Protocol', 'Paris Agreement', 'Montreal Protocol', 'Basel Convention'],
      answerIndex: 2,
      explanation: 'Kyoto and Paris deal with greenhouse gases, Basel with hazardous waste.',
    },
  ],
  mnemonics: [
    {
      for: 'Which protocol is about ozone',
      device: 'Montreal mends, Kyoto keeps cool',
      explanation: 'Montreal mends the ozone layer; Kyoto is about greenhouse gases.',
    },
  ],
  examTraps: [
    'The ozone hole is not the cause of global warming.',
    'The Kyoto Protocol bound developed countries; the Paris Agreement asks something of every country.',
    'Hydrofluorocarbons spare the ozone layer but warm the climate.',
  ],
  comparisonTables: [
    {
      title: 'Kyoto and Paris',
      headers: ['', 'Kyoto Protocol', 'Paris Agreement'],
      rows: [
        ['Adopted', '1997', '2015'],
        ['Targets for', 'Developed countries', 'All countries'],
        ['Targets set by', 'The protocol', 'Each country for itself'],
      ],
    },
  ],
};

/**
 * In the table of relations the columns 'One' and 'The other' follow the order of the partners in
 * the example. In 'Tick on a cow' the tick comes first and gains, the cow comes second and
 * suffers; naming the cow first would turn the meaning round. The remark that phosphorus has no
 * stay in the air carries the odd-one-out question, where the nitrogen, carbon and oxygen cycles
 * form the group. Nitrification is told here as one step from ammonia to nitrates, while the card
 * and the question split it into two, with nitrite in between.
 */
export const cyclesNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `Energy flows through an ecosystem once, but its materials go round. Plants take carbon from the air, animals eat plants, and breathing, decay and fire give the carbon back.

Nitrogen makes up 78 per cent of the air, yet most plants can't use it in that form. Bacteria such as Rhizobium, in the root nodules of pulses, turn it into compounds that plants can take up. Others turn ammonia into nitrates (nitrification) or return nitrogen to the air (denitrification). Phosphorus has no such stay in the air: it comes from rocks.

Communities change, too. On bare rock lichens come first, then mosses, grasses, shrubs and trees. This is ecological succession.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Living together' },
    {
      type: 'TABLE',
      headers: ['Relation', 'One', 'The other', 'Example'],
      rows: [
        ['Mutualism', 'Gains', 'Gains', 'Bee and flower'],
        ['Commensalism', 'Gains', 'Is not affected', 'Orchid on a tree'],
        ['Parasitism', 'Gains', 'Suffers', 'Tick on a cow'],
        ['Competition', 'Suffers', 'Suffers', 'Two trees and one patch of light'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Carbon and nitrogen pass through the air, phosphorus does not.',
        'An ecotone is where two ecosystems meet; it is often rich in species.',
      ],
    },
  ],
  examTraps: ['A habitat is where a species lives. Its niche is how it lives there.'],
};

/**
 * A hotspot has to pass both tests at once. A region with 2,000 endemic plant species that still
 * keeps 40 per cent of its vegetation fails, since it has lost only 60 per cent and not 70. The
 * card in environment.ts states the second test the other way round, as no more than 30 per cent
 * left, which is the same limit: 100 less 70. The four hotspots named in the text settle the
 * odd-one-out question: three of them stand among its options, and the Himalaya is named in its
 * explanation. The places in the table must also fit the matching question on animals.
 */
export const speciesNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `Species are spread unevenly over the Earth. Norman Myers therefore proposed, in 1988, to protect hotspots first. A region counts as one if it has at least 1,500 species of plants that grow nowhere else, and has lost at least 70 per cent of its natural vegetation.

Four of these hotspots reach into India: the Himalaya, the Western Ghats with Sri Lanka, Indo-Burma, and Sundaland with the Nicobar Islands.

Species can be protected where they live (in situ), as in national parks, or elsewhere (ex situ), as in zoos and seed banks. A flagship species such as the tiger wins people over for its whole forest.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Animals and their homes' },
    {
      type: 'TABLE',
      headers: ['Animal', 'Where in India'],
      rows: [
        ['Red panda', 'Eastern Himalaya'],
        ['Hangul', 'Kashmir'],
        ['Lion-tailed macaque', 'Western Ghats'],
        ['Asiatic lion', 'Gir in Gujarat'],
        ['Gangetic dolphin', 'Ganga and Brahmaputra'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'A hotspot is rich in its own species and badly damaged: both must be true.',
        'An endemic species lives naturally in one region only.',
        'The state animal of Maharashtra is the giant squirrel, called shekru.',
      ],
    },
  ],
};

/**
 * Both dust sizes are upper limits, so the classes overlap: a particle of 2 micrometres counts as
 * PM2.5 and as PM10, one of 8 only as PM10. Two scales here are easily misread. A higher
 * biochemical oxygen demand means dirtier water, and decibels multiply instead of adding: 10 more
 * mean ten times the sound energy, 20 more a hundred times. The split into primary and secondary
 * pollutants decides the odd-one-out question, where ozone is the one that forms in the air. The
 * first four rows of the table give the pairs of the matching question on diseases.
 */
export const pollutionNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `Some pollutants leave a chimney or an exhaust as they are: soot, carbon monoxide, sulphur dioxide. They are called primary. Others form later in the air, such as ground-level ozone, and are called secondary. Sulphur dioxide and nitrogen oxides dissolve in drops of water and make acid rain.

The finer the dust, the deeper it gets into the lungs. PM10 means particles of up to 10 micrometres, PM2.5 those of up to 2.5.

In water, bacteria that break down sewage use up oxygen. How much they need is the biochemical oxygen demand: a high figure means dirty water. Fertiliser washed into a lake feeds algae, whose decay takes the oxygen from the fish. This is eutrophication.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Poisons and what they do' },
    {
      type: 'TABLE',
      headers: ['Pollutant', 'Harm'],
      rows: [
        ['Mercury', 'Minamata disease'],
        ['Cadmium', 'Itai-itai disease'],
        ['Nitrate', 'Blue baby syndrome'],
        ['Arsenic', 'Black foot disease'],
        ['Fluoride', 'Damaged teeth and bones'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Clean water has a low biochemical oxygen demand.',
        'Noise is measured in decibels; 10 more mean ten times the sound energy.',
      ],
    },
  ],
  examTraps: ['Ozone protects us high up in the stratosphere, and harms us near the ground.'],
};

/**
 * Two pairs of look-alikes are kept apart with care, because questions use one as the wrong choice
 * for the other: Article 48A binds the State and 51A(g) the citizen, and Stockholm is a conference
 * in 1972 but a convention in 2001. The question on the order of four Acts takes 1972, 1986 and
 * 2002 from the timeline and 2010, for the tribunal, from the text, which gives '1, 3, 2, 4'. In
 * the conventions table the year is part of the name cell, and the rows run from the oldest to the
 * newest, so a new row belongs where its year falls.
 */
export const environmentLawNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `The Stockholm Conference of 1972 made the environment a subject of world politics. India answered with laws of its own and, in 1976, with two new Articles: 48A asks the State to protect forests and wildlife, and 51A(g) makes it a duty of every citizen.

After the gas disaster in Bhopal in December 1984, Parliament passed the Environment (Protection) Act of 1986, which gives the central government wide powers. Since 2010 the National Green Tribunal has heard disputes about the environment. It follows two principles: the polluter pays, and where grave harm threatens, one does not wait for full proof.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Acts and conventions' },
    {
      type: 'TIMELINE',
      title: 'Acts of Parliament',
      events: [
        { when: '1972', what: 'Wild Life (Protection) Act' },
        { when: '1974', what: 'Water Act' },
        { when: '1980', what: 'Forest (Conservation) Act' },
        { when: '1981', what: 'Air Act' },
        { when: '1986', what: 'Environment (Protection) Act' },
        { when: '2002', what: 'Biological Diversity Act' },
      ],
    },
    {
      type: 'TABLE',
      title: 'Conventions',
      headers: ['Name', 'About'],
      rows: [
        ['Ramsar, 1971', 'Wetlands'],
        ['CITES, 1973', 'Trade in endangered species'],
        ['Basel, 1989', 'Hazardous waste across borders'],
        ['Stockholm, 2001', 'Lasting organic pollutants'],
        ['Minamata, 2013', 'Mercury'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Article 48A speaks to the State, Article 51A(g) to citizens.',
        'Stockholm 1972 was a conference; the Stockholm Convention is of 2001.',
      ],
    },
  ],
};
