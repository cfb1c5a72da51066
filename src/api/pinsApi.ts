import { baseApi } from '../core/requests/baseApi';
import { showAtOnce, storeChange } from './optimistic';
import { refetchOnMount } from './refetch';
import type { PinAnswers, PinToggle } from './shapes/home';

type PinList = PinAnswers['getPins'];

export const pinsApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getPins: build.query<PinList, void>({
      query: () => '/pins',
      providesTags: ['Pins'],
      keepUnusedDataFor: 120,
    }),
    togglePin: build.mutation<PinAnswers['togglePin'], PinToggle>({
      query: (body) => ({ url: '/pins/toggle', method: 'POST', body }),
      async onQueryStarted({ section, itemKey, label = '' }, call) {
        const pin = { section, itemKey, label, createdAt: new Date().toISOString() };
        let isPinned: boolean | undefined;
        const change = ({ data: pins }: PinList, answer?: PinAnswers['togglePin']) => {
          if (!pins) return;
          const at = pins.findIndex((one) => one.section === section && one.itemKey === itemKey);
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
