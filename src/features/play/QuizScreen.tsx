import {
  useNavigation,
  useRoute,
  type NavigationProp,
  type RouteProp,
} from '@react-navigation/native';
import { startTransition, useEffect, useState, type ComponentType, type ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTrackOnMount } from '../../core/telemetry/analytics';
import { useStable } from '../../core/useStable';
import { useStored } from '../../core/useStored';
import { useDockClearance } from '../../overlays/floatingBottom';
import { SectionTabs } from '../../ui/SectionTabs';
import { SwipeSections } from '../../ui/swipe/SwipeSections';
import { DailyQuizSection } from './DailyQuizSection';
import { PLAY_SECTIONS, type PlaySection } from './playSections';

const SECTION_KEYS = PLAY_SECTIONS.map(({ key }) => key);
const sectionOf = (name: unknown): PlaySection | undefined =>
  SECTION_KEYS.find((key) => key === name);

type Routes = { Quiz: { section?: PlaySection } | undefined };

interface QuizScreenProps {
  /** What the other two sections show; their modules run when they are first opened. */
  getGames: () => ComponentType;
  getBrain: () => ComponentType;
}

/** The Play tab, in three sections. */
export function QuizScreen({ getGames, getBrain }: QuizScreenProps) {
  'use memo';
  useTrackOnMount('daily_quiz_start');
  const { section, setSection, quizArrivals } = useSection();
  const { isQuizInFront } = useStable({ isQuizInFront: () => section === 'quiz' });

  return (
    <SwipeSections tab="Quiz" sections={SECTION_KEYS} active={section} onChange={setSection}>
      <View className="flex-1 bg-bg">
        <SectionTabs
          sections={PLAY_SECTIONS}
          open={section}
          onPress={(key) => setSection(sectionOf(key)!)}
        />
        <Section isOpen={section === 'quiz'}>
          {() => <DailyQuizSection isInFront={isQuizInFront} arrivals={quizArrivals} />}
        </Section>
        <Section isOpen={section === 'games'}>
          {() => (
            <Page
              blurb="Timed games built from the same questions you practise — every answer still counts towards your revision schedule."
              getContent={getGames}
            />
          )}
        </Section>
        <Section isOpen={section === 'brain'}>
          {() => (
            <Page
              blurb="Mental drills generated fresh every time — 1,000 levels each. Warm-ups, not syllabus practice, so these stay out of your revision schedule."
              getContent={getBrain}
            />
          )}
        </Section>
      </View>
    </SwipeSections>
  );
}

/** The one that was open last, unless another screen asks for one. */
function useSection() {
  const navigation = useNavigation<NavigationProp<Routes>>();
  const asked = sectionOf(useRoute<RouteProp<Routes>>().params?.section);
  const [section, setSection] = useStored<PlaySection>(
    'pl-quiz-tab',
    (stored) => asked ?? sectionOf(stored) ?? 'quiz',
  );
  const [last, setLast] = useState({ asked, quizArrivals: 0 });
  if (asked !== last.asked) {
    setLast({ asked, quizArrivals: last.quizArrivals + (asked === 'quiz' ? 1 : 0) });
    if (asked) setSection(asked);
  }
  useEffect(() => {
    // Cleared once used: otherwise it would apply again at the next start, and a second link to the same
    // section would change nothing.
    if (asked) navigation.setParams({ section: undefined });
  }, [asked, navigation]);
  return { section, setSection, quizArrivals: last.quizArrivals };
}

/**
 * Mounted when it is first opened, after the tap was answered; then it stays, with its place and what it
 * has loaded.
 */
function Section({ isOpen, children }: { isOpen: boolean; children: () => ReactNode }) {
  const [wasOpened, setOpened] = useState(false);
  useEffect(() => {
    if (isOpen) startTransition(() => setOpened(true));
  }, [isOpen]);
  return (
    wasOpened && (
      <View className={isOpen ? 'flex-1' : 'hidden'}>
        <Drawn draw={children} />
      </View>
    )
  );
}

/** Keeps its content from re-rendering when another section opens. */
function Drawn({ draw }: { draw: () => ReactNode }) {
  'use memo';
  return draw();
}

function Page({ blurb, getContent }: { blurb: string; getContent: () => ComponentType }) {
  const { bottom } = useSafeAreaInsets();
  const paddingBottom = bottom + useDockClearance();
  const [Content] = useState(getContent);
  return (
    <ScrollView
      contentContainerClassName="grow gap-4 px-4 pt-3"
      contentContainerStyle={{ paddingBottom }}
    >
      <Text className="text-sm/6 text-secondary">{blurb}</Text>
      <Content />
    </ScrollView>
  );
}
