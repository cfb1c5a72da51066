import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { noteReadAt } from './noteTexts';
import type { NewNote, NoteAnswers, NoteChange } from './shapes/notes';

export const notesApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getNotesTree: build.query<NoteAnswers['getNotesTree'], void>({
      query: () => '/notes/tree',
      providesTags: ['Notes'],
      async onQueryStarted(_, { queryFulfilled }) {
        const startedAt = performance.now();
        if (await queryFulfilled.catch(() => null)) noteReadAt(startedAt);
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
    }),
    updateNote: build.mutation<NoteAnswers['updateNote'], NoteChange & { id: string }>({
      query: ({ id, ...body }) => ({ url: path`/notes/${id}`, method: 'PUT', body }),
      invalidatesTags: ['Notes'],
    }),
    deleteNote: build.mutation<NoteAnswers['deleteNote'], string>({
      query: (id) => ({ url: path`/notes/${id}`, method: 'DELETE' }),
      invalidatesTags: ['Notes'],
    }),
  }),
});

export const {
  useGetNotesTreeQuery,
  useCreateNoteMutation,
  useUpdateNoteMutation,
  useDeleteNoteMutation,
} = notesApi;
