import { render, screen } from '@testing-library/react-native';
import { BrowseShareCard } from './BrowseShareCard';

test.each([
  [0, '0', '0'],
  [9999, '9,999', '9,999'],
  [10000, '10,000', '10K'],
  [12500, '12,500', '13K'],
  [123456, '1,23,456', '123K'],
  [1234567, '12,34,567', '1234.6K'],
])('%i questions are written in full and in short', (questionCount, full, short) => {
  render(<BrowseShareCard title="Polity" questionCount={questionCount} lang="default" />);
  const figures = screen.getAllByText(/^[\d,.]+K?$/).map(({ props }) => props.children);
  expect(figures).toEqual([full, short]);
});

test('what is not known is left out', () => {
  const unknown = { questionCount: null, childCount: 0, level: '' };
  render(<BrowseShareCard title="Polity" {...unknown} lang="default" />);
  expect(screen.queryByText(/^(practice questions|questions|topics|level|NaN|0)$/i)).toBeNull();
  screen.rerender(<BrowseShareCard title="Polity" childCount={3} lang="marathi" />);
  expect(screen.getByText('विषय')).toBeTruthy();
});
