import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { FlashCardListSheet } from './FlashCardListSheet';

const cards = ['मूलभूत कर्तव्ये\\nकोणती?', 'Repo rate', 'Reverse repo\nrate'].map((concept, at) => ({
  _id: `c${at + 1}`,
  concept,
  detail: '',
}));
const onJump = jest.fn();
const onToggleBookmark = jest.fn();
const onClose = jest.fn();

function Sheet() {
  const [search, setSearch] = useState('');
  return (
    <FlashCardListSheet
      visible
      cards={cards}
      index={0}
      savedIds={new Set(['c3'])}
      search={search}
      onSearch={setSearch}
      onJump={onJump}
      onToggleBookmark={onToggleBookmark}
      onClose={onClose}
    />
  );
}

test('cards that a search finds keep their numbers, and a tap jumps to the right one', () => {
  render(<Sheet />);
  const found = (text: string) => {
    fireEvent.changeText(screen.getByPlaceholderText('Search cards…'), text);
    return screen.queryAllByText(/^\d+\.$/).map(({ props }) => props.children as string);
  };
  expect(screen.getByText('All Cards (3)')).toBeTruthy();
  expect(found('कर्तव्ये कोणती')).toEqual(['1.']);
  expect(found(' REPO RATE ')).toEqual(['2.', '3.']);
  expect(found('bank')).toEqual([]);
  expect(screen.getByText('No matches.')).toBeTruthy();

  expect(found('reverse')).toEqual(['3.']);
  expect(screen.getByLabelText('Saved')).toBeTruthy();
  const row = screen.getByText('Reverse repo rate');
  fireEvent(row, 'longPress');
  expect(onToggleBookmark).toHaveBeenCalledWith(cards[2]);
  expect([onJump, onClose].some(({ mock }) => mock.calls.length > 0)).toBe(false);
  fireEvent.press(row);
  expect(onJump).toHaveBeenCalledWith(2);
});
