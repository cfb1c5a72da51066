import type { ViewStyle } from 'react-native';
import { getExplanation } from '../../../api/questionReaders';
import type { Question } from '../../../api/shapes/questions';
import { displayText } from '../../../core/displayText';
import type { MatchingColumns } from '../../../questions/matching';
import { SHARE_BODY_H, SHARE_W } from '../../../share/geometry';
import type { LanguageKey } from '../../../share/language';
import { Box, CardText, Logo } from '../../../share/parts';
import { ShareCardFrame } from '../../../share/ShareCardFrame';
import { QuizShareChips } from './QuizShareChips';
import { QuizShareOption } from './QuizShareOption';
import { QuizShareTable } from './QuizShareTable';
import {
  computeQuizShareTypography,
  pairsShareSizes,
  type QuizShareSizes,
} from './quizShareTypography';
import { ScaledToFit } from './ScaledToFit';

const BODY_PADDING = 50;
const panel = {
  flex: 1,
  paddingHorizontal: 44,
  paddingTop: 44,
  paddingBottom: 40,
  borderRadius: 36,
  borderWidth: 2,
  borderColor: 'rgba(255,255,255,0.18)',
  backgroundColor: 'rgba(255,255,255,0.06)',
  overflow: 'hidden',
} satisfies ViewStyle;

/** What the panel leaves for its content. */
const ROOM = {
  width: SHARE_W - 2 * (BODY_PADDING + panel.borderWidth + panel.paddingHorizontal),
  height:
    SHARE_BODY_H - 2 * (BODY_PADDING + panel.borderWidth) - panel.paddingTop - panel.paddingBottom,
};

interface QuizShareCardProps {
  /** The question's position in its deck, from 0. */
  index: number;
  question: Question;
  options: string[];
  correctIdx: number;
  matching: MatchingColumns | null;
  /** Marks the right option and adds the explanation. */
  withAnswer: boolean;
  subject: string;
  lang: LanguageKey;
}

export function QuizShareCard({
  index,
  question,
  options,
  correctIdx,
  matching,
  withAnswer,
  subject,
  lang,
}: QuizShareCardProps) {
  const pairs = matching?.isMatching ? matching : null;
  const asked = pairs ? pairs.stem : displayText(question.question);
  const explanation = withAnswer ? getExplanation(question) : '';
  const typography = computeQuizShareTypography({ question: asked, options, explanation });
  const sizes = pairs
    ? pairsShareSizes(typography, Math.max(pairs.columnA.length, pairs.columnB.length))
    : typography;
  const key = `${question._id || index}:${withAnswer}`;
  return (
    <ShareCardFrame
      lang={lang}
      hookKey={key}
      padding={{ x: BODY_PADDING, top: BODY_PADDING, bottom: BODY_PADDING }}
    >
      <Box style={panel}>
        <ScaledToFit key={key} {...ROOM} smallest={0.7}>
          <Header number={index + 1} isLarge={pairs !== null} />
          <QuizShareChips question={question} subject={subject} />
          <CardText
            style={{
              marginBottom: pairs ? 16 : 30 * typography.scale,
              color: '#ffffff',
              fontWeight: '700',
              fontSize: sizes.question,
              lineHeight: sizes.question * (pairs ? 1.38 : 1.45),
            }}
          >
            {asked}
          </CardText>
          {pairs && <QuizShareTable matching={pairs} sizes={sizes} />}
          <Box style={{ flexGrow: 1, gap: sizes.optionGap }}>
            {options.map((text, option) => (
              <QuizShareOption
                key={option}
                index={option}
                text={text}
                isRight={withAnswer && option === correctIdx}
                sizes={sizes}
              />
            ))}
          </Box>
          {!!explanation && <Explanation text={explanation} sizes={sizes} />}
        </ScaledToFit>
      </Box>
    </ShareCardFrame>
  );
}

const Header = ({ number, isLarge }: { number: number; isLarge: boolean }) => (
  <Box style={{ flexDirection: 'row', alignItems: 'center', gap: 16, marginBottom: 26 }}>
    <Logo size={isLarge ? 92 : 74} />
    <Box style={{ flex: 1 }}>
      <CardText
        style={{
          color: 'rgba(255,255,255,0.92)',
          fontWeight: '900',
          fontSize: isLarge ? 60 : 34,
          letterSpacing: 1,
        }}
      >
        CORVANTA
      </CardText>
    </Box>
    <Box
      style={{
        paddingHorizontal: 26,
        paddingVertical: 8,
        borderRadius: 40,
        backgroundColor: 'rgba(99,102,241,0.35)',
      }}
    >
      <CardText style={{ color: '#ffffff', fontWeight: '800', fontSize: isLarge ? 32 : 30 }}>
        {`Q.${number}`}
      </CardText>
    </Box>
  </Box>
);

const Explanation = ({ text, sizes }: { text: string; sizes: QuizShareSizes }) => (
  <Box
    style={{
      marginTop: sizes.explainGap,
      paddingHorizontal: sizes.optionPadX,
      paddingVertical: sizes.optionPadY,
      borderRadius: 18,
      borderWidth: 2,
      borderColor: 'rgba(255,255,255,0.12)',
    }}
  >
    <CardText
      style={{
        marginBottom: 10,
        color: '#a5b4fc',
        fontWeight: '800',
        fontSize: sizes.explainTitle,
      }}
    >
      📖 Explanation
    </CardText>
    <CardText
      style={{
        color: '#e5e7eb',
        fontSize: sizes.explainBody,
        lineHeight: sizes.explainBody * 1.5,
      }}
    >
      {text}
    </CardText>
  </Box>
);
