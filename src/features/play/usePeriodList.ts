import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { dailyQuizApi } from '../../api/dailyQuizApi';
import { FORCE_REFETCH } from '../../core/requests/baseApi';
import { nonEmpty } from '../../core/requests/query';
import { useRetry } from '../../core/requests/useRetry';
import { useThunkDispatch } from '../../core/requests/useThunkDispatch';
import { useAnswerSaves } from '../../api/savedAnswers';
import { createPeriodList, type PeriodPage, type PageRequest } from './periodList';

/**
 * The past windows for one subject, or for all if `filterCollectionName` is empty. Each subject gets a new
 * list, so that a late answer for the old one is ignored. Remount the caller for another user or exam.
 */
export function usePeriodList(filterCollectionName: string, periodIndex: number | undefined) {
  const dispatch = useThunkDispatch();

  async function ask(asked: PageRequest): Promise<PeriodPage> {
    const request = dailyQuizApi.endpoints.getDailyQuizPeriodHistory.initiate(
      { ...asked, ...nonEmpty({ filterCollectionName }) },
      FORCE_REFETCH,
    );
    const answer = await dispatch(request).unwrap();
    return answer.data ?? answer;
  }
  const startList = () => ({ filterCollectionName, list: createPeriodList(ask) });
  const [current, setCurrent] = useState(startList);
  if (current.filterCollectionName !== filterCollectionName) setCurrent(startList());
  const { list } = current;
  const state = useSyncExternalStore(list.subscribe, list.snapshot, list.snapshot);

  const isFocused = useIsFocused();
  const answers = useAnswerSaves();
  useEffect(() => {
    if (isFocused) list.open(answers, periodIndex);
  }, [list, isFocused, answers, periodIndex]);

  const isMissing = !state.loading && (state.failure !== null || state.isOutdated);
  useRetry({ isError: isFocused && isMissing, refetch: list.retry });
  return { ...state, list };
}
