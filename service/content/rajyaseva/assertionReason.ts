export const reasonExplains = 'A आणि R दोन्ही योग्य असून R हे A चे योग्य स्पष्टीकरण आहे';
export const reasonUnrelated = 'A आणि R दोन्ही योग्य आहेत; परंतु R हे A चे योग्य स्पष्टीकरण नाही';
export const onlyAssertion = 'A योग्य आहे; परंतु R अयोग्य आहे';
export const onlyReason = 'A अयोग्य आहे; परंतु R योग्य आहे';

export const assertionReasonOptions = [reasonExplains, reasonUnrelated, onlyAssertion, onlyReason];
