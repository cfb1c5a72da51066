/*
 * Puts something on the clipboard from a helper page, pastes it into the note editor by keyboard
 * and compares the result with what the source showed. The copy helpers and `openNote` both
 * replace the content of the tab they are given, so a foreign source is copied before its note is
 * opened, or in a second tab; the clipboard outlasts both and is what they share. Results are read
 * in two ways: the stored HTML through `saved()`, and the text as laid out or as measured in the
 * frame. The long samples mostly feed two tables of cases that `expectSeen` runs; the tests after
 * them cover undo, lines around tables, dragging, copying out of a note, colours and links.
 */
import type { Locator, Page } from '@playwright/test';
import { deckRoute } from '../service/data/decks';
import { noteDocument } from '../src/features/organise/notes/editor/noteDocument';
import { expect, shot, test } from './fixtures';
import { copyPlain, openNote } from './notePage';
import { changeStorage, openRoute } from './phone';
import { openReader } from './readerPage';

test.use({ data: 'decks' });

/**
 * Compared as plain text, so the blanks and the order of the parts have to match what the note
 * stores. It is looked for in the reader's copy, and taken out there before the check that no
 * other colour is left.
 */
const YELLOW = 'background-color: rgba(253, 224, 71, 0.8);';

/** As a phone holds a copied page: nothing cleans it on the way. */
async function copy(page: Page, html: string, plain = '') {
  // The input is a place for the focus, with nothing selected in it. What lands on the clipboard
  // comes from the listener below.
  await page.setContent('<input autofocus>');
  await page.locator('input').focus();
  await page.evaluate(
    ([copied, words]) => {
      const fill = (event: ClipboardEvent) => {
        event.clipboardData!.setData('text/html', copied);
        event.clipboardData!.setData('text/plain', words);
        // Without this the browser would do its own copy of the selection and ignore both values
        // set above.
        event.preventDefault();
      };
      // Has to be in place before the keys are pressed below, since it alone supplies the content.
      // `once` limits it to that single copy.
      document.addEventListener('copy', fill, { once: true });
    },
    [html, plain] as const,
  );
  await page.keyboard.press('Control+c');
}

/** As somebody selects a whole page and copies it: the browser writes its styles into the copy. */
async function copyPage(page: Page, html: string) {
  // Here the HTML is laid out first, so its style sheet decides what the browser selects and which
  // styles it writes out. Samples that need their markup to arrive exactly as written go through
  // `copy` instead.
  await page.setContent(html);
  await page.keyboard.press('Control+a');
  await page.keyboard.press('Control+c');
}

/** As a finger selects it there, from one word to another. */
async function copyBetween(page: Page, html: string, from: string, to: string) {
  await page.setContent(html);
  await page.evaluate(
    ([first, last]) => {
      const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
      // Both searches share one walker, so the second goes on from where the first stopped: `to`
      // must stand in the same text node as `from` or in a later one. Each must lie whole within a
      // single text node, because the loop ends on a match alone. It starts at the body, whose
      // `nodeValue` is null, hence the `?.`.
      const find = (words: string) => {
        while (!texts.currentNode.nodeValue?.includes(words)) texts.nextNode();
        return texts.currentNode as Text;
      };
      const start = find(first);
      // Offsets within the text nodes, so a selection may begin and end inside a word. In ROWS,
      // 'ulation' starts at 3 of 'Population 2011' and '11,23' ends at 5 of '11,23,74,333', which
      // gives 'ulation 2011 11,23'.
      const startAt = start.data.indexOf(first);
      const end = find(last);
      getSelection()!.setBaseAndExtent(start, startAt, end, end.data.indexOf(last) + last.length);
    },
    [from, to] as const,
  );
  await page.keyboard.press('Control+c');
}

/** All that the page offers, numbers and buttons among it. */
async function copyNotesOfReader(page: Page) {
  // The entries begin with figures on purpose: a list number that ran into its text would read
  // '11947: Independence' or '250 % of the states', which the expected lines would catch.
  const { frame } = await openReader(page, {
    text: 'Writs',
    blocks: [
      { type: 'LIST', style: 'NUMBERED', items: ['1947: Independence', '50 % of the states'] },
      { type: 'MINDMAP', branches: [{ label: 'Years', children: ['1947', '1950'] }] },
      { type: 'QUESTION', question: 'When?', options: ['1947', '1950'], answer: '1950' },
    ],
    aids: { mnemonics: [], examTraps: ['50 % or more'], comparisonTables: [] },
  });
  // Moves the focus into the reader's frame. Control+A acts where the focus is, so without the
  // click it would select in the surrounding page.
  await frame.locator('#content').click();
  await page.keyboard.press('Control+a');
  await page.keyboard.press('Control+c');
}

/** The text and the first box, as somebody selects them there. */
async function copyFromReader(page: Page) {
  // The highlight counts characters: 'Fundamental ' has 12, so 12 to 18 is just 'rights'. The dark
  // scheme makes the copy carry colours that would be wrong in a light note, and the line of
  // Devanagari stands next to a rule of dashes.
  const { frame } = await openReader(page, {
    text: 'Fundamental rights\n-----\nमूलभूत अधिकार सर्वांना आहेत.\nLast line',
    isDark: true,
    hls: [{ _id: 'a', text: 'rights', color: 'yellow', startOffset: 12, endOffset: 18 } as never],
    blocks: [{ type: 'FACT', title: 'Remember', text: 'Article 32\nand 226' }],
  });
  await frame.locator('#content').click();
  // The end is offset 0 within `#aids`, before its first child, so nothing inside that element is
  // copied. The fact box stands ahead of it and is.
  await frame.locator('body').evaluate((body) => {
    getSelection()!.setBaseAndExtent(body, 0, body.querySelector('#aids')!, 0);
  });
  await page.keyboard.press('Control+c');
}

/**
 * The focus comes first because a note that was just opened doesn't have it, and the key press
 * would go elsewhere. Where the caret is already in the note, focusing again leaves it there.
 */
async function paste(page: Page, text: Locator) {
  await text.focus();
  await page.keyboard.press('Control+v');
}

const FOREIGN = 'https://foreign.example';
/**
 * A message that would save an empty note, without the prefix that the page puts before its own.
 * Any trace of it in a test therefore came from the pasted HTML.
 */
const EMPTYING = `ReactNativeWebView.postMessage('{"type":"save","name":"","body":"","isChanged":true}')`;
/**
 * One sample for each way HTML can run, load or send something: frames, embedded objects, a form,
 * event attributes, a style sheet, a script and a script address. The double quotes are escaped
 * wherever the script stands within an attribute, or the attribute would end early. The harmless
 * words 'copied', 'form' and 'link' have to survive.
 */
const HOSTILE = `<p>copied <b>words</b></p>
  <iframe src="${FOREIGN}/frame"></iframe><iframe srcdoc="<script>${EMPTYING.replaceAll('"', '&quot;')}</script>"></iframe>
  <object data="${FOREIGN}/object"></object><embed src="${FOREIGN}/embed">
  <form method="post" action="${FOREIGN}/form"><input name="a" autofocus><button id="send">Send</button> form</form>
  <img src="data:," onerror="${EMPTYING.replaceAll('"', '&quot;')}"><svg onload="${EMPTYING.replaceAll('"', '&quot;')}"></svg>
  <link rel="stylesheet" href="${FOREIGN}/style"><script>${EMPTYING}</script>
  <a href="javascript:${EMPTYING.replaceAll('"', '&quot;')}">link</a>`;

test('a hostile page that is pasted runs, loads and sends nothing', async ({ page }) => {
  await copy(page, HOSTILE);
  // On a phone the page stands by itself, and every frame in it can post to the app.
  const posted: string[] = [];
  // Addresses of all requests that reach the route below. It has to stay empty to the end, also
  // after the HTML is put in past the paste.
  const asked: string[] = [];
  await page.exposeFunction('tell', (message: string) => posted.push(message));
  // Runs in each frame before the frame's own scripts, so that a pasted frame would find the
  // bridge as well. It takes effect with the next navigation, which is why `about:blank` is opened
  // after it and the note is set into that page.
  await page.addInitScript(() => {
    const tell = (window as unknown as { tell: (message: string) => void }).tell;
    window.ReactNativeWebView = { postMessage: tell };
  });
  // Answers in place of the network, and with a script that posts: a frame that did load would
  // show up twice, in `asked` and in `posted`.
  await page.route('**/*', (route) => {
    asked.push(route.request().url());
    return route.fulfill({ contentType: 'text/html', body: `<script>${EMPTYING}</script>` });
  });
  const start = { name: 'Writs', body: '<p>own</p>', isDark: false, spaceBelow: 0, secret: 'own:' };
  await page.goto('about:blank');
  // Set directly and not through `openNote`, which would put the note into a frame. Here the note
  // is the top page, and its messages arrive as strings with 'own:' in front.
  await page.setContent(noteDocument(start));
  const text = page.getByRole('textbox', { name: 'Note' });
  await paste(page, text);
  await expect(text).toContainText('copied words');
  // The words of the link stay in the note, so they can be tapped. Had its script address been
  // kept, the tap might run it.
  await text.getByText('link').tap();
  // Polled until the page saves of its own accord, since `__flush` isn't called in this test. Both
  // the prefix and the type are matched, so a forged save can't be mistaken for this one.
  const save = () => posted.find((message) => message.startsWith('own:{"type":"save"'));
  await expect.poll(save).toBeDefined();
  // The prefix isn't JSON and is cut off first.
  const { body } = JSON.parse(save()!.slice('own:'.length)) as { body: string };
  // The `s` flag lets the dots run across line breaks. The three words must come in their old
  // order, with the bold kept.
  expect(body).toMatch(/copied <b>words<\/b>.*form.*link/s);
  expect(body).not.toMatch(
    /<(iframe|object|embed|form|input|button|svg|link|script)|foreign|on\w+=/,
  );

  // The page itself holds, too, should something get past the cleaning.
  await text.evaluate((note, html) => {
    // Goes round the paste altogether. Scripts in a fragment made this way do run when they are
    // inserted, unlike those set through `innerHTML`, so this tries what the page itself permits.
    note.append(document.createRange().createContextualFragment(html));
  }, HOSTILE);
  // Tries to send the form, which has a foreign address as its action.
  await page.locator('#send').tap();
  // A fixed wait, because there is no event for something that doesn't happen.
  await page.waitForTimeout(500);
  expect(asked).toEqual([]);
  // Messages of the page itself are allowed and carry the prefix; whatever else was posted is
  // listed in the failure.
  expect(posted.filter((message) => !message.startsWith('own:'))).toEqual([]);
});

/** Of the letters that are hardest to read, as a contrast with what lies behind them. */
const worstContrast = (text: Locator) =>
  text.evaluate((note) => {
    // Reads the numbers of a computed colour and adds a 1. 'rgb(255, 0, 0)' becomes [255, 0, 0,
    // 1], so the fourth part is full opacity; 'rgba(253, 224, 71, 0.8)' has its own fourth part,
    // and the added 1 goes unused as the fifth.
    const partsOf = (color: string) => [...color.match(/[\d.]+/g)!.map(Number), 1];
    // Lays a colour over another by its opacity. The marker yellow at 0.8 over black gives 202.4,
    // 179.2 and 56.8; a fully transparent colour leaves what is below as it was.
    const over = (below: number[], color: string) => {
      const parts = partsOf(color);
      return below.map((part, at) => part + (parts[at]! - part) * parts[3]!);
    };
    // Approximate relative luminance with a plain power of 2.2. The 0.05 is added here already, so
    // two results can be divided directly: white is 1.05 and black 0.05, a contrast of 21.
    const brightness = (color: number[]) => {
      const [red, green, blue] = color.map((part) => (part / 255) ** 2.2);
      return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue! + 0.05;
    };
    // Goes up to the root first and paints the backgrounds on the way back down, so
    // half-transparent ones mix with what lies behind them. Black is the base and shows through
    // where no ancestor has an opaque background.
    const behind = (part: Element | null): number[] =>
      part ? over(behind(part.parentElement), getComputedStyle(part).backgroundColor) : [0, 0, 0];
    const texts = document.createTreeWalker(note, NodeFilter.SHOW_TEXT);
    const found: number[] = [];
    while (texts.nextNode()) {
      const { parentElement: part, textContent: words } = texts.currentNode;
      // Blanks between elements have no letters to read, and their parent's colours would distort
      // the result.
      if (!words!.trim()) continue;
      const back = behind(part);
      // The letters' colour is itself laid over the background, as it may be transparent too.
      // Sorting puts the darker value first, so the quotient is at least 1 for dark on light and
      // for light on dark.
      const [dark, light] = [back, over(back, getComputedStyle(part!).color)]
        .map(brightness)
        .sort((one, other) => one - other);
      found.push(light! / dark!);
    }
    // The worst text decides, not an average. Without any text this is Infinity, so a test that
    // relies on it has to make sure by other checks that something was pasted.
    return Math.min(...found);
  });

const WEB_PAGE = `<meta charset="utf-8"><div class="text" style="color: rgb(34, 34, 34); background-color: rgb(255, 255, 255); position: absolute">
  <h2 class="title" style="color: #111; font-weight: 400">Writs</h2>
  <p style="font-size: 9px; line-height: 1">The <a href="https://court.example/32" style="color: navy">Supreme Court</a> issues
  <span style="font-weight: 700; color: rgb(0,0,0)">habeas corpus</span> and <em>mandamus</em>, says <a href="www.example.in">this page</a>.</p>
  <ul class="row"><li style="color:black">मूलभूत अधिकार</li><li>Certiorari</li></ul>
  <table class="card" style="background: #fff; width: 900px"><tr><th style="background:#eee">Article</th><td>32</td></tr></table></div>`;
/**
 * The outer `b` is set to normal weight, so the paragraph isn't bold, though a span within it is.
 * Expecting '<p>Plain words,' and a span of weight 700 tells the two apart. The marks of the
 * fragment, the `o:p` element and the picture from a local disk are noise that mustn't show.
 */
const WORD_PROCESSOR = `<html xmlns:o="urn:schemas-microsoft-com:office:office"><head><style>p.MsoNormal { color: red }</style></head><body lang=EN-IN>
  <!--StartFragment--><h1 style='margin-top:12.0pt'><span style='font-size:16.0pt;font-family:"Calibri Light",sans-serif;color:#2F5496'>Federalism<o:p></o:p></span></h1>
  <p class=MsoNormal style='line-height:107%'><b style='font-weight:normal' id="docs"><span style='color:windowtext;background:white'>Plain words, </span>
  <span style='font-weight:700;color:#000000;background-color:transparent'>bold ones</span></b> <u>and <span style='mso-highlight:yellow;background:yellow'>marked</span></u></p>
  <p><img src="file:///C:/Temp/a.png"><s>struck</s> H<sub>2</sub>O</p><!--EndFragment--></body></html>`;

test('what is pasted keeps its structure and emphasis, and is read in both schemes', async ({
  page,
}) => {
  // Name, how it is copied, and pieces the stored HTML must contain. The copying is a function
  // because each one overwrites the clipboard and the tab; it may run only right before its own
  // paste.
  const sources: [string, () => Promise<void>, string[]][] = [
    [
      'web page',
      () => copy(page, WEB_PAGE),
      [
        '<h2>Writs</h2>',
        '<a href="https://court.example/32">Supreme Court</a>',
        '<a href="https://www.example.in">',
        '<span style="font-weight: 700;">habeas corpus</span> and <em>mandamus</em>',
        '<ul><li>मूलभूत अधिकार</li>',
        '<tr><th>Article</th><td>32</td></tr>',
      ],
    ],
    [
      'word processor',
      () => copy(page, WORD_PROCESSOR),
      [
        '<h1>Federalism</h1>',
        '<p>Plain words,',
        '<span style="font-weight: 700;">bold ones</span> <u>and marked</u>',
        '<p><s>struck</s> H<sub>2</sub>O',
      ],
    ],
    [
      'reader',
      () => copyFromReader(page),
      [
        `Fundamental <span style="${YELLOW}">rights</span>`,
        '<div>मूलभूत अधिकार सर्वांना आहेत.',
        'Article 32\nand 226',
      ],
    ],
  ];
  for (const [name, fill, parts] of sources) {
    // Before `openNote`, which then takes the tab over from the source page.
    await fill();
    const { text, command, saved } = await openNote(page, { isDark: true });
    await paste(page, text);
    const { body } = await saved();
    for (const part of parts) expect(body).toContain(part);
    // `replace` with a string takes out the first match alone, so one highlight is accepted and a
    // second would fail, as would any other colour, class, position or picture.
    expect(body.replace(YELLOW, '')).not.toMatch(/color|background|class|position|<img/);
    for (const isDark of [true, false]) {
      // Changes the scheme of the open note, so that the same pasted content is measured in both.
      // Colours brought along from the source would pass in one of them at most.
      await command('__setLook', { isDark, spaceBelow: 120 });
      expect(await worstContrast(text)).toBeGreaterThan(4.5);
      await shot(page, `${name}, ${isDark ? 'dark' : 'light'}`);
    }
    // A single step has to empty the note: the paste counts as one, and the changes of scheme add
    // none.
    await page.keyboard.press('Control+z');
    expect((await saved()).body).toBe('');
  }
});

/** A formula as pages set it: for screen readers in full, and drawn beside it for the eye. */
const formula = (math: string, drawn: string) =>
  `<span class="told"><math><semantics><mrow>${math}</mrow><annotation>TeX</annotation></semantics></math></span>` +
  `<span aria-hidden="true"><span class="part">${drawn}</span></span>`;
/**
 * Each formula reaches the clipboard twice, hidden as MathML and drawn, and must be read once.
 * '3×10' with a raised 8 has to stay a power, and 2 before a fraction needs a blank and brackets:
 * '2 1/(a + b)'. The last lines have a formula with an incomplete power, elements of unknown
 * names, a hidden text beside a picture, and a formula on a line of its own.
 */
const FORMULAS = `<style>
    .told { position: absolute; width: 1px; height: 1px; overflow: hidden; clip: rect(1px, 1px, 1px, 1px) }
    .up { position: relative; top: -0.4em } .high { vertical-align: super }
    .half { display: block } .over { display: inline-block; vertical-align: middle }
  </style>
  <p>A train covers ${formula('<mn>90</mn>', '90')} km in ${formula('<mn>2</mn>', '2')} hours.</p>
  <p>Light: ${formula('<mn>3</mn><mo>×</mo><msup><mn>10</mn><mn>8</mn></msup>', '3×10<span class="up">8</span>')} m/s,
  ${formula('<mn>2</mn><mfrac><mn>1</mn><mrow><mi>a</mi><mo>+</mo><mi>b</mi></mrow></mfrac>', '2<span class="over"><span class="half">1</span><span class="half">a+b</span></span>')} and
  <math><msqrt><mn>16</mn></msqrt><mo>=</mo><mn>4</mn></math></p>
  <p>10<span class="high">3</span> on the 1<sup>st</sup>, half copied: ${formula('<msup><mn>7</mn></msup>', '7')}</p>
  <p>Own names: <f-drawn aria-hidden="true">60</f-drawn><f-told class="told"><math><mn>60</mn></math></f-told>,
  a picture: <svg width="9"></svg><span class="told"><math><mn>70</mn></math></span>, a line:
  <math display="block"><mn>3</mn><mo>:</mo><mn>4</mn></math> end</p>`;
/**
 * The digits 1 to 8 are hidden in one way each, and all that can be seen is words, so a digit in
 * the result was hidden on the page. Many of the visible ones resemble the hidden: `.flat` has no
 * height and hides its 6, while `.least` has `height: 0` with a minimum of 30px and `.ratio` gets
 * its height from padding.
 */
const HALF_SEEN = `<style>
    .far { position: absolute; left: -9999px } .indent { display: block; text-indent: -999em }
    .clear { opacity: 0 } .cut { clip-path: inset(50%); position: absolute } .none { font-size: 0 }
    .flat { max-height: 0; overflow: hidden } .icon { font-family: 'Material Icons' }
    .none b { font-size: 15px } .veiled { visibility: hidden } .veiled i { visibility: visible }
    .pale { opacity: 0.6; color: white } .small { font-size: 0.8em; margin: 0; overflow: hidden }
    .low { height: 30px; overflow: hidden } .shape { clip-path: polygon(0 0, 100% 0, 100% 85%, 0 100%) }
    .new { opacity: 0; animation: in 1ms forwards } @keyframes in { to { opacity: 1 } }
    .cell { max-width: 0; overflow: hidden } .least { height: 0; min-height: 30px; overflow: hidden }
    .ratio { height: 0; padding-bottom: 56%; overflow: hidden } .grows { display: flex } .grows div { width: 0; flex: 1; overflow: hidden }
  </style>
  <p>seen<span class="far">1</span><span class="clear">2</span><span class="cut">3</span><span class="icon">4</span></p>
  <div class="indent">5</div><div class="flat">6</div><p class="none">7<b>sized</b></p>
  <p class="veiled">8<i>unveiled</i></p><p class="pale">pale</p><p class="small">small</p>
  <div class="low">low</div><div class="shape">shaped</div><p class="new">new</p>
  <div class="grows"><div>grown</div></div><div class="ratio">pictured</div>
  <div class="least">least</div><table width="99"><tr><td class="cell">cell</td></tr></table>`;
/**
 * Controls whose text belongs to the page. A button that fills a heading must leave a plain
 * heading, the options must stand on lines of their own, yet a button within a sentence must not
 * break it. Of the select, the chosen 32 counts and the 14 doesn't; the title inside the picture
 * isn't text at all.
 */
const FOLDED = `<style>h3 button { display: flex; justify-content: space-between; width: 100% }</style>
  <h3><button>What is <b>habeas corpus</b>?<svg width="9"><title>Open</title></svg></button></h3><div>It brings a body.</div>
  <details open><summary>How many writs?</summary>5 of them</details>
  <div><button>A. 10</button><button>B. 20</button></div>
  <div style="display: flex"><span>10</span><span>20</span></div>
  <label><input type="radio">Delhi</label><label><input type="radio">Patna</label>
  <p>A <button style="display: inline">writ</button>, Article <select><option>14<option selected>32</select></p>`;
/**
 * Kept apart because it is needed in two forms: as a rule in the style sheet of FRACTIONS, and
 * inline in OLD_FORMULAS, which goes through `copy` and so has no style sheet applied.
 */
const TOLD =
  'position: absolute; width: 1px; height: 1px; overflow: hidden; clip: rect(0, 0, 0, 0)';
/** As encyclopedias set it: one term above the other, with a sign for screen readers between them. */
const stacked = (term: number, other: number) =>
  `<span class="term"><span class="half">${term}</span><span class="told">/</span><span class="half over">${other}</span></span>`;
/**
 * A figure right before a fraction is the risk: 2 and 3/4 must become '2 3/4', as '23/4' would be
 * another number. Where the page has a hidden plus between them it is used, '2+1/2'. The signs
 * that forbid a line break add no blank, and the transparent '#' behind the heading is dropped.
 */
const FRACTIONS = `<style>
    .told { ${TOLD} } .half { display: block; margin: 0 0.1em } .over { border-top: 1px solid }
    .term { display: inline-block; vertical-align: -0.5em; font-size: 85%; line-height: 1 }
  </style>
  <p>Passed by <span>&NoBreak;${stacked(2, 3)}&NoBreak;</span> of those voting</p>
  <p>About 2<span class="told">+</span>${stacked(1, 2)} litres,
  2${stacked(3, 4)} or 2${formula('<mfrac><mn>1</mn><mn>2</mn></mfrac>', '½')} cups</p>
  <h2>Writs<a href="#writs" style="opacity: 0">#</a></h2>`;
/** What touched, and what stood apart by its place alone. */
const TOUCHING = `<style>
    .cap { display: block; float: left; padding-right: 6px; font-size: 48px; line-height: 40px }
    .whole { display: inline-block } .count { display: inline-flex } .row { display: flex; gap: 8px }
    .step { display: inline-block; margin-right: 4px } li { position: relative; padding-left: 24px }
    .left { float: left } .right { float: right } li b { position: absolute; left: 0 } .reveal { display: block }
  </style>
  <p><span class="cap">M</span>aharashtra has an area of 3,07,<span class="whole">713</span> km² since <span class="whole">2024</span><span class="whole">–25</span>,
  a <span class="whole">विद्या</span><span class="whole">र्थी</span> says.</p>
  <p>Votes: <span class="count"><span>96</span><span>.8</span></span> crore, <span class="whole"><span class="reveal">all</span></span> counted</p>
  <p><span class="step">1</span>1947: Independence</p><ul><li><b>2</b>50 % of the states</li></ul>
  <div class="row"><span>Area</span><span>713</span></div>
  <div><span class="left">Capital</span><span class="right">Mumbai</span></div>`;
/**
 * Boxes without a height that are held open by padding, in three spellings, with the words laid
 * over them. The index tells them apart: 0.5 %, 1.5 % and 2.5 %, so the result shows which
 * spelling was lost.
 */
const PICTURES = ['padding-top: 56%', 'padding: 56% 0 0', 'padding-bottom: 56%']
  .map(
    (shape, at) => `<div style="position: relative; height: 0; overflow: hidden; ${shape}">
    <p style="position: absolute; top: 0">Repo rate kept at ${at}.5 %</p></div>`,
  )
  .join('');
/** A fact box and the options of a question: of each one row is copied alone. */
const ROWS = `<style>
    .row { display: flex; justify-content: space-between } .key { width: 24px; border-radius: 50% }
    .row .name { text-transform: uppercase }
  </style>
  <label class="row" style="justify-content: start"><input type="radio"><b class="key">1</b><span>1947</span></label>
  <div class="row"><span class="name">Population 2011</span><span>11,23,74,333</span></div>
  <div class="row"><span>Growth 12</span><span>-5</span></div>
  <div class="row"><i>from 10</i><i>:</i><i>45 for 7</i><i>.</i><i>5 km</i><sup>2</sup></div>`;
/** Numbers that the page shows, and such that it doesn't. */
const NUMBERED = `<style>
    .bare, .own, .each li { list-style: none } .own { counter-reset: own } .own li { counter-increment: own }
    .own li::before { content: counter(own) '. ' }
  </style>
  <ol class="bare"><li>12. Who wrote it?</li></ol><ol class="each"><li>a) Who?</li></ol>
  <ol class="own"><li>counted</li></ol><ol reversed><li>last</li><li>first</li></ol><ul class="bare"><li>point</li></ul>`;
/**
 * The rows of the table are equations below each other and must become lines, '2x + 4 = 14' and 'x
 * = 5'. A fraction whose line has no thickness, in brackets, is a number of combinations: it is
 * expected as 5C2, raised and lowered, with a blank after the 3 so that nobody reads 35.
 */
const EQUATIONS = `<p>Solve:</p><math display="block"><mtable>
    <mtr><mtd><mn>2</mn><mi>x</mi><mo>+</mo><mn>4</mn></mtd><mtd><mo>=</mo><mn>14</mn></mtd></mtr>
    <mtr><mtd><mi>x</mi></mtd><mtd><mo>=</mo><mn>5</mn></mtd></mtr>
  </mtable></math>
  <p>Of 5 take 2: <math><mn>3</mn><mrow><mo>(</mo><mfrac linethickness="0"><mn>5</mn><mn>2</mn></mfrac><mo>)</mo></mrow><mo>=</mo><mn>30</mn></math></p>`;
/**
 * Children of a flex container are laid out as blocks, also a `sub` or `sup`, so 'H', '2' and 'O'
 * are separate boxes there. They must still come out as one word with its lowered figure. The
 * `.reset` one is lowered by its position and not by its alignment.
 */
const RAISED_OPTIONS = `<style>
    label, button { display: flex } .reset { position: relative; vertical-align: baseline; bottom: -0.25em; font-size: 75% }
  </style>
  <label><input type="radio">H<sub>2</sub>O</label><label><b>B</b><span>10<sup>8</sup> m</span></label>
  <button>CO<sub class="reset">2</sub></button><button style="display: block">3 × 10<sup>8</sup> m/s</button>`;
/** Two figures above each other, with a line between them that makes no fraction. */
const TILES = `<style>
    .tile { display: inline-block; border: 1px solid } .tile > * { display: block } .tile b, li { border-bottom: 1px solid }
    table { display: inline-table; border-collapse: collapse } td { border: 1px solid } ul { display: inline-block }
  </style>
  <p><span class="tile"><b>12</b><i>5</i></span></p><div><table><tr><td>13</td></tr><tr><td>6</td></tr></table></div>
  <div><ul><li>14</li><li>7</li></ul></div>`;
/**
 * Each link has room for an icon behind it, which looks like a blank. It must not become one
 * before a vowel sign that belongs to the word, before `'s` or before a danda, but 'more' and
 * 'here' are two words and need it.
 */
const ICONS = `<style>a { padding-right: 14px }</style><p><a href="https://a.example">महाराष्ट्र</a>ाच्या बातम्या:
  <a href="https://b.example">PIB</a>'s <a href="https://c.example">भारत</a>। <a href="https://d.example">more</a>here</p>`;
/**
 * Raised by a declaration of the word processor: above zero is expected as `super`, below zero as
 * `sub`, and 0pt as no style at all. It goes through `copy`, so that these declarations arrive
 * exactly as written.
 */
const RAISED_BY_PROCESSOR = `<p class=MsoNormal>10<span style='font-size:8.0pt;position:relative;top:-4.0pt;mso-text-raise:4.0pt'>8</span> m,
  CO<span style='position:relative;top:2.0pt;mso-text-raise:-2.0pt'>2</span>
  <span style='mso-text-raise:0pt'>level</span></p>`;
/** Words in pieces, whose styles alone say whether a blank is between them. */
const PIECES = `<style>
    .count { font-size: 32px; margin-right: 8px } .live { margin-left: 8px; font-size: 11px; padding: 2px 6px }
    .price { display: inline-flex; font-size: 20px } .price i, .small { font-size: 13px } .small { display: inline-block }
    .cap { float: left; font-size: 52px; line-height: 44px; padding-right: 4px } .number { margin-right: 10px }
    mark { padding: 0.2em } code { padding: 0.2em 0.4em; font-size: 85% }
  </style>
  <p><span class="count">36</span><span>districts</span></p><h2>Budget<span class="live">LIVE</span></h2>
  <p>Fee <b class="price"><span>₹</span><span>5</span><i>00</i></b> or ₹6<span class="small">00</span></p>
  <p><span class="cap">2</span>024 was a year of polls.</p>
  <p><b class="number">Q12.</b>Which con<mark>stitu</mark>tion has <code>list</code>s?</p>
  <p><span class="number">2023</span><span>45</span></p>`;
/** Not by the elements that are made for it. */
const MOVED = `<style>
    .up { position: relative; top: -0.5em; font-size: 0.7em } .high { vertical-align: 5px; font-size: 11px }
    .low { vertical-align: -4px; font-size: 11px } .small { font-size: 0.7em; position: relative }
    .term { display: inline-block; vertical-align: middle; font-size: 0.8em } .term span { display: block }
    .term .over, .page b { border-bottom: 1px solid } .page { display: inline-block } .page * { padding: 4px 8px }
  </style>
  <p>3 × 10<span class="up">8</span> m/s, 10<span class="high">-9</span> m, ruled.<span class="high">[<a href="#1">12</a>]</span></p>
  <p>H<span class="low">2</span>O, N<span class="small">ATO</span></p>
  <p>About <span class="term"><span class="over">3</span><span>4</span></span> of 2<span class="term"><span class="over">1</span><span>2</span></span> hours</p>
  <p>Page <span class="page"><b>1</b><a>2</a></span></p>`;
/** Web views up to 107 copy a formula without its content. */
const OLD_FORMULAS = `<p>covers <span style="${TOLD}"><math><semantics></semantics></math></span><span aria-hidden="true"><span>90</span></span>
  km in <span style="${TOLD}"><math></math></span><span aria-hidden="true">2</span> hours</p>`;
/**
 * Numbering that has to survive in three forms: a start at 3, a type on the list and a style on
 * the item. The wrapper is again a `b` that isn't bold. Of the second row the hidden 1 is dropped
 * and the 7 stays.
 */
const LIST = `<b style="font-weight:normal" id="docs"><ol start="3"><li><span>Third</span></li></ol><ol type="a"><li>letter</li></ol><ol><li style="list-style-type:lower-alpha">option</li></ol>
  <p><span>No bold, 145,534 </span><span style="font-weight:700">bold</span></p>
  <table><tr><td colspan="2">36.1</td></tr><tr><td style="display:none">1</td><td>7</td></tr></table></b>`;

/** What is copied, its lines in the note, and what shows there only in the markup. */
type Case = [name: string, fill: () => Promise<void>, lines: string[], parts?: string[]];

/**
 * Runs the cases one after the other on the same tab. Lines are compared in full and in order; the
 * optional parts are looked for in the stored HTML, because raised figures and numbering don't
 * show in plain text.
 */
async function expectSeen(page: Page, cases: Case[]) {
  test.slow(); // More than ten pages, each copied for real.
  for (const [name, fill, lines, parts = []] of cases) {
    await fill();
    const { text, saved } = await openNote(page, {});
    await paste(page, text);
    const { body } = await saved();
    // `innerText` follows the layout, so it breaks lines where the note does. Hard blanks count as
    // ordinary ones, and lines are trimmed and dropped when empty, so spacing between blocks isn't
    // tested here.
    const shown = (await text.innerText())
      .replace(/\u00a0/g, ' ')
      .split('\n')
      .map((line) => line.trim());
    expect(shown.filter(Boolean), name).toEqual(lines);
    for (const part of parts) expect(body).toContain(part);
    await shot(page, name);
  }
}

// The markers of real lists aren't part of `innerText`. '1. 1947: Independence' from the reader is
// thus number and text as written, while 'counted' and 'last' have their numbers from the list
// element alone and are checked through the markup. For lists without markers, the number written
// in the text must not be joined by a second one.
test('the words and figures of a paste are those that were seen', async ({ page }) => {
  await expectSeen(page, [
    [
      'half seen',
      () => copyPage(page, HALF_SEEN),
      'seen sized unveiled pale small low shaped new grown pictured least cell'.split(' '),
    ],
    [
      'folded questions',
      () => copyPage(page, FOLDED),
      [
        'What is habeas corpus?',
        'It brings a body.',
        'How many writs?',
        '5 of them',
        'A. 10',
        'B. 20',
        '10 20',
        'Delhi',
        'Patna',
        'A writ, Article 32',
      ],
      ['<h3>What is <b>habeas corpus</b>?</h3>'],
    ],
    [
      'what touched',
      () => copyPage(page, TOUCHING),
      [
        'Maharashtra has an area of 3,07,713 km² since 2024–25, a विद्यार्थी says.',
        'Votes: 96.8 crore, all counted',
        '1 1947: Independence',
        '2 50 % of the states',
        'Area 713',
        'Capital Mumbai',
      ],
    ],
    [
      'one row of a fact box',
      () => copyBetween(page, ROWS, 'ulation', '11,23'),
      ['ulation 2011 11,23'],
    ],
    ['a row that falls', () => copyBetween(page, ROWS, 'Growth', '-5'), ['Growth 12 -5']],
    ['one option', () => copyBetween(page, ROWS, '1', '1947'), ['1 1947']],
    ['figures in pieces', () => copyBetween(page, ROWS, 'from', 'km'), ['from 10:45 for 7.5 km']],
    [
      'numbers of lists',
      () => copyPage(page, NUMBERED),
      ['12. Who wrote it?', 'a) Who?', 'counted', 'last', 'first', 'point'],
      [
        '<ol style="list-style-type: none;"><li>12.',
        '<li style="list-style-type: none;">a)',
        '<ol><li>counted',
        '<ol reversed="">',
        '<ul><li>point',
      ],
    ],
    [
      'links with icons',
      () => copyPage(page, ICONS),
      ["महाराष्ट्राच्या बातम्या: PIB's भारत। more here"],
    ],
    [
      'words in pieces',
      () => copyPage(page, PIECES),
      [
        '36 districts',
        'Budget LIVE',
        'Fee ₹500 or ₹600',
        '2024 was a year of polls.',
        'Q12. Which constitution has lists?',
        '2023 45',
      ],
    ],
    [
      'words on pictures',
      () => copyPage(page, PICTURES),
      ['Repo rate kept at 0.5 %', 'Repo rate kept at 1.5 %', 'Repo rate kept at 2.5 %'],
    ],
    [
      'notes of the reader',
      () => copyNotesOfReader(page),
      [
        'Writs',
        'Visual Notes',
        '1. 1947: Independence',
        '2. 50 % of the states',
        'Mind map',
        'Years',
        '1947, 1950',
        'Check yourself',
        'When?',
        'A. 1947',
        'B. 1950',
        'Study Aids',
        'Exam Traps (1)',
        '1. 50 % or more',
      ],
    ],
    [
      'word processor and table',
      () => copy(page, LIST),
      ['Third', 'letter', 'option', 'No bold, 145,534 bold', '36.1', '7'],
      [
        '<ol start="3"><li>Third',
        '<ol type="a">',
        'list-style-type: lower-alpha',
        '145,534 <span style="font-weight: 700;">bold',
        'colspan="2"',
      ],
    ],
    [
      'a table within code',
      () => copy(page, '<pre><table>\n<tr>\n<td>one</td>\n</tr>\n</table></pre>'),
      ['one'],
      ['<pre><table>'],
    ],
  ]);
});

// Raised and lowered figures read flat in the lines: '3 × 108 m/s' is 10 with a raised 8, and
// 'CO2' has a lowered 2. The parts in the third place show that they really are raised, so a case
// with powers needs both. TILES is the opposite case, figures above each other that must not turn
// into a fraction.
test('pasted formulas, fractions and powers are read as on their page', async ({ page }) => {
  await expectSeen(page, [
    [
      'formulas',
      () => copyPage(page, FORMULAS),
      [
        'A train covers 90 km in 2 hours.',
        'Light: 3 × 108 m/s, 2 1/(a + b) and √16 = 4',
        '103 on the 1st, half copied: 7',
        'Own names: 60, a picture: 70, a line:',
        '3:4',
        'end',
      ],
      ['10<sup>8</sup>', '10<span style="vertical-align: super;">3</span>', '1<sup>st</sup>'],
    ],
    [
      'fractions',
      () => copyPage(page, FRACTIONS),
      ['Passed by 2/3 of those voting', 'About 2+1/2 litres, 2 3/4 or 2 1/2 cups', 'Writs'],
    ],
    [
      'equations',
      () => copyPage(page, EQUATIONS),
      ['Solve:', '2x + 4 = 14', 'x = 5', 'Of 5 take 2: 3 5C2 = 30'],
      ['<sup>5</sup>C<sub>2</sub>'],
    ],
    [
      'raised in options',
      () => copyPage(page, RAISED_OPTIONS),
      ['H2O', 'B 108 m', 'CO2', '3 × 108 m/s'],
      ['H<sub>2</sub>O', '10<sup>8</sup> m', 'CO<sub>2'],
    ],
    ['no fractions', () => copyPage(page, TILES), ['12', '5', '13', '6', '14', '7']],
    [
      'raised by a word processor',
      () => copy(page, RAISED_BY_PROCESSOR),
      ['108 m, CO2 level'],
      [
        '10<span style="vertical-align: super;">8',
        'CO<span style="vertical-align: sub;">2</span>\n  level',
      ],
    ],
    [
      'moved by styles',
      () => copyPage(page, MOVED),
      ['3 × 108 m/s, 10-9 m, ruled.[12]', 'H2O, NATO', 'About 3/4 of 2 1/2 hours', 'Page 1 2'],
      [
        '10<span style="vertical-align: super;">8</span>',
        '10<span style="vertical-align: super;">-9</span>',
        'ruled.<span style="vertical-align: super;">[<a',
        'H<span style="vertical-align: sub;">2</span>O, NATO',
      ],
    ],
    ['formulas of an old web view', () => copy(page, OLD_FORMULAS), ['covers 90 km in 2 hours']],
  ]);
});

test('what is written after a paste that ends raised is not', async ({ page }) => {
  for (const html of ['<p>Writs<sup>[3]</sup></p>', 'km<sup>2</sup>', 'H<sub>2</sub>']) {
    await copy(page, html);
    // The note ends raised as well, and `caretAfter('4')` puts the caret inside that element, so
    // the first paste starts from there.
    const { text, caretAfter, saved } = await openNote(page, { body: '<p>x<sup>4</sup></p>' });
    await caretAfter('4');
    // Two rounds: the first paste joins existing text, the second goes into the new line that
    // Enter made. The last Enter leaves the empty third paragraph.
    for (const next of ['on', 'and on']) {
      await page.keyboard.press('Control+v');
      await page.keyboard.type(next);
      await page.keyboard.press('Enter');
    }
    await expect(text.locator('p')).toHaveCount(3);
    // All raised and lowered elements are removed together with their content. Had the typed words
    // landed in one, they would vanish with it. For 'km' the first line is 'x', 4, 'km', 2, 'on',
    // of which 'xkmon' remains; `\w*` takes up the pasted letters.
    expect((await saved()).body.replace(/<su[pb].*?<\/su[pb]>/g, '')).toMatch(
      /^<p>x\w*on<\/p><p>\w*and on<\/p><p><br><\/p>$/,
    );
  }
});

/**
 * Written as the browser serialises it, with `tbody` and without blanks between the tags, because
 * it is compared exactly with what is stored.
 */
const TABLE = '<table><tbody><tr><td>Goa</td><td>1.5</td></tr></tbody></table>';

test('below a table that ends a note there is a line, which is saved only once it holds words', async ({
  page,
}) => {
  const { text, saved } = await openNote(page, { body: TABLE });
  // The line below the table is there to be tapped, but opening the note neither stores it nor
  // counts as a change.
  expect(await saved()).toMatchObject({ body: TABLE, isChanged: false });
  const tapBelow = async () => {
    // 130 up from the lower edge is a little more than the 120 that `openNote` sets as
    // `spaceBelow`, so the tap comes down just above that space.
    const { x, y, height } = (await text.boundingBox())!;
    await page.touchscreen.tap(x + 60, y + height - 130);
    await expect(text).toBeFocused();
  };
  await tapBelow();
  await page.keyboard.type('by touch');
  expect((await saved()).body).toBe(`${TABLE}<p>by touch</p>`);

  const next = await openNote(page, { body: TABLE });
  // The line can be reached by keyboard as well. Whatever the two Enters and the undo leave
  // behind, a single paragraph with the typed letter may be stored.
  await next.caretAfter('1.5');
  await page.keyboard.press('ArrowDown');
  for (const key of ['Enter', 'Enter', 'Control+z']) await page.keyboard.press(key);
  await page.keyboard.type('k');
  expect((await next.saved()).body).toBe(`${TABLE}<p>k</p>`);

  // The table is wrapped and followed by an empty `div`, so it isn't the last element of the
  // pasted HTML although nothing is visible after it.
  await copy(page, `<div>${TABLE}<div></div></div>`);
  const other = await openNote(page, { body: '<p>first</p>' });
  await other.caretAfter('first');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Control+v');
  const pasted = (await other.saved()).body;
  // After the table there may be tags of a `div` and nothing else: the line below it must not be
  // in the stored text yet.
  expect(pasted).toMatch(/^<p>first<\/p>.*<\/table>(<\/?div>)*$/);
  await page.keyboard.press('ArrowDown');
  await page.keyboard.type('k');
  expect((await other.saved()).body).toBe(`${pasted}<p>k</p>`);
  // Back twice and forward twice. The letter is gone after either undo and there again after the
  // second redo, so the unsaved line must not get in the way of the history.
  for (const key of ['z', 'z', 'y', 'y']) {
    await page.keyboard.press(`Control+${key}`);
    if (key === 'z') expect((await other.saved()).body).not.toContain('<p>k</p>');
  }
  expect((await other.saved()).body).toBe(`${pasted}<p>k</p>`);
  // Three steps lead back past the typing, the paste and the new line to the note as it was
  // opened.
  for (const key of ['z', 'z', 'z']) await page.keyboard.press(`Control+${key}`);
  expect((await other.saved()).body).toBe('<p>first</p>');
});

test('a table that is pasted into an empty note has a line above, too', async ({ page }) => {
  await copy(page, TABLE);
  const { text, saved } = await openNote(page, {});
  await text.focus();
  await page.keyboard.press('Control+v');
  expect((await saved()).body).toBe(TABLE);
  // The first paragraph directly in the note is the line above the table. It wasn't in the text
  // stored just before, and is stored now because it gets words.
  await text.locator(':scope > p').first().tap();
  await page.keyboard.type('above');
  expect((await saved()).body).toBe(`<p>above</p>${TABLE}`);
  // One step for the typing and one for the paste.
  for (let times = 0; times < 2; times++) await page.keyboard.press('Control+z');
  expect((await saved()).body).toBe('');
});

// What counts is the stored text once it is parsed anew. In a standards-mode document the parser
// closes a paragraph when it meets a table, so a table left inside one would look right until the
// note is opened again.
test('a table that is pasted into a new, indented line is whole when the note is opened again', async ({
  page,
}) => {
  for (const html of [TABLE, `${TABLE}<p>after</p>`]) {
    await copy(page, html);
    const { caretAfter, tool, saved } = await openNote(page, { body: '<p>first</p>' });
    await caretAfter('first');
    await page.keyboard.press('Enter');
    await tool('More tools').tap();
    await tool('Indent').tap();
    await page.keyboard.press('Control+v');
    // The text is fetched before `openNote` replaces the page it comes from.
    const again = await openNote(page, { body: (await saved()).body });
    expect((await again.saved()).body).toContain(TABLE);
  }
});

test('lines and lists that are pasted into a later line of an item stay below its first one', async ({
  page,
}) => {
  // A note and the way to begin a second line in its item. In the latter two there is text behind
  // the caret, which has to end up after the pasted lines.
  const begins = [
    ['<ul><li>one</li></ul>', 'Shift+Enter'],
    ['<ul><li>one, two</li></ul>', 'Shift+Enter'],
    ['<ul><li>one, two</li></ul>', 'Horizontal line'],
  ] as const;
  for (const html of ['', '<ul><li>a</li><li>b</li></ul>']) {
    // An empty string stands for a copy that has no HTML, which `copyPlain` makes from a text
    // field; the lines are the same in both.
    if (html) await copy(page, html, 'a\nb');
    else await copyPlain(page, 'a\nb');
    for (const [body, begin] of begins) {
      const { text, tool, caretAfter } = await openNote(page, { body });
      await caretAfter('one');
      await tool('More tools').tap();
      await (begin === 'Shift+Enter' ? page.keyboard.press(begin) : tool(begin).tap());
      await page.keyboard.press('Control+v');
      // The order is the point: 'one' stays first, then 'a' and 'b', then the rest of the item if
      // it had one. Blanks are left open, as breaks and list items differ there.
      await expect(text).toHaveText(/^one\s*a\s*b(, two)?$/);
      // One step takes back the paste. The line that was begun before it has no text, so the words
      // of the original body remain.
      await page.keyboard.press('Control+z');
      await expect(text).toHaveText(body.replace(/<.*?>/g, ''));
    }
  }
});

test('rows of a table that are copied one after the other stand below each other', async ({
  page,
}) => {
  const rows = { Goa: 40, Sikkim: 32, Kerala: 140 };
  const cells = Object.entries(rows).map(([name, seats]) => `<td>${name}</td><td>${seats}</td>`);
  const states = `<table>${cells.map((row) => `<tr>${row}</tr>`).join('')}</table>`;
  // Each row is copied by itself and arrives as a table of its own; they are expected side by side
  // in the stored text, without a line between them.
  const pasted = cells.map((row) => `<table><tbody><tr>${row}</tr></tbody></table>`);
  // A second tab of the same context, because copying replaces the content of its page and the
  // note has to stay open throughout.
  const source = await page.context().newPage();
  for (const rest of ['', '<p>last</p>']) {
    const body = `<p>first</p>${rest}`;
    const { caretAfter, saved } = await openNote(page, { body });
    await caretAfter('first');
    for (const [name, seats] of Object.entries(rows)) {
      await source.bringToFront();
      await copyBetween(source, states, name, `${seats}`);
      await page.bringToFront();
      await page.keyboard.press('Control+v');
    }
    // 40, 32 and 140 seats make 212. The words must go below the last table and above the
    // paragraph that may follow, which shows where the caret is after a paste.
    await page.keyboard.type('212 in all');
    const written = `<p>first</p>${pasted.join('')}<p>212 in all</p>${rest}`;
    expect((await saved()).body).toBe(written);
    // Three pastes and the typing are four steps, back and forward again.
    for (let times = 0; times < 4; times++) await page.keyboard.press('Control+z');
    expect((await saved()).body).toBe(body);
    for (let times = 0; times < 4; times++) await page.keyboard.press('Control+y');
    expect((await saved()).body).toBe(written);
  }
});

test('what replaces a whole note takes nothing from its first line, and is undone at once', async ({
  page,
}) => {
  // The HTML, and what the note must be afterwards. Plain lines may become `p` or `div`, but the
  // `\1` demands the same element for both lines.
  const copies = [
    ['<p>one</p><ul><li>two</li></ul>', /^<p>one<\/p><ul><li>two<\/li><\/ul>$/],
    ['', /^<(p|div)>one<\/\1><\1>two<\/\1>$/],
  ] as const;
  for (const [html, replaced] of copies) {
    if (html) await copy(page, html, 'one\ntwo');
    else await copyPlain(page, 'one\ntwo');
    // Kinds of first block whose format could cling to the first pasted line. With the heading,
    // 'one' would turn into an `h1` if the paste were merged into what stood there.
    for (const first of [
      '<h1>Head</h1>',
      '<p>plain</p>',
      '<ul><li>a</li><li>b</li></ul>',
      '<blockquote>said</blockquote>',
      '<pre>x = 1</pre>',
    ]) {
      const body = `${first}<p>more</p>`;
      const { text, tool, caretAfter, saved } = await openNote(page, { body });
      await caretAfter('more');
      // Gives the history a step before the paste. A single undo must stop at 'more!': 'more'
      // would mean that it went too far, and a remainder of the paste that it didn't go far
      // enough.
      await page.keyboard.type('!');
      await text.focus();
      await page.keyboard.press('Control+a');
      await page.keyboard.press('Control+v');
      expect((await saved()).body).toMatch(replaced);
      await page.keyboard.press('Control+z');
      expect((await saved()).body).toBe(`${first}<p>more!</p>`);
      await page.keyboard.press('Control+y');
      expect((await saved()).body).toMatch(replaced);
      // The button must take the same single step as the keys did above.
      await tool('Undo').tap();
      expect((await saved()).body).toBe(`${first}<p>more!</p>`);
    }
  }
});

test('the line with the caret is in sight after a long paste, and after it is undone', async ({
  page,
}) => {
  await copy(page, '<p>pasted <b>line</b></p>'.repeat(60));
  const { text, tool, caretAfter } = await openNote(page, {
    body: `<p>first</p>${'<p>line</p>'.repeat(60)}`,
  });
  // Compares the caret with the visible box of the element around the text, not with the whole
  // frame. Both edges have to lie within it, so a line that is half cut off fails.
  const isInSight = () =>
    text.evaluate(({ parentElement: area }) => {
      const caret = getSelection()!.getRangeAt(0).getBoundingClientRect();
      const visible = area!.getBoundingClientRect();
      return caret.top >= visible.top && caret.bottom <= visible.bottom;
    });
  // The caret starts at the top with 60 lines below. The paste moves it down behind 60 new ones
  // and the undo brings it back, so the view has to follow in both directions.
  await caretAfter('first');
  await page.keyboard.press('Control+v');
  await expect(text).toContainText('pasted');
  expect(await isInSight()).toBe(true);
  await tool('Undo').tap();
  await expect(text).not.toContainText('pasted');
  expect(await isInSight()).toBe(true);
});

test('a table that replaces a whole note is undone with the line below it', async ({ page }) => {
  await copy(page, `<p>one</p>${TABLE}`);
  // The second note ends with a table itself, so there is a line below the last table before and
  // after the replacement. It must show up in neither of the stored texts.
  for (const body of ['<h1>Head</h1><p>more</p>', `<h1>Head</h1>${TABLE}`]) {
    const { text, saved } = await openNote(page, { body });
    await text.focus();
    await page.keyboard.press('Control+a');
    await page.keyboard.press('Control+v');
    const replaced = `<p>one</p>${TABLE}`;
    expect((await saved()).body).toBe(replaced);
    // Back, forward and back again, with an exact comparison each time: a leftover of the unsaved
    // line would show as an additional paragraph.
    for (const [key, result] of [
      ['z', body],
      ['y', replaced],
      ['z', body],
    ] as const) {
      await page.keyboard.press(`Control+${key}`);
      expect((await saved()).body).toBe(result);
    }
  }
});

test('options of a practised question are pasted with their letters', async ({ page, signIn }) => {
  await signIn(page);
  // Set before the route is opened, so that the page finds the value when it starts.
  await changeStorage(page, { 'onboarding-practice-v1': '1' });
  await openRoute(page, 'QuizRunner', deckRoute('Four questions'));
  const option = (name: string) => page.getByRole('button', { name: new RegExp(name) });
  // Answers the question, as the test is about how the options look once one has been chosen.
  await option('Jaipur').first().tap();
  await option('Jaipur')
    .first()
    .evaluate((first) => {
      // The selection runs from the start of one button to the end of the first one that contains
      // 'Patna'. The offsets count child nodes, so the letters inside both buttons are included.
      const last = [...document.querySelectorAll('button')].find((one) =>
        /Patna/.test(one.innerText),
      );
      getSelection()!.setBaseAndExtent(first, 0, last!, last!.childNodes.length);
    });
  await page.keyboard.press('Control+c');
  const { text } = await openNote(page, {});
  await paste(page, text);
  // The letters B and C are those of the page. Numbering that began anew in the note would give A
  // and B.
  expect((await text.innerText()).split(/\n+/).filter(Boolean)).toEqual(['B Jaipur', 'C Patna']);
});

test('where nothing is left of a copy its plain text is pasted, or nothing is changed', async ({
  page,
}) => {
  for (const [plain, body] of [
    ['one\ntwo', /^<p>a ?one.*two ?c<\/p>$/],
    ['', /^<p>a b c<\/p>$/],
  ] as const) {
    // A drawn text and a typed value: neither may be pasted from the HTML. With plain text beside
    // it, that takes the place of the selected 'b'; with an empty one the selection must stay
    // untouched, so 'a b c' is unchanged.
    await copy(page, '<svg><text>drawn</text></svg><input value="typed">', plain);
    const { text, select, saved } = await openNote(page, { body: '<p>a b c</p>' });
    await select('b');
    await page.keyboard.press('Control+v');
    await expect.poll(async () => (await saved()).body).toMatch(body);
    await expect(text).not.toContainText('drawn');
  }
});

test('what is dragged into a note is cleaned, what is dragged within it moves', async ({
  page,
}) => {
  const { frame, text, select, saved } = await openNote(page, {
    body: `<p>first <code>code</code> <a href="www.example.in">link</a> and more</p><p>second</p><p>, last line</p>`,
  });
  // Taken from the page and not from the text above, since the undo is compared with it exactly.
  const { body } = await saved();
  // Pressing and then moving 10 pixels makes the browser begin a drag. The small steps at the
  // target let it see the pointer arrive, and the drop is 1 pixel from the left edge, before the
  // first letter. Both boxes are measured beforehand, as the drag itself may change the layout.
  const drag = async (from: Locator, to: Locator) => {
    const [start, end] = [(await from.boundingBox())!, (await to.boundingBox())!];
    await page.mouse.move(start.x + 5, start.y + start.height / 2);
    await page.mouse.down();
    await page.mouse.move(start.x + 15, start.y + start.height / 2, { steps: 3 });
    // Before its first letter.
    await page.mouse.move(end.x + 9, end.y + 12, { steps: 3 });
    await page.mouse.move(end.x + 1, end.y + 12, { steps: 3 });
    await page.mouse.up();
  };
  await select('code', ' and ');
  await drag(text.getByText('code'), text.getByText('second'));
  const moved = '<code>code</code> <a href="https://www.example.in/">link</a> and second</p>';
  await expect.poll(async () => (await saved()).body).toContain(moved);
  // Moved and not copied: the piece must be gone from where it was.
  await expect(text.getByText('code')).toHaveCount(1);
  await page.keyboard.press('Control+z');
  await expect.poll(async () => (await saved()).body).toBe(body);
  await page.keyboard.press('Control+y');
  await expect.poll(async () => (await saved()).body).toContain(moved);

  // Something selectable outside the note but in the same page, which must be treated as foreign.
  // The red colour, the button and the transparent 2 have to go, and so does the blank at the end,
  // so that the comma follows 'hours' directly.
  await frame.locator('body').evaluate((page_) => {
    page_.insertAdjacentHTML(
      'afterbegin',
      '<section style="color: red"><button id="away">two</button><i style="opacity: 0">2</i> hours </section>',
    );
    getSelection()!.selectAllChildren(page_.querySelector('section')!);
  });
  await drag(frame.locator('section'), text.getByText('last line'));
  await expect.poll(async () => (await saved()).body).toContain('<p>two hours, last line</p>');
  // `dispatchEvent` returns false when a listener cancelled the event. Both have to be cancelled
  // for a file, because the browser would otherwise open it in place of the note.
  const isKept = await text.evaluate((note) =>
    ['dragover', 'drop'].every((type) => {
      const dataTransfer = new DataTransfer();
      dataTransfer.items.add(new File(['x'], 'x.html', { type: 'text/html' }));
      const drop = new DragEvent(type, { dataTransfer, bubbles: true, cancelable: true });
      return !note.dispatchEvent(drop);
    }),
  );
  expect(isKept).toBe(true);
});

test('what is copied within a note keeps what the toolbar gave it', async ({ page }) => {
  // An indent, the marker and the red in the form the note stores them. From a foreign page
  // colours are dropped, so this shows that the note recognises its own content.
  const body =
    '<blockquote style="margin: 0 0 0 40px; border: none; padding: 0px;">indented</blockquote>' +
    '<p><span style="background-color: rgba(253, 224, 71, 0.8);">marked</span> ' +
    '<span style="color: rgb(220, 38, 38);">red</span> <b>bold</b></p>';
  const { text, select, caretAfter, saved } = await openNote(page, { body: `${body}<p>end</p>` });
  await select('indented', 'bold');
  await page.keyboard.press('Control+c');
  await caretAfter('end');
  await page.keyboard.press('Enter');
  await paste(page, text);
  // What stands before and after the last paragraph must be the same: the original is unchanged,
  // and the copy has neither lost a style nor gained one, nor is the line from Enter left over.
  expect((await saved()).body.split('<p>end</p>')).toEqual([body, body]);
});

/** What a mail and a message get from the clipboard. */
async function readClipboard(page: Page) {
  await page.setContent('<div contenteditable></div>');
  await page.locator('div').evaluate((field) => {
    field.onpaste = ({ clipboardData: data }) => {
      field.dataset.html = data!.getData('text/html');
      field.dataset.plain = data!.getData('text/plain');
    };
    field.focus();
  });
  await page.keyboard.press('Control+v');
  // The inserted content may contain a `div` of its own. The first is the field that holds the
  // values.
  return page
    .locator('div')
    .first()
    .evaluate(({ dataset: { html = '', plain = '' } }) => ({ html, plain }));
}

test('what is copied out of a dark page is dark on white, and the page stays dark', async ({
  page,
}) => {
  const { frame, text, saved, select } = await openNote(page, {
    body: '<p>Writs of a <b>court</b></p>',
    isDark: true,
  });
  await select('Writs', 'court');
  await page.keyboard.press('Control+c');
  // Copying in light colours must leave no trace in the page: it is still dark, the selection
  // stands and the note counts as unchanged.
  await expect(frame.locator('html')).toHaveClass('dark');
  expect(await text.evaluate(() => getSelection()!.toString())).toBe('Writs of a court');
  expect(await saved()).toMatchObject({ isChanged: false });
  const ofNote = (await readClipboard(page)).html;
  await copyFromReader(page);
  await expect(page.frameLocator('iframe').locator('html')).toHaveClass('dark');
  const ofReader = (await readClipboard(page)).html;
  for (const html of [ofNote, ofReader]) {
    // The background must be light in all three parts. The second check looks for a dark
    // background or light letters; the blank or quote before `color` keeps it from matching the
    // end of `background-color`.
    expect(html).toMatch(/background-color: rgb\(2\d\d, 2\d\d, 2\d\d\)/);
    expect(html).not.toMatch(/background-color: rgb\(\d\d?, |[ "]color: rgb\(2\d\d, /);
  }
});

test('lists reach a message with their numbers and bullets, and a note as lists', async ({
  page,
}) => {
  const list = '<ol><li>one</li><li>two</li><li>three <b>bold</b></li><li>four</li></ol>';
  // The text contains a backslash followed by 'neq'. It must come through literally, without `\n`
  // being taken for a line break.
  const nested = '<ul><li>writs<ul><li>habeas</li><li>a \\neq b</li></ul></li></ul>';
  const body = `<p>first</p>${list}${nested}<p>last</p>`;
  // Where the selection starts and ends, the plain text for a message and the HTML for a note.
  // From 'two' on, the message must begin with '2.', the number that was seen, while the note gets
  // an ordinary list.
  for (const [from, to, plain, html] of [
    ['first', 'two', 'first\n\n1. one\n2. two', '<p>first</p><ol><li>one</li><li>two</li></ol>'],
    ['two', 'bold', '2. two\n3. three bold', '<ol><li>two</li><li>three <b>bold</b></li></ol>'],
    ['writs', 'neq b', '• writs\n\n– habeas\n– a \\neq b', nested],
    // A single item may be a sentence of the message.
    ['three', 'bold', 'three bold', '<ol><li>three <b>bold</b></li></ol>'],
  ] as const) {
    const { select, caretAfter, saved } = await openNote(page, { body });
    await select(from, to);
    await page.keyboard.press('Control+c');
    await caretAfter('last');
    await page.keyboard.press('Enter');
    await page.keyboard.press('Control+v');
    // What follows the old last paragraph, hence the pasted part alone.
    expect((await saved()).body.split('<p>last</p>')[1]).toContain(html);
    // Comes last in the round because it replaces the page with the note. The clipboard still
    // holds the same copy, as pasting doesn't change it.
    expect((await readClipboard(page)).plain).toBe(plain);
  }

  const { select, saved } = await openNote(page, { body });
  await select('two', 'bold');
  await page.keyboard.press('Control+x');
  // The two items that were cut leave one empty item between 'one' and 'four'.
  const rest = '<p>first</p><ol><li>one</li><li><br></li><li>four</li></ol>';
  expect((await saved()).body).toBe(`${rest}${nested}<p>last</p>`);
  await page.keyboard.press('Control+z');
  expect((await saved()).body).toBe(body);
  // Cutting fills the clipboard just as copying does, and the undo in the note doesn't take that
  // back.
  expect((await readClipboard(page)).plain).toBe('2. two\n3. three bold');
});

test('a list that is copied up to the next paragraph takes nothing of it along', async ({
  page,
}) => {
  const list = '<ul><li>one</li><li>two</li></ul>';
  const body = `${list}<p>last</p>`;
  const { select, caretAfter, saved } = await openNote(page, { body });
  await select('one', 'two');
  // Extends the selection by one step from the end of the list to the start of the next paragraph,
  // without a letter of it. The copy could then contain an empty paragraph, which the exact
  // comparison would reveal.
  await page.keyboard.press('Shift+ArrowRight');
  await page.keyboard.press('Control+c');
  await caretAfter('last');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Control+v');
  expect((await saved()).body).toBe(body + list);
});

test('colours that a note already holds are kept, and shown where they can be read', async ({
  page,
}) => {
  // Stored notes and not pastes, so nothing may be removed here. The last two also set light
  // letters on yellow, which are unreadable as written in either scheme.
  for (const body of [
    WEB_PAGE,
    WORD_PROCESSOR,
    '<p style="color: #eee; background: #111">light <span style="background: yellow">on <i style="color: white">yellow</i></span></p>',
    '<p style="color: white; background-color: yellow">white <b>on yellow</b></p>',
  ]) {
    const { text, command, saved } = await openNote(page, { body });
    for (const isDark of [true, false]) {
      await command('__setLook', { isDark, spaceBelow: 120 });
      // Lower than for a paste, since the colours are to be shown as far as they can be read and
      // not replaced altogether.
      expect(await worstContrast(text)).toBeGreaterThan(2.9);
    }
    // The stored text still has the colours as they were written; what makes them readable is for
    // display and must not be saved.
    expect((await saved()).body).toMatch(/color: ?(#|white)/);
  }
  const { text } = await openNote(page, {
    body: '<p style="color: #dc2626">red</p>',
    isDark: true,
  });
  // #dc2626 is 220, 38, 38: a colour that can be read on the dark page is shown exactly as it is.
  await expect(text.locator('p')).toHaveCSS('color', 'rgb(220, 38, 38)');
});

// The 14 lines put the link low on the screen, where a keyboard would cover it.
test('a tap on a link offers to open it, also once the keyboard is open', async ({ page }) => {
  const { frame, text, heard, saved } = await openNote(page, {
    body: `${'<p>line</p>'.repeat(14)}<p><a href="www.example.in/a">notes</a> <a href="#top">top</a></p>`,
  });
  const offer = frame.getByRole('button', { name: /^Open / });
  await text.getByText('notes').tap();
  // The smaller height stands for the open keyboard. The offer has to move with it and be visible
  // as a whole.
  await page.setViewportSize({ width: 360, height: 400 });
  await expect(offer).toBeInViewport({ ratio: 1 });
  // An address within the page can't be opened by the app, so a tap on it also takes away the
  // offer of the other link.
  await text.getByText('top').tap();
  await expect(offer).toBeHidden();
  await text.getByText('notes').tap();
  await frame.getByRole('button', { name: 'Open www.example.in/a' }).tap();
  await expect(offer).toBeHidden();
  // The button names the address as it was written, the message has it with its scheme. Exactly
  // one is expected: tapping the link itself sends nothing, the button does.
  expect(await heard('link')).toEqual([{ type: 'link', address: 'https://www.example.in/a' }]);
  expect((await saved()).isChanged).toBe(false);
});
