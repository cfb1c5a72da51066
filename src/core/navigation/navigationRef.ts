import { createNavigationContainerRef } from '@react-navigation/native';

type Routes = ReactNavigation.RootParamList;

/** A route with its parameters, for callers that navigate later. */
export type RoutePair = {
  [Name in keyof Routes]: [name: Name, params?: Routes[Name]];
}[keyof Routes];

/** The app's one navigation container, for code outside screens. */
export const navigationRef = createNavigationContainerRef<Routes>();

type Navigate = (name: string, params?: object) => void;

/** The tab navigators ignore a parameter object that they have seen: a constant link would work only once. */
const copyOf = (params: { params?: object }): object =>
  params.params ? { ...params, params: copyOf(params.params) } : { ...params };

/** Does nothing before the container is ready. */
export function navigateTo(...[name, params]: RoutePair): void {
  if (navigationRef.isReady())
    (navigationRef.navigate as Navigate)(name, params && copyOf(params as object));
}

type StudyTarget = NonNullable<Extract<Routes['Tabs'], { screen: 'Study' }>['params']>;
type StudySection = NonNullable<StudyTarget['screen']>;
/** The parameters of a section of the syllabus browser. */
export type BrowseParams = Extract<StudyTarget, { screen: 'Subject' }>['params'];

/** The route pair of a section of the Study tab; only Subject and Exam read parameters. */
export function studyRoute(section: StudySection = 'Subject', params?: BrowseParams): RoutePair {
  return ['Tabs', { screen: 'Study', params: { screen: section, params } as StudyTarget }];
}

/** Opens the quiz section of the Play tab. Links without a section leave the tab as it was. */
export const DAILY_QUIZ: RoutePair = ['Tabs', { screen: 'Quiz', params: { section: 'quiz' } }];

/** Opens the Analysis tab at its top. */
export const ANALYSIS: RoutePair = ['Tabs', { screen: 'Profile', params: { isFromTop: true } }];

/** Opens a section of the Study tab through a screen's own navigation object. */
export function goStudy(
  navigation: { navigate: (...args: never[]) => void },
  section?: StudySection,
  params?: BrowseParams,
): void {
  (navigation.navigate as Navigate)(...(studyRoute(section, params) as [string, object]));
}
