const numbers = new Intl.NumberFormat();

/** "1,234", as the phone's language has it. For lists: `toLocaleString` looks it up every time. */
export const grouped = (count: number): string => numbers.format(count);
