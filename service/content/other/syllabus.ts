import { sums } from '../../data/sums';
import { seeded } from '../../random';
import type { SampleMain, SampleMaterial } from '../format';
import { shortNotes, visualNotes } from './notes';

// Subjects and exams with titles and shapes that ours don't have: equal names, commas, HTML entities, blanks
// at the ends, chapters without subtopics.

const random = seeded('other syllabus');

/** How many questions each subtopic has; a chapter without subtopics has them itself. */
type Chapters = Record<string, number | Record<string, number | SampleMaterial>>;

const subjects: Record<string, Chapters> = {
  'INDIAN POLITY &amp; GOVERNANCE ': {
    Constitution: { Introduction: 12, 'Rights &amp; Duties': 10 },
    ' Parliament': { Introduction: 10, 'Question Hour ': 8 },
    'Panchayati Raj': 40,
  },
  'Environment, Ecology and Biodiversity': {
    Ecosystems: { Introduction: 12, 'Food chains': 8 },
    Biodiversity: {
      Introduction: 10,
      'Hotspots in pictures': visualNotes,
      'Protected areas': 8,
      'Red List': shortNotes,
    },
  },
  'ART &amp;amp; CULTURE': { Music: { Introduction: 8, 'Hindustani &amp;amp; Carnatic': 8 } },
};

const exams: Record<string, Chapters> = {
  'Prelims 2019': {
    'GS Paper I': { History: 6, 'Polity &amp; Governance': 6 },
    'GS Paper II': { Reasoning: 6 },
  },
  'Prelims 2020': { 'GS Paper I': { History: 6, Geography: 6 }, 'GS Paper II': 12 },
  'पूर्व परीक्षा 2021': { 'GS Paper I': { History: 6, Economy: 6 } },
};

const mainsOf = (mains: Record<string, Chapters>): SampleMain[] =>
  Object.entries(mains).map(([title, chapters]) => ({
    title,
    topics: Object.entries(chapters).map(([topic, parts]) => ({
      title: topic,
      subTopics: Object.entries(typeof parts === 'number' ? { '': parts } : parts).map(
        ([subTopic, content]) =>
          typeof content === 'number'
            ? { title: subTopic, questions: sums(subTopic || topic, content, random) }
            : { title: subTopic, questions: [], material: content },
      ),
    })),
  }));

export const otherSyllabus = mainsOf(subjects);
export const otherExams = mainsOf(exams);
