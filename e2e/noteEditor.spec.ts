/*
 * Writes in the note editor as people do on a phone, and compares what it saves, mostly letter by
 * letter. `openNote` opens a note and hands out the means to reach it: tools, caret, selection,
 * commands from the app, and `saved`, which asks for the note as it stands. `phoneKeyboard` plays
 * a keyboard that composes words, which plain key presses do not. Many tests open a new note for
 * each row of a table, so that no row inherits the caret, formats or undo steps of another.
 */
import type { Locator } from '@playwright/test';
import { expect, test } from './fixtures';
import { openNote, phoneKeyboard } from './notePage';
import { WIDTHS } from './sidewaysLine';
import { doubleTap } from './taps';

const YELLOW = 'background-color: rgba(253, 224, 71, 0.8);';
const INDENTED = 'margin: 0 0 0 40px; border: none; padding: 0px;';
const PICTURE = 'data:image/gif;base64,R0lGODlhAQABAAAAACwAAAAAAQABAAA=';

test('nothing in a stored note runs, and what is harmless survives an edit', async ({ page }) => {
  // Each of these has to come back from the editor exactly as it stands here, since it is searched
  // for in the saved body.
  const harmless = [
    '<table><tbody><tr><td>Article 32</td></tr></tbody></table>',
    `<img src="${PICTURE}">`,
    `<span style="${YELLOW}">habeas</span>`,
    '<a href="upi:pay" target="_blank">fee</a>',
    `<svg width="90" height="20"><image href="${PICTURE}"></image><a><text y="15">drawn</text></a></svg>`,
    '<math><mrow><mn>90</mn></mrow></math>',
  ];
  // Two harmless pieces are made a little worse before they go in: the drawn link gets addresses
  // and the formula an annotation. The saved note must hold them as listed above, so only the
  // additions may go. The name tries to close the script that it might be written into.
  const { frame, text, caretAfter, saved } = await openNote(page, {
    name: '</script><script>document.title = "ran"</script>',
    body: `<p>begin</p>${harmless
      .join('')
      .replace('<a><text', '<a href="https://a.example" xlink:href="https://a.example"><text')
      .replace('</mrow>', '</mrow><annotation>TeX</annotation>')}
      <svg onload="document.title = 'ran'"></svg><img src="x:" onerror="document.title = 'ran'">
      <style>* { display: none }</style><script>document.title = 'ran'</script>
      <iframe srcdoc="framed"></iframe><object>held</object><embed src="x">
      <a href=" JavaScript:document.title = 'ran'">first</a><a href="DATA:text/html,x">second</a>`,
  });
  // The note is edited first, because the body to be examined is one that the editor has written
  // itself.
  await caretAfter('begin');
  await page.keyboard.type(' edited');
  await expect(text).toContainText('first');
  // A tap on the drawn link must lead nowhere now that its address is gone.
  await text.getByText('drawn').tap();
  const { name, body } = await saved();
  // The scripts in the name and the body all set this title, so an empty one tells that none has
  // run.
  expect(await frame.locator('body').evaluate(() => document.title)).toBe('');
  expect(name).toBe('</script><script>document.title = "ran"</script>');
  // The links to a script and to data lose their address but keep their words.
  for (const part of ['begin edited', ...harmless, '<a>first</a>', '<a>second</a>']) {
    expect(body).toContain(part);
  }
  expect(body).not.toMatch(
    /onload|onerror|<(style|script|iframe|object|embed)|framed|held|TeX|ran'/,
  );
});

test('a pause or the app brings one save, which tells whether anything was written', async ({
  page,
}) => {
  const { title, text, saved, heard } = await openNote(page, { name: 'Writs', body: '<p>a</p>' });
  const common = { type: 'save', name: 'Writs', isFlushed: true };
  // `isFlushed` marks a save that the app has asked for. Nothing was written yet, so the body
  // comes back with `isChanged` false.
  expect(await saved()).toEqual({ ...common, body: '<p>a</p>', isChanged: false });

  await text.click();
  await page.keyboard.type('b c');
  // The click puts the caret behind "a", so "b c" makes "ab c" of it. Asking once more brings the
  // same note, but no longer as a change.
  expect(await saved()).toEqual({ ...common, body: '<p>ab c</p>', isChanged: true });
  expect(await saved()).toMatchObject({ isChanged: false });
  const counts = async () => (await heard('wc')).map(({ count }) => count);
  // The count is told only when it differs: 1 for "a", then 2 for "ab c", and nothing for the
  // letters between.
  await expect.poll(counts).toEqual([1, 2]);
  // A second is long enough for the save that follows a pause. It must not come, as the app has
  // already been given everything, so there are only the three that were asked for.
  await page.waitForTimeout(1000);
  expect(await heard('save')).toHaveLength(3);

  // This fourth save comes by itself after a pause, hence `isFlushed` false. A note without a name
  // is sent as "Untitled".
  await title.fill('');
  await expect.poll(() => heard('save')).toHaveLength(4);
  expect((await heard('save'))[3]).toMatchObject({
    name: 'Untitled',
    isChanged: true,
    isFlushed: false,
  });

  // Whoever types without a pause is saved all the same.
  await text.click();
  // Each round types one letter and the next follows after about 100 ms, so there is never a real
  // pause. The loop ends when the fifth save arrives all the same.
  await expect(async () => {
    await page.keyboard.type('d');
    expect(await heard('save')).toHaveLength(5);
  }).toPass({ intervals: [100], timeout: 15_000 });
});

test('an emptied note is empty, whatever its look was, and offers to write', async ({ page }) => {
  // Nothing, bare text, a heading and several paragraphs are emptied in turn. A heading or bold
  // element left behind would make the body differ from the empty string and give the next words
  // its look.
  for (const body of ['', 'plain', '<h1>Head</h1>', '<p><b>bold</b></p><p>more</p>']) {
    const { frame, title, text, saved } = await openNote(page, { body });
    await expect(title).toHaveCSS('height', '35px');
    await text.click();
    await page.keyboard.press('Control+a');
    await page.keyboard.press('Backspace');
    expect((await saved()).body).toBe('');
    await expect(text).toHaveClass(/blank/);
    await expect(frame.getByText('0 words')).toBeVisible();
    await page.keyboard.type('one');
    // The match is exact, so that "1 words" would not do.
    await expect(frame.getByText('1 word', { exact: true })).toBeVisible();
    await expect(text).not.toHaveClass(/blank/);
  }
});

test('a chunk is marked where it stands, and is no part of the note', async ({ page }) => {
  // The sixty paragraphs push the last one out of sight, so marking "END+" also shows that the
  // editor scrolls to the chunk.
  const body = `<p>Who? (a) <b>The</b> Court</p><p>hears it.</p>${'<p>और</p>'.repeat(60)}<p>The end+</p>`;
  const { text, command, saved } = await openNote(page, { body });
  const marks = text.locator('.tts-hl');
  // Case and spacing do not matter, and a chunk may run across elements and paragraphs: the first
  // one gets four marks, one for each piece of text it touches. The plus sign is to be found as a
  // letter, and "the" is marked only at its first place.
  for (const [chunk, marked] of [
    ['(A)  the\ncourt hears', ['(a) ', 'The', ' Court', 'hears']],
    ['END+', ['end+']],
    ['absent', []],
    ['the', ['The']],
    [' \n', []],
  ] as const) {
    await command('__setTtsChunk', chunk);
    expect(await marks.allTextContents()).toEqual(marked);
    if (marked.length) await expect(marks.first()).toBeInViewport();
    // The marks are elements in the text, but the saved body has to be the very one that was
    // opened.
    expect((await saved()).body).toBe(body);
  }
});

test('who writes while the note is read aloud keeps the caret, and undoes the own words', async ({
  page,
}) => {
  const { text, tool, command, caretAfter } = await openNote(page, {
    body: '<p>one two three four</p><p>five</p>',
  });
  const marks = text.locator('.tts-hl');
  const first = text.locator('p').first();
  const undos = [
    [() => tool('Undo').tap(), () => tool('Redo').tap()],
    [() => page.keyboard.press('Control+z'), () => page.keyboard.press('Control+y')],
  ] as const;
  // In each round an X is typed while "two" is marked, and then the mark moves on. Undo has to
  // take back the X and not the marking, and redo has to bring it back under the mark. The last
  // undo restores the text for the other pair, the keys.
  for (const [undo, redo] of undos) {
    await command('__setTtsChunk', 'two');
    await caretAfter('three');
    await page.keyboard.type('X');
    await expect(marks).toHaveText('two');
    await command('__setTtsChunk', 'threeX four');
    await undo();
    await expect(first).toHaveText('one two three four');
    await redo();
    await expect(first).toHaveText('one two threeX four');
    await expect(marks).toHaveText('threeX four');
    await undo();
  }

  await caretAfter('four');
  // From the end of the first paragraph this leads to the start of "five". Marking that word and
  // then another splits and joins the text around the caret, which must still be there for the Y.
  await page.keyboard.press('ArrowRight');
  for (const chunk of ['five', 'one']) await command('__setTtsChunk', chunk);
  await page.keyboard.type('Y');
  await expect(text.locator('p').last()).toHaveText('Yfive');
});

test('a word that the keyboard is composing outlives the marking', async ({ page }) => {
  const { text, command, caretAfter } = await openNote(page, { body: '<p>one two three</p>' });
  // `compose` hands over the word as it stands so far, in place of what it gave before, and
  // `commit` ends it.
  const { compose, commit } = await phoneKeyboard(page);
  await command('__setTtsChunk', 'two three');
  await caretAfter('two ');
  await compose('न');
  // The chunk changes in the middle of the word. Changing the text around a word that is being
  // composed could end it or write it twice.
  await command('__setTtsChunk', 'one');
  await compose('नव');
  // The wait gives whatever was put off until a pause the chance to act while the word is still
  // open.
  await page.waitForTimeout(700);
  await compose('नवीन');
  await commit('नवीन ');
  await expect(text).toHaveText('one two नवीन three');
  await expect(text.locator('.tts-hl')).toHaveText('one');
});

test('a word that the keyboard has taken up and writes on outlives the marking, and a format is for the next one', async ({
  page,
}) => {
  const { text, tool, command, caretAfter, saved } = await openNote(page, {
    body: '<p>one two</p><p>three</p>',
  });
  const { compose, commit, takeUp } = await phoneKeyboard(page);
  await command('__setTtsChunk', 'one');
  await caretAfter('two');
  // The keyboard takes the finished "two" back as the word being composed, so the next text
  // replaces it instead of following it.
  await takeUp(text, 'two');
  await compose('twof');
  await command('__setTtsChunk', 'three');
  await expect(text.locator('.tts-hl')).toHaveText('three');
  await compose('twofo');
  // The format comes while "twofo" is still open. The word stays plain to its end, and only the
  // "!" that follows is bold.
  await tool('Bold').tap();
  await compose('twofold');
  await commit('twofold');
  await commit('!');
  expect((await saved()).body).toBe(
    '<p>one twofold<span style="font-weight: bold;">!</span></p><p>three</p>',
  );
});

test('a command goes to what was last selected in the text', async ({ page }) => {
  const { frame, title, text, tool, command, select } = await openNote(page, {
    name: 'Writs',
    body: '<p>one two three</p>',
  });
  // The selection has to outlast two things: the focus moving to the title, and marks being set
  // and removed around the selected word.
  await select('two');
  await title.tap();
  await command('__setTtsChunk', 'one two');
  await command('__setTtsChunk', null);
  await tool('Bold').tap();
  const bold = text.locator('b, [style*="bold"]');
  await expect(bold).toHaveText('two');
  await expect(text).toBeFocused();

  await tool('More tools').tap();
  const link = async (address: string, answer: string) => {
    await tool('Insert link').tap();
    const input = frame.getByRole('textbox', { name: 'Address' });
    await expect(input).toBeFocused();
    await expect(input).toHaveValue('https://');
    if (address) await input.fill(address);
    await frame.getByRole('button', { name: answer, exact: true }).tap();
    await expect(input).toBeHidden();
  };
  // Three ways that must not make a link: the bare beginning of an address, nothing but spaces,
  // and Cancel.
  await link('', 'Insert');
  await link('  ', 'Insert');
  await link('https://a.example', 'Cancel');
  await expect(text.locator('a')).toHaveCount(0);
  // The spaces around the address are cut off, and the link is put on the word that was selected
  // before the field took the focus.
  await link(' https://court.example ', 'Insert');
  await expect(text.locator('a[href="https://court.example"]')).toHaveText('two');
});

test('what is written after a new link stands behind it, and a tap on a link is enough to remove it', async ({
  page,
}) => {
  const address = 'https://a.example/syllabus';
  const link = (words: string) => `<a href="${address}">${words}</a>`;
  // With nothing selected the address itself becomes the linked words; otherwise the selected
  // words do.
  for (const [body, words, linked] of [
    ['<p>Syllabus:</p>', '', `<p>Syllabus:${link(address)}</p>`],
    ['<p>See this page here</p>', 'this page', `<p>See ${link('this page')} here</p>`],
  ] as const) {
    const { frame, text, tool, select, caretAfter, saved } = await openNote(page, { body });
    await (words ? select(words) : caretAfter('Syllabus:'));
    await tool('More tools').tap();
    await tool('Insert link').tap();
    await frame.getByRole('textbox', { name: 'Address' }).fill(address);
    await frame.getByRole('button', { name: 'Insert', exact: true }).tap();
    await page.keyboard.type('!');
    const written = linked.replace('</a>', '</a>!');
    expect((await saved()).body).toBe(written);
    // The first undo takes back the "!", the second the link, and the redo brings back the link
    // alone. The caret has to end up behind the link again, as the next "!" shows.
    for (const [name, result] of [
      ['Undo', linked],
      ['Undo', body],
      ['Redo', linked],
    ] as const) {
      await tool(name).tap();
      expect((await saved()).body).toBe(result);
    }
    await page.keyboard.type('!');
    expect((await saved()).body).toBe(written);

    // The tap only puts the caret into the link, and nothing is selected, so the tool has to find
    // the whole link from there.
    await text.locator('a').tap();
    await tool('Remove link').tap();
    await expect(text.locator('a')).toHaveCount(0);
    await tool('Undo').tap();
    await page.keyboard.type('?');
    // After the link is brought back, writing goes on directly behind it, in front of the earlier
    // "!".
    expect((await saved()).body).toBe(linked.replace('</a>', '</a>?!'));
  }
});

test('the first "Undo" in a note takes back the whole first word', async ({ page }) => {
  // Four letters were typed, and one undo has to remove them all. In the empty note it must not
  // leave an empty paragraph either.
  for (const body of ['', '<p>one</p>']) {
    const { text, tool, saved } = await openNote(page, { body });
    await text.tap();
    await page.keyboard.type('word');
    await tool('Undo').tap();
    expect((await saved()).body).toBe(body);
  }
});

test('a double tap on a tool is one, except where people tap on', async ({ page }) => {
  const { text, tool, select } = await openNote(page, { body: '<p>one</p>' });
  await select('one');
  // If both taps counted, the second would take the bold away again, and "More tools" below would
  // close at once.
  await doubleTap(page, tool('Bold'));
  await expect(text.locator('b, [style*="bold"]')).toHaveText('one');
  await doubleTap(page, tool('More tools'));
  await expect(tool('Blockquote')).toBeVisible();
  // For these two tools each tap counts: two levels of indent are made, and two undos remove both.
  await doubleTap(page, tool('Indent'));
  await expect(text.locator('blockquote')).toHaveCount(2);
  await doubleTap(page, tool('Undo'));
  await expect(text.locator('blockquote')).toHaveCount(0);
});

test('a look that ends at the caret is not that of the next words', async ({ page }) => {
  const { compose, commit } = await phoneKeyboard(page);
  const yellow = `<span style="${YELLOW}">two</span>`;
  const many = `<u><b><span style="color: rgb(220, 38, 38);">two</span></b></u>`;
  for (const [words, name, where] of [
    [yellow, 'Remove highlight', 'in the line'],
    [yellow, 'Remove highlight', 'in the next line'],
    ['<mark>two</mark>', 'Remove highlight', 'while a word is composed'],
    [many, 'Clear formatting', 'in the line'],
    [many, 'Clear formatting', 'in the next line'],
  ] as const) {
    const { text, tool, caretAfter, saved } = await openNote(page, { body: `<p>one ${words}</p>` });
    // The body is read back before any change, to be compared after the undos at the end.
    const { body } = await saved();
    await tool('More tools').tap();
    await caretAfter('two');
    // Enter carries the look into the new line, so the tool has to end it there as well.
    if (where === 'in the next line') await page.keyboard.press('Enter');
    if (where === 'while a word is composed') await compose('न');
    await tool(name).tap();
    // The letter was begun before the tool was tapped and is finished after it, so it keeps the
    // old look; only what follows is plain.
    if (where === 'while a word is composed') await commit('न');
    await compose('श');
    await commit('शब्द');
    await page.keyboard.type(' on');
    // The looks are compared as the browser shows them, since the same look can be made by
    // different elements. "one" serves as the measure for plain text.
    const lookOf = (part: string) =>
      text.getByText(part).evaluate((place) => {
        const { color, backgroundColor, fontWeight, textDecorationLine } = getComputedStyle(place);
        return [color, backgroundColor, fontWeight, textDecorationLine];
      });
    await expect.poll(() => lookOf('शब्द on')).toEqual(await lookOf('one'));
    expect(await lookOf('two')).not.toEqual(await lookOf('one'));
    // The new words have to stand right behind the closing element or at the start of the
    // paragraph, with no element of their own around them.
    expect((await saved()).body).toMatch(/(<\/span>|<p>)(न<\/span>)?शब्द on<\/p>$/);
    // Undos beyond the first state change nothing, so five cover each of the cases.
    for (let times = 0; times < 5; times++) await page.keyboard.press('Control+z');
    expect((await saved()).body).toBe(body);
  }
});

test('all that is chosen at the caret counts for the next letters, until it is taken back', async ({
  page,
}) => {
  // Formats add up, a second tap takes the first back, and the two removing tools cancel what was
  // chosen before them. Where nothing is left, the letter must not even get an empty span.
  for (const [names, look] of [
    [['Bold', 'Underline'], 'font-weight: bold; text-decoration-line: underline;'],
    [['Bold', 'Bold'], ''],
    [['Yellow', 'Remove highlight'], ''],
    [['Font XL', 'Yellow', 'Clear formatting'], ''],
  ] as const) {
    const { tool, caretAfter, saved } = await openNote(page, { body: '<p>one</p>' });
    await tool('More tools').tap();
    await caretAfter('one');
    for (const name of names) await tool(name).tap();
    await page.keyboard.type('x');
    expect((await saved()).body).toBe(
      look ? `<p>one<span style="${look}">x</span></p>` : '<p>onex</p>',
    );
  }
});

test('what is chosen while a word is composed counts from the next one on', async ({ page }) => {
  const { compose, commit } = await phoneKeyboard(page);
  const bold = (word: string) => `<span style="font-weight: bold;">${word}</span>`;
  // Bold is chosen while "क" is open. Normally the word goes on to "कर" and stays plain, and the
  // next one is bold. The quote ends the word at "क", so the "कर" that follows is already a new
  // word and bold too.
  for (const [first, written] of [
    [[], `<p>कर${bold('शब्द')}</p>`],
    // It ends the word at once.
    [['Blockquote'], `<blockquote>क${bold('करशब्द')}</blockquote>`],
  ] as const) {
    const { text, tool, saved } = await openNote(page, { body: '<p><br></p>' });
    await text.tap();
    await compose('क');
    await tool('More tools').tap();
    for (const name of [...first, 'Bold']) await tool(name).tap();
    for (const word of ['कर', 'शब्द']) {
      await compose(word);
      await commit(word);
    }
    expect((await saved()).body).toBe(written);
  }
});

test('a word that is being composed when a tool is tapped is written once', async ({ page }) => {
  const { compose, commit } = await phoneKeyboard(page);
  // Whatever the tool does, the composed word has to be there once and the next word behind it.
  // Only Undo takes it away, as it was the last thing written.
  for (const [name, written] of [
    ['Undo', '<p>See&nbsp; नवtwo</p>'],
    ['Bold', '<p>See राज्य <span style="font-weight: bold;">नव</span>two</p>'],
    ['Bullet list', '<ul><li>See राज्य नवtwo</li></ul>'],
    ['Numbered list', '<ol><li>See राज्य नवtwo</li></ol>'],
    ['Indent', `<blockquote style="${INDENTED}"><p>See राज्य नवtwo</p></blockquote>`],
    ['Heading 1', '<h1>See राज्य नवtwo</h1>'],
    ['Blockquote', '<blockquote>See राज्य नवtwo</blockquote>'],
    ['Code block', '<pre>See राज्य नवtwo</pre>'],
    ['Horizontal line', '<p>See राज्य</p><hr><p>&nbsp;नवtwo</p>'],
    ['Align center', '<p style="text-align: center;">See राज्य नवtwo</p>'],
  ] as const) {
    const { text, tool, caretAfter, saved } = await openNote(page, { body: '<p>See two</p>' });
    await tool('More tools').tap();
    await caretAfter('See ');
    // Records whether the browser has ended the word. The mark is on the note's own element, which
    // is not part of the saved body, so it cannot disturb the comparison.
    await text.evaluate((note) =>
      note.addEventListener('compositionend', () => (note.dataset.told = 'ended')),
    );
    await compose('राज्य');
    await tool(name).tap();
    // The keyboard commits the word, unless the browser has told it that it has ended.
    await commit((await text.getAttribute('data-told')) ? ' ' : 'राज्य ');
    // A second word shows that the caret stands behind the first one after the tool has changed
    // the elements around it.
    await compose('नव');
    await commit('नव');
    expect((await saved()).body).toBe(written);
  }
});

test('a finished word that the keyboard has taken up is written once', async ({ page }) => {
  const { compose, takeUp } = await phoneKeyboard(page);
  // The taken-up "page" grows by one letter. If the editor lost track of it, the whole word would
  // be added again, as in "pagepages". With Bold only the new letter is bold.
  for (const [name, written] of [
    ['Bullet list', '<ul><li><b>See</b> this pages</li></ul>'],
    ['Heading 1', '<h1><b>See</b> this pages</h1>'],
    ['Bold', '<p><b>See</b> this page<span style="font-weight: bold;">s</span></p>'],
    ['read aloud', '<p><b>See</b> this pages</p>'],
  ] as const) {
    const { text, tool, command, caretAfter, saved } = await openNote(page, {
      body: '<p><b>See</b> this page</p>',
    });
    await caretAfter('page');
    await takeUp(text, 'page');
    await text.evaluate((note) =>
      note.addEventListener('compositionend', () => (note.dataset.told = 'ended')),
    );
    // Here no tool is used: the marks are put on the very words that the keyboard holds.
    if (name === 'read aloud') await command('__setTtsChunk', 'this page');
    else await tool(name).tap();
    // Once the keyboard is told that the word has ended, it takes it up anew.
    if (await text.getAttribute('data-told')) await takeUp(text, 'page');
    await compose('pages');
    expect((await saved()).body).toBe(written);
  }
});

test('a word that is written right in front of another one leaves that whole', async ({ page }) => {
  const { compose, commit } = await phoneKeyboard(page);
  // `isComposed` tells the two ways of writing apart: the whole word so far is handed over each
  // time, or single letters are finished one by one. In the second row the caret stands at the
  // very start, inside the bold element.
  for (const [body, before, written, isComposed] of [
    ['<p>हा प्रश्न <b>पहा</b></p>', 'हा ', '<p>हा राज्य प्रश्न <b>पहा</b></p>', true],
    ['<p><b>प्रश्न</b> पहा</p>', '', '<p><b>राज्य प्रश्न</b> पहा</p>', false],
  ] as const) {
    const { text, tool, command, caretAfter, saved } = await openNote(page, { body });
    await caretAfter(before);
    await command('__setTtsChunk', 'पहा');
    let word = '';
    // The loop goes by code points, so the vowel sign and the joining sign come as steps of their
    // own: with the space there are six.
    for (const letter of 'राज्य ') {
      // Marks and their removal split and join text nodes, too.
      await expect(text.locator('.tts-hl')).toHaveText('पहा');
      word += letter;
      await (isComposed ? compose(word) : commit(letter));
      // Chosen and taken back within the word, a format changes nothing.
      if (word === 'राज्') for (const name of ['Italic', 'Italic']) await tool(name).tap();
    }
    if (isComposed) await commit(word);
    expect((await saved()).body).toBe(written);
    for (const [key, expected] of [
      ['z', body],
      ['y', written],
    ] as const) {
      // Eight presses are more than the six steps that were written, so they reach the beginning,
      // and with redo the end.
      for (let times = 0; times < 8; times++) await page.keyboard.press(`Control+${key}`);
      expect((await saved()).body).toBe(expected);
    }
  }
});

test('the word behind one that was just written is neither erased with it, nor lost when it is replaced and brought back', async ({
  page,
}) => {
  const { commit, takeUp } = await phoneKeyboard(page);
  const body = '<p>हा प्रश्न पहा</p>';
  const { text, caretAfter, saved } = await openNote(page, { body });
  await caretAfter('हा ');
  for (const letter of 'राज्य ') await commit(letter);
  // The keyboard takes up the word behind the caret, and the next commit replaces it. The word
  // written just before has to stay as it is.
  await takeUp(text, 'प्रश्न');
  await commit('लेख');
  expect((await saved()).body).toBe('<p>हा राज्य लेख पहा</p>');
  // Six letters and one replacement make seven steps at most, so eight undos are enough to bring
  // the old word back.
  for (let times = 0; times < 8; times++) await page.keyboard.press('Control+z');
  expect((await saved()).body).toBe(body);

  await caretAfter('हा ');
  // Without the space the new letters touch the next word. Five code points were written, and five
  // times Backspace must remove just those, although the browser may see one long word there.
  for (const letter of 'राज्य') await commit(letter);
  for (let times = 0; times < 5; times++) await page.keyboard.press('Backspace');
  expect((await saved()).body).toBe(body);
});

test("what is written after several lines of the keyboard's own clipboard stands behind them", async ({
  page,
}) => {
  const { compose, commit } = await phoneKeyboard(page);
  // A line break inside the committed text begins a new paragraph, but within code it becomes a
  // `br`.
  for (const [body, written] of [
    ['<p>See two</p>', '<p>See writs</p><p>of prohibition next two</p>'],
    ['<pre>See two</pre>', '<pre>See writs<br>of prohibition next two</pre>'],
  ] as const) {
    const { caretAfter, saved } = await openNote(page, { body });
    await caretAfter('See');
    await commit(' writs\nof prohibition');
    // The next word is composed right after the paste. It belongs behind the last line that came
    // in, not behind the first, where the caret stood before.
    await compose(' next');
    await commit(' next');
    expect((await saved()).body).toBe(written);
  }
});

test('the colours stand by the selection, and go once one is chosen', async ({ page }) => {
  // The numbers run from 10 to 49, so no line's name is the beginning of another's.
  const lines = Array.from({ length: 40 }, (_line, at) => `<p>line${at + 10} words</p>`).join('');
  const { frame, text, select, caretAfter } = await openNote(page, { body: lines, spaceBelow: 0 });
  const popup = frame.locator('.popup');
  const { width, height } = page.viewportSize()!;
  // The first line has no room above it, so the colours go below. "line24" is scrolled to the
  // lower edge of the screen, so they go above.
  for (const [words, isAbove] of [
    ['line10', false],
    ['line24', true],
  ] as const) {
    const line = text.getByText(words);
    await line.evaluate(
      (node, isLow) => node.scrollIntoView({ block: isLow ? 'end' : 'center' }),
      isAbove,
    );
    await select(words);
    await expect(popup).toBeVisible();
    const box = (await popup.boundingBox())!;
    const selected = (await line.boundingBox())!;
    // Comparing the upper edges is enough to tell on which side the colours stand. The checks
    // below keep them at least 8 px away from the left, right and lower edges.
    expect(box.y < selected.y).toBe(isAbove);
    expect(box.x).toBeGreaterThanOrEqual(8);
    expect(box.x + box.width).toBeLessThanOrEqual(width - 8);
    expect(box.y + box.height).toBeLessThanOrEqual(height - 8);
    // A bare caret selects nothing, so the colours have to go.
    await caretAfter(words);
    await expect(popup).toBeHidden();
  }

  await select('line24');
  await popup.getByRole('button', { name: 'Yellow' }).tap();
  await expect(text.locator(`[style="${YELLOW}"]`)).toHaveText('line24');
  // It would come back when the selection is told.
  await page.waitForTimeout(300);
  await expect(popup).toBeHidden();
  // They were put away only for the selection that got its colour; a new one brings them back.
  await select('words');
  await expect(popup).toBeVisible();
});

test('the colours never cover the toolbar, however much is selected', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 450 });
  const { frame, tool, select } = await openNote(page, {
    body: '<p>first</p>' + '<p>line</p>'.repeat(40) + '<p>last</p>',
  });
  const popup = frame.locator('.popup');
  // The selection is far longer than this small screen, so there is no free place above or below
  // it.
  await select('first', 'last');
  await expect(popup).toBeVisible();
  // Measures from the lower edge of the toolbar to the upper edge of the colours; a negative
  // number would mean that they overlap.
  const gap = async () => {
    const toolbar = (await frame.locator('header').boundingBox())!;
    return (await popup.boundingBox())!.y - toolbar.y - toolbar.height;
  };
  expect(await gap()).toBeGreaterThanOrEqual(8);
  // The second row makes the toolbar taller while the colours are open, so they have to move down
  // with it.
  await tool('More tools').tap();
  await expect(tool('Blockquote')).toBeVisible();
  await expect.poll(gap).toBeGreaterThanOrEqual(8);
});

test('text can be read in both schemes, and a switch keeps what was just typed', async ({
  page,
}) => {
  const { text, tool, command, select, caretAfter, saved } = await openNote(page, {
    body: '<h1>Head</h1><p>plain <b>bold</b></p><p><mark>words of a page</mark></p><p>end</p>',
    isDark: true,
  });
  await tool('More tools').tap();
  await select('plain', 'bold');
  await tool('Yellow').tap();
  // On the yellow ground the light letters of the dark scheme could not be read, so they turn
  // black, and turn light again once the yellow is gone.
  await expect(text.locator('b')).toHaveCSS('color', 'rgb(0, 0, 0)');
  await tool('Remove highlight').tap();
  await expect(text.locator('b')).toHaveCSS('color', 'rgb(250, 250, 250)');
  // Only a part of the marked words is selected, so the highlight has to be split and removed from
  // that part alone.
  await select('of a page');
  await tool('Remove highlight').tap();
  await expect(text.getByText('of a page')).toHaveCSS('color', 'rgb(212, 212, 212)');

  // Joined and pasted text brings the colours of the page along.
  await caretAfter('Head');
  // Delete at the end of the heading joins the next paragraph to it.
  await page.keyboard.press('Delete');
  await select('Head', 'bold');
  await page.keyboard.press('Control+c');
  await caretAfter('end');
  await page.keyboard.press('Control+v');
  await page.keyboard.type(' typed');
  // The scheme changes straight after the typing, before any pause, so the last word must not
  // depend on having been saved.
  await command('__setLook', { isDark: false, spaceBelow: 120 });
  await expect(text).toContainText('typed');
  // Takes the strongest of the numbers in each colour, for the note and every element in it. A
  // letter left over from the dark scheme, as rgb(250, 250, 250), would give 250; dark text stays
  // below 100.
  const tones = await text.evaluate((note) =>
    [note, ...note.querySelectorAll('*')].map((part) =>
      Math.max(...getComputedStyle(part).color.match(/\d+/g)!.map(Number)),
    ),
  );
  expect(Math.max(...tones)).toBeLessThan(100);
  // The pattern leaves `background-color:` alone and finds only a colour of the letters, which
  // would fix them to one scheme.
  expect((await saved()).body).not.toMatch(/[^-]color:/);
});

test('who begins or ends a list goes on writing where the caret was', async ({ page }) => {
  const { compose } = await phoneKeyboard(page);
  for (const name of ['Bullet list', 'Numbered list']) {
    // B is typed in the list and C after the list has ended, so "boldBC" shows that the caret
    // moved neither time. The two equal paragraphs make sure that the caret is not found again by
    // its text alone.
    for (const [body, words, shown] of [
      ['', '', 'BC'],
      ['<p>one</p><p>two <b>bold</b> words</p>', 'bold', 'two boldBC words'],
      ['<p>same</p><p>same</p>', 'same', 'sameBC'],
    ] as const) {
      const { text, tool, caretAfter, saved } = await openNote(page, { body });
      await (words ? caretAfter(words) : text.tap());
      // In the empty note the list begins while a word is still being composed.
      if (!words) await compose('start');
      await tool(name).tap();
      await page.keyboard.type('B');
      await expect(text.locator('li')).toHaveText(words ? shown.replace('C', '') : 'startB');
      await tool(name).tap();
      await page.keyboard.type('C');
      await expect(text.locator('li')).toHaveCount(0);
      await expect(text).toContainText(words ? shown : 'startBC');
      if (!words) continue;
      // There are four steps to take back: the list, the B, the end of the list and the C.
      for (let times = 0; times < 4; times++) await tool('Undo').tap();
      expect((await saved()).body).toBe(body);
    }
    const { text, tool, select } = await openNote(page, { body: '<p>one</p><p>two</p><p>end</p>' });
    await select('one', 'two');
    await tool(name).tap();
    await expect(text.locator('li')).toHaveText(['one', 'two']);
    // With several paragraphs selected, the selection has to cover the same words after they
    // became items.
    expect(await text.evaluate(() => String(getSelection()))).toBe('one\ntwo');
  }
});

test('Enter and the paragraph button lead out of quotes and code', async ({ page }) => {
  // `enters` is how often Enter has to be pressed behind the text to get out: twice in a quote,
  // three times in code, where an empty line may be meant.
  for (const [kind, tag, enters] of [
    ['Blockquote', 'blockquote', 2],
    ['Code block', 'pre', 3],
  ] as const) {
    const { text, tool, caretAfter, saved } = await openNote(page, { body: '<p>first</p>' });
    await caretAfter('first');
    await tool('More tools').tap();
    await tool(kind).tap();
    await page.keyboard.press('Enter');
    await page.keyboard.type('second');
    for (let times = 0; times < enters; times++) {
      // A save between the presses must not make the editor forget how many empty lines there are.
      await saved();
      await page.keyboard.press('Enter');
    }
    expect((await saved()).isChanged).toBe(true);
    await page.keyboard.type('below');
    await expect(text.locator(tag).last()).toContainText('second');
    await expect(text.locator(':scope > p')).toHaveText('below');
    // The other way out: the button takes only the caret's line out of the quote or code. What was
    // written below has to stay the last paragraph.
    await caretAfter('second');
    await tool('Paragraph').tap();
    await page.keyboard.type('!');
    await expect(text.locator(':scope > p').last()).toHaveText('below');
    await expect(text.locator(tag).getByText('second')).toHaveCount(0);
    await expect(text).toContainText('second!');
  }
});

test('what was written below a quote or code stays there through undo and redo', async ({
  page,
}) => {
  // The rows differ in what the quote or code ends with: plain text, a paragraph, bold or coloured
  // words, or a picture, behind which the caret has no text to stand in.
  for (const [body, enters] of [
    ['<pre>one<br>two</pre>', 3],
    ['<blockquote><p>one</p><p>two</p></blockquote>', 2],
    ['<blockquote>one <b>two</b></blockquote>', 2],
    [
      '<blockquote><p>one <span style="background-color: rgba(253, 224, 71, 0.8);">two</span></p></blockquote>',
      2,
    ],
    [`<blockquote><img src="${PICTURE}"></blockquote>`, 2],
    [`<blockquote><p>one</p><p><img src="${PICTURE}"></p></blockquote>`, 2],
    [`<pre>one<br><img src="${PICTURE}"></pre>`, 3],
  ] as const) {
    const { text, tool, caretAfter, saved } = await openNote(page, { body: `${body}<p>next</p>` });
    await caretAfter('next');
    // From the start of "next" one step to the left leads to the end of the quote or code in front
    // of it.
    for (const key of ['Home', 'ArrowLeft']) await page.keyboard.press(key);
    for (let times = 0; times < enters; times++) await page.keyboard.press('Enter');
    await page.keyboard.type('below');
    await expect(text.locator(':scope > p')).toHaveText(['below', 'next']);
    const written = (await saved()).body;
    // Nine are more than the steps that were made, so undo comes back to the opened note, and redo
    // to what was written. The paragraph must not slip into the quote on the way.
    for (let times = 0; times < 9; times++) await tool('Undo').tap();
    expect((await saved()).body).toBe(`${body}<p>next</p>`);
    for (let times = 0; times < 9; times++) await tool('Redo').tap();
    expect((await saved()).body).toBe(written);
  }
});

test('the line being written stays in sight, also when the keyboard opens', async ({ page }) => {
  const { title, text, caretAfter } = await openNote(page, {
    name: 'राज्यशास्त्र: मूलभूत अधिकार आणि कर्तव्ये',
    body: `${'<p>मूलभूत अधिकार</p>'.repeat(200)}<p>end</p>`,
  });
  // The caret's own rectangle is measured: it has to be more than 40 px below the top and more
  // than 20 px above the lower edge of the frame.
  const isInSight = () =>
    text.evaluate(() => {
      const { top, bottom } = getSelection()!.getRangeAt(0).getBoundingClientRect();
      return top > 40 && bottom < innerHeight - 20;
    });
  // A difference of 0 means that the long name is not cut off, as its field has grown to hold all
  // its lines.
  await expect
    .poll(() => title.evaluate(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight))
    .toBe(0);
  await caretAfter('end');
  for (let line = 0; line < 8; line++) {
    await page.keyboard.press('Enter');
    await page.keyboard.type('word');
  }
  expect(await isInSight()).toBe(true);
  // The opening keyboard is played by a lower window. The caret was in sight before and has to be
  // brought back without another key.
  await page.setViewportSize({ width: 320, height: 340 });
  await expect.poll(isInSight).toBe(true);
});

test('a tool leaves a caret that is in sight where it is', async ({ page }) => {
  const { text, tool, caretAfter } = await openNote(page, {
    body: `${'<p>line</p>'.repeat(40)}<p>some words</p>${'<p>line</p>'.repeat(40)}`,
  });
  // It is the element around the note that scrolls, not the note itself.
  const scrolled = () => text.evaluate(({ parentElement: area }) => area!.scrollTop);
  await caretAfter('some');
  // In the middle of the screen the caret stays visible even when the second row of tools takes
  // some room, so there is no reason to scroll.
  await text.getByText('some words').evaluate((line) => line.scrollIntoView({ block: 'center' }));
  const before = await scrolled();
  await tool('More tools').tap();
  await tool('Code block').tap();
  await tool('Horizontal line').tap();
  expect(await scrolled()).toBe(before);
});

test('a heading that is written in large letters between the open tools and the keyboard is whole', async ({
  page,
}) => {
  await page.setViewportSize({ width: 360, height: 200 });
  const { frame, text, tool, caretAfter } = await openNote(page, {
    body: `${'<p>line</p>'.repeat(20)}<p>end</p>`,
  });
  // Plays a phone that is set to larger letters, which makes the heading taller than its style
  // says.
  await frame
    .locator('html')
    .evaluate(({ style }) => style.setProperty('text-size-adjust', '150%'));
  await tool('More tools').tap();
  await caretAfter('end');
  await page.keyboard.press('Enter');
  await tool('Heading 1').tap();
  await page.keyboard.type('Heading');
  const heading = (await text.locator('h1').boundingBox())!;
  const toolbar = (await frame.locator('header').boundingBox())!;
  // The whole heading has to fit between the lower edge of the open toolbar and 200 px, the height
  // of the window.
  expect(heading.y).toBeGreaterThanOrEqual(toolbar.y + toolbar.height);
  expect(heading.y + heading.height).toBeLessThanOrEqual(200);
});

test('the toolbar scrolls under a finger, and a touch there leaves the selection', async ({
  page,
}) => {
  const { text, tool, select } = await openNote(page, { body: '<p>one two</p>' });
  await select('two');
  // A tap cannot drag, so the touches are sent through Chromium's own protocol, where the end of a
  // touch comes with an empty list of points.
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: x === undefined ? [] : [{ x, y: 22 }],
    });
  await touch('touchStart', 220);
  // The finger goes from 220 to 40, so the row can move by up to 180 px, far enough to push "Bold"
  // out on the left.
  for (let x = 200; x > 20; x -= 20) await touch('touchMove', x);
  await touch('touchEnd');
  await expect
    .poll(() =>
      tool('Bold')
        .boundingBox()
        .then((box) => box!.x),
    )
    .toBeLessThan(-50);
  expect(await text.evaluate(() => String(getSelection()))).toBe('two');
  await expect(text).toBeFocused();
  // The finger went down and up on the toolbar, but as it moved in between, no tool may have been
  // used.
  await expect(text.locator('b, [style]')).toHaveCount(0);
});

test('each row of tools shows on which side there are more, beside "More"', async ({ page }) => {
  const { frame, tool } = await openNote(page, {});
  await tool('More tools').tap();
  // The first and the last tool of each row, in the order of the rows in the toolbar, as the index
  // below picks the row's line.
  const rows = [
    [tool('Undo'), tool('Paragraph')],
    [tool('Blockquote'), tool('Remove highlight')],
  ] as const;
  for (const width of WIDTHS) {
    await page.setViewportSize({ width, height: 740 });
    for (const [at, [first, last]] of rows.entries()) {
      // Each line has two signs as its direct children: the one in front comes first, the one at
      // the end second.
      const [before, after] = [0, 1].map((side) =>
        frame.locator('header > .line').nth(at).locator('> svg').nth(side),
      ) as [Locator, Locator];
      // At the start of the row only the sign at its end may show. Once the last tool has been
      // brought into view, it is the other way round.
      await first.scrollIntoViewIfNeeded();
      await expect(before).toBeHidden();
      await expect(after).toBeInViewport({ ratio: 1 });
      // A tap reaches only what nothing covers.
      await last.tap({ trial: true });
      // The trial tap has scrolled the last tool into view without using it, so nothing is left on
      // that side.
      await expect(after).toBeHidden();
      await expect(before).toBeInViewport({ ratio: 1 });
      await expect(tool('More tools')).toBeInViewport({ ratio: 1 });
    }
  }
});
