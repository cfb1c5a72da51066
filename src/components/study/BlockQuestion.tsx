import { useState } from 'react';
import { View } from 'react-native';
import type { BlockOf } from '../../api/shapes/blocks';
import { listOf, textOf } from '../../core/fields';
import { optionLetter } from '../../questions/question';
import { Icon } from '../../ui/icons';
import { PillButton } from '../../ui/PillButton';
import { tints, withAlpha } from '../../ui/theme';
import { BlockText, Marked, Well } from './blockParts';

interface BlockQuestionProps {
  block: BlockOf<'QUESTION'>;
  fontPx: number;
}

/** To check oneself: the answer waits until it is asked for. */
export function BlockQuestion({ block, fontPx }: BlockQuestionProps) {
  const { question, options, answerIndex, answer, explanation, hint } = block;
  const [isAnswered, setAnswered] = useState(false);
  return (
    <>
      <BlockText as="title" fontPx={fontPx} text={question} />
      {listOf(options).map((option, at) => {
        const isRight = isAnswered && at === answerIndex;
        return (
          <View
            key={at}
            className="-mx-2 flex-row items-center gap-2 rounded-lg px-2 py-0.5"
            style={isRight && { backgroundColor: withAlpha(tints.emerald, '26') }}
          >
            <View className="flex-1">
              <Marked mark={`${optionLetter(at)}.`} fontPx={fontPx}>
                <BlockText as="body" fontPx={fontPx} text={option} />
              </Marked>
            </View>
            {isRight && (
              <View role="img" aria-label="Right">
                <Icon name="check" size={16} color={tints.emerald} />
              </View>
            )}
          </View>
        );
      })}
      {!isAnswered && !!textOf(hint) && (
        <BlockText as="note" fontPx={fontPx} text={`💡 ${textOf(hint)}`} />
      )}
      <View accessibilityLiveRegion="polite" collapsable={false} className="items-start">
        {isAnswered ? (
          (answer || explanation) && (
            <Well tint={tints.emerald} className="self-stretch">
              <BlockText as="title" fontPx={fontPx} text={answer} />
              <BlockText as="body" fontPx={fontPx} text={explanation} />
            </Well>
          )
        ) : (
          <PillButton label="Show answer" onPress={() => setAnswered(true)} />
        )}
      </View>
    </>
  );
}
