import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { DayPicker } from './DayPicker';

const bounds = { first: '2026-12-20', last: '2027-01-10' };

function Picker({ first, last }: Partial<typeof bounds>) {
  const [day, setDay] = useState('');
  return <DayPicker chosen={day} today="2026-12-25" first={first} last={last} onChoose={setDay} />;
}

const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => fireEvent.press(button(name));

test('a day is chosen by its full name, in any month', () => {
  render(<Picker />);
  press('Previous month');
  press('Previous month');
  press('Saturday, Oct 31, 2026');
  expect(button('Saturday, Oct 31, 2026')).toBeSelected();
  press('Next month');
  expect(screen.getByRole('header')).toHaveTextContent('November 2026');
});

test('nothing beyond the ends can be chosen or shown', () => {
  render(<Picker {...bounds} />);
  expect(button('Previous month')).toBeDisabled();
  expect(button('Saturday, Dec 19, 2026')).toBeDisabled();
  press('Sunday, Dec 20, 2026');
  expect(button('Sunday, Dec 20, 2026')).toBeSelected();
  press('Next month');
  expect(button('Next month')).toBeDisabled();
  expect(button('Sunday, Jan 10, 2027')).toBeEnabled();
  expect(button('Monday, Jan 11, 2027')).toBeDisabled();
});
