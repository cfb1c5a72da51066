import { expect, shot, test } from './fixtures';

test('the dock stays where it is dragged, follows the focus timer and hides to its bubble', async ({
  page,
  signIn,
  service,
}) => {
  const [user] = Object.values(service.state.users);
  const done = user!.todos.find(({ text }) => text === 'Revise the mistakes in economy')!;
  for (const one of [done, user!.todos[1]!, user!.stickyNotes[0]!]) one.isPinned = true;
  await signIn(page);
  const button = (name: string) => page.getByRole('button', { name });
  const position = async () => {
    const { x, y } = (await button('Hide dock').boundingBox())!;
    return { x: Math.round(x), y: Math.round(y) };
  };

  // By a button, with the mouse: a browser takes the end of that for a click.
  const { x, y } = await position();
  await page.mouse.move(x + 10, y + 10);
  await page.mouse.down();
  await page.mouse.move(x + 50, y + 210, { steps: 8 });
  await page.mouse.up();
  await expect.poll(position).toEqual({ x: x + 40, y: y + 200 });
  await page.reload();
  await expect.poll(position).toEqual({ x: x + 40, y: y + 200 });

  const task = page.getByRole('checkbox', { name: done.text });
  await expect(task).toBeChecked({ checked: false });
  await task.click();
  await expect(task).toBeChecked();
  // Wherever that is, the dock lies over it.
  await page.getByRole('tab', { name: 'Feed' }).click();
  await expect(task).toBeHidden();
  expect(done.isCompleted).toBe(true);

  await button('Quick capture').click();
  // In a browser, a sheet hears the Escape key only once it has faded in.
  await expect(page.getByRole('dialog')).toBeVisible();
  await button('Start timer').click();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByText('Focusing · today')).toBeVisible();
  await shot(page, 'focusing');
  await button('Pause focus timer').click();
  await expect(page.getByText('Focusing · today')).toBeHidden();

  await button('Hide dock').click();
  await button('Show Study Dock — 2 items').click();
  await expect.poll(position).toEqual({ x: x + 40, y: y + 200 });
});
