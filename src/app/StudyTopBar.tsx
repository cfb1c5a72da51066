import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { DrawnIcon, featherIcon, GraduationCap, type IconComponent } from '../ui/icons';
import { SectionTabs } from '../ui/SectionTabs';

const OpenBook = featherIcon('book-open');
const MarkedBook: IconComponent = (look) => (
  <DrawnIcon
    {...look}
    path="M5 19.5V4.5A2.5 2.5 0 0 1 7.5 2H20v20H7.5a2.5 2.5 0 0 1 0-5H20M10 2v8l3-2 3 2V2"
  />
);
const icons: Record<string, IconComponent> = {
  Today: featherIcon('target'),
  Exam: GraduationCap,
  Ebooks: MarkedBook,
};

/** The sections of the Study tab. The navigation library's own bar takes longer to open than a section. */
export function StudyTopBar({ state, descriptors, navigation }: MaterialTopTabBarProps) {
  const open = state.routes[state.index]?.key;
  return (
    <SectionTabs
      sections={state.routes.map(({ key, name }) => ({
        key,
        label: descriptors[key]!.options.title ?? name,
        icon: icons[name] ?? OpenBook,
      }))}
      open={open}
      onPress={(key) => {
        const press = { type: 'tabPress', target: key, canPreventDefault: true } as const;
        const { name, params } = state.routes.find((route) => route.key === key)!;
        if (navigation.emit(press).defaultPrevented || key === open) return;
        // Without `params` the section would forget what it was opened for.
        navigation.navigate(name, params);
      }}
    />
  );
}
