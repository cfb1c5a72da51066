import { textOf } from '../../core/fields';

/** A value as text that can't become markup, between tags and in a double-quoted attribute. */
export const esc = (value: unknown) =>
  textOf(value)
    .replace(/&/g, '&amp;')
    .replace(/</g, '&lt;')
    .replace(/>/g, '&gt;')
    .replace(/"/g, '&quot;');

/** Keeps line breaks; questions write one as a backslash and an "n". */
export const escLines = (value: unknown) =>
  esc(textOf(value).replace(/\\n/g, '\n')).replace(/\r?\n/g, '<br>');

/** An element around some HTML, and nothing around nothing. */
export const element = (tag: string, look: string, html: string) =>
  html && `<${tag} style="${look}">${html}</${tag}>`;

export const optionLetter = (index: number) => 'ABCDEFGH'[index] ?? String(index + 1);
