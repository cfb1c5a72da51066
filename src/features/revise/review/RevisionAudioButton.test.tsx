import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { logger } from '../../../core/telemetry/logger';
import { speech } from '../../../platform/speech';
import { RevisionAudioButton } from './RevisionAudioButton';

jest.mock('../../../platform/speech', () => ({ speech: { isAvailable: jest.fn(() => true) } }));

const DUE = 'GET /quiz/due-review';
const answer = (...answerIndexes: number[]) => ({
  body: {
    success: true,
    data: answerIndexes.map((answerIndex, _id) => ({
      question: { _id: String(_id), question: 'Which river?', options: ['Tapi'], answerIndex },
    })),
  },
});

let phone: ReturnType<typeof openStore>;
let leave: () => void;
const told = jest.fn();

function show(sent: Parameters<typeof openStore>[0][string], dueCount = 3) {
  phone = openStore({ [DUE]: sent });
  const { wrapper, leave: openAnother } = inScreen(phone);
  leave = openAnother;
  render(<RevisionAudioButton dueCount={dueCount} onError={told} onEmpty={() => told('empty')} />, {
    wrapper,
  });
}
const button = () => screen.queryByRole('button', { name: 'Listen to your due questions' });
const pass = () => act(() => new Promise((resolve) => setTimeout(resolve, 50)));
async function listen() {
  fireEvent.press(button()!);
  expect(screen.getByText('Loading…')).toBeTruthy();
  expect(button()).toBeDisabled();
  await pass();
}
const audio = () => phone.store.getState().audio;

beforeEach(() => told.mockClear());
afterEach(() => phone.close());

test('asks for what is due each time, and hands it to the player', async () => {
  show(answer(0, 7, 0));
  await listen();
  expect(audio()).toMatchObject({
    isPlaying: true,
    meta: { title: "Today's revision", subTitle: '2 questions', sourceRoute: 'Mistakes' },
  });
  expect(audio().chunks).toHaveLength(audio().meta.revisionChunkToItem!.length);
  expect(screen.getByText('Listen')).toBeTruthy();
  await listen();
  expect(phone.service.count(DUE)).toBe(2);
});

test.each([
  ['nothing that can be read', answer(7), 'empty'],
  ['a failure', { status: 500 }, "Couldn't load your revision audio. Try again."],
])('%s starts no voice and is told', async (_, sent, message) => {
  const log = jest.spyOn(logger, 'error').mockImplementation();
  show(sent);
  await listen();
  expect(told.mock.calls).toEqual([[message]]);
  expect(log).toHaveBeenCalledTimes(message === 'empty' ? 0 : 1);
  expect(audio().isVisible).toBe(false);
  expect(button()).toBeEnabled();
  log.mockRestore();
});

test('a script that is loaded late is not read aloud over another screen', async () => {
  show(answer(0));
  fireEvent.press(button()!);
  act(() => leave());
  await pass();
  expect(phone.service.count(DUE)).toBe(1);
  expect(audio().isVisible).toBe(false);
});

test('is missing with nothing due, and without a voice', () => {
  show(answer(0), 0);
  expect(button()).toBeNull();
  screen.unmount();
  jest.mocked(speech.isAvailable).mockReturnValueOnce(false);
  show(answer(0));
  expect(button()).toBeNull();
});
