import { getAnswerIndex, getExplanation, getOptions } from '../../api/questionReaders';
import type { Question } from '../../api/shapes/questions';
import { displayText } from '../../core/displayText';
import { joined, recordsOf } from '../../core/fields';
import { pluralize } from '../../core/pluralize';
import { ACCENT, INK, sectionTitle, TYPE } from './houseStyle';
import { esc, escLines, optionLetter } from './markup';

export function practiceQuestionsToPrintHtml(questions: Question[] | undefined): string {
  const printed = recordsOf(questions).filter(
    (question) => displayText(question.question) && getOptions(question).length,
  );
  if (!printed.length) return '';

  const pastCount = printed.filter(({ _pyq }) => _pyq).length;
  const areAllPast = pastCount === printed.length;
  const name = areAllPast ? 'Previous Year Questions' : 'Practice Questions';
  const pastNote =
    pastCount && !areAllPast
      ? ` Includes ${pluralize(pastCount, 'previous-year question')}, tagged with the paper they came from.`
      : '';
  return `
<section style="break-before:page">${sectionTitle(`${name} (${printed.length})`, ACCENT.question)}
<p style="margin:0 0 4px;font-size:${TYPE.micro}px;color:${INK.faint}">Answers and explanations follow each question.${pastNote}</p>
${printed.map(questionBlock).join('')}
</section>`;
}

function questionBlock(question: Question, index: number): string {
  const { ink } = ACCENT.question;
  const options = getOptions(question).map(
    (option, at) => `
    <li><b style="color:${ink}">${optionLetter(at)}.</b> ${escLines(option)}</li>`,
  );
  return `
<article style="padding:10px 0;border-bottom:1px solid ${INK.rule};break-inside:avoid">
  <p style="margin:0 0 5px;font-size:${TYPE.bodyTight}px;font-weight:700;line-height:1.5"><span style="font-weight:800;color:${ink}">${index + 1}.</span> ${escLines(displayText(question.question))}${paperTag(question._pyq)}</p>
  <ul style="margin:0;padding:0 0 0 18px;list-style:none;font-size:${TYPE.bodyTight}px;line-height:1.5">${options.join('')}
  </ul>${answerLine(question)}${explanationLine(getExplanation(question))}
</article>`;
}

function paperTag(source: Question['_pyq']): string {
  if (!source) return '';
  const paper = displayText(joined([source.exam, source.year], ' ')) || 'Previous year';
  const { ink } = ACCENT.question;
  return ` <span style="padding:0 4px;border:1px solid ${ink};border-radius:3px;font-size:${TYPE.micro}px;font-weight:700;white-space:nowrap;color:${ink}">${esc(paper)}</span>`;
}

function answerLine(question: Question): string {
  const index = getAnswerIndex(question);
  if (index < 0) return '';
  const { ink, tint } = ACCENT.answer;
  return `
  <p style="margin:6px 0 0;padding:4px 8px;border-left:3px solid ${ink};background:${tint};font-size:${TYPE.small}px;font-weight:700;color:${ink}">Answer: ${optionLetter(index)} — ${escLines(getOptions(question)[index])}</p>`;
}

const explanationLine = (explanation: string) =>
  explanation &&
  `
  <p style="margin:6px 0 0;padding:0 0 0 9px;border-left:2px solid ${INK.rule};font-size:${TYPE.small}px;line-height:1.55;color:${INK.soft}"><b style="color:${INK.text}">Explanation:</b> ${escLines(explanation)}</p>`;
