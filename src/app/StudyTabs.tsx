import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { useNavigation } from '@react-navigation/native';
import { Platform } from 'react-native';
import { goStudy } from '../core/navigation/navigationRef';
import { useCurrentUser } from '../core/session/useCurrentUser';
import { BrowseScreen } from '../features/practise/browse/BrowseScreen';
import { EbookLibraryScreen } from '../features/read/library/EbookLibraryScreen';
import { TodayScreen } from '../features/plan/today/TodayScreen';
import { withAuthGate } from '../ui/AuthGate';
import { SwipeSections } from '../ui/swipe/SwipeSections';
import { createOnce, type GetScreen } from './getScreen';
import type { StudyTabParams } from './routes';
import { withScreenBoundary } from './ScreenBoundary';
import { StudyTopBar } from './StudyTopBar';

const TopTabs = createMaterialTopTabNavigator<StudyTabParams>();

const SECTIONS = ['Today', 'Subject', 'Exam', 'Ebooks'] as const;
type Section = (typeof SECTIONS)[number];

const section = (name: Section, getScreen: GetScreen) =>
  createOnce(() => {
    const Screen = getScreen();
    return function StudySection() {
      const navigation = useNavigation();
      return (
        <SwipeSections
          tab="Study"
          sections={SECTIONS}
          active={name}
          onChange={(next) => goStudy(navigation, next)}
        >
          <Screen />
        </SwipeSections>
      );
    };
  });

const sections = {
  Today: section('Today', () => withAuthGate(TodayScreen, { title: 'Sign in to see your day' })),
  Subject: section('Subject', () => BrowseScreen),
  Exam: section('Exam', () => BrowseScreen),
  Ebooks: section('Ebooks', () => EbookLibraryScreen),
};

/**
 * A browser scrolls an `overflow: hidden` box to what gets the focus: while the sections slide, that would leave them
 * between two tabs for good. React Native doesn't know "clip".
 */
const unscrollable = Platform.OS === 'web' && ({ overflow: 'clip' } as object);

/** The Study tab: Today for signed-in users, the syllabus and the library for everybody. */
export function StudyTabs() {
  const home = useCurrentUser() ? 'Today' : 'Subject';
  return (
    <TopTabs.Navigator
      initialRouteName={home}
      backBehavior="initialRoute"
      screenLayout={withScreenBoundary}
      screenOptions={{ swipeEnabled: false, lazy: true }}
      style={unscrollable}
      tabBar={(bar) => <StudyTopBar {...bar} />}
    >
      <TopTabs.Screen name="Today" getComponent={sections.Today} />
      <TopTabs.Screen
        name="Subject"
        getComponent={sections.Subject}
        initialParams={{ section: 'subject' }}
      />
      <TopTabs.Screen
        name="Exam"
        getComponent={sections.Exam}
        initialParams={{ section: 'exam' }}
      />
      <TopTabs.Screen name="Ebooks" getComponent={sections.Ebooks} options={{ title: 'eBooks' }} />
    </TopTabs.Navigator>
  );
}
