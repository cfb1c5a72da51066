/** The app's own numbers are written so: a phone in Marathi would mix १४१ with 73%. */
export const FIGURES = { numberingSystem: 'latn' } as const;
