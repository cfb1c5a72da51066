/** Study text as every position in it is counted: with plain line feeds, and accents composed. */
export const plainText = (text: string | undefined): string =>
  (text ?? '').replace(/\r\n/g, '\n').replace(/\r/g, '').normalize('NFC');
