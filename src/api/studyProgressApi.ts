import { original } from '@reduxjs/toolkit';
import { WRITES } from '../core/offline/writeRules';
import { listOf } from '../core/fields';
import { readSessionDataName } from '../core/examScope';
import { cacheKeyFor, readCache, writeCache } from '../core/offline/responseCache';
import { queuedFor } from '../core/offline/queueStore';
import { baseApi } from '../core/requests/baseApi';
import { saveQuerySnapshot } from '../core/requests/querySnapshots';
import type { ApiResult, Ask } from '../core/requests/types';
import { amendAnswers, showAtOnce, type Call } from './optimistic';
import { DAILY, refetchOnMount, refetchStale } from './refetch';
import { sayIfRefused } from './sayIfRefused';
import { plainKeyOf } from './studyProgressKey';
import type { StudyMark, StudyProgressAnswers, StudyProgressItem } from './shapes/study';

const LIST = '/study-progress';
export const TOGGLE_TICK = WRITES.tick.path;
const MARK = '/study-progress/mark';

type StudyProgress = StudyProgressAnswers['getStudyProgress'];
type Done = StudyProgressAnswers['toggleStudyProgress'];
type Ticks = readonly StudyProgressItem[];

const entryOf = ({ level, mainTopic, topic = null, subTopic = null }: StudyMark): StudyMark => ({
  level,
  mainTopic,
  topic,
  subTopic,
});

function isSameEntry(mark: StudyMark) {
  const key = plainKeyOf(mark);
  return (tick: StudyMark) => plainKeyOf(tick) === key;
}

/**
 * The ticks of an entry, with the titles by which the service knows them. An entry has several if it was ticked again
 * after its title had been corrected.
 */
const ticksOf = (ticks: Ticks, mark: StudyMark): StudyMark[] =>
  ticks.filter(isSameEntry(mark)).map(entryOf);

/** One after another, until one fails. */
async function sendEach(
  marks: StudyMark[],
  send: (mark: StudyMark) => ApiResult | PromiseLike<ApiResult>,
) {
  let result: ApiResult = { data: undefined };
  for (const mark of marks) {
    result = await send(mark);
    if (result.error) break;
  }
  return result;
}

function withTick(ticks: Ticks, mark: StudyMark, isOn: boolean): Ticks {
  const isSame = isSameEntry(mark);
  if (ticks.some(isSame) === isOn) return ticks;
  return isOn
    ? [...ticks, { ...entryOf(mark), createdAt: new Date().toISOString() }]
    : ticks.filter((tick) => !isSame(tick));
}

/** A queued tick, with the state that the user wanted; undefined if no list was cached. */
type WaitingTick = StudyMark & { isOn?: boolean };

const withWaitingTick = (ticks: Ticks, { isOn, ...mark }: WaitingTick) =>
  withTick(ticks, mark, isOn ?? !ticks.some(isSameEntry(mark)));

/** Sends a queued tick. The service may have it although no answer came: a second flip would undo it. */
export async function sendWaitingTick(
  { isOn, ...mark }: WaitingTick,
  ask: Ask,
): Promise<ApiResult> {
  let marks = [mark];
  if (isOn === false) {
    const list = await ask(LIST);
    marks = list.error ? [] : ticksOf(listOf((list.data as StudyProgress).data), mark);
    if (!marks.length) return list;
  }
  const url = isOn ? MARK : TOGGLE_TICK;
  const result = await sendEach(marks, (body) => ask({ url, method: 'POST', body }));
  // Once sent, the tick leaves the queue, from which it was added to the stored list; and the next read may fail.
  if (!result.error && isOn !== undefined) storeTick(mark, isOn);
  return result;
}

/** Works on the plain list: Immer drafts of thousands of ticks are too slow for a tap. */
function updateTicks(cached: StudyProgress, next: (ticks: Ticks) => Ticks) {
  if (!Array.isArray(cached.data)) return;
  const ticks = original(cached.data) as Ticks;
  const changed = next(ticks);
  if (changed !== ticks) cached.data = changed as StudyProgressItem[];
}

/**
 * Puts a saved tick into the stored list. Otherwise the next start, or a time offline, would show the old list, and the
 * user's next tap would undo the tick.
 */
function storeTick(mark: StudyMark, isOn: boolean) {
  const key = cacheKeyFor({ url: LIST, method: 'GET' }, readSessionDataName());
  const stored = readCache<StudyProgress>(key)?.data;
  if (!Array.isArray(stored?.data)) return;
  const changedList = { ...stored, data: withTick(stored.data, mark, isOn) };
  writeCache(key, changedList);
  saveQuerySnapshot('getStudyProgress', undefined, changedList);
}

export const studyProgressApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getStudyProgress: build.query<StudyProgress, void>({
      query: () => LIST,
      providesTags: ['StudyProgress'],
      keepUnusedDataFor: 120,
    }),
    /** The request doesn't say the wanted state: the service flips the tick. */
    toggleStudyProgress: build.mutation<Done, StudyMark>({
      async queryFn(mark, api, _extra, request) {
        const { getStudyProgress } = studyProgressApi.endpoints;
        const { data: ticks } = getStudyProgress.select()(api.getState() as never).data ?? {};
        const stored = ticksOf(listOf(ticks), mark);
        const isOn = ticks && !stored.length;
        const sent = sendEach(stored.length ? stored : [mark], (body) => {
          const waitingBody: WaitingTick = { ...body, isOn };
          return request({ url: TOGGLE_TICK, method: 'POST', body, waitingBody });
        }) as Promise<{ data: Done }>;
        const call = { ...api, queryFulfilled: sent };
        // The service refuses a mark without a subject.
        if (isOn !== undefined && mark.mainTopic) void changeTicks(call, mark, isOn);
        return sent;
      },
      onQueryStarted(mark, call) {
        if (mark.mainTopic) void sayIfRefused(call, mark.subTopic || mark.topic || mark.mainTopic);
      },
    }),
    /** Ticks an entry; one that is ticked already stays so. */
    markStudyProgress: build.mutation<Done, StudyMark>({
      query: (mark) => ({ url: MARK, method: 'POST', body: mark }),
      onQueryStarted: (mark, call) =>
        changeTicks(call, mark, true, (ticks) =>
          ticks.map((tick) => ({ ...tick, level: mark.level })).some(isSameEntry(mark))
            ? ticks
            : withTick(ticks, mark, true),
        ),
    }),
  }),
});

/** Shows a changed tick at once, and stores it once it is saved. */
async function changeTicks(
  call: Call<Done>,
  mark: StudyMark,
  isOn: boolean,
  next = (ticks: Ticks) => withTick(ticks, mark, isOn),
) {
  const { getStudyProgress } = studyProgressApi.endpoints;
  const answer = await showAtOnce(call, getStudyProgress, undefined, (cached) =>
    updateTicks(cached, next),
  );
  // Queued ticks are added to the stored list whenever it is read, and stored once they are sent.
  if (answer && !queuedFor(TOGGLE_TICK).length) storeTick(mark, isOn);
}

amendAnswers(studyProgressApi.endpoints.getStudyProgress, (cached) =>
  updateTicks(cached, (ticks) =>
    queuedFor<WaitingTick>(TOGGLE_TICK).reduce(withWaitingTick, ticks),
  ),
);

export const useGetStudyProgressQuery = refetchStale(
  refetchOnMount(studyProgressApi.useGetStudyProgressQuery),
  DAILY,
);
export const { useToggleStudyProgressMutation, useMarkStudyProgressMutation } = studyProgressApi;
