/*
 * Drives a note's editor in a browser page by toolbar, keyboard, clipboard and touch, and compares
 * the HTML it saves with exact strings. A test opens a note with a given body, places the caret or
 * a selection, acts, and then reads saved(). Two helpers carry the checks that recur: expectUndone
 * walks the history back and forth and ends on the redone text, while expectNote looks at words
 * and elements and opens the saved body again. Because expectNote opens another note on the same
 * page, it comes after expectUndone in the tests that use both.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { copyPlain, openNote, phoneKeyboard } from './notePage';

/**
 * The words in the two cells are also the places that caretAfter and select look for, and wordsOf
 * counts them as two words. There is no blank between the tags, so the table can stand within
 * exact comparisons.
 */
const TABLE = '<table><tbody><tr><td>Article</td><td>32</td></tr></tbody></table>';

/**
 * Derived from what openNote resolves to, so the helpers and the callbacks below follow its shape
 * without a second declaration.
 */
type Note = Awaited<ReturnType<typeof openNote>>;

/**
 * innerText follows the layout, so neighbouring lines and cells come apart as words, which
 * textContent would run together. The filter drops the empty strings that split leaves at a blank
 * start or end.
 */
const wordsOf = async ({ text }: Note) => (await text.innerText()).split(/\s+/).filter(Boolean);

/** Expects "Undo" to give back a text, and "Redo" what was there. */
async function expectUndone(page: Page, { saved }: Note, body: string) {
  // Has to be read before the first key press, because it is the text that "Redo" must lead back
  // to.
  const written = (await saved()).body;
  for (const [key, expected] of [
    ['z', body],
    ['y', written],
  ] as const) {
    // The number of steps in the history isn't known here, so six presses go to its end and
    // beyond. Presses with nothing left to undo or redo must change nothing. A test that makes
    // more than six steps needs a higher number.
    for (let times = 0; times < 6; times++) await page.keyboard.press(`Control+${key}`);
    expect((await saved()).body).toBe(expected);
  }
}

/** Expects the same words and parts on the page, in what is saved, and when that is opened again. */
async function expectNote(page: Page, note: Note, words: string, parts: Record<string, number>) {
  const { body } = await note.saved();
  for (const shown of [note, await openNote(page, { body })]) {
    expect((await wordsOf(shown)).join(' ')).toBe(words);
    // Each key is a CSS selector within the note's text, and a count of 0 demands that nothing
    // matches. The selector is also passed as the message, so a failure tells which part was off.
    for (const [part, count] of Object.entries(parts)) {
      await expect(shown.text.locator(part), part).toHaveCount(count);
    }
  }
  // Lets a caller open the saved text once more, or compare it to the letter, without another call
  // of saved().
  return body;
}

for (const name of ['Justify', 'Align center', 'Indent', 'Heading 2', 'Blockquote', 'Code block']) {
  test(`"${name}" for a whole note keeps its table, and is undone`, async ({ page }) => {
    const body = `<p>Writs</p>${TABLE}<p>Courts</p>`;
    // Runs twice, since expectNote has opened another note by the time "Undo" is tried. The second
    // note has a history with just this one tool in it, so a single tap on "Undo" must bring back
    // the whole body.
    const open = async () => {
      const note = await openNote(page, { body });
      // The click puts the focus into the text. Without it, Control+a wouldn't be bound to the
      // note.
      await note.text.click();
      await page.keyboard.press('Control+a');
      await note.tool('More tools').tap();
      await note.tool(name).tap();
      return note;
    };
    await expectNote(page, await open(), 'Writs Article 32 Courts', { table: 1, td: 2 });
    const { tool, saved } = await open();
    await tool('Undo').tap();
    expect((await saved()).body).toBe(body);
  });
}

test('a tool changes the selected lines, keeps all others to the letter, and is undone with the selection', async ({
  page,
}) => {
  // Surrounds the lines with a styled div, a lang attribute and line feeds, none of which a tool
  // may touch. A tool that wrote the whole note anew would be likely to lose one of them.
  const pasted = (lines: string) =>
    `<div style="margin: 0px;">\n<p lang="en">zero</p>\n${lines}\n<p>last</p>\n</div>`;
  // Each row holds the tool, the first and last selected word, the body and the expected result.
  // Lines are finer than blocks: with "one" to "two" selected, the line break before "three" ends
  // the list, and "three" becomes a paragraph of its own. Nested items count one by one: "Outdent"
  // moves "two" out and makes its follower "three" its child, and a bullet list up to "four"
  // leaves "five" numbered. A selection that starts in a cell leaves the table alone.
  for (const [name, from, to, body, changed] of [
    [
      'Numbered list',
      'one',
      'two',
      pasted('<p>one</p><p>two <i>x</i><br>three</p>'),
      pasted('<ol><li>one</li><li>two <i>x</i></li></ol><p>three</p>'),
    ],
    [
      'Heading 1',
      'two',
      'three',
      'one<br>two<font color="red"> <b>x<br>y</b></font><div>three</div>four',
      'one<h1>two<font color="red"> <b>x<br>y</b></font></h1><h1>three</h1>four',
    ],
    [
      'Indent',
      'two',
      'two',
      '<ul><li>one <b>x</b></li><li>two<ul><li>three</li></ul></li><li>four</li></ul>',
      '<ul><li>one <b>x</b><ul><li>two<ul><li>three</li></ul></li></ul></li><li>four</li></ul>',
    ],
    [
      'Outdent',
      'two',
      'two',
      '<ol><li>one<ol><li>two</li><li>three</li></ol></li></ol>',
      '<ol><li>one</li><li>two<ol><li>three</li></ol></li></ol>',
    ],
    [
      'Bullet list',
      'two',
      'four',
      '<ul><li>one</li></ul><p>two</p><ol><li>three<ol><li>four</li><li>five</li></ol></li></ol>',
      '<ul><li>one</li><li>two</li><li>three<ul><li>four</li></ul><ol><li>five</li></ol></li></ul>',
    ],
    [
      'Bullet list',
      'two',
      'two',
      '<ul><li>one</li><ul><li><h2>two</h2></li></ul></ul>',
      '<ul><li>one</li><li><h2>two</h2></li></ul>',
    ],
    [
      'Bullet list',
      '32',
      'two',
      `<p>one</p>${TABLE}<p>two</p>`,
      `<p>one</p>${TABLE}<ul><li>two</li></ul>`,
    ],
    [
      'Blockquote',
      'one',
      'two',
      '<h2>one</h2><div>two</div><div>three</div>',
      '<blockquote><h2>one</h2><div>two</div></blockquote><div>three</div>',
    ],
    [
      'Paragraph',
      'two',
      'two',
      '<blockquote><p>one</p><p>two</p><p>three</p></blockquote>',
      '<blockquote><p>one</p></blockquote><p>two</p><blockquote><p>three</p></blockquote>',
    ],
  ] as const) {
    const { text, tool, select, saved } = await openNote(page, { body });
    // The text of a selection has line feeds that depend on the blocks around it, so each run of
    // blanks becomes one space. That way the words can be compared before and after a change of
    // blocks.
    const selected = () => text.evaluate(() => String(getSelection()).split(/\s+/).join(' '));
    await tool('More tools').tap();
    await select(from, to);
    const words = await selected();
    // One tap per step, so the tool has to count as a single entry in the history. The second
    // "Undo" shows that a redone change can be taken back again.
    for (const [pressed, expected] of [
      [name, changed],
      ['Undo', body],
      ['Redo', changed],
      ['Undo', body],
    ] as const) {
      await tool(pressed).tap();
      expect((await saved()).body).toBe(expected);
      // The selected words must outlast the tool itself and each "Undo"; after "Redo" just the
      // saved text is compared.
      if (pressed !== 'Redo') expect(await selected()).toBe(words);
    }
  }
});

test('one tool after the other changes the same lines, and a list that is ended gives them back', async ({
  page,
}) => {
  const body = '<p>one</p><p>two</p><div>three</div><p>four</p>';
  const { tool, select, saved } = await openNote(page, { body });
  const press = async (...names: string[]) => {
    for (const name of names) await tool(name).tap();
    return (await saved()).body;
  };
  await select('two', 'four');
  // The first tap makes bullets, the second turns them into numbers, and the third ends the list.
  // The lines must then be what they were, with a div for "three", although nothing was undone.
  expect(await press('Bullet list', 'Numbered list', 'Numbered list')).toBe(body);
  await press('Heading 2');
  await select('one', 'four');
  const headings = '<h2>one</h2><h2>two</h2><h2>three</h2><h2>four</h2>';
  // "one" is still a paragraph while the other three are headings. For such a mixed selection the
  // tool makes all of them headings, rather than taking the heading away.
  expect(await press('Heading 2')).toBe(headings);
  // Collapses the selection to its end, so that "!" follows "four" instead of replacing all four
  // lines.
  await page.keyboard.press('ArrowRight');
  await page.keyboard.type('!');
  expect(await press('Indent', 'Outdent')).toBe(headings.replace('four', 'four!'));
  // Eight changes were made: three taps for lists, two for headings, the typed "!", "Indent" and
  // "Outdent". Eight taps reach the start as long as none of these takes more than one step.
  expect(await press(...Array<string>(8).fill('Undo'))).toBe(body);
  expect(await press(...Array<string>(8).fill('Redo'))).toBe(headings.replace('four', 'four!'));
});

test('behind a new horizontal line, a tool takes the words that it cut off, or begins a line of its own, as Backspace does', async ({
  page,
}) => {
  // Each row holds the body, the tool or key used behind the new line, and the result once "Writs"
  // is typed. In "one, two" the caret stands after "one", so ", two" is cut off and joins the
  // heading as "Writs, two". Backspace takes the horizontal line away again: with a paragraph
  // below, "Writs" gets a paragraph of its own, but with nothing below it joins "one" as
  // "oneWrits".
  for (const [body, name, written] of [
    ['<p>one</p>', 'Heading 2', '<p>one</p><hr><h2>Writs</h2>'],
    ['<p>one</p><p>next</p>', 'Heading 2', '<p>one</p><hr><h2>Writs</h2><p>next</p>'],
    [
      '<p>one</p>\n<p>next</p>',
      'Bullet list',
      '<p>one</p><hr><ul><li>Writs</li></ul>\n<p>next</p>',
    ],
    [
      '<ul><li>one</li><li>next</li></ul>',
      'Heading 2',
      '<ul><li>one<hr><h2>Writs</h2></li><li>next</li></ul>',
    ],
    ['one<p>next</p>', 'Heading 2', 'one<hr><h2>Writs</h2><p>next</p>'],
    ['<p>one, two</p>', 'Heading 2', '<p>one</p><hr><h2>Writs, two</h2>'],
    [
      '<p><b>one, two</b> three</p>',
      'Bullet list',
      '<p><b>one</b></p><hr><ul><li><b>Writs, two</b> three</li></ul>',
    ],
    ['<p>one</p><p>next</p>', 'Backspace', '<p>one</p><p>Writs</p><p>next</p>'],
    [
      '<h2>🙂 one</h2>\n<ul><li>पुढे</li></ul>',
      'Backspace',
      '<h2>🙂 one</h2><p>Writs</p>\n<ul><li>पुढे</li></ul>',
    ],
    ['<p>one</p><p><br></p><p>next</p>', 'Backspace', '<p>one</p><p>Writs</p><p>next</p>'],
    ['one<br>next', 'Backspace', 'one<p>Writs</p>next'],
    ['one<p>next</p>', 'Backspace', 'one<p>Writs</p><p>next</p>'],
    ['<p>one</p>', 'Backspace', '<p>oneWrits</p>'],
  ] as const) {
    const note = await openNote(page, { body });
    await note.caretAfter('one');
    await note.tool('More tools').tap();
    await note.tool('Horizontal line').tap();
    if (name === 'Backspace') {
      // Backspace must be a step of its own: undoing it has to bring back the horizontal line, and
      // not the note from before that.
      const { body: divided } = await note.saved();
      for (const key of [name, 'Control+z']) await page.keyboard.press(key);
      expect((await note.saved()).body).toBe(divided);
      // Repeats the undone Backspace, so "Writs" is typed where the redo leaves the caret.
      await page.keyboard.press('Control+y');
    } else await note.tool(name).tap();
    await page.keyboard.type('Writs');
    expect((await note.saved()).body).toBe(written);
    await expectUndone(page, note, body);
  }
});

test('a plain text that is pasted behind a horizontal line looks like any other', async ({
  page,
}) => {
  await copyPlain(page, 'Writs');
  for (const rest of ['', '<p>next</p>']) {
    const note = await openNote(page, { body: `<p>one</p>${rest}` });
    await note.caretAfter('one');
    await note.tool('More tools').tap();
    await note.tool('Horizontal line').tap();
    await page.keyboard.press('Control+v');
    // Shows that the caret ends up right behind the pasted word. The expected text has both bare,
    // without an element or style around them.
    await page.keyboard.type('!');
    expect((await note.saved()).body).toBe(`<p>one</p><hr>Writs!${rest}`);
  }
});

test('what was chosen for the next letters outlives a tool for lines', async ({ page }) => {
  // The names are tapped or pressed in turn, then "x" shows which format was still waiting. "Bold"
  // within bold text switches it off, so there "x" lands behind the bold element. The browser
  // writes colours as decimals: dc is 220 and 26 is 38, hence rgb(220, 38, 38) for #dc2626.
  for (const [body, names, written] of [
    [
      '<p>one</p>',
      ['Bold', 'Bullet list'],
      '<ul><li>one<span style="font-weight: bold;">x</span></li></ul>',
    ],
    ['<p><b>one</b></p>', ['Bold', 'Bullet list'], '<ul><li><b>one</b>x</li></ul>'],
    [
      '<p>one</p>',
      ['Text #dc2626', 'Yellow', 'Align center'],
      `<p style="text-align: center;">one<span style="color: rgb(220, 38, 38); background-color: rgba(253, 224, 71, 0.8);">x</span></p>`,
    ],
    // A heading is bold by itself.
    ['<p>one</p>', ['Heading 2', 'Paragraph'], '<p>onex</p>'],
    ['<p><b>one</b></p>', ['Enter', 'Bold', 'Heading 2'], '<p><b>one</b></p><h2><b>x</b></h2>'],
    // What the browser keeps by itself wasn't chosen.
    [
      '<p>1 <b>one</b></p>',
      ['Backspace', 'Backspace', 'Backspace', 'Bullet list'],
      '<ul><li>1 x</li></ul>',
    ],
    ['<p>one</p>', ['Horizontal line', 'Enter', 'Heading 2'], '<p>one</p><hr><h2>x</h2>'],
  ] as const) {
    const { tool, caretAfter, saved } = await openNote(page, { body });
    await tool('More tools').tap();
    await caretAfter('one');
    for (const name of names) {
      // These two names are keys, the others are labels of tools.
      if (/^(Enter|Backspace)$/.test(name)) await page.keyboard.press(name);
      else await tool(name).tap();
    }
    await page.keyboard.type('x');
    expect((await saved()).body).toBe(written);
  }
});

test('quick taps on a busy phone all change the same lines, and leave the caret there', async ({
  page,
}) => {
  const { text, tool, select, caretAfter } = await openNote(page, {
    body: '<p>one</p><p>two</p><p>next</p>',
  });
  const indent = tool('Indent');
  const tapWhileBusy = async () => {
    await indent.scrollIntoViewIfNeeded();
    // Taps on a locator wait until the page responds, which would spread them out. Taps at plain
    // coordinates don't, so the position is measured while the page is still idle, and after
    // scrolling, which would move it.
    const { x, y } = (await indent.boundingBox())!;
    await indent.evaluate(() => {
      // The timer lets evaluate return before the loop blocks the page for half a second. Without
      // it, the call would last as long as the loop, and the taps would come too late.
      setTimeout(() => {
        for (const end = performance.now() + 500; performance.now() < end;);
      });
    });
    // Sent together, without waiting for one another, so that they pile up behind the loop.
    await Promise.all([1, 2, 3].map(() => page.touchscreen.tap(x + 9, y + 9)));
  };
  // Matches paragraphs at least three quotes deep, one level for each tap. A tap that was lost, or
  // that hit other lines, leaves the list of texts short.
  const indented = text.locator('blockquote blockquote blockquote > p');
  await select('one', 'two');
  await tapWhileBusy();
  await expect(indented).toHaveText(['one', 'two']);
  await caretAfter('next');
  await tapWhileBusy();
  await page.keyboard.type('!');
  await expect(indented).toHaveText(['one', 'two', 'next!']);
});

test('"Undo" and "Redo" keep each word, whatever was read aloud or written right in front of it', async ({
  page,
}) => {
  const { commit, compose } = await phoneKeyboard(page);
  for (const [body, change] of [
    [
      '<p>one <b>two</b> three</p>',
      async ({ text, select, tool, command }: Note) => {
        await select('two');
        await tool('Bold').tap();
        await tool('Heading 1').tap();
        await command('__setTtsChunk', 'one two');
        // Waits until the highlight is really in the text. Otherwise it might be cleared before it
        // ever got there, and the history would not have been put to the test.
        await expect(text.locator('.tts-hl')).not.toHaveCount(0);
        await command('__setTtsChunk', null);
        await expect(text.locator('.tts-hl')).toHaveCount(0);
      },
    ],
    [
      '<p>क्षण</p>',
      async ({ caretAfter, tool }: Note) => {
        // Places the caret inside a joined letter. The same characters are then written behind
        // themselves, so the text alone can't tell which of the two copies is new.
        await caretAfter('क्');
        await tool('Heading 1').tap();
        await commit('क्');
      },
    ],
    [
      '<p>शब्द</p>',
      async ({ caretAfter }: Note) => {
        await caretAfter('');
        await commit('क्');
      },
    ],
    [
      '<p>one</p><p>two three four</p>',
      async ({ caretAfter, command }: Note) => {
        await command('__setTtsChunk', 'three');
        await caretAfter('one');
        // One press crosses into the next paragraph and six more take "two th", so the selection
        // ends within "three", the word being read aloud. The composed letter then replaces it.
        for (let times = 0; times < 7; times++) await page.keyboard.press('Shift+ArrowRight');
        await compose('न');
        await commit('न');
      },
    ],
  ] as const) {
    const note = await openNote(page, { body });
    await change(note);
    const written = (await note.saved()).body;
    for (const [name, expected] of [
      ['Undo', body],
      ['Redo', written],
    ] as const) {
      for (let times = 0; times < 4; times++) await note.tool(name).tap();
      expect((await note.saved()).body).toBe(expected);
    }
  }
});

test('a heading keeps its look when the empty line above goes, and leaves none in a joined line', async ({
  page,
}) => {
  const note = await openNote(page, { body: '<p>one</p><p><br></p><h2>Head</h2><p>tail</p>' });
  await note.caretAfter('Head');
  // Backspace at the start of a line joins it to the one above, so the caret has to go there
  // first.
  await page.keyboard.press('Home');
  await page.keyboard.press('Backspace');
  // Browsers tend to write inline styles when they join blocks, to keep the old look. A count of 0
  // for any style attribute shows that none is left behind.
  await expectNote(page, note, 'one Head tail', { h2: 1, p: 2, '[style]': 0 });

  for (const tag of ['h2', 'pre']) {
    const joined = await openNote(page, { body: `<p>one</p><${tag}>Head</${tag}>` });
    await joined.caretAfter('Head');
    await page.keyboard.press('Home');
    await page.keyboard.press('Backspace');
    await expectNote(page, joined, 'oneHead', { [tag]: 0, '[style]': 0 });
  }
});

test('a heading in a numbered list leaves the list whole, and can be taken back', async ({
  page,
}) => {
  const body = '<ol><li>one</li><li>two</li><li>three</li></ol>';
  const note = await openNote(page, { body });
  await note.caretAfter('two');
  await note.tool('Heading 2').tap();
  // The heading goes inside its list item: still one list with three direct items, where a split
  // would give two lists and start the numbers again.
  const changed = await expectNote(page, note, 'one two three', { ol: 1, 'ol > li': 3, h2: 1 });

  // Works on the saved markup in a fresh note, so taking the heading back can't lean on the
  // history.
  const again = await openNote(page, { body: changed });
  await again.caretAfter('two');
  await again.tool('Paragraph').tap();
  await expectNote(page, again, 'one two three', { ol: 1, 'ol > li': 3, h2: 0 });
});

test('in any cell of a table, a tool leaves the caret where it was', async ({ page }) => {
  for (const name of ['Heading 2', 'Paragraph', 'Code block', 'Indent']) {
    const note = await openNote(page, { body: `${TABLE}<p>end</p>` });
    await note.caretAfter('32');
    await note.tool('More tools').tap();
    await note.tool(name).tap();
    // Typed right behind "32", the letter makes the single word "32A". Had the caret moved, it
    // would turn up in another word or alone.
    await page.keyboard.type('A');
    await expectNote(page, note, 'Article 32A end', { table: 1, td: 2 });
  }
});

test('a tool leaves the caret in its word, though the browser removes blanks before that', async ({
  page,
}) => {
  for (const [name, body, words] of [
    ['Align center', '<div>one<br> next</div>', 'one neXxt'],
    ['Heading 2', '<p>one</p><p>  <b> next</b> word</p>', 'one neXxt word'],
    ['Bullet list', '<ul> <li>one</li> <li> next</li></ul>', 'one neXxt'],
  ] as const) {
    const note = await openNote(page, { body });
    // The searched text begins with a blank that isn't shown. If the caret were restored by
    // counting characters with that blank included, "X" would land one letter too far, as in
    // "nexXt" instead of "neXxt".
    await note.caretAfter(' ne');
    await note.tool('More tools').tap();
    await note.tool(name).tap();
    await page.keyboard.type('X');
    await expectNote(page, note, words, {});
  }
});

for (const name of ['Heading 2', 'Paragraph', 'Blockquote', 'Bullet list', 'Indent']) {
  test(`"${name}" writes no word twice if bold text, a link or code has a line break`, async ({
    page,
  }) => {
    for (const body of [
      '<p>one <b>two<br>three</b></p>',
      '<ul><li>one <a href="https://a.example">two<br>three</a></li></ul>',
      '<pre>one <b>two\nthree</b></pre>',
    ]) {
      const note = await openNote(page, { body });
      // Read back from the note rather than taken from the list, so "Undo" is measured against
      // what was saved before the tool, even if that is written differently from the body passed
      // in.
      const opened = (await note.saved()).body;
      await note.caretAfter('one');
      await note.tool('More tools').tap();
      await note.tool(name).tap();
      await expectUndone(page, note, opened);
      // A word written twice would show up in the words, a break written twice in the count. The
      // code block must have one br as well, though its body has a line feed there.
      await expectNote(page, note, 'one two three', { br: 1, 'br[hidden]': 0 });
    }

    // Without the empty line, the caret stands between the table and the text.
    const body = `<p>Writs</p>${TABLE}<p><br></p><p>one <b>two<br>three</b></p>`;
    const note = await openNote(page, { body });
    await note.caretAfter('32');
    for (const key of ['ArrowDown', 'Backspace']) await page.keyboard.press(key);
    await note.tool('More tools').tap();
    await note.tool(name).tap();
    await expectNote(page, note, 'Writs Article 32 one two three', { br: 1, 'br[hidden]': 0 });
  });
}

test('lines that are pasted into a cell of a table stay in it', async ({ page }) => {
  for (const [lines, words] of [
    ['a < b\nc', 'a < b c!'],
    // A single line may be copied with its end.
    ['a\n', 'a!'],
  ] as const) {
    await copyPlain(page, lines);
    const note = await openNote(page, { body: `<p>Writs</p>${TABLE}` });
    await note.caretAfter('Article');
    await page.keyboard.type(': ');
    await page.keyboard.press('Control+v');
    await page.keyboard.type('!');
    await expectUndone(page, note, `<p>Writs</p>${TABLE}`);
    // Both texts leave one break directly in the cell, with no block around the lines. For the
    // single line, "!" must stand before that break, since wordsOf would otherwise give "a" and
    // "!" apart.
    const parts = { td: 2, 'td:first-child > br': 1 };
    await expectNote(page, note, `Writs Article: ${words} 32`, parts);
  }
});

test('a format chosen within a word that is being composed goes nowhere else', async ({ page }) => {
  const note = await openNote(page, { body: '<p>first</p><p>second</p>' });
  const { compose } = await phoneKeyboard(page);
  await note.caretAfter('first');
  // Left without a commit, so "Bold" is tapped while the word is still being composed.
  await compose('नव');
  await note.tool('Bold').tap();
  await note.caretAfter('second');
  await page.keyboard.type(' line');
  // Looks for bold both as an element and as an inline style, since either form would show that
  // the format had been applied somewhere.
  await expectNote(page, note, 'firstनव second line', { 'b, [style*="bold"]': 0 });
});

test('a table that is deleted with what stands around it comes back', async ({ page }) => {
  const body = `<p>Writs</p>${TABLE}`;
  const { text, tool, select, caretAfter, saved } = await openNote(page, { body });
  // The deletions may take different numbers of steps, so this taps once per attempt and stops at
  // the first match. toPass repeats the attempt as long as the comparison fails, here without a
  // pause.
  const tapUntil = (name: string, expected: string) =>
    expect(async () => {
      await tool(name).tap();
      expect((await saved()).body).toBe(expected);
    }).toPass({ intervals: [0] });
  const deletions = [
    // From the line below: beside the table, then the table is selected, then deleted.
    async () => {
      await page.keyboard.press('Control+End');
      for (let times = 0; times < 3; times++) await page.keyboard.press('Backspace');
    },
    async () => {
      await select('Writs', '32');
      await page.keyboard.press('Backspace');
    },
    async () => {
      await page.keyboard.press('Control+a');
      await page.keyboard.press('Delete');
    },
  ];
  // All three deletions use the same note and a history that keeps growing. The last "Undo" of a
  // round is therefore needed to bring the table back for the next one.
  for (const deleteTable of deletions) {
    await caretAfter('Writs');
    await deleteTable();
    await page.keyboard.type('new');
    await expect(text.locator('table')).toHaveCount(0);
    const written = (await saved()).body;
    await tapUntil('Undo', body);
    await tapUntil('Redo', written);
    await tapUntil('Undo', body);
  }
});

test('a word composed after any number of Backspaces below a table stands there once', async ({
  page,
}) => {
  const { compose, commit } = await phoneKeyboard(page);
  const write = async (word: string) => {
    // Grows the word as a phone keyboard does: "word" is composed as "w", "wo", "wor" and "word"
    // before it is committed.
    for (let end = 1; end <= word.length; end++) await compose(word.slice(0, end));
    await commit(word);
  };
  const body = `<p>Writs</p>${TABLE}`;
  // Pairs the number of Backspaces with the tables left. After two the table is merely selected,
  // and the composed word replaces it; the third deletes it before the word begins.
  for (const [backspaces, tables] of [
    [0, 1],
    [1, 1],
    [2, 0],
    [3, 0],
  ] as const) {
    const note = await openNote(page, { body });
    await note.caretAfter('32');
    await page.keyboard.press('Control+End');
    for (let times = 0; times < backspaces; times++) await page.keyboard.press('Backspace');
    await write('शब्द');
    const words = tables ? 'Writs Article 32 शब्द' : 'Writs शब्द';
    await expectUndone(page, note, body);
    await expectNote(page, note, words, { table: tables, 'p:last-child': 1 });
  }

  const note = await openNote(page, { body: '<p>one</p><p>two</p><p>end</p>' });
  await note.caretAfter('one');
  // Extends the selection from the end of "one" to the end of "two". The word replaces that and
  // joins the two lines, so two paragraphs remain.
  for (const key of ['ArrowDown', 'End']) await page.keyboard.press(`Shift+${key}`);
  await write('word');
  await expectNote(page, note, 'oneword end', { p: 2 });
});

test('a triple click selects a line, and nothing of what follows', async ({ page }) => {
  for (const rest of [TABLE, '<p>next</p>', '<p><br></p><p>end</p>']) {
    const { text, saved } = await openNote(page, { body: `<p>Writs of a court</p>${rest}` });
    // A browser may end such a selection at the start of the next block. Typing would then pull
    // the next line up or damage the table.
    await text.getByText('Writs').click({ clickCount: 3 });
    await page.keyboard.type('new');
    expect((await saved()).body).toBe(`<p>new</p>${rest}`);
  }
});

test('above and below a table or horizontal line that is all of a note, a tap writes', async ({
  page,
}) => {
  for (const part of [TABLE, '<hr>']) {
    const note = await openNote(page, { body: part });
    // The paragraphs to be tapped are on the page already, yet they must not appear in the saved
    // body or count as a change.
    expect(await note.saved()).toMatchObject({ body: part, isChanged: false });
    for (const [at, word] of ['above', 'below'].entries()) {
      await note.text.locator(':scope > p').nth(at).tap();
      await page.keyboard.type(word);
    }
    const words = part === TABLE ? 'above Article 32 below' : 'above below';
    await expectUndone(page, note, part);
    const written = await expectNote(page, note, words, { p: 2 });
    expect(written).toBe(`<p>above</p>${part}<p>below</p>`);
  }
});

test('below a table whose line was deleted, a tap writes on', async ({ page }) => {
  const { text, caretAfter, saved } = await openNote(page, { body: TABLE });
  await caretAfter('32');
  // Reaches from the cell to the end of the note, so that Delete takes the line below the table
  // but leaves the table.
  await page.keyboard.press('Control+Shift+End');
  await page.keyboard.press('Delete');
  await expect(text.locator('table ~ p')).toHaveCount(0);
  const { x, y, height } = (await text.boundingBox())!;
  // The point must lie in the empty space below the table, where no paragraph is left to receive
  // the tap, so the editor has to make one.
  await page.touchscreen.tap(x + 60, y + height - 130);
  await page.keyboard.type('by touch');
  expect((await saved()).body).toBe(`${TABLE}<p>by touch</p>`);
});
