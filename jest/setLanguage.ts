const { DateTimeFormat, NumberFormat } = Intl;

type Format = new (language?: string, options?: object) => object;

/** Gives the phone a language, whatever the computer's is. Formats that were made before keep theirs. */
export function setLanguage(phones: string): void {
  const inLanguage = {
    construct: (Format: Format, [language = phones, options]: [string?, object?]) =>
      new Format(language, options),
  };
  Intl.DateTimeFormat = new Proxy(DateTimeFormat, inLanguage);
  Intl.NumberFormat = new Proxy(NumberFormat, inLanguage);
}
