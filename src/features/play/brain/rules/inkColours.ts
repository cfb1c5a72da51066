/** The colours of the colour games, in the order in which they come into play. */
export const INK_COLOURS = [
  { id: 'red', label: 'Red', hex: '#dc2626' },
  { id: 'blue', label: 'Blue', hex: '#2563eb' },
  { id: 'green', label: 'Green', hex: '#16a34a' },
  { id: 'yellow', label: 'Yellow', hex: '#ca8a04' },
  { id: 'purple', label: 'Purple', hex: '#9333ea' },
  { id: 'orange', label: 'Orange', hex: '#ea580c' },
] as const;
