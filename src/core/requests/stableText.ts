/**
 * One text for equal values, whatever the order of their fields. Keys of stored answers are made of
 * it: each cache keeps its own texts for what is absent and for what JSON can't write.
 */
export function stableText(value: unknown, absent: string, unwritable: string): string {
  const inner = (part: unknown) => stableText(part, absent, unwritable);
  if (value === undefined) return absent;
  if (Array.isArray(value)) return `[${value.map(inner).join(',')}]`;
  if (value !== null && typeof value === 'object') {
    const fields = Object.entries(value)
      .filter(([, field]) => field !== undefined)
      .sort(([a], [b]) => (a < b ? -1 : 1))
      .map(([name, field]) => `${JSON.stringify(name)}:${inner(field)}`);
    return `{${fields.join(',')}}`;
  }
  const isWritable = value === null || ['string', 'number', 'boolean'].includes(typeof value);
  return isWritable ? JSON.stringify(value) : unwritable;
}
