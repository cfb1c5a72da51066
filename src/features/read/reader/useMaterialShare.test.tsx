/*
 * Runs the share hook against a real store and a fake page, with the picture, print and share
 * modules of the platform mocked. `openReader` renders the hook and plays the page's part: it
 * answers each request for a picture through `onShareImage`, or stays silent. The tests then check
 * what reached the share sheet, the analytics and the dialog, including repeated taps, failures
 * and a user who leaves midway.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import type { StudyMaterial } from '../../../api/shapes/books';
import type { ReaderHandle } from '../../../components/study/reader/ReaderWebView';
import { currentDialog, dialog } from '../../../core/dialog';
import { track } from '../../../core/telemetry/analytics';
import { captureView } from '../../../platform/captureView';
import { print } from '../../../platform/print';
import { shareSheet } from '../../../platform/shareSheet';
import { openMaterial } from './openMaterial';
import { useMaterialShare } from './useMaterialShare';

jest.mock('../../../core/telemetry/analytics', () => ({ track: jest.fn() }));
jest.mock('../../../platform/captureView', () => ({ captureView: jest.fn() }));
jest.mock('../../../platform/print', () => ({
  print: { isAvailable: jest.fn(), toPdf: jest.fn() },
}));
jest.mock('../../../platform/shareSheet', () => ({
  shareSheet: { isAvailable: jest.fn(), shareFile: jest.fn(), shareText: jest.fn() },
}));
const sheet = jest.mocked(shareSheet);
const printer = jest.mocked(print);

const QUESTIONS = 'POST /quiz/questions';
/**
 * Block 0 is a heading, which can't be shared, and block 1 is a list, which can. The escaped
 * `&amp;` and the missing `topic` matter to the text message.
 */
const material: StudyMaterial = {
  mainTopic: 'Polity &amp; Law',
  subTopic: 'Bills',
  studyMaterial: 'A Bill is a draft of a law.',
  blocks: [
    { type: 'HEADING', text: 'Bills' },
    { type: 'LIST', items: Array.from({ length: 20 }, (_, at) => `Point ${at}`) },
  ],
  mnemonics: [{ device: 'Read, read, vote' }],
};

let phone: ReturnType<typeof openStore>;
beforeEach(() => {
  phone = openStore({
    [QUESTIONS]: {
      body: {
        success: true,
        data: { subTopicData: [{ _id: 'a', question: 'Who assents?', options: ['President'] }] },
      },
    },
  });
  // The mocks live as long as the module, so calls of an earlier test would spoil the counts. This
  // clears the calls only; the answers are set anew below.
  jest.clearAllMocks();
  jest.mocked(captureView).mockResolvedValue('file:card.png');
  sheet.isAvailable.mockReturnValue(true);
  sheet.shareText.mockResolvedValue('shared');
  printer.isAvailable.mockReturnValue(true);
  printer.toPdf.mockResolvedValue('file:topic.pdf');
  // A dialog left open by an earlier test would break the check that none is shown.
  dialog.close();
});
afterEach(async () => {
  // Tests that fake the clock don't restore it themselves.
  jest.useRealTimers();
  await phone.close();
});

interface Answers {
  /** The page's answer. Without one, the page stays silent. */
  picture?: string | null;
  /** How many pictures the block needs. */
  pages?: number;
  subTopicId?: string;
}

function openReader({ picture, pages = 1, subTopicId }: Answers = {}) {
  const { wrapper, leave } = inScreen(phone);
  // The timer makes the answer arrive after the request has returned, as a message from a page
  // would. `result` is declared further down, which works because nothing calls this before the
  // hook is rendered. A `null` picture is still an answer; only `undefined` means silence.
  const renderShareCard = jest.fn(() => {
    if (picture !== undefined) setTimeout(() => result.current.onShareImage(picture, pages));
  });
  const reader = { current: { renderShareCard } as unknown as ReaderHandle };
  const open = openMaterial({ subTopicId }, material);
  const { result } = renderHook(() => useMaterialShare(open, reader), { wrapper });
  return { result, leave, renderShareCard };
}
const titles = () => sheet.shareFile.mock.calls.map(([, { title }]) => title);
/**
 * The async variant also lets promises settle between timers, which a share of several pictures
 * needs to move from one to the next.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

test.each([
  {
    kind: 'block' as const,
    index: 1,
    shared: ['Share Key points (1/3)', 'Share Key points (2/3)', 'Share Key points (3/3)'],
    event: { type: 'LIST', label: 'Key points', pages: 3, from: 'visual_notes' },
  },
  {
    kind: 'mnemonic' as const,
    index: 0,
    shared: ['Share Mnemonic'],
    event: { type: 'DEFINITION', label: 'Mnemonic', pages: 1, from: 'study_aids' },
  },
])('a $kind is shared as images, one at a time', async ({ kind, index, shared, event }) => {
  jest.useFakeTimers();
  const pages = shared.length;
  const { result, renderShareCard } = openReader({ picture: 'data:image/png,', pages });
  // The second tap comes while the first share is running and must be ignored: otherwise the
  // requests and the tracked events below would double.
  act(() => {
    result.current.onShareBox(kind, index);
    result.current.onShareBox(kind, index);
  });
  await pass(2000);
  expect(titles()).toEqual(shared);
  // Pages are requested counting from 1, so three pictures mean requests for 1, 2 and 3, all for
  // the same block.
  const asked = shared.map((title, at) => [expect.objectContaining({ type: event.type }), at + 1]);
  expect(renderShareCard.mock.calls).toEqual(asked);
  expect(track).toHaveBeenCalledWith('study_block_share', event);
  // One event for the whole share, not one for each picture.
  expect(track).toHaveBeenCalledTimes(1);
});

test('no picture is requested for a block that can’t be shared', () => {
  const { result, renderShareCard } = openReader();
  act(() => result.current.onShareBox('block', 0));
  // The material has no traps, so there is no box at this index.
  act(() => result.current.onShareBox('trap', 0));
  expect(renderShareCard).not.toHaveBeenCalled();
});

test.each([
  { name: 'draws nothing', picture: null, ms: 100 },
  { name: 'does not answer', picture: undefined, ms: 10_100 },
])('a page that $name has failed', async ({ picture, ms }) => {
  jest.useFakeTimers();
  const { result } = openReader({ picture });
  act(() => result.current.onShareBox('mnemonic', 0));
  // An empty answer fails at once, while silence has to be waited out: the wait must be over after
  // 10.1 seconds of fake time.
  await pass(ms);
  expect(currentDialog()?.title).toBe('Share failed');
  expect(sheet.shareFile).not.toHaveBeenCalled();
});

test.each([null, 'data:image/png,'])(
  'whoever has left hears no more of a share: %s',
  async (late) => {
    jest.useFakeTimers();
    // The page is silent here, so that the answer can be given by hand once the user has left.
    const { result, leave } = openReader();
    act(() => result.current.onShareBox('mnemonic', 0));
    await pass(100);
    act(leave);
    // With the user still there, `null` would raise the failure dialog and a picture would open
    // the share sheet. Neither may happen now.
    act(() => result.current.onShareImage(late, 1));
    await pass(2000);
    expect(sheet.shareFile).not.toHaveBeenCalled();
    expect(currentDialog()).toBeNull();
  },
);

test('the text names the place and the app', () => {
  const { result } = openReader();
  act(() => result.current.shareText());
  // The entity is decoded, and without a `topic` the second line has no separator.
  expect(sheet.shareText.mock.calls[0]![0]).toMatch(/^📚 Bills\nPolity & Law\n\n/);
});

test.each([
  { subTopicId: 'a'.repeat(24), hasQuestions: true },
  { subTopicId: '0'.repeat(24), hasQuestions: false },
])('the PDF of $subTopicId has questions: $hasQuestions', async ({ subTopicId, hasQuestions }) => {
  const { result } = openReader({ subTopicId });
  // The second call must not start another export while the first is running, hence the single PDF
  // below.
  act(() => {
    result.current.exportPdf();
    result.current.exportPdf();
  });
  expect(result.current.isExporting).toBe(true);
  await waitFor(() => expect(result.current.isExporting).toBe(false));
  expect(printer.toPdf).toHaveBeenCalledTimes(1);
  // The questions are looked for in the HTML that is handed to the printer.
  expect(printer.toPdf.mock.calls[0]![0].includes('Who assents?')).toBe(hasQuestions);
  expect(sheet.shareFile.mock.calls).toEqual([
    ['file:topic.pdf', { mimeType: 'application/pdf', title: 'Bills' }],
  ]);
});
