import {
  CommonActions,
  createNavigatorFactory,
  TabRouter,
  useLinkBuilder,
  useNavigationBuilder,
  type DefaultNavigatorOptions,
  type NavigationProp,
  type ParamListBase,
  type TabActionHelpers,
  type TabNavigationState,
  type TypedNavigator,
} from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { View } from 'react-native';
import { TabPage, TabPages } from '../platform/TabPage';
import type { IconComponent } from '../ui/icons';
import { TabBar } from './TabBar';

// The navigation library's own tabs take twice as long to change: they animate, measure and draw a
// header for each screen, also where none of it is wanted.

type State = TabNavigationState<ParamListBase>;

interface TabOptions {
  /** The label in the bar, if it differs from the route's name. */
  title?: string;
  icon: IconComponent;
  /** There is something new in the tab. */
  hasDot?: boolean;
}

type TabEvents = { tabPress: { canPreventDefault: true } };

type TabNavigation<Params extends ParamListBase> = NavigationProp<
  Params,
  keyof Params,
  undefined,
  TabNavigationState<Params>,
  TabOptions,
  TabEvents
>;

type Props = DefaultNavigatorOptions<
  ParamListBase,
  undefined,
  State,
  TabOptions,
  TabEvents,
  TabNavigation<ParamListBase>
>;

const useTabs = (props: Props) =>
  useNavigationBuilder<State, object, TabActionHelpers<ParamListBase>, TabOptions, TabEvents>(
    TabRouter,
    props,
  );

function TabView({ state, descriptors, navigation }: Omit<ReturnType<typeof useTabs>, 'render'>) {
  const open = state.routes[state.index]!.key;
  const { buildHref } = useLinkBuilder();
  // A tab's screen is mounted when the tab is first opened, and then stays.
  const [opened, setOpened] = useState([open]);
  if (!opened.includes(open)) setOpened([...opened, open]);

  const press = useCallback(
    (tab: string) => {
      const { index, routes } = navigation.getState();
      const { key, name, params } = routes.find((route) => route.name === tab)!;
      const event = navigation.emit({ type: 'tabPress', target: key, canPreventDefault: true });
      if (event.defaultPrevented || routes[index]!.key === key) return;
      // Without `params` the tab would forget what it was opened for.
      navigation.dispatch(CommonActions.navigate(name, params));
    },
    [navigation],
  );

  return (
    <View className="flex-1">
      <View className="flex-1 overflow-hidden bg-bg">
        <TabPages>
          {state.routes.map(
            ({ key }) =>
              opened.includes(key) && (
                <TabPage key={key} isShown={key === open}>
                  {descriptors[key]!.render()}
                </TabPage>
              ),
          )}
        </TabPages>
      </View>
      <TabBar
        tabs={state.routes.map(({ key, name, params }) => {
          const { title = name, ...options } = descriptors[key]!.options;
          return { ...options, name, label: title, href: buildHref(name, params) };
        })}
        open={state.routes[state.index]!.name}
        onPress={press}
      />
    </View>
  );
}

function TabNavigator(props: Props) {
  const { render, ...tabs } = useTabs(props);
  return render(<TabView {...tabs} />);
}

/** A tab navigator with a bar below its screens. */
export const createTabNavigator = <Params extends ParamListBase>() =>
  createNavigatorFactory(TabNavigator)() as TypedNavigator<{
    ParamList: Params;
    NavigatorID: undefined;
    State: TabNavigationState<Params>;
    ScreenOptions: TabOptions;
    EventMap: TabEvents;
    NavigationList: { [Name in keyof Params]: TabNavigation<Params> };
    Navigator: typeof TabNavigator;
  }>;
