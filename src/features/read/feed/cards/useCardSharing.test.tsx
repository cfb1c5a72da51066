import { act, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Text } from 'react-native';
import { inScreen } from '../../../../../jest/inScreen';
import { openStore } from '../../../../../jest/openStore';
import type { StudyBlock } from '../../../../api/shapes/blocks';
import type {
  ReaderHandle,
  ReaderWebView,
} from '../../../../components/study/reader/ReaderWebView';
import { captureView } from '../../../../platform/captureView';
import { shareSheet } from '../../../../platform/shareSheet';
import type { DealtCard } from '../dealtCard';
import { useCardSharing } from './useCardSharing';

type PageProps = ComponentProps<typeof ReaderWebView>;

/** The hidden page ignores commands until it is ready. */
const mockPage = {
  isReady: false,
  asked: jest.fn(),
  props: {} as PageProps,
  draw(props: PageProps) {
    const renderShareCard = (block: StudyBlock, page: number) =>
      mockPage.isReady && mockPage.asked(block, page);
    props.ref!.current = { renderShareCard } as unknown as ReaderHandle;
    mockPage.props = props;
    return null;
  },
};
jest.mock('../../../../components/study/reader/ReaderWebView', () => ({
  ReaderWebView: (props: PageProps) => mockPage.draw(props),
}));
jest.mock('../../../../platform/captureView', () => ({ captureView: jest.fn() }));
jest.mock('../../../../platform/shareSheet', () => ({
  shareSheet: { isAvailable: () => true, shareFile: jest.fn() },
}));

const card = (type: DealtCard['type'], payload: object) =>
  ({ uid: type, type, mainTopic: 'Polity', subTopic: 'Bills', payload }) as unknown as DealtCard;
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const becomeReady = () =>
  act(() => {
    mockPage.isReady = true;
    mockPage.props.onReady?.();
  });

let phone: ReturnType<typeof openStore>;
beforeEach(() => {
  phone = openStore({});
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(captureView).mockResolvedValue('file:card.png');
  mockPage.isReady = false;
});
afterEach(async () => {
  jest.useRealTimers();
  await phone.close();
});

function open(item: DealtCard) {
  let sharing!: ReturnType<typeof useCardSharing>;
  function Feed() {
    sharing = useCardSharing();
    return (
      <>
        <Text>{`Sharing ${sharing.sharingOf(item)}`}</Text>
        {sharing.sharingStage}
      </>
    );
  }
  render(<Feed />, { wrapper: inScreen(phone).wrapper });
  act(() => sharing.share(item));
}

test('a share waits for the hidden page; a question has real line breaks', async () => {
  open(card('mcq', { question: 'One\\nTwo?', options: ['A\\nB'], explanation: 'C\\nD' }));
  await pass(3000);
  screen.getByText('Sharing this');
  expect(mockPage.asked).not.toHaveBeenCalled();
  becomeReady();
  const drawn = { question: 'One\nTwo?', options: ['A\nB'], explanation: 'C\nD' };
  expect(mockPage.asked.mock.calls).toEqual([[expect.objectContaining(drawn), 1]]);
  act(() => mockPage.props.onShareImage?.('data:image/png,', 1));
  await pass(1000);
  expect(jest.mocked(shareSheet.shareFile).mock.calls).toEqual([
    ['file:card.png', { mimeType: 'image/png', title: 'Share Question' }],
  ]);
  screen.getByText('Sharing undefined');
});

test('pages are numbered and name their place; one without a picture ends the share', async () => {
  const items = Array.from({ length: 20 }, (_, at) => `Point ${at}`);
  open(card('block', { block: { type: 'LIST', items } }));
  becomeReady();
  act(() => mockPage.props.onShareImage?.('data:image/png,', 3));
  await pass(1000);
  expect(mockPage.asked.mock.calls.map(([, page]: unknown[]) => page)).toEqual([1, 2]);
  await pass(10_000);
  screen.getByText('Sharing undefined');
  const titles = jest.mocked(shareSheet.shareFile).mock.calls.map(([, { title }]) => title);
  expect(titles).toEqual(['Share Key points (1/3) — Polity · Bills']);
});
