import { textOf } from '../../core/fields';

/** Escapes a value for use between tags or in a double-quoted attribute. */
export const esc = (value: unknown) =>
  textOf(value)
    .replace(/&/g, '&amp;')
    .replace(/</g, '&lt;')
    .replace(/>/g, '&gt;')
    .replace(/"/g, '&quot;');

/** Escapes a value and keeps its line breaks. */
export const escLines = (value: unknown) => esc(value).replaceAll('\n', '<br>');

/** Wraps HTML in an element. Empty HTML stays empty. */
export const element = (tag: string, look: string, html: string) =>
  html && `<${tag} style="${look}">${html}</${tag}>`;

export const optionLetter = (index: number) => 'ABCDEFGH'[index] ?? String(index + 1);
