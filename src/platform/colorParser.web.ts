/** Replaces a colour library in the browser, which takes colours in every form: none is parsed. */
export const parse = () => undefined;
