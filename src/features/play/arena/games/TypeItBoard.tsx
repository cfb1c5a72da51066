/*
 * Lets the player type the answer, with up to three tries. Each miss empties the field, flashes it
 * and gives more help: first the length, then the first letter together with the options to pick
 * from. The number of misses drives all of this, as well as the share of the points for a right
 * answer. The round ends with a right answer, the third miss or a pick; after the reveal just the
 * answer is shown.
 */
import { useEffect, useState } from 'react';
import { Keyboard, Text, TextInput, View } from 'react-native';
import { pluralize } from '../../../../core/pluralize';
import { useLiveState } from '../../../../core/useLiveState';
import { Icon, LightBulb } from '../../../../ui/icons';
import { ScreenReaderText } from '../../../../ui/Announcement';
import { tints, useThemeColors, withAlpha } from '../../../../ui/theme';
import { PlayButton } from '../PlayButton';
import type { RoundOfKind } from '../rules/gameRounds';
import { BoardRow, BoardStem, RowButton, sized } from './boardParts';
import type { BoardProps } from './boardTypes';
import { useOpenRound } from './useOpenRound';

/** The share of the points that a right answer earns, by the number of misses before it. */
const CREDITS = [1, 0.6, 0.35];
/**
 * How long the red border and the cross stay after a miss.
 */
const FLASH_MS = 400;

/**
 * For "Jakarta": nothing before the first miss, "7 characters." after one, and `Starts with "J" ·
 * 7 characters.` from the second on.
 */
function hintAfter(misses: number, answer: string): string {
  // Spreading splits by code point, so a character stored as two units counts as one and isn't cut
  // in half in the hint.
  const characters = [...answer];
  const length = `${pluralize(characters.length, 'character')}.`;
  if (!misses) return '';
  return misses === 1 ? length : `Starts with "${characters[0]}" · ${length}`;
}

/** Type It: three tries, with a hint after the first and the options after the second. */
export function TypeItBoard(props: BoardProps<RoundOfKind<'typeit'>>) {
  const { round, accent, fontPx, revealed } = props;
  const { stem, answer, options, check } = round;
  const { muted } = useThemeColors();
  const { isOpen, resolve } = useOpenRound(props);
  // Text and misses share one state, so that a miss can clear the field and count in a single
  // update.
  const { value: entry, ...live } = useLiveState({ typed: '', misses: 0 });
  const { typed, misses } = entry;
  const isFlashing = useFlash(misses);

  const submit = () => {
    // Reads the state at the time of the event, not that of the last render, so a second submit
    // right after a miss finds the field already empty.
    const tried = live.get();
    const text = tried.typed.trim();
    // An empty or blank field is no try and costs nothing.
    if (!text || !isOpen()) return;
    // `misses` is 0, 1 or 2 here, as the third miss ends the round, so it fits the list: right
    // after one miss earns 0.6.
    if (check(text)) return resolve({ correct: true, partial: CREDITS[tried.misses]! });
    const missed = tried.misses + 1;
    live.set({ typed: '', misses: missed });
    // The length of `CREDITS` is also the number of tries. With three, the third miss ends the
    // round and the second brings the options.
    if (missed === CREDITS.length) resolve({ correct: false, partial: 0 });
    // The keyboard would cover the options that appear now.
    else if (missed === CREDITS.length - 1) Keyboard.dismiss();
  };
  // A pick is final: the right option earns the last share, 0.35, the same as typing it at that
  // point, and a wrong one earns 0. It doesn't count as a miss, so the field doesn't flash.
  const pick = (option: string) => {
    const correct = check(option);
    resolve({ correct, partial: correct ? CREDITS.at(-1)! : 0 });
  };

  // The same for every outcome: the answer is marked as right even if the player didn't find it.
  // The points appear below the board.
  if (revealed) {
    return (
      <View className="gap-3">
        <BoardStem text={stem} fontPx={fontPx} />
        <BoardRow text={answer} px={fontPx - 1} look="right" accent={accent} />
      </View>
    );
  }
  const hint = hintAfter(misses, answer);
  // Its line height also sets the height reserved for the hint while there is none.
  const hintSize = sized(fontPx - 4);
  return (
    <View className="gap-3">
      <BoardStem text={stem} fontPx={fontPx} />
      {/* Above the field, where the keyboard can't cover it. Its line is reserved, so that nothing moves. */}
      <View
        className="-mb-2 flex-row items-center gap-1.5"
        style={{ minHeight: hintSize.lineHeight }}
      >
        {hint !== '' && <LightBulb size={fontPx - 2} color={tints.amber} />}
        <Text accessibilityLiveRegion="polite" className="shrink text-text" style={hintSize}>
          {hint}
        </Text>
      </View>
      <View
        className="flex-row items-center rounded-xl border bg-surface1 px-3 web:outline-accent web:focus-within:outline-2"
        style={{ borderColor: isFlashing ? tints.rose : withAlpha(accent, '55') }}
      >
        <TextInput
          accessibilityLabel="Your answer"
          placeholder="Type your answer…"
          placeholderTextColor={muted}
          value={typed}
          autoComplete="off"
          autoCorrect={false}
          autoCapitalize="none"
          returnKeyType="done"
          blurOnSubmit={false}
          className="min-h-12 min-w-0 flex-1 text-text-strong web:outline-none"
          style={{ fontSize: fontPx - 1 }}
          onChangeText={(text) => live.set({ ...live.get(), typed: text })}
          onSubmitEditing={submit}
        />
        {isFlashing && (
          <View role="img" aria-label="Wrong" collapsable={false}>
            <Icon name="x" size={18} color={tints.rose} />
          </View>
        )}
      </View>
      <PlayButton label="Submit" accent={accent} disabled={!typed.trim()} onPress={submit} />
      {misses === CREDITS.length - 1 && (
        <>
          <Text className="text-text" style={sized(fontPx - 4)}>
            Pick one to finish the round:
          </Text>
          {options.map((option, at) => (
            <RowButton
              key={at}
              text={option}
              px={fontPx - 1}
              accent={accent}
              disabled={false}
              onPress={() => pick(option)}
            />
          ))}
        </>
      )}
      <ScreenReaderText>
        {misses ? `Wrong, try ${misses} of ${CREDITS.length}` : ''}
      </ScreenReaderText>
    </View>
  );
}

/** True for a moment after each miss. */
function useFlash(misses: number): boolean {
  // The number of misses whose flash is over. It starts equal to `misses`, so nothing flashes when
  // the board appears.
  const [shown, setShown] = useState(misses);
  useEffect(() => {
    // Catches up with `misses` after the delay, which ends the flash. A new miss before that
    // clears the timer and starts another, so the flash lasts the full time after the latest one.
    const timer = setTimeout(() => setShown(misses), FLASH_MS);
    return () => clearTimeout(timer);
  }, [misses]);
  // True already in the render that brings the new miss, with no wait for the effect.
  return misses !== shown;
}
