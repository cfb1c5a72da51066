import { useState } from 'react';
import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { isLike } from './findIn';
import { findNew } from './findNew';
import { isKnown, ownMarksOf } from './noteMarks';
import { placed, sendName } from './noteSending';
import {
  followNotesChange,
  keepNotesOutline,
  notesOutline,
  outlineOf,
  renewNotesOutline,
  useNotesOutline,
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
      async onQueryStarted(_, { dispatch, queryFulfilled, getCacheEntry }) {
        const startedAt = performance.now();
        const answer = await queryFulfilled.catch(() => null);
        if (!answer) return;
        noteReadAt(startedAt);
        // One that a change has overtaken is no longer there, or already asked for again.
        if (!getCacheEntry().isSuccess) return;
        const etag = answer.meta?.response?.headers.get('etag');
        keepNotesOutline(outlineOf(answer.data.tree, etag));
        void dispatch(notesApi.util.upsertQueryData('getOtherNotes', undefined, null));
      },
    }),
    /** Null while they are still those of which the phone has the outline: they don't come then. */
    getOtherNotes: build.query<NotesOutline | null, void>({
      // Asked for once in a run of the app, and not after that run has read the notes.
      keepUnusedDataFor: Infinity,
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
      query: (body) => ({
        url: '/notes',
        method: 'POST',
        body,
        findNew: findNew(
          '/notes/tree',
          'getNotesTree',
          ({ tree }: NoteAnswers['getNotesTree']) => placed(tree),
          (node) =>
            isLike(node, { type: body.type, name: body.name, parentId: body.parentId ?? '' }) &&
            (body.type === 'folder' || isKnown(node.body, ownMarksOf(body.body))),
        ),
      }),
      invalidatesTags: ['Notes'],
      onQueryStarted: ({ type }, { queryFulfilled }) =>
        followNotesChange(queryFulfilled, type === 'note'),
    }),
    updateNote: build.mutation<NoteAnswers['updateNote'], NoteChange & { id: string }>({
      queryFn: ({ id, ...body }, _api, _extra, request) =>
        sendName(id, body.name, () =>
          request({ url: path`/notes/${id}`, method: 'PUT', body }),
        ) as never,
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
  useCreateNoteMutation,
  useUpdateNoteMutation,
  useDeleteNoteMutation,
} = notesApi;

/** What the phone knows of its user's notes; null until they have been read. */
export function useKnownNotes(isUser: boolean): NotesOutline | null {
  const outline = useNotesOutline();
  const isKnown = isUser && outline !== null;
  // What an earlier run has left may have changed elsewhere since.
  const [wasKnown] = useState(isKnown);
  notesApi.useGetOtherNotesQuery(undefined, { skip: !wasKnown || !isKnown });
  return isKnown ? outline : null;
}
