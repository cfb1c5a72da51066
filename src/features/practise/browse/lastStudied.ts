import { useState } from 'react';
import type { Scope } from '../../../api/shapes/common';
import { textOf } from '../../../core/fields';
import { kv, tryStore } from '../../../core/kv';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { nameOf, type BrowseItem } from './openLevel';

/** The path of the card last opened in a scope, down to the deepest level; empty where none was. */
export interface LastStudiedContext {
  main: string;
  topic: string;
  subTopic: string;
}

/** Where each scope's path is stored, and under which names. */
const STORED = {
  subject: { key: 'lastStudiedSubjectContext', main: 'subject', topic: 'topic' },
  exam: { key: 'lastStudiedExamContext', main: 'exam', topic: 'paper' },
} as const;

export function readLastStudied(scope: Scope): LastStudiedContext {
  const { key, main, topic } = STORED[scope];
  const stored = tryStore(() => kv.getJSON<Record<string, unknown>>(key)) ?? {};
  return {
    main: textOf(stored[main]),
    topic: textOf(stored[topic]),
    subTopic: textOf(stored.subtopic),
  };
}

function storeLastStudied(scope: Scope, { main, topic, subTopic }: LastStudiedContext) {
  const names = STORED[scope];
  kv.setJSON(names.key, { [names.main]: main, [names.topic]: topic, subtopic: subTopic });
}

/** Opening a card again keeps what was last opened below it. */
export function afterOpening(last: LastStudiedContext, { mark }: BrowseItem): LastStudiedContext {
  const isSameMain = nameOf(mark.mainTopic) === nameOf(last.main);
  const topic = mark.topic ?? (isSameMain ? last.topic : '');
  const isSameTopic = isSameMain && nameOf(topic) === nameOf(last.topic);
  const subTopic = mark.subTopic ?? (isSameTopic ? last.subTopic : '');
  return { main: mark.mainTopic, topic, subTopic };
}

/** The path of the card last opened, whose cards are marked. A sign-out deletes it. */
export function useLastStudied(scope: Scope) {
  const user = useCurrentUserId();
  const [held, setHeld] = useState(() => ({ user, last: readLastStudied(scope) }));
  if (held.user !== user) setHeld({ user, last: readLastStudied(scope) });

  function noteOpened(item: BrowseItem) {
    const last = afterOpening(held.last, item);
    storeLastStudied(scope, last);
    setHeld({ user, last });
  }
  return { lastStudied: held.last, noteOpened };
}
