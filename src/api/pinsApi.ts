import { recordsOf } from '../core/fields';
import { baseApi } from '../core/requests/baseApi';
import { isInDoubt } from '../core/requests/failureMessage';
import { findIn } from './findIn';
import { showAtOnce, storeChange } from './optimistic';
import { refetchOnMount } from './refetch';
import type { PinAnswers, PinToggle } from './shapes/home';

type PinList = PinAnswers['getPins'];

const isSame = (one: PinToggle, other: PinToggle) =>
  one.section === other.section && one.itemKey === other.itemKey;

export const pinsApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getPins: build.query<PinList, void>({
      query: () => '/pins',
      providesTags: ['Pins'],
      keepUnusedDataFor: 120,
    }),
    togglePin: build.mutation<PinAnswers['togglePin'], PinToggle>({
      async queryFn(body, { getState }, _extra, request) {
        const isPinned = ({ data }: PinList) => recordsOf(data).some((pin) => isSame(pin, body));
        // By now the list shows what the tap has made of it.
        const shown = pinsApi.endpoints.getPins.select()(getState() as never).data;
        const findAnswer = findIn('/pins', (list: PinList) => {
          const pinned = isPinned(list);
          return pinned === isPinned(shown!) ? { pinned } : undefined;
        });
        const result = await request({
          url: '/pins/toggle',
          method: 'POST',
          body,
          findAnswer: shown && findAnswer,
        });
        return result as { data: PinAnswers['togglePin'] };
      },
      // Its change has been taken back there, though the service may have it.
      invalidatesTags: (_answer, error) => (error && isInDoubt(error) ? ['Pins'] : []),
      async onQueryStarted({ section, itemKey, label = '' }, call) {
        const pin = { section, itemKey, label, createdAt: new Date().toISOString() };
        let isPinned: boolean | undefined;
        const change = ({ data: pins }: PinList, answer?: PinAnswers['togglePin']) => {
          if (!pins) return;
          const at = pins.findIndex((one) => isSame(one, pin));
          isPinned = answer?.pinned ?? isPinned ?? at < 0;
          if (isPinned && at < 0) pins.unshift(pin);
          if (!isPinned && at >= 0) pins.splice(at, 1);
        };
        const { getPins } = pinsApi.endpoints;
        const answer = await showAtOnce(call, getPins, undefined, change);
        if (answer) storeChange(getPins, (list) => change(list, answer));
      },
    }),
  }),
});

export const useGetPinsQuery = refetchOnMount(pinsApi.useGetPinsQuery);
export const { useTogglePinMutation } = pinsApi;
