/*
 * Checks that useHeatmap gathers a long list of topics over several requests, both when the
 * pretend service gives pages of 120 and when it cuts every page down to 50, whatever limit was
 * asked.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../../jest/inScreen';
import { openStore } from '../../../../../jest/openStore';
import { useHeatmap } from './useHeatmap';

const ANALYTICS = 'GET /profile/analytics/a';

test.each([
  [120, 3],
  [50, 6],
])('all 300 topics come from a service with pages of %d', async (most, requests) => {
  const all = Array.from({ length: 300 }, (_, at) => ({ topic: `Topic ${at}` }));
  const opened = openStore({
    [ANALYTICS]: ({ url }) => {
      const asked = new URL(url).searchParams;
      // A request without an offset starts at the first topic, as Number(null) is 0.
      const [offset, limit] = [Number(asked.get('offset')), Number(asked.get('limit'))];
      if (limit > 120) return { status: 400 };
      const end = offset + Math.min(limit, most);
      const allPerformers = { topics: all.slice(offset, end), hasMoreTopics: end < all.length };
      return { body: { success: true, analytics: { allPerformers } } };
    },
  });
  const { result } = renderHook(() => useHeatmap('a'), { wrapper: inScreen(opened).wrapper });
  await waitFor(() => expect(result.current.topics).toHaveLength(300));
  expect(result.current.topics).toEqual(all);
  // Pages of 120 need 3 requests (120 + 120 + 60), pages of 50 need 6.
  expect(opened.service.count(ANALYTICS)).toBe(requests);
  await act(opened.close);
});
