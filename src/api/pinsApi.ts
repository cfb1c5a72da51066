/*
 * Reads the list of pins and toggles one of them. The wanted state is taken from the cached list
 * before the request goes out, and both the search for an unanswered toggle and the optimistic
 * update use it. Once the service answers, its `pinned` replaces that guess.
 */
import { listOf } from '../core/fields';
import { baseApi } from '../core/requests/baseApi';
import { isInDoubt } from '../core/requests/failureMessage';
import { findIn } from './findIn';
import { showAndStore } from './optimistic';
import { refetchOnMount } from './refetch';
import type { PinAnswers, PinToggle } from './shapes/home';

type PinList = PinAnswers['getPins'];

/**
 * An `itemKey` may occur in several sections, so both fields must match.
 */
const positionOf = (list: PinList | undefined, { section, itemKey }: PinToggle) =>
  listOf(list?.data).findIndex((pin) => pin.section === section && pin.itemKey === itemKey);

export const pinsApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getPins: build.query<PinList, void>({
      query: () => '/pins',
      providesTags: ['Pins'],
      keepUnusedDataFor: 120,
    }),
    togglePin: build.mutation<PinAnswers['togglePin'], PinToggle>({
      async queryFn(pin, api, _extra, request) {
        const { getPins } = pinsApi.endpoints;
        const { data: list } = getPins.select()(api.getState() as never);
        const shouldBePinned = positionOf(list, pin) < 0;
        // `>=` binds tighter than `===`, so this compares two booleans: an unpinning has arrived
        // when the position is -1, as false === false.
        const hasArrived = (now: PinList) => positionOf(now, pin) >= 0 === shouldBePinned;
        // Without a cached list, the wanted state is only a guess, so there is nothing to look
        // for.
        const sent = request({
          url: '/pins/toggle',
          method: 'POST',
          body: pin,
          ifInDoubt: list && findIn('/pins', hasArrived),
        }) as Promise<{ data: PinAnswers['togglePin'] }>;
        // Made once, outside the recipe: the recipe runs again with the answer and must show the
        // same `createdAt`.
        const record = { ...pin, label: pin.label ?? '', createdAt: new Date().toISOString() };
        // Since the recipe may meet a list that has the change already, it looks up the position
        // anew and changes nothing if the state is right.
        void showAndStore({ ...api, queryFulfilled: sent }, getPins, (shown, answer) => {
          const at = positionOf(shown, pin);
          const isPinned = answer?.pinned ?? shouldBePinned;
          if (isPinned && at < 0) shown.data?.unshift(record);
          if (!isPinned && at >= 0) shown.data?.splice(at, 1);
        });
        return sent;
      },
      // The pin has jumped back, though the service may have the change.
      invalidatesTags: (_answer, error) => (error && isInDoubt(error) ? ['Pins'] : []),
    }),
  }),
});

export const useGetPinsQuery = refetchOnMount(pinsApi.useGetPinsQuery);
export const { useTogglePinMutation } = pinsApi;
