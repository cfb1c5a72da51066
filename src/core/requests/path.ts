/**
 * An address with its values encoded, each as one segment: path`/todos/${id}`. A value may come from
 * a link that somebody sent, and must not lead the request elsewhere.
 */
export function path(parts: TemplateStringsArray, ...values: (string | number)[]): string {
  return parts.reduce((address, part, index) => address + segment(values[index - 1]) + part);
}

function segment(value: string | number | undefined): string {
  const text = String(value);
  // Even encoded, "." and ".." would mean "here" and "up", not an item of that name.
  if (text === '.' || text === '..') throw new Error(`"${text}" names no item`);
  return encodeURIComponent(text);
}
