import type { StudyMaterial } from '../../../api/shapes/books';
import { chunkText, isSpeakable, SENTENCE_ENDS } from '../../../overlays/narration/speechText';
import {
  buildStudyNarration,
  type NarrationSection,
} from '../../../overlays/narration/studyNarration';

const MAX_LENGTH = 180;

/** A part of the text with its position. */
interface Passage {
  text: string;
  start: number;
  end: number;
}

interface Line extends Passage {
  sentences: Passage[];
}

/** A passage that is spoken in one go. One from the boxes below the text has a section, and positions of -1. */
export interface ReaderChunk extends Passage {
  section?: NarrationSection;
}

const passage = (text: string, start: number): Passage => ({
  text,
  start,
  end: start + text.length,
});

export function splitSentences(line: string, lineStart: number): Passage[] {
  const sentences: Passage[] = [];
  let start = lineStart;
  // The split gives sentences and their ends in turn.
  const pieces = line.split(SENTENCE_ENDS);
  for (let at = 0; at < pieces.length; at += 2) {
    const sentence = passage(`${pieces[at]}${pieces[at + 1] ?? ''}`, start);
    if (sentence.text) sentences.push(sentence);
    start = sentence.end;
  }
  return sentences;
}

export function splitTextLines(text: string): Line[] {
  let start = 0;
  return text.split('\n').map((lineText) => {
    const line = passage(lineText, start);
    start = line.end + 1;
    return { ...line, sentences: splitSentences(lineText, line.start) };
  });
}

export function buildTextChunks(lines: Line[]): ReaderChunk[] {
  const chunks: ReaderChunk[] = [];
  for (const sentence of lines.flatMap(({ sentences }) => sentences)) {
    const text = sentence.text.trim();
    if (!isSpeakable(text)) continue;
    const last = chunks.at(-1);
    if (last && last.text.length + 1 + text.length <= MAX_LENGTH) {
      last.text += ` ${text}`;
      last.end = sentence.end;
    } else {
      chunks.push({ ...sentence, text });
    }
  }
  return chunks;
}

/** The chunks of the whole material, in the order in which they are read aloud. */
export function readerChunks(material: StudyMaterial, text: string): ReaderChunk[] {
  const { chunks, sections } = buildStudyNarration(material, (line) => chunkText(line, MAX_LENGTH));
  return [
    ...buildTextChunks(splitTextLines(text)),
    ...chunks.map((chunk, at) => ({ text: chunk, start: -1, end: -1, section: sections[at] })),
  ];
}
