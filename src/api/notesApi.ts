import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { forgetNoteCount, keepNoteCount } from './noteCount';
import { noteReadAt } from './noteTexts';
import type { NewNote, NoteAnswers, NoteChange } from './shapes/notes';

/** Whatever the answer: without one, the service may have done it too. */
const recount = (_: unknown, { queryFulfilled }: { queryFulfilled: Promise<unknown> }) =>
  void queryFulfilled.then(forgetNoteCount, forgetNoteCount);

export const notesApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getNotesTree: build.query<NoteAnswers['getNotesTree'], void>({
      query: () => '/notes/tree',
      providesTags: ['Notes'],
      async onQueryStarted(_, { queryFulfilled, getCacheEntry }) {
        const startedAt = performance.now();
        const answer = await queryFulfilled.catch(() => null);
        if (!answer) return;
        noteReadAt(startedAt);
        // One that a change has overtaken is no longer there, or already asked for again.
        if (getCacheEntry().isSuccess) keepNoteCount(answer.data.tree);
      },
    }),
    searchNotes: build.query<NoteAnswers['searchNotes'], string>({
      query: (q) => ({ url: '/notes/search', params: { q } }),
      providesTags: ['Notes'],
    }),
    getNote: build.query<NoteAnswers['getNote'], string>({
      query: (id) => path`/notes/${id}`,
      providesTags: (_answer, _error, id) => [{ type: 'Notes', id }],
    }),
    createNote: build.mutation<NoteAnswers['createNote'], NewNote>({
      query: (body) => ({ url: '/notes', method: 'POST', body }),
      invalidatesTags: ['Notes'],
      onQueryStarted: recount,
    }),
    updateNote: build.mutation<NoteAnswers['updateNote'], NoteChange & { id: string }>({
      query: ({ id, ...body }) => ({ url: path`/notes/${id}`, method: 'PUT', body }),
      invalidatesTags: ['Notes'],
    }),
    deleteNote: build.mutation<NoteAnswers['deleteNote'], string>({
      query: (id) => ({ url: path`/notes/${id}`, method: 'DELETE' }),
      invalidatesTags: ['Notes'],
      onQueryStarted: recount,
    }),
  }),
});

export const {
  useGetNotesTreeQuery,
  useCreateNoteMutation,
  useUpdateNoteMutation,
  useDeleteNoteMutation,
} = notesApi;
