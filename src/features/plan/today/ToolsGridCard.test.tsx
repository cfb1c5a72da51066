import { fireEvent, render, screen } from '@testing-library/react-native';
import { kv } from '../../../core/kv';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { ToolsGridCard } from './ToolsGridCard';

const opened = jest.spyOn(navigationRef, 'navigate').mockImplementation(() => {});
jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);

const startFlashStudy = jest.fn();
const counts = { mistakes: 100, 'power-check': 7, 'revision-schedule': 0, todo: 0 };
const openCard = () => render(<ToolsGridCard counts={counts} onFlashStudy={startFlashStudy} />);
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('the tools stay folded away or open, as the user left them', () => {
  const tool = () => screen.queryByRole('button', { name: 'Subjects' });
  kv.set('pl-today-tools-open', '"true"');
  const first = openCard();
  expect(tool()).toBeNull();
  press('All your tools');
  expect(tool()).toBeTruthy();
  first.unmount();
  openCard();
  expect(tool()).toBeTruthy();
  press('All your tools');
  expect(tool()).toBeNull();
  expect(kv.getString('pl-today-tools-open')).toBe('false');
});

test('a tool tells how much waits there, and opens', () => {
  kv.set('pl-today-tools-open', 'true');
  openCard();
  expect(screen.getByText('99+')).toBeTruthy();
  for (const name of ['Mistakes, 100', 'Power Check, 7', 'To-Do', 'Brain Games', 'Exams'])
    press(name);
  expect(opened.mock.calls).toEqual([
    ['Mistakes', undefined],
    ['PowerCheck', undefined],
    ['Todo', undefined],
    ['Tabs', { screen: 'Quiz', params: { section: 'brain' } }],
    ['Tabs', { screen: 'Study', params: { screen: 'Exam' } }],
  ]);
  press('Flash Study');
  expect(startFlashStudy).toHaveBeenCalledTimes(1);
  const busyTools = () => screen.queryAllByRole('button', { busy: true });
  expect(busyTools()).toEqual([]);
  screen.rerender(
    <ToolsGridCard counts={counts} onFlashStudy={startFlashStudy} isFlashStudyBusy />,
  );
  expect(busyTools()).toEqual([screen.getByRole('button', { name: 'Flash Study' })]);
});
