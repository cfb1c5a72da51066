/*
 * Builds one constant tree of exam practice on the environment: topics hold subtopics, and each
 * subtopic joins multiple-choice questions, short revision cards and one longer study text.
 * Questions and cards are written in place, while the study texts come from environmentNotes and
 * are attached under the material key, one to a subtopic. Assertion-and-reason questions draw both
 * their options and their answer from the shared constants of reasonOptions, so their wording is
 * kept in one place. Nothing is computed beyond these references, and the tree is complete as soon
 * as the module has loaded. The same facts often occur in a question, a card and a study text, so
 * a correction in one place usually has to be carried to the others.
 */
import type { SampleMain } from '../format';
import {
  climateNotes,
  cyclesNotes,
  environmentLawNotes,
  foodChainNotes,
  pollutionNotes,
  protectedAreaNotes,
  speciesNotes,
} from './environmentNotes';
import { doesNotExplain, explains, onlyReason, reasonOptions } from './reasonOptions';

/**
 * An answer repeats the full text of its option instead of giving a position. Options can
 * therefore be reordered freely, but rewording one means rewording its answer to the letter. List
 * and order questions carry their numbering inside the question string, split by \n, so moving an
 * item changes the code of the right answer. Example: Hailey (item 3, 1936), Tadoba (4, 1955),
 * Project Tiger (1, 1973) and Nilgiri (2, 1986) give '3, 4, 1, 2'. The three assertion questions
 * point to the same reasonOptions value, so changing it at run time would show in all three.
 */
export const environment: SampleMain = {
  title: 'Environment and Ecology',
  topics: [
    {
      title: 'Ecosystems',
      subTopics: [
        {
          title: 'Food Chains and Energy',
          questions: [
            {
              question:
                'Consider the following statements:\n1. Green plants form the first trophic level.\n2. Energy moves round an ecosystem in a closed cycle.\n3. A food web is made up of linked food chains.\nWhich of the above statements are correct?',
              options: ['1 and 2 only', '2 and 3 only', '1 and 3 only', 'All of the above'],
              answer: '1 and 3 only',
              explanation:
                'Energy flows one way: it enters as sunlight and leaves as heat, so it must be supplied afresh. It is matter, such as carbon and nitrogen, that goes round in cycles.',
              difficulty: 'EASY',
              type: 'STATEMENT',
            },
            {
              question:
                'The growing concentration of a poison such as DDT from one trophic level to the next is called _____.',
              options: ['biomagnification', 'eutrophication', 'bioremediation', 'succession'],
              answer: 'biomagnification',
              explanation:
                'Such poisons dissolve in fat and are not broken down, so each animal gathers what all its prey held. That is why birds of prey suffered most from DDT.',
              difficulty: 'EASY',
              type: 'FILL_BLANK',
            },
            {
              question:
                'Assertion (A): The pyramid of energy of an ecosystem is always upright.\nReason (R): At every trophic level much of the energy taken in is lost as heat.',
              options: reasonOptions,
              answer: explains,
              explanation:
                'As living things use up energy and give it off as heat, each level has less to pass on than it took in. Pyramids of number and of biomass can stand upside down; the pyramid of energy cannot.',
              difficulty: 'MEDIUM',
              type: 'ASSERTION_REASON',
            },
            {
              question: 'Who introduced the term "ecosystem" in a paper of 1935?',
              options: ['Ernst Haeckel', 'Arthur Tansley', 'Eugene Odum', 'Charles Elton'],
              answer: 'Arthur Tansley',
              explanation:
                'The British botanist Arthur Tansley used it for living things together with their physical surroundings. The older word "ecology" is due to Ernst Haeckel.',
              difficulty: 'HARD',
              type: 'DIRECT_FACT',
            },
          ],
          cards: [
            {
              concept: 'Ten per cent law',
              detail:
                'On average only about a tenth of the energy of one trophic level reaches the next. Raymond Lindeman described it in 1942.',
            },
            {
              concept: 'Producer',
              detail: 'A living thing that makes its own food, mostly by photosynthesis.',
            },
            {
              concept: 'Decomposers',
              detail:
                'Bacteria and fungi that break down dead matter and return its nutrients to the soil and water.',
            },
            {
              concept: 'Keystone species',
              detail:
                'A species whose effect on its ecosystem is far greater than its numbers suggest.',
            },
            {
              concept: 'Detritus food chain',
              detail: 'A food chain that starts from dead matter instead of living plants.',
            },
            {
              concept: 'Which pyramid can never stand upside down?',
              detail: 'The pyramid of energy.',
            },
          ],
          material: foodChainNotes,
        },
        {
          title: 'Nutrient Cycles and Communities',
          material: cyclesNotes,
          questions: [
            {
              question:
                'Which of these are usually among the first living things to settle on bare rock?',
              options: ['Ferns', 'Shrubs', 'Grasses', 'Lichens'],
              answer: 'Lichens',
              explanation:
                'Lichens need no soil. Their acids slowly break up the rock, and the first thin soil then lets mosses, and later grasses and shrubs, follow.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question: 'Which of the following cycles of elements does not belong to the group?',
              options: ['Phosphorus cycle', 'Nitrogen cycle', 'Carbon cycle', 'Oxygen cycle'],
              answer: 'Phosphorus cycle',
              explanation:
                'Phosphorus hardly enters the air: it moves from rock through soil, water and living things. Nitrogen, carbon and oxygen all pass through the atmosphere as gases.',
              difficulty: 'MEDIUM',
              type: 'ODD_ONE_OUT',
            },
            {
              question:
                'The zone where two ecosystems, such as a forest and a grassland, meet and mix is called an _____.',
              options: ['ecotype', 'ecotone', 'ecosphere', 'epiphyte'],
              answer: 'ecotone',
              explanation:
                'An ecotone holds species of both sides and some of its own, so it is often rich in life: this is the edge effect. An ecotype is a local form of one species.',
              difficulty: 'MEDIUM',
              type: 'FILL_BLANK',
            },
            {
              question:
                'Consider the following statements about the nitrogen cycle:\n1. Rhizobium in the root nodules of legumes fixes nitrogen from the air.\n2. Nitrosomonas turns ammonia into nitrite.\n3. Denitrifying bacteria return nitrogen gas to the air.\nWhich of the above statements are correct?',
              options: ['All of the above', '1 and 2 only', '1 and 3 only', '2 and 3 only'],
              answer: 'All of the above',
              explanation:
                'Nitrogen enters the soil by fixation. Nitrosomonas makes nitrite and Nitrobacter turns it into nitrate, which plants take up; denitrifying bacteria close the circle.',
              difficulty: 'HARD',
              type: 'STATEMENT',
            },
          ],
          cards: [
            {
              concept: 'Ecological succession',
              detail:
                'The orderly change of the living community of a place over time, from pioneers to a fairly stable climax community.',
            },
            {
              concept: 'Primary and secondary succession',
              detail:
                'Primary succession starts where there is no soil, as on new lava. Secondary succession starts where soil remains, as after a fire.',
            },
            {
              concept: 'Nitrification',
              detail: 'Bacteria turn ammonia into nitrite and then into nitrate.',
            },
            {
              concept: 'Mutualism',
              detail:
                'Two species live together and both gain: fungus and alga in a lichen, Rhizobium and a legume.',
            },
            {
              concept: 'Commensalism',
              detail: 'One species gains and the other is not affected: an orchid on a branch.',
            },
            {
              concept: 'Niche',
              detail:
                'The part that a species plays: what it eats, when it is active, where it breeds. Its habitat is only its address.',
            },
          ],
        },
      ],
    },
    {
      title: 'Biodiversity and Its Protection',
      subTopics: [
        {
          title: 'Species and Hotspots',
          material: speciesNotes,
          questions: [
            {
              question: 'Which animal is the National Aquatic Animal of India?',
              options: ['Olive ridley turtle', 'Dugong', 'Gangetic dolphin', 'Gharial'],
              answer: 'Gangetic dolphin',
              explanation:
                'The choice was made in 2009. The Gangetic dolphin is nearly blind, finds its prey by sound, and lives only in fresh water.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Match List I with List II:\nList I – Animal\nA. Red panda\nB. Hangul\nC. Lion-tailed macaque\nD. Great Indian bustard\nList II – Where it lives in India\ni. Rainforests of the Western Ghats\nii. Dry grasslands of the west\niii. Forests of the eastern Himalaya\niv. Dachigam in Kashmir',
              options: [
                'A-iii, B-iv, C-i, D-ii',
                'A-iv, B-iii, C-i, D-ii',
                'A-iii, B-iv, C-ii, D-i',
                'A-iii, B-i, C-iv, D-ii',
              ],
              answer: 'A-iii, B-iv, C-i, D-ii',
              explanation:
                'The hangul, or Kashmir stag, has its main home in Dachigam National Park. The lion-tailed macaque is found only in the Western Ghats, and the great Indian bustard survives mainly in the Thar desert.',
              difficulty: 'MEDIUM',
              type: 'MATCH',
            },
            {
              question:
                'Three of these biodiversity hotspots include a part of India. Which one does not belong to the group?',
              options: [
                'Western Ghats and Sri Lanka',
                'Indo-Burma',
                'Sundaland',
                'Cape Floristic Region',
              ],
              answer: 'Cape Floristic Region',
              explanation:
                'The Cape Floristic Region is in South Africa. Sundaland is the surprising one: it takes in the Nicobar Islands. The fourth hotspot with a share in India is the Himalaya.',
              difficulty: 'HARD',
              type: 'ODD_ONE_OUT',
            },
            {
              question:
                'Consider the following statements:\n1. An endemic species occurs naturally in one region only.\n2. A biodiversity hotspot must have lost at least 70 per cent of its original vegetation.\n3. On the IUCN Red List, Vulnerable is a graver category than Endangered.\nWhich of the above statements are correct?',
              options: ['2 and 3 only', '1 and 2 only', '1 and 3 only', 'All of the above'],
              answer: '1 and 2 only',
              explanation:
                'The Red List rises from Vulnerable through Endangered to Critically Endangered. A hotspot must also hold at least 1,500 species of vascular plants that grow nowhere else.',
              difficulty: 'HARD',
              type: 'STATEMENT',
            },
          ],
          cards: [
            {
              concept: 'The two tests of a biodiversity hotspot',
              detail:
                'At least 1,500 endemic species of vascular plants, and no more than 30 per cent of the original vegetation left.',
            },
            {
              concept: 'Who proposed the idea of hotspots?',
              detail: 'Norman Myers, in 1988.',
            },
            {
              concept: 'In situ and ex situ conservation',
              detail:
                'In situ protects a species in its own habitat, as in a national park. Ex situ protects it elsewhere, as in a zoo, botanical garden or seed bank.',
            },
            {
              concept: 'State animal of Maharashtra',
              detail: 'The Indian giant squirrel, called shekru.',
            },
            {
              concept: 'Flagship species',
              detail:
                'A popular species that wins support for saving a whole habitat, such as the tiger.',
            },
          ],
        },
        {
          title: 'Protected Areas of India',
          questions: [
            {
              question:
                'Match List I with List II:\nList I – National park\nA. Kaziranga\nB. Silent Valley\nC. Kanha\nD. Keibul Lamjao\nList II – State\ni. Madhya Pradesh\nii. Manipur\niii. Kerala\niv. Assam',
              options: [
                'A-ii, B-iii, C-i, D-iv',
                'A-iv, B-i, C-iii, D-ii',
                'A-iv, B-iii, C-ii, D-i',
                'A-iv, B-iii, C-i, D-ii',
              ],
              answer: 'A-iv, B-iii, C-i, D-ii',
              explanation:
                'Kaziranga is known for the one-horned rhinoceros and Kanha for the barasingha. Silent Valley is a rainforest in Kerala. Keibul Lamjao floats on Loktak Lake and is the home of the sangai deer.',
              difficulty: 'EASY',
              type: 'MATCH',
            },
            {
              question:
                'Consider the following statements:\n1. Gir National Park lies in Rajasthan.\n2. Keoladeo National Park is known chiefly for its lions.\n3. Sundarbans National Park lies in Assam.\nWhich of the above statements is/are correct?',
              options: ['1 only', '2 and 3 only', 'None of the above', 'All of the above'],
              answer: 'None of the above',
              explanation:
                'Gir is in Gujarat and is the home of the Asiatic lion. Keoladeo at Bharatpur in Rajasthan is known for its water birds, and the Sundarbans park is in West Bengal.',
              difficulty: 'MEDIUM',
              type: 'STATEMENT',
            },
            {
              question:
                'Assertion (A): A wildlife sanctuary gives stricter protection than a national park.\nReason (R): Grazing of livestock is not permitted in a national park.',
              options: reasonOptions,
              answer: onlyReason,
              explanation:
                'The national park is the stricter of the two, and the Wild Life (Protection) Act forbids grazing there. In a sanctuary the authorities may allow some rights, such as regulated grazing, to go on.',
              difficulty: 'MEDIUM',
              type: 'ASSERTION_REASON',
            },
            {
              question:
                "Arrange the following events in chronological order:\n1. Project Tiger is launched\n2. India's first biosphere reserve, Nilgiri, is set up\n3. Hailey National Park, today's Corbett, is set up\n4. Tadoba in Maharashtra becomes a national park",
              options: ['3, 1, 4, 2', '3, 4, 1, 2', '4, 3, 1, 2', '3, 4, 2, 1'],
              answer: '3, 4, 1, 2',
              explanation:
                "Hailey, of 1936, was India's first national park, and Tadoba, of 1955, was the first in Maharashtra. Project Tiger began in 1973 and the Nilgiri Biosphere Reserve in 1986.",
              difficulty: 'HARD',
              type: 'CHRONOLOGY',
            },
          ],
          cards: [
            {
              concept: 'Zones of a biosphere reserve',
              detail:
                'A strictly protected core, a buffer zone round it, and a transition zone where people live and work.',
            },
            {
              concept: 'Melghat',
              detail:
                'The first tiger reserve of Maharashtra, in Amravati district; one of the first nine of Project Tiger.',
            },
            {
              concept: "India's first two Ramsar sites",
              detail: 'Chilika Lake in Odisha and Keoladeo National Park in Rajasthan, in 1981.',
            },
            {
              concept: 'Sacred grove',
              detail:
                'A patch of forest that a community protects for religious reasons; in Maharashtra it is called devrai.',
            },
            {
              concept: 'Conservation reserve and community reserve',
              detail:
                'The first is on government land, often beside a park. The second is on private or community land whose owners volunteer it.',
            },
          ],
          material: protectedAreaNotes,
        },
      ],
    },
    {
      title: 'Pollution Climate and Law',
      subTopics: [
        {
          title: 'Pollution and Waste',
          material: pollutionNotes,
          questions: [
            {
              question: 'The usual unit for the level of a noise is the _____.',
              options: ['lumen', 'hertz', 'becquerel', 'decibel'],
              answer: 'decibel',
              explanation:
                'The decibel scale is logarithmic: 10 decibels more means ten times the intensity of sound. Hertz measures how high a note is, not how loud.',
              difficulty: 'EASY',
              type: 'FILL_BLANK',
            },
            {
              question:
                'Consider these statements:\n1. PM2.5 particles are smaller than PM10 particles.\n2. A high biochemical oxygen demand means clean water.\n3. Fertiliser washed into a lake can cause eutrophication.\nWhich of the above statements is incorrect?',
              options: ['1 only', '2 only', '3 only', 'None of the above'],
              answer: '2 only',
              explanation:
                'Biochemical oxygen demand is the oxygen that microbes need to break down the waste in water. The higher it is, the dirtier the water.',
              difficulty: 'EASY',
              type: 'STATEMENT',
            },
            {
              question: 'Which of the following air pollutants does not belong to the group?',
              options: ['Sulphur dioxide', 'Carbon monoxide', 'Ground-level ozone', 'Nitric oxide'],
              answer: 'Ground-level ozone',
              explanation:
                'Ground-level ozone is a secondary pollutant: it forms in the air when sunlight acts on other pollutants. The other three come straight out of chimneys and exhaust pipes.',
              difficulty: 'HARD',
              type: 'ODD_ONE_OUT',
            },
            {
              question:
                'Match List I with List II:\nList I – Pollutant\nA. Mercury\nB. Cadmium\nC. Nitrate\nD. Arsenic\nList II – Disease\ni. Itai-itai disease\nii. Blue baby syndrome\niii. Blackfoot disease\niv. Minamata disease',
              options: [
                'A-i, B-iv, C-ii, D-iii',
                'A-iv, B-iii, C-ii, D-i',
                'A-iv, B-i, C-iii, D-ii',
                'A-iv, B-i, C-ii, D-iii',
              ],
              answer: 'A-iv, B-i, C-ii, D-iii',
              explanation:
                'Minamata disease and itai-itai disease were both recognised in Japan, from mercury in fish and from cadmium in rice and water. Nitrate in well water harms infants, and arsenic in ground water damages the blood vessels of the feet.',
              difficulty: 'HARD',
              type: 'MATCH',
            },
          ],
          cards: [
            {
              concept: 'Eutrophication',
              detail:
                'Nutrients feed a mass of algae in a lake; when the algae die and rot, the oxygen runs out and fish suffocate.',
            },
            {
              concept: 'Biochemical oxygen demand',
              detail:
                'The oxygen that microbes need to break down the organic waste in water. High means polluted.',
            },
            {
              concept: 'What makes rain acid?',
              detail:
                'Sulphur dioxide and nitrogen oxides, which turn into sulphuric and nitric acid in the air.',
            },
            {
              concept: 'Primary and secondary pollutants',
              detail:
                'A primary pollutant is given off directly, like carbon monoxide. A secondary one forms in the air, like ground-level ozone.',
            },
            {
              concept: 'Bhopal, December 1984',
              detail:
                'Methyl isocyanate leaked from a pesticide plant and killed thousands of people.',
            },
            {
              concept: 'Bioremediation',
              detail: 'Using microbes or plants to clean polluted soil or water.',
            },
          ],
        },
        {
          title: 'Climate Change and Ozone',
          questions: [
            {
              question: 'Flooded rice fields and cattle are large sources of which greenhouse gas?',
              options: ['Methane', 'Ozone', 'Sulphur hexafluoride', 'Carbon monoxide'],
              answer: 'Methane',
              explanation:
                'Microbes that live without oxygen, in flooded soil and in the stomachs of cattle, give off methane. Weight for weight it warms the air far more than carbon dioxide, but it stays there for a much shorter time.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Arrange the following events in chronological order:\n1. The Earth Summit meets at Rio de Janeiro\n2. The Paris Agreement is adopted\n3. The Kyoto Protocol is adopted\n4. The Intergovernmental Panel on Climate Change is set up',
              options: ['1, 4, 3, 2', '4, 3, 1, 2', '4, 1, 3, 2', '4, 1, 2, 3'],
              answer: '4, 1, 3, 2',
              explanation:
                'The panel was set up in 1988 and the Earth Summit met in 1992, when the framework convention on climate change was opened for signature. The Kyoto Protocol followed in 1997 and the Paris Agreement in 2015.',
              difficulty: 'EASY',
              type: 'CHRONOLOGY',
            },
            {
              question:
                'Consider the following statements:\n1. The Kyoto Protocol limits substances that destroy ozone.\n2. Nitrous oxide is a greenhouse gas.\n3. Without any greenhouse effect the Earth would be far colder.\nWhich of the above statements are correct?',
              options: ['1 and 2 only', '2 and 3 only', '1 and 3 only', 'All of the above'],
              answer: '2 and 3 only',
              explanation:
                'Substances that destroy ozone are the business of the Montreal Protocol; Kyoto dealt with greenhouse gases. The natural greenhouse effect keeps the Earth about 33°C warmer than it would otherwise be.',
              difficulty: 'MEDIUM',
              type: 'STATEMENT',
            },
            {
              question:
                'Assertion (A): Chlorofluorocarbons have thinned the ozone layer.\nReason (R): Chlorofluorocarbons are strong greenhouse gases.',
              options: reasonOptions,
              answer: doesNotExplain,
              explanation:
                'Both are true, but they are two separate harms. The ozone is destroyed by chlorine, which ultraviolet light sets free from these gases in the stratosphere, and not by their warming effect.',
              difficulty: 'HARD',
              type: 'ASSERTION_REASON',
            },
          ],
          cards: [
            {
              concept: 'Montreal Protocol',
              detail:
                'The agreement of 1987 that phases out the substances that destroy the ozone layer.',
            },
            {
              concept: 'Kigali Amendment',
              detail:
                'The change to the Montreal Protocol, agreed in 2016, that phases down hydrofluorocarbons because they warm the climate.',
            },
            {
              concept: 'Aim of the Paris Agreement',
              detail:
                'To hold warming well below 2°C above the level before industry, and to try for 1.5°C.',
            },
            {
              concept: 'Carbon sink',
              detail:
                'Something that takes up more carbon dioxide than it gives off, such as a growing forest or the ocean.',
            },
            {
              concept: 'Mitigation and adaptation',
              detail:
                'Mitigation reduces the causes of climate change. Adaptation prepares for its effects.',
            },
            {
              concept: 'Good ozone and bad ozone',
              detail:
                'In the stratosphere ozone shields us from ultraviolet light. Near the ground it harms lungs and crops.',
            },
          ],
          material: climateNotes,
        },
        {
          title: 'Environmental Laws and Conventions',
          material: environmentLawNotes,
          questions: [
            {
              question:
                'Which article of the Constitution makes it a fundamental duty of every citizen to protect the natural environment?',
              options: ['Article 48A', 'Article 21', 'Article 51A', 'Article 47'],
              answer: 'Article 51A',
              explanation:
                'Clause (g) of Article 51A names forests, lakes, rivers and wild life. Article 48A is the tempting one: it is a directive principle and speaks to the State, not to citizens.',
              difficulty: 'MEDIUM',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Arrange the following Acts in the order in which Parliament passed them:\n1. Wild Life (Protection) Act\n2. Biological Diversity Act\n3. Environment (Protection) Act\n4. National Green Tribunal Act',
              options: ['1, 3, 2, 4', '3, 1, 2, 4', '1, 2, 3, 4', '1, 3, 4, 2'],
              answer: '1, 3, 2, 4',
              explanation:
                'The Acts are of 1972, 1986, 2002 and 2010. The Environment (Protection) Act was passed after the Bhopal gas disaster of 1984.',
              difficulty: 'MEDIUM',
              type: 'CHRONOLOGY',
            },
            {
              question:
                'Match List I with List II:\nList I – Convention\nA. Ramsar Convention\nB. Basel Convention\nC. Stockholm Convention of 2001\nD. CITES\nList II – Subject\ni. Wetlands\nii. Persistent organic pollutants\niii. Trade in threatened wild species\niv. Movement of hazardous waste across borders',
              options: [
                'A-i, B-ii, C-iv, D-iii',
                'A-iii, B-iv, C-ii, D-i',
                'A-i, B-iv, C-ii, D-iii',
                'A-i, B-iv, C-iii, D-ii',
              ],
              answer: 'A-i, B-iv, C-ii, D-iii',
              explanation:
                'Ramsar is the town in Iran where the wetlands convention was signed. Do not mix up the Stockholm Convention of 2001, on lasting poisons such as DDT, with the Stockholm Conference of 1972.',
              difficulty: 'MEDIUM',
              type: 'MATCH',
            },
            {
              question:
                'Arrange the following events in chronological order:\n1. The Minamata Convention is adopted\n2. The Montreal Protocol is adopted\n3. The Ramsar Convention is adopted\n4. The Convention on Biological Diversity is adopted',
              options: ['2, 3, 4, 1', '3, 4, 2, 1', '3, 2, 1, 4', '3, 2, 4, 1'],
              answer: '3, 2, 4, 1',
              explanation:
                'Ramsar dates from 1971, before the first great United Nations conference on the environment. The Montreal Protocol followed in 1987, the Convention on Biological Diversity in 1992 and the Minamata Convention, on mercury, in 2013.',
              difficulty: 'HARD',
              type: 'CHRONOLOGY',
            },
          ],
          cards: [
            {
              concept: 'Stockholm Conference of 1972',
              detail:
                'The first large United Nations conference on the human environment. World Environment Day, 5 June, marks the day on which it opened.',
            },
            {
              concept: 'Article 48A',
              detail:
                'A directive principle, added in 1976: the State shall try to protect the environment, forests and wild life.',
            },
            {
              concept: 'National Green Tribunal',
              detail:
                'A special court for civil cases about the environment, set up under an Act of 2010.',
            },
            {
              concept: 'Polluter pays principle',
              detail: 'Whoever causes pollution must bear the cost of preventing and repairing it.',
            },
            {
              concept: 'Precautionary principle',
              detail:
                'When serious harm threatens, lack of full scientific proof is no reason to put off preventing it.',
            },
            {
              concept: 'Chipko movement',
              detail:
                'Villagers of the Uttarakhand hills, many of them women, hugged trees in the 1970s to save them from being felled.',
            },
          ],
        },
      ],
    },
  ],
};
