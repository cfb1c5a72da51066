/**
 * The same text for equal values, whatever the order of their fields: part of the keys of stored answers. `absent`
 * stands for undefined, `unwritable` for what JSON can't write; each cache has its own texts for them.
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
