export const explains = 'Both A and R are true, and R explains A';
export const doesNotExplain = 'Both A and R are true, but R does not explain A';
export const onlyAssertion = 'A is true, but R is false';
export const onlyReason = 'A is false, but R is true';

/** The four options of every assertion and reason question. */
export const reasonOptions = [explains, doesNotExplain, onlyAssertion, onlyReason];
