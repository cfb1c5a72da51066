/** As it may stand in a script of a page: nothing in it can end the script. */
export const scriptValue = (value: unknown): string =>
  JSON.stringify(value).replace(
    /[<\u2028\u2029]/g,
    (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

interface ScriptedPage {
  lang?: string;
  /** The global by which the script finds what it begins with. */
  startName: string;
  start: unknown;
  script: string;
}

/** A page for a web view that its script builds. */
export const scriptedPage = ({ lang = 'en', startName, start, script }: ScriptedPage): string =>
  `<!doctype html>
<html lang="${lang}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
</head>
<body>
<script>window.${startName} = ${scriptValue(start)}</script>
<script>${script}</script>
</body>
</html>`;
