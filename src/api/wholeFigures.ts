/** A wrong answer costs a fraction of a mark. */
const IN_HUNDREDTHS = ['score', 'maxScore'];

/**
 * A `transformResponse` that rounds every number of an answer: a service may send 66.66666666666667. A field that needs
 * its decimals, such as 12.4, must be listed in `IN_HUNDREDTHS`.
 * Not for an average from which other figures are computed: `percentText` rounds such a one where it is shown.
 */
export function wholeFigures<Answer>(answer: unknown): Answer {
  return rounded(answer) as Answer;
}

function rounded(value: unknown, name = ''): unknown {
  if (typeof value === 'number') {
    return IN_HUNDREDTHS.includes(name) ? Math.round(100 * value) / 100 : Math.round(value);
  }
  if (Array.isArray(value)) return value.map((entry) => rounded(entry));
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([field, part]) => [field, rounded(part, field)]),
  );
}
