import { useNavigation } from '@react-navigation/native';
import {
  createContext,
  use,
  useEffect,
  useLayoutEffect,
  useReducer,
  useRef,
  type ReactNode,
} from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useJustChanged } from '../../../core/doubleTap';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import type { ContentFont } from '../../../questions/contentFont';
import { FontSizeStepper } from '../../../questions/FontSizeStepper';
import { AboveKeyboard } from '../../../ui/AboveKeyboard';
import { Flame, Icon } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { tints, useTintInk } from '../../../ui/theme';
import { useReduceMotion } from '../../../ui/useReduceMotion';

interface Part {
  /** The distance from the top of the page. */
  y: number;
  height: number;
}

const Page = createContext({ reveal: (_part: Part) => {}, pauseTouches: () => {} });

/**
 * For a part that appears below the others: the page ignores touches for a moment. The returned function
 * scrolls the part into view, but never past its top.
 */
export function useReveal() {
  const { reveal, pauseTouches } = use(Page);
  useLayoutEffect(pauseTouches, [pauseTouches]);
  return reveal;
}

interface PlayFrameProps {
  accent: string;
  font: ContentFont;
  /** Right answers in a row; shown from 2 on. */
  streak: number;
  /** Formatted; absent before a play starts. */
  score?: string;
  /** The page scrolls to its top when this changes, as with each question and the results. */
  pageKey?: string | number;
  children: ReactNode;
}

/**
 * The frame of every play in the Arena, be it a run or a quick game: back button, streak and score above the
 * scrolled page.
 */
export function PlayFrame({ accent, font, streak, score, pageKey, children }: PlayFrameProps) {
  const paddingBottom = useSpaceBelow();
  const reducesMotion = useReduceMotion();
  const page = useRef<ScrollView>(null);
  const viewport = useRef({ top: 0, height: 0 });

  const [partsShown, pauseTouches] = useReducer((count: number) => count + 1, 0);
  // A question changes by itself when its time is up: a late tap would answer one that nobody has read yet.
  const shown = `${pageKey} ${partsShown}`;
  const isSettling = useJustChanged(shown);

  useEffect(() => {
    page.current?.scrollTo({ y: 0, animated: false });
  }, [pageKey]);

  function reveal({ y, height }: Part) {
    const { top, height: viewportHeight } = viewport.current;
    const wanted = Math.min(y, y + height + paddingBottom - viewportHeight);
    if (viewportHeight && wanted > top)
      page.current?.scrollTo({ y: wanted, animated: !reducesMotion });
  }

  return (
    <AboveKeyboard>
      <PlayHeader accent={accent} font={font} streak={streak} score={score} />
      <ScrollView
        ref={page}
        className="flex-1"
        contentContainerClassName="grow gap-3 px-3 pt-3"
        contentContainerStyle={{ paddingBottom, pointerEvents: isSettling ? 'none' : 'auto' }}
        keyboardShouldPersistTaps="handled"
        onLayout={({ nativeEvent }) => {
          viewport.current.height = nativeEvent.layout.height;
        }}
        onScroll={({ nativeEvent }) => {
          viewport.current.top = nativeEvent.contentOffset.y;
        }}
      >
        <Page value={{ reveal, pauseTouches }}>{children}</Page>
      </ScrollView>
    </AboveKeyboard>
  );
}

/** Always one line: a second one would push the question down. */
function PlayHeader({
  accent,
  font,
  streak,
  score,
}: Pick<PlayFrameProps, 'accent' | 'font' | 'streak' | 'score'>) {
  const navigation = useNavigation();
  const inkOf = useTintInk();
  const { top } = useSafeAreaInsets();
  return (
    <View className="flex-row items-center gap-2 px-3 pb-1" style={{ paddingTop: top + 6 }}>
      <Tappable
        label="Go back"
        className="-ml-2 min-h-11 shrink flex-row items-center pr-2 active:opacity-60"
        onPress={() => navigation.goBack()}
      >
        <Icon name="chevron-left" size={24} color={tints.indigo} />
        <Text numberOfLines={1} className="shrink text-base/6 font-bold text-text-strong">
          Arena
        </Text>
      </Tappable>
      <View className="grow flex-row items-center justify-end gap-2">
        {/* Doesn't move while the score grows. */}
        <View className="mr-auto">
          <FontSizeStepper {...font} compact />
        </View>
        {streak > 1 && (
          <View
            accessible
            accessibilityLabel={`${streak} in a row`}
            className="flex-row items-center gap-0.5"
          >
            <Flame size={16} color={tints.amber} />
            <Text className="text-sm/6 font-bold" style={{ color: inkOf(tints.amber) }}>
              {streak}
            </Text>
          </View>
        )}
        {score !== undefined && (
          <Text
            accessibilityLabel={`Score ${score}`}
            className={`font-extrabold ${score.length > 6 ? 'text-xs/7' : 'text-lg/7'}`}
            style={{ color: inkOf(accent) }}
          >
            {score}
          </Text>
        )}
      </View>
    </View>
  );
}
