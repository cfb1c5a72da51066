import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { setParams } from '../core/requests/query';
import { inTurn } from './inTurn';
import { showAtOnce } from './optimistic';
import { sayIfRefused } from './sayIfRefused';
import type { StickyNoteAnswers, StickyNoteChange, StickyNotesAsked } from './shapes/notes';

export const stickyNotesApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getStickyNotes: build.query<StickyNoteAnswers['getStickyNotes'], StickyNotesAsked | void>({
      query: (asked) => ({ url: '/sticky-notes', params: setParams(asked) }),
      providesTags: ['StickyNotes'],
    }),
    createStickyNote: build.mutation<StickyNoteAnswers['createStickyNote'], StickyNoteChange>({
      query: (body) => ({ url: '/sticky-notes', method: 'POST', body }),
      invalidatesTags: ['StickyNotes'],
    }),
    /** Shows the change at once in every list that holds the note. */
    updateStickyNote: build.mutation<
      StickyNoteAnswers['updateStickyNote'],
      StickyNoteChange & { id: string }
    >({
      queryFn: ({ id, ...body }, _api, _extra, request) =>
        inTurn(id, () => request({ url: path`/sticky-notes/${id}`, method: 'PUT', body })) as never,
      invalidatesTags: ['StickyNotes'],
      async onQueryStarted({ id, ...change }, call) {
        const { getStickyNotes } = stickyNotesApi.endpoints;
        const asked = stickyNotesApi.util.selectCachedArgsForQuery(
          call.getState(),
          'getStickyNotes',
        );
        // The sheet in which a note is written says it itself.
        if (change.body === undefined) {
          const held = asked
            .flatMap((arg) => getStickyNotes.select(arg)(call.getState()).data?.notes ?? [])
            .find(({ _id }) => _id === id);
          void sayIfRefused(call, held?.title || held?.body);
        }
        const show = (arg: StickyNotesAsked | void) =>
          showAtOnce(call, getStickyNotes, arg, ({ notes }) => {
            const note = notes?.find(({ _id }) => _id === id);
            if (note) Object.assign(note, change);
          });
        await Promise.all(asked.map(show));
      },
    }),
    deleteStickyNote: build.mutation<StickyNoteAnswers['deleteStickyNote'], string>({
      query: (id) => ({ url: path`/sticky-notes/${id}`, method: 'DELETE' }),
      invalidatesTags: ['StickyNotes'],
    }),
  }),
});

export const {
  useGetStickyNotesQuery,
  useCreateStickyNoteMutation,
  useUpdateStickyNoteMutation,
  useDeleteStickyNoteMutation,
} = stickyNotesApi;
