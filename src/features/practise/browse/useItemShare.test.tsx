/*
 * Presses a share button on each level of the syllabus and checks what reaches the phone's share
 * sheet: a picture, a text or nothing. Taking the picture and the sheet itself are mocked, while
 * the hook, its card and its texts run for real. The timers are fake, so a test taps first and
 * then moves the clock past the wait before the picture.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import type { CategoryMain } from '../../../api/shapes/auth';
import { GUEST_EXAM_KEY } from '../../../core/examScope';
import { kv } from '../../../core/kv';
import { captureView } from '../../../platform/captureView';
import { shareSheet } from '../../../platform/shareSheet';
import { appPitch } from '../../../share/brand';
import { openLevel, type BrowsePath } from './openLevel';
import { useItemShare } from './useItemShare';

jest.mock('../../../platform/captureView', () => ({ captureView: jest.fn() }));
jest.mock('../../../platform/shareSheet', () => ({
  shareSheet: { isAvailable: jest.fn(), shareFile: jest.fn(), shareText: jest.fn() },
}));
const capture = jest.mocked(captureView);
const sheet = jest.mocked(shareSheet);

const subTopics = [{ subTopicTitle: 'Writs', questionCount: 0 }];
const topics = [{ topicTitle: 'Rights', questionCount: 12500, subTopics }];
const exam = [{ mainTopic: 'Polity', questionCount: 12500, topics }] as CategoryMain[];

let phone: ReturnType<typeof openStore>;
// `clearAllMocks` forgets calls but keeps implementations, so the answers that a test replaces are
// set anew here. The tests sign nobody in: the language of picture and text comes from the guest's
// exam, here Marathi.
beforeEach(() => {
  phone = openStore({});
  kv.setJSON(GUEST_EXAM_KEY, { language: 'marathi' });
  jest.clearAllMocks();
  sheet.isAvailable.mockReturnValue(true);
  sheet.shareText.mockResolvedValue('shared');
  capture.mockResolvedValue('file:card.png');
  jest.useFakeTimers();
});
afterEach(async () => {
  jest.useRealTimers();
  await phone.close();
});

/** Shows one button, which shares the first entry of what is open. */
function openAt(path: BrowsePath) {
  const open = openLevel('exam', { subject: [], exam }, path);
  function Shown() {
    const { share, stage } = useItemShare(open);
    return (
      <>
        <Text onPress={() => share(open.items[0]!)}>Share it</Text>
        {stage}
      </>
    );
  }
  const { wrapper, leave } = inScreen(phone);
  render(<Shown />, { wrapper });
  return { leave, tap: () => fireEvent.press(screen.getByText('Share it')) };
}
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

// Writs has 0 questions, so its row expects no count. The other two expect 12500 both in full and
// rounded to 13K.
test.each<[path: BrowsePath, expected: string[]]>([
  [{}, ['EXAM', 'Polity', '12,500', '13K', '1', 'Topics', 'SUBJECT']],
  [{ main: 'Polity' }, ['POLITY', 'Rights', '12,500', '13K', '1', 'Subtopics', 'TOPIC']],
  [{ main: 'Polity', topic: 'Rights' }, ['RIGHTS', 'Writs', 'SUBTOPIC']],
])('at %j, the picture names the entry and its place', async (path, expected) => {
  let drawn: string[] = [];
  // Reads the texts at the moment of capture, when the stage must hold the card.
  capture.mockImplementation(async () => {
    const texts = screen.getAllByText(/./, { includeHiddenElements: true });
    drawn = texts.map(({ props }) => props.children);
    return 'file:card.png';
  });
  const { tap } = openAt(path);
  tap();
  // The second tap comes while the first share is running. It must add neither a second file nor a
  // text.
  tap();
  await pass(0);
  await pass(1000);
  expect(drawn).toEqual(expect.arrayContaining([...expected, 'सरावाचे प्रश्न']));
  expect(sheet.shareFile.mock.calls).toEqual([
    ['file:card.png', { mimeType: 'image/png', title: 'Share' }],
  ]);
  expect(sheet.shareText).not.toHaveBeenCalled();
});

test.each<[reason: string, path: BrowsePath, text: string, prepare: () => void]>([
  [
    'that can share no files',
    {},
    'Polity — 12,500 questions · Corvanta',
    () => sheet.isAvailable.mockReturnValue(false),
  ],
  [
    'that fails to draw it',
    { main: 'Polity', topic: 'Rights' },
    'Writs · Corvanta',
    () => capture.mockRejectedValue(new Error('No memory')),
  ],
])('a phone %s shares a text', async (_, path, text, prepare) => {
  prepare();
  // The text fails as well, and the list of calls below shows that it is tried just once.
  sheet.shareText.mockRejectedValue(new Error('No app takes texts'));
  const { tap } = openAt(path);
  tap();
  await pass(1000);
  expect(sheet.shareText.mock.calls).toEqual([[`${text}\n\n${appPitch('marathi')}`]]);
});

test.each([true, false])(
  'nothing opens over the screen to which the user went meanwhile; captured: %s',
  async (isCaptured) => {
    // `leave` is declared further down, but this runs only after the tap, when it has its value.
    // With a picture, the check before the file is sent must stop the share; without one, the
    // fallback to a text must not start.
    capture.mockImplementation(async () => {
      act(leave);
      if (isCaptured) return 'file:card.png';
      throw new Error('No memory');
    });
    const { tap, leave } = openAt({});
    tap();
    await pass(1000);
    expect(capture).toHaveBeenCalled();
    expect(sheet.shareFile).not.toHaveBeenCalled();
    expect(sheet.shareText).not.toHaveBeenCalled();
  },
);
