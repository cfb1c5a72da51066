/*
 * Lists, creates, changes and deletes sticky notes. The three mutations invalidate the lists' tag,
 * so the service has the last word on what is shown. An update goes two ways at once: its queryFn
 * sends the change, with ticks gathered by note, while onQueryStarted writes it into the cached
 * lists and sees to the message if it is refused.
 */
import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { nonEmpty } from '../core/requests/query';
import type { ApiResult } from '../core/requests/types';
import { hasSentValues } from './findIn';
import { findNew } from './findNew';
import { showAtOnce } from './optimistic';
import { sayIfRefused } from './sayIfRefused';
import { sendTick, withTick, type StickyTick } from './stickyTicks';
import type {
  StickyNote,
  StickyNoteAnswers,
  StickyNoteChange,
  StickyNotesAsked,
} from './shapes/notes';

export const stickyNotesApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getStickyNotes: build.query<StickyNoteAnswers['getStickyNotes'], StickyNotesAsked | void>({
      query: (asked) => ({ url: '/sticky-notes', params: nonEmpty(asked) }),
      providesTags: ['StickyNotes'],
    }),
    createStickyNote: build.mutation<StickyNoteAnswers['createStickyNote'], StickyNoteChange>({
      // If the answer is lost, a listed note with the values sent here is taken for the created
      // one.
      query: (body) => ({
        url: '/sticky-notes',
        method: 'POST',
        body,
        findNew: findNew(
          '/sticky-notes',
          'getStickyNotes',
          ({ notes }: StickyNoteAnswers['getStickyNotes']) => notes,
          (note) => hasSentValues<StickyNoteChange>(note, body),
        ),
      }),
      invalidatesTags: ['StickyNotes'],
    }),
    /** Shows the change at once in every list that holds the note. */
    updateStickyNote: build.mutation<
      StickyNoteAnswers['updateStickyNote'],
      StickyNoteChange & { id: string; tick?: StickyTick }
    >({
      queryFn({ id, tick, ...change }, _api, _extra, request) {
        const put = { url: path`/sticky-notes/${id}`, method: 'PUT' };
        // Hands over a function, not a finished body: the checklist is built when the request goes
        // out, so ticks that joined in the meantime are in it.
        const sendTicks = (makeBody: (isCopy?: boolean) => StickyNoteChange) =>
          request({ ...put, makeBody }) as Promise<ApiResult>;
        // With a tick, the body is the checklist alone, so changes to other fields belong in a
        // call of their own.
        return (tick ? sendTick(id, tick, sendTicks) : request({ ...put, body: change })) as never;
      },
      invalidatesTags: ['StickyNotes'],
      async onQueryStarted({ id, tick, ...change }, call) {
        const { getStickyNotes } = stickyNotesApi.endpoints;
        const asked = stickyNotesApi.util.selectCachedArgsForQuery(
          call.getState(),
          'getStickyNotes',
        );
        // The sheet that edits a note's text shows its own error.
        if (change.body === undefined) {
          // Looked up before the lists are changed, so a refused new title is reported under the
          // old one. For a tick, the item's text comes first.
          const listed = asked
            .flatMap((arg) => getStickyNotes.select(arg)(call.getState()).data?.notes ?? [])
            .find(({ _id }) => _id === id);
          void sayIfRefused(call, tick?.checklist[tick.at]?.text || listed?.title || listed?.body);
        }
        const show = (arg: StickyNotesAsked | void) =>
          showAtOnce(call, getStickyNotes, arg, ({ notes }) => {
            const note = notes?.find(({ _id }) => _id === id);
            if (!note) return;
            Object.assign(note, change);
            // The tick is applied to this list's own checklist, finding the item by its id, so
            // other items keep the state they have here.
            if (tick) note.checklist = withTick(note.checklist, tick) as StickyNote['checklist'];
          });
        // The map starts the change in each list before anything is awaited. A second tap right
        // after the first thus already works on the changed list.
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
