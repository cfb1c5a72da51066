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
import { useStableCallbacks } from '../../core/useStableCallbacks';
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
  /** The content of the other two sections. Getters, so that its modules run only when it is first opened. */
  getGames: () => ComponentType;
  getBrain: () => ComponentType;
}

/** The Play tab, in three sections. */
export function QuizScreen({ getGames, getBrain }: QuizScreenProps) {
  'use memo';
  useTrackOnMount('daily_quiz_start');
  const { section, setSection, quizArrivals } = useSection();
  const { isQuizInFront } = useStableCallbacks({ isQuizInFront: () => section === 'quiz' });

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

/** The open section: the one that another screen links to, else the last one used. */
function useSection() {
  const navigation = useNavigation<NavigationProp<Routes>>();
  const requested = sectionOf(useRoute<RouteProp<Routes>>().params?.section);
  const [section, setSection] = useStored<PlaySection>(
    'pl-quiz-tab',
    (stored) => requested ?? sectionOf(stored) ?? 'quiz',
  );
  const [last, setLast] = useState({ requested, quizArrivals: 0 });
  if (requested !== last.requested) {
    setLast({ requested, quizArrivals: last.quizArrivals + (requested === 'quiz' ? 1 : 0) });
    if (requested) setSection(requested);
  }
  useEffect(() => {
    // Cleared once used: otherwise it would apply again at the next start, and a second link to the same
    // section would change nothing.
    if (requested) navigation.setParams({ section: undefined });
  }, [requested, navigation]);
  return { section, setSection, quizArrivals: last.quizArrivals };
}

/**
 * Mounts its content when first opened, after the tap has been painted. Later it only hides the content, which
 * keeps the scroll position and the loaded data.
 */
function Section({ isOpen, children }: { isOpen: boolean; children: () => ReactNode }) {
  const [wasOpened, setOpened] = useState(false);
  useEffect(() => {
    if (isOpen) startTransition(() => setOpened(true));
  }, [isOpen]);
  return (
    wasOpened && (
      <View className={isOpen ? 'flex-1' : 'hidden'}>
        <Memoized render={children} />
      </View>
    )
  );
}

/** Keeps its content from re-rendering when another section opens. */
function Memoized({ render }: { render: () => ReactNode }) {
  'use memo';
  return render();
}

function Page({ blurb, getContent }: { blurb: string; getContent: () => ComponentType }) {
  const { bottom } = useSafeAreaInsets();
  const paddingBottom = bottom + useDockClearance();
  const [Content] = useState(getContent);
  return (
    <ScrollView
      contentContainerClassName="grow gap-4 px-4 pt-3"
      contentContainerStyle={{ paddingBottom }}
      keyboardShouldPersistTaps="handled"
    >
      <Text className="text-sm/6 text-secondary">{blurb}</Text>
      <Content />
    </ScrollView>
  );
}
