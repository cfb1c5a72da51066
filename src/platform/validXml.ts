const NOT_IN_XML = /[^\t\n\r\u0020-\ud7ff\ue000-\ufffd\u{10000}-\u{10ffff}]/gu;

/** Without the characters that XML forbids: one of them, such as half an emoji, makes a whole picture invalid. */
export const validXml = (text: string): string => text.replace(NOT_IN_XML, '');
