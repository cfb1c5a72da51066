/*
 * Draws a study question and holds its answer back until the reader presses a button.
 * `BlockQuestion` keeps the only state, `isAnswerShown`, which goes from false to true and is
 * never set back here. That one flag removes the hint, tints the right option and puts `Answer` in
 * the place of the button. `Answer` reads the same block and decides by itself whether there is
 * anything to tell.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { BlockOf } from '../../api/shapes/blocks';
import { listOf, textOf } from '../../core/fields';
import { optionLetter } from '../../questions/question';
import { PillButton } from '../../ui/PillButton';
import { tints, withAlpha } from '../../ui/theme';
import { BlockText, BulletRow, Well } from './blockParts';

interface BlockQuestionProps {
  block: BlockOf<'QUESTION'>;
  fontPx: number;
}

/** A question for self-checking: a button shows its answer. */
export function BlockQuestion({ block, fontPx }: BlockQuestionProps) {
  const { question, options, answerIndex, hint } = block;
  const [isAnswerShown, setAnswerShown] = useState(false);
  return (
    <>
      <BlockText as="title" fontPx={fontPx} text={question} />
      {listOf(options).map((option, at) => (
        <View
          key={at}
          className="-mx-2 rounded-lg px-2 py-0.5"
          style={
            isAnswerShown &&
            at === answerIndex && { backgroundColor: withAlpha(tints.emerald, '26') }
          }
        >
          <BulletRow bullet={`${optionLetter(at)}.`} fontPx={fontPx}>
            <BlockText as="body" fontPx={fontPx} text={option} />
          </BulletRow>
        </View>
      ))}
      {!isAnswerShown && !!textOf(hint) && (
        <BlockText as="note" fontPx={fontPx} text={`💡 ${textOf(hint)}`} />
      )}
      <View accessibilityLiveRegion="polite" collapsable={false} className="items-start">
        {isAnswerShown ? (
          <Answer block={block} fontPx={fontPx} />
        ) : (
          <PillButton label="Show answer" onPress={() => setAnswerShown(true)} />
        )}
      </View>
    </>
  );
}

function Answer({ block, fontPx }: BlockQuestionProps) {
  const { options, answerIndex, answer, explanation } = block;
  // The index counts only if it is a number that exists in the list: with two options, 1 gives
  // "Answer: B", while 7 or a missing index gives no letter.
  const isOption = typeof answerIndex === 'number' && answerIndex in listOf(options);
  // Screen readers don't convey the colour that marks the right option.
  const answerText = textOf(answer) || (isOption ? `Answer: ${optionLetter(answerIndex)}` : '');
  // Without this, a block that has neither an answer nor an explanation would leave an empty green
  // box where the button was.
  if (!answerText && !textOf(explanation)) return null;
  return (
    <Well tint={tints.emerald} className="self-stretch">
      <BlockText as="title" fontPx={fontPx} text={answerText} />
      <BlockText as="body" fontPx={fontPx} text={explanation} />
    </Well>
  );
}
