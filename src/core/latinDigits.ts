/** Latin digits in every formatted number: a phone in Marathi would otherwise mix १४१ with 73%. */
export const LATIN_DIGITS = { numberingSystem: 'latn' } as const;
