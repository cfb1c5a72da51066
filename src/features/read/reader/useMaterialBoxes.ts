/*
 * Shows on the page which boxes of the open material are saved, and toggles one when the page
 * asks. The saved state goes out as keys of the page's own kind and the index. They are sent
 * whenever they change and again through `onReady`, since a page that becomes ready later has
 * missed the earlier call.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, type RefObject } from 'react';
import { blockBookmarkKey } from '../../../api/blockBookmarkApi';
import type { PageBoxKind } from '../../../components/study/reader/pageTypes';
import type { ReaderHandle } from '../../../components/study/reader/ReaderWebView';
import { useSavedBoxes } from '../../../components/study/savedBoxes';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { BOX_KINDS, boxesOf, boxOnPage } from './boxOnPage';
import { isRealSubTopic, type OpenMaterial } from './openMaterial';

const serviceKind = (kind: PageBoxKind) => (kind === 'table' ? 'comparison' : kind);

/** The saved boxes of the open material. */
export function useMaterialBoxes(
  { params, material, subTopicId }: OpenMaterial,
  reader: RefObject<ReaderHandle | null>,
): { onReady: () => void; onSaveBox: (kind: PageBoxKind, index: number) => void } {
  const navigation = useNavigation();
  const isGuest = useCurrentUser() === null;
  const canSave = isRealSubTopic(subTopicId);
  const { isSaved, toggle } = useSavedBoxes(canSave ? [subTopicId] : []);

  // Joined into one string, such as `table:0,table:2`, so that the effect below compares by value:
  // a fresh array would count as changed.
  const savedKeys = BOX_KINDS.flatMap((kind) =>
    boxesOf(material, kind).flatMap((_, index) =>
      isSaved(blockBookmarkKey(serviceKind(kind), subTopicId, index)) ? `${kind}:${index}` : [],
    ),
  ).join();
  // Splitting an empty string would give one empty key instead of none.
  const showSaved = () => reader.current?.setSavedBoxes(savedKeys ? savedKeys.split(',') : []);
  useEffect(showSaved, [savedKeys, reader]);

  function onSaveBox(kind: PageBoxKind, index: number) {
    // Comes before the check of the material, so a guest is sent to sign in whatever is open.
    if (isGuest) return navigation.navigate('Login');
    if (!canSave) return;
    const snapshot = boxOnPage(material, kind, index);
    // `||` passes over empty titles too, not just missing ones.
    const mainTopic = params.mainTopic || params.collectionName || material.mainTopic;
    void toggle({
      subTopicId,
      blockIndex: index,
      kind: serviceKind(kind),
      collectionName: params.collectionName || material.collectionName,
      contentType: material.type,
      mainTopic: mainTopic ?? '',
      topic: params.topicTitle || material.topic,
      subTopic: params.title || material.subTopic,
      snapshot: snapshot && { ...snapshot },
      blockType: snapshot?.type ?? '',
    });
  }

  return { onReady: showSaved, onSaveBox };
}
