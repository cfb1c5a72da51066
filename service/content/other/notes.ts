import type { StudyBlock } from '../../../src/api/shapes/blocks';
import type { SampleMaterial, SampleQuote } from '../format';

// Material as other hands have written it: figures straight out of a calculation, texts laid out with blanks.

/** Brings its own marks. */
export const markedQuote: SampleQuote = {
  text: '“Arise! Awake! Go to the great teachers and learn.”',
  author: 'Katha Upanishad',
  tag: 'Learning',
};

const shares = (title: string, parts: string[]): StudyBlock => ({
  type: 'CHART',
  chart: 'PIE',
  title,
  labels: parts,
  series: [{ name: 'Share', values: parts.map(() => 100 / parts.length) }],
  unit: '%',
});

/** Without a text. */
export const visualNotes: SampleMaterial = {
  text: '',
  difficulty: 'EASY',
  blocks: [
    {
      type: 'FLOWCHART',
      title: 'How energy moves',
      steps: [{ label: 'Sun' }, { label: 'Plants' }, { label: 'Animals' }],
    },
    {
      type: 'TABLE',
      title: 'Hotspots in India',
      headers: ['Hotspot', 'Where'],
      rows: [
        ['Western Ghats', 'Along the west coast'],
        ['Sundaland', 'Nicobar Islands'],
      ],
    },
    {
      type: 'CHART',
      chart: 'BAR',
      title: 'People in India',
      labels: ['1951', '2001', '2011'],
      series: [{ name: 'Census', values: [361088090, 1028737436, 1210854977] }],
      unit: 'people',
    },
    shares('Kinds of diversity', ['Genes', 'Species', 'Ecosystems']),
    shares('A made-up plot of land', [
      'Rice',
      'Wheat',
      'Millets',
      'Pulses',
      'Cotton',
      'Sugar cane',
      'Fruit',
      'Fallow',
      'Roads',
    ]),
  ],
};

/** Fits on one screen. */
export const shortNotes: SampleMaterial = {
  text: `The Red List names nine groups.
==========
   Letters   Group
   EX        Extinct
   EN        Endangered
   VU        Vulnerable`,
  difficulty: 'EASY',
  blocks: [],
};
