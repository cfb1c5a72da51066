/*
 * Draws one answer option of a question for a share image: a row with a lettered box, the option's
 * text and, on the answer, a check mark. The row keeps no state; whether it stands out depends on
 * `isRight` alone, so a caller that must not give the answer away has to pass false.
 */
import { Box, CardText } from '../../../share/parts';
import type { QuizShareSizes } from './quizShareTypography';

/**
 * Looked up by position: index 0 gives A and 5 gives F. `charAt` returns an empty string from 6
 * on, so a seventh option would keep its box but have no letter in it.
 */
const LETTERS = 'ABCDEF';

const LOOKS = {
  plain: {
    border: 'rgba(255,255,255,0.12)',
    fill: 'rgba(255,255,255,0.05)',
    letterBox: 'rgba(99,102,241,0.25)',
    letter: '#c7d2fe',
  },
  right: {
    border: '#10b981',
    fill: 'rgba(16,185,129,0.16)',
    letterBox: '#10b981',
    letter: '#ffffff',
  },
};

interface QuizShareOptionProps {
  index: number;
  text: string;
  /** Marked as the answer. */
  isRight: boolean;
  sizes: QuizShareSizes;
}

export function QuizShareOption({ index, text, isRight, sizes }: QuizShareOptionProps) {
  // One choice sets border, fill and letter box together, so a row can't mix the two looks.
  const look = LOOKS[isRight ? 'right' : 'plain'];
  return (
    <Box
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: sizes.optionGap,
        paddingHorizontal: sizes.optionPadX,
        paddingVertical: sizes.optionPadY,
        borderRadius: 18,
        borderWidth: 2,
        borderColor: look.border,
        backgroundColor: look.fill,
      }}
    >
      <Box
        style={{
          alignItems: 'center',
          justifyContent: 'center',
          width: sizes.letterBox,
          height: sizes.letterBox,
          borderRadius: 14,
          backgroundColor: look.letterBox,
        }}
      >
        <CardText style={{ color: look.letter, fontWeight: '800', fontSize: sizes.letter }}>
          {LETTERS.charAt(index)}
        </CardText>
      </Box>
      <Box style={{ flex: 1 }}>
        <CardText
          style={{ color: '#ffffff', fontSize: sizes.option, lineHeight: sizes.option * 1.35 }}
        >
          {text}
        </CardText>
      </Box>
      {isRight && (
        <CardText style={{ color: '#34d399', fontWeight: '800', fontSize: sizes.check }}>
          ✓
        </CardText>
      )}
    </Box>
  );
}
