/*
 * Defines the requests for notes and keeps the stored outline and the outbox of texts in step with
 * them. A full read of the tree drops the texts saved before it and stores a new outline.
 * Creating, changing or deleting a note invalidates the `Notes` tag and has the outline corrected
 * or dropped. `useNotesOutline` shows the stored outline and has one from an earlier run checked
 * with a conditional request.
 */
import { useState } from 'react';
import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { hasSentValues } from './findIn';
import { findNew } from './findNew';
import { isKnown, ownFingerprints } from './noteFingerprints';
import { allNodes, noteIn, sendName } from './noteSending';
import {
  followNotesChange,
  storeNotesOutline,
  notesOutline,
  outlineOf,
  refreshNotesOutline,
  useStoredOutline,
  type NotesOutline,
} from './notesOutline';
import { dropSavedTexts } from './noteTexts';
import type { NewNote, NoteAnswers, NoteChange, NoteNode } from './shapes/notes';

type Sent = { queryFulfilled: Promise<unknown> };
/**
 * Without its second argument, `followNotesChange` drops the outline whatever the outcome: a
 * rename or deletion can change the folders or the count.
 */
const follow = (_: unknown, { queryFulfilled }: Sent) => followNotesChange(queryFulfilled);

export const notesApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getNotesTree: build.query<NoteAnswers['getNotesTree'], void>({
      query: () => '/notes/tree',
      providesTags: ['Notes'],
      async onQueryStarted(_, { dispatch, queryFulfilled, getCacheEntry }) {
        // Taken before the answer is awaited, on the same clock as `savedAt`. If the read starts
        // at 1000, a text saved at 900 is dropped, but one saved at 1200 stays, as the answer may
        // lack it.
        const startedAt = performance.now();
        const answer = await queryFulfilled.catch(() => null);
        if (!answer) return;
        dropSavedTexts(startedAt);
        // A change of the notes has made this answer stale: it was dropped, or is being replaced.
        if (!getCacheEntry().isSuccess) return;
        const etag = answer.meta?.response?.headers.get('etag');
        storeNotesOutline(outlineOf(answer.data.tree, etag));
        // Fills the cache entry of `getOtherNotes`, so that a hook mounted later finds an answer
        // and sends no request.
        void dispatch(notesApi.util.upsertQueryData('getOtherNotes', undefined, null));
      },
    }),
    /** Null if no note has changed since the phone stored its outline: the notes aren't sent again then. */
    getOtherNotes: build.query<NotesOutline | null, void>({
      // One request in each run of the app, and none after `getNotesTree`.
      keepUnusedDataFor: Infinity,
      query: () => ({
        url: '/notes/tree',
        headers: { 'If-None-Match': notesOutline()?.etag ?? undefined },
        // `ok` covers only 200 to 299, so without this an unchanged tree would count as an error.
        validateStatus: ({ ok, status }) => ok || status === 304,
      }),
      // A 304 has no body: the empty answer passes through, and `refreshNotesOutline` then leaves
      // the stored outline alone.
      transformResponse: (answer: NoteAnswers['getOtherNotes'], meta) =>
        answer && outlineOf(answer.tree, meta?.response?.headers.get('etag')),
      onQueryStarted: (_, { queryFulfilled }) =>
        refreshNotesOutline(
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
    getNote: build.query<NoteNode | null, string>({
      query: (id) => path`/notes/${id}`,
      // Null tells a note that wasn't found from data that hasn't arrived, which hooks give as
      // undefined.
      transformResponse: (answer: unknown, _meta, id) => noteIn(answer, id) ?? null,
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
          ({ tree }: NoteAnswers['getNotesTree']) => allNodes(tree),
          (node) =>
            hasSentValues(node, {
              type: body.type,
              name: body.name,
              parentId: body.parentId ?? '',
            }) &&
            (body.type === 'folder' || isKnown(node.body, ownFingerprints(body.body))),
        ),
      }),
      invalidatesTags: ['Notes'],
      // Only a created note can be counted on, say from 12 to 13. A new folder would be missing
      // from `folders`, so the outline is dropped.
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

/** The outline of the user's notes; null until the notes have been read. */
export function useNotesOutline(isUser: boolean): NotesOutline | null {
  const outline = useStoredOutline();
  const isKnown = isUser && outline !== null;
  // An outline from an earlier run may be outdated by changes on another device.
  const [wasKnown] = useState(isKnown);
  // If no outline was stored at mount, `wasKnown` stays false, and one that `getNotesTree` stores
  // later isn't checked again. A dropped outline stops the query too.
  notesApi.useGetOtherNotesQuery(undefined, { skip: !wasKnown || !isKnown });
  return isKnown ? outline : null;
}
