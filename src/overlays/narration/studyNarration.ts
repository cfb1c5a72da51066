import type { StudyMaterial } from '../../api/shapes/books';
import { listOf, recordsOf } from '../../core/fields';
import { blockLines, joinSentences, say, sayEach, tableLines } from './blockLines';

/** The section of the reader's page that a line belongs to. */
export type NarrationSection = 'blocks' | 'aids';

type StudyAids = Pick<StudyMaterial, 'mnemonics' | 'examTraps' | 'comparisonTables'>;

/** Puts a heading before the lines, if there are any. */
const headed = (heading: string, lines: string[]) =>
  lines.length ? [joinSentences(heading), ...lines] : [];

export function aidLines({ mnemonics, examTraps, comparisonTables }: StudyAids = {}): string[] {
  const devices = recordsOf(mnemonics).flatMap(({ for: purpose, device, explanation }) => {
    const helped = say(purpose) && `To remember, ${say(purpose)}`;
    const line = joinSentences(helped, device);
    return line ? [line, joinSentences(explanation)] : [];
  });
  return [
    ...headed('Mnemonics', devices),
    ...headed(
      'Exam traps',
      sayEach(examTraps).map((trap, at) => joinSentences(`Trap ${at + 1}`, trap)),
    ),
    ...headed(
      'Comparisons',
      recordsOf(comparisonTables).flatMap(({ headers, rows, title }) =>
        tableLines(headers, rows, title),
      ),
    ),
  ].filter(Boolean);
}

function studyNarrationLines(material: StudyMaterial) {
  const section = (name: NarrationSection, heading: string, lines: string[]) =>
    headed(heading, lines).map((text) => ({ text, section: name }));
  return [
    ...section('blocks', 'Visual notes', listOf(material.blocks).flatMap(blockLines)),
    ...section('aids', 'Study aids', aidLines(material)),
  ];
}

/**
 * The narration of a material's visual notes and study aids, which follows its text; with the section of each
 * chunk.
 */
export function buildStudyNarration(material: StudyMaterial, chunk: (text: string) => string[]) {
  const chunks: string[] = [];
  const sections: NarrationSection[] = [];
  for (const { text, section } of studyNarrationLines(material)) {
    for (const piece of chunk(text)) {
      if (!piece.trim()) continue;
      chunks.push(piece);
      sections.push(section);
    }
  }
  return { chunks, sections };
}
