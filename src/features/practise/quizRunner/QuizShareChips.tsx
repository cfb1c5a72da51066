import type { Question } from '../../../api/shapes/questions';
import { asLabel, pastPaper } from '../../../questions/question';
import { Box, CardText } from '../../../share/parts';

/** The text's colour, and the hue of edge and fill. */
type Tone = readonly [text: string, hue: string];

const ORANGE: Tone = ['#fcd34d', '251,146,60'];
const PURPLE: Tone = ['#e9d5ff', '168,85,247'];
const INDIGO: Tone = ['#c7d2fe', '99,102,241'];
const AMBER: Tone = ['#fcd34d', '245,158,11'];
const DIFFICULTIES: Record<string, Tone> = {
  EASY: ['#6ee7b7', '16,185,129'],
  HARD: ['#fda4af', '244,63,94'],
};

/** Where the question comes from and what it is like. */
export function QuizShareChips({ question, subject }: { question: Question; subject: string }) {
  const paper = pastPaper(question);
  const difficulty = asLabel(question.difficulty);
  const chips: [text: string, tone: Tone, isLarge?: boolean][] = [
    [paper && `📜 ${paper}`, ORANGE, true],
    [subject, PURPLE, true],
    [asLabel(question.type), INDIGO],
    [difficulty, DIFFICULTIES[difficulty] ?? AMBER],
  ];
  const shown = chips.filter(([text]) => text);
  if (!shown.length) return null;
  return (
    <Box
      style={{
        flexDirection: 'row',
        flexWrap: 'wrap',
        alignItems: 'center',
        gap: 10,
        marginBottom: 26,
      }}
    >
      {shown.map(([text, [color, hue], isLarge], index) => (
        <Box
          key={index}
          style={{
            maxWidth: '100%',
            paddingHorizontal: isLarge ? 18 : 16,
            paddingVertical: isLarge ? 7 : 6,
            borderRadius: 40,
            borderWidth: 2,
            borderColor: `rgba(${hue},0.55)`,
            backgroundColor: `rgba(${hue},0.18)`,
          }}
        >
          <CardText
            style={{ color, fontWeight: '800', fontSize: isLarge ? 28 : 24, letterSpacing: 1 }}
          >
            {text}
          </CardText>
        </Box>
      ))}
    </Box>
  );
}
