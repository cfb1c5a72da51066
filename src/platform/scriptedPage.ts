/** Writes a value as JavaScript source. Escapes "<": a text with `</script>` would end the inline script. */
export const scriptValue = (value: unknown): string =>
  JSON.stringify(value).replace(
    /[<\u2028\u2029]/g,
    (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

interface ScriptedPage {
  lang?: string;
  /** The name of the global variable that holds `start`. */
  startName: string;
  /** The data that the script begins with. */
  start: unknown;
  script: string;
}

/** A nonce that no text in the page can guess. */
export const makeNonce = (): string =>
  [Math.random(), Math.random()].map((part) => part.toString(36).slice(2)).join('');

/** The page's security policy: only its own scripts run, only pictures and media are loaded, and no form is sent. */
const policy = (nonce: string) =>
  `default-src 'none'; script-src 'nonce-${nonce}'; style-src 'unsafe-inline'; ` +
  `img-src * data: blob:; media-src * data: blob:; form-action 'none'; base-uri 'none'`;

/** A page for a web view; `script` builds its content. */
export function scriptedPage({ lang = 'en', startName, start, script }: ScriptedPage): string {
  const nonce = makeNonce();
  return `<!doctype html>
<html lang="${lang}">
<head>
<meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${policy(nonce)}">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
</head>
<body>
<script nonce="${nonce}">window.${startName} = ${scriptValue(start)}</script>
<script nonce="${nonce}">${script}</script>
</body>
</html>`;
}
