import { useState } from 'react';
import { View } from 'react-native';
import type { BlockOf } from '../../api/shapes/blocks';
import { listOf, textOf } from '../../core/fields';
import { optionLetter } from '../../questions/question';
import { PillButton } from '../../ui/PillButton';
import { tints, withAlpha } from '../../ui/theme';
import { BlockText, Marked, Well } from './blockParts';

interface BlockQuestionProps {
  block: BlockOf<'QUESTION'>;
  fontPx: number;
}

/** A question for self-checking: a button shows its answer. */
export function BlockQuestion({ block, fontPx }: BlockQuestionProps) {
  const { question, options, answerIndex, hint } = block;
  const [isAnswered, setAnswered] = useState(false);
  return (
    <>
      <BlockText as="title" fontPx={fontPx} text={question} />
      {listOf(options).map((option, at) => (
        <View
          key={at}
          className="-mx-2 rounded-lg px-2 py-0.5"
          style={
            isAnswered && at === answerIndex && { backgroundColor: withAlpha(tints.emerald, '26') }
          }
        >
          <Marked mark={`${optionLetter(at)}.`} fontPx={fontPx}>
            <BlockText as="body" fontPx={fontPx} text={option} />
          </Marked>
        </View>
      ))}
      {!isAnswered && !!textOf(hint) && (
        <BlockText as="note" fontPx={fontPx} text={`💡 ${textOf(hint)}`} />
      )}
      <View accessibilityLiveRegion="polite" collapsable={false} className="items-start">
        {isAnswered ? (
          <Answer block={block} fontPx={fontPx} />
        ) : (
          <PillButton label="Show answer" onPress={() => setAnswered(true)} />
        )}
      </View>
    </>
  );
}

function Answer({ block, fontPx }: BlockQuestionProps) {
  const { options, answerIndex, answer, explanation } = block;
  const isOption = typeof answerIndex === 'number' && answerIndex in listOf(options);
  // Screen readers don't convey the colour that marks the right option.
  const answerText = textOf(answer) || (isOption ? `Answer: ${optionLetter(answerIndex)}` : '');
  if (!answerText && !textOf(explanation)) return null;
  return (
    <Well tint={tints.emerald} className="self-stretch">
      <BlockText as="title" fontPx={fontPx} text={answerText} />
      <BlockText as="body" fontPx={fontPx} text={explanation} />
    </Well>
  );
}
