import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import {
  followNotesChange,
  keepNotesOutline,
  notesOutline,
  outlineOf,
  renewNotesOutline,
  type NotesOutline,
} from './notesOutline';
import { noteReadAt } from './noteTexts';
import type { NewNote, NoteAnswers, NoteChange } from './shapes/notes';

type Sent = { queryFulfilled: Promise<unknown> };
const follow = (_: unknown, { queryFulfilled }: Sent) => followNotesChange(queryFulfilled);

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
        if (!getCacheEntry().isSuccess) return;
        const etag = answer.meta?.response?.headers.get('etag');
        keepNotesOutline(outlineOf(answer.data.tree, etag));
      },
    }),
    /** Null while they are still those of which the phone has the outline: they don't come then. */
    getOtherNotes: build.query<NotesOutline | null, void>({
      query: () => ({
        url: '/notes/tree',
        headers: { 'If-None-Match': notesOutline()?.etag ?? undefined },
        validateStatus: ({ ok, status }) => ok || status === 304,
      }),
      transformResponse: (answer: NoteAnswers['getOtherNotes'], meta) =>
        answer && outlineOf(answer.tree, meta?.response?.headers.get('etag')),
      onQueryStarted: (_, { queryFulfilled }) =>
        renewNotesOutline(
          queryFulfilled.then(
            ({ data }) => data,
            () => null,
          ),
        ),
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
      onQueryStarted: ({ type }, { queryFulfilled }) =>
        followNotesChange(queryFulfilled, type === 'note'),
    }),
    updateNote: build.mutation<NoteAnswers['updateNote'], NoteChange & { id: string }>({
      query: ({ id, ...body }) => ({ url: path`/notes/${id}`, method: 'PUT', body }),
      invalidatesTags: ['Notes'],
      onQueryStarted: follow,
    }),
    deleteNote: build.mutation<NoteAnswers['deleteNote'], string>({
      query: (id) => ({ url: path`/notes/${id}`, method: 'DELETE' }),
      invalidatesTags: ['Notes'],
      onQueryStarted: follow,
    }),
  }),
});

export const {
  useGetNotesTreeQuery,
  useGetOtherNotesQuery,
  useCreateNoteMutation,
  useUpdateNoteMutation,
  useDeleteNoteMutation,
} = notesApi;
