import { useState } from 'react';
import {
  isBookmarkedIn,
  useGetStudyBookmarkStatusQuery,
  useToggleStudyBookmarkMutation,
} from '../../../api/booksApi';
import { useDataName, useCurrentUser } from '../../../core/session/useCurrentUser';
import { placeOf, type OpenMaterial } from './openMaterial';

/** The bookmark of the whole material. */
export function useStudyBookmark({ material, params, subTopicId }: OpenMaterial) {
  const userDataName = useDataName();
  const isGuest = useCurrentUser() === null;
  const status = useGetStudyBookmarkStatusQuery({ subTopicId }, { skip: isGuest || !subTopicId });
  const [flip] = useToggleStudyBookmarkMutation();
  const [isChanging, setChanging] = useState(false);
  const isSaved = isBookmarkedIn(status.currentData);

  async function change() {
    // The service only flips: if the state is unknown, "save" could remove the bookmark.
    const known = status.isSuccess ? status : await status.refetch();
    if (!known.isSuccess || isBookmarkedIn(known.data) !== isSaved) return;
    const dataName = params.dataName || userDataName;
    // The mutation refetches the state. If it is refused, the button stays as it was.
    await flip({ subTopicId, ...placeOf(material), dataName, isSaved: !isSaved });
  }

  return {
    isSaved,
    isOff: isChanging || status.isFetching || !subTopicId,
    async toggle() {
      setChanging(true);
      await change();
      setChanging(false);
    },
  };
}
