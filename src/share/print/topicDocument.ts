import type { StudyMaterial } from '../../api/shapes/books';
import type { Question } from '../../api/shapes/questions';
import { displayText } from '../../core/displayText';
import { pluralize } from '../../core/pluralize';
import { joined, listOf, textOf } from '../../core/fields';
import { RULE_LINE, withoutBlankEnds } from '../../core/ruleLines';
import { flashCardsToPrintHtml } from './flashCards';
import { colophon, INK, masthead, TYPE } from './houseStyle';
import { element, esc, escLines } from './markup';
import { practiceQuestionsToPrintHtml } from './practiceQuestions';
import { studyAidsToPrintHtml } from './studyAids';
import { studyBlocksToPrintHtml } from './studyBlocks';

type Part = 'notes' | 'blocks' | 'aids' | 'flash' | 'questions';

interface TopicContent {
  material: StudyMaterial;
  questions?: Question[];
  /** `false` leaves a part out. All others are included. */
  include?: Partial<Record<Part, boolean>>;
}

interface TopicDocument {
  html: string;
  title: string;
  /** The names of the parts that the document contains, in order. */
  sections: string[];
}

const PAGE_STYLE = `
@page { size: A4; margin: 14mm }
html { -webkit-print-color-adjust: exact; print-color-adjust: exact }
body {
  margin: 0;
  background: #fff;
  color: ${INK.text};
  font: ${TYPE.body}px/1.5 "Noto Sans Devanagari", "Mangal", "Nirmala UI", Arial, sans-serif;
  overflow-wrap: break-word;
}
img { max-width: 100% }
p, li { orphans: 2; widows: 2 }
h1, h2, h3 { break-after: avoid; break-inside: avoid }
thead { display: table-header-group; break-inside: avoid }
tr { break-inside: avoid }
`;

/** One subtopic's study material as a page of HTML, ready to be printed on A4 paper. */
export function buildTopicDocument({
  material,
  questions = [],
  include = {},
}: TopicContent): TopicDocument {
  const title = displayText(material.subTopic) || 'Study Material';
  const sections = [
    { part: 'notes', name: 'notes', html: notesToPrintHtml(material.studyMaterial) },
    { part: 'blocks', name: 'visual notes', html: studyBlocksToPrintHtml(material.blocks) },
    { part: 'aids', name: 'study aids', html: studyAidsToPrintHtml(material) },
    { part: 'flash', name: 'flash cards', html: flashCardsToPrintHtml(material.flashCards) },
    {
      part: 'questions',
      name: 'practice questions',
      html: practiceQuestionsToPrintHtml(questions),
    },
  ] as const;
  const included = sections.filter(({ part, html }) => include[part] !== false && html);

  const head = masthead({
    title,
    subtitle: joined([material.mainTopic, material.topic].map(displayText), '  ›  '),
    meta: metaLine(material, listOf(questions).length),
  });
  const html = `<!DOCTYPE html>
<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${esc(title)}</title>
<style>${PAGE_STYLE}</style>
</head>
<body>${head}${included.map((section) => section.html).join('')}${colophon()}
</body>
</html>`;
  return { html, title, sections: included.map(({ name }) => name) };
}

function metaLine(
  { subject, difficulty, estimatedReadMinutes }: StudyMaterial,
  questionCount: number,
): string {
  const readTime = estimatedReadMinutes ? `~${estimatedReadMinutes} min read` : '';
  const practice = questionCount ? pluralize(questionCount, 'practice question') : '';
  return joined([displayText(subject), difficulty, readTime, practice], '  ·  ');
}

const RULE = `
<hr style="margin:12px 0 11px;border:0;border-top:1px solid ${INK.rule}">`;

export const notesToPrintHtml = (text: string | undefined): string =>
  textOf(text)
    .replace(/\r/g, '')
    .replace(/\u00a0/g, ' ')
    .split(/\n{2,}/)
    .map((lines) => lines.split(RULE_LINE).map(noteParagraph).join(RULE))
    .join('');

const noteParagraph = (lines: string) =>
  element(
    'p',
    `margin:0 0 9px;font-size:${TYPE.body}px;line-height:1.75;text-align:justify;white-space:pre-wrap;color:${INK.text}`,
    escLines(withoutBlankEnds(lines)),
  );
