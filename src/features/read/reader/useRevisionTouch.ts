import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTouchRevisionMutation } from '../../../api/revisionScheduleApi';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { isRealSubTopic, type OpenMaterial } from './openMaterial';

const ENROL_AFTER_MS = 5_000;

/** Puts the material on the user's revision schedule once it was open for a while, or was studied. */
export function useRevisionTouch({ material, params, subTopicId }: OpenMaterial) {
  const user = useCurrentUserId();
  const canEnrol = Boolean(user) && isRealSubTopic(subTopicId);
  const [touch] = useTouchRevisionMutation();
  const [isEnrolled, setEnrolled] = useState(false);
  /** Each kind is sent only once, unless it fails. */
  const sent = useRef(new Set<'enrolOnly' | 'full'>());

  /** Returns true only if this call has reached the schedule. */
  async function send(kind: 'enrolOnly' | 'full'): Promise<boolean> {
    if (!canEnrol || sent.current.has(kind)) return false;
    sent.current.add(kind);
    setEnrolled(true);
    const subject = params.mainTopic || params.collectionName || '';
    const { error } = await touch({
      subTopicId,
      collectionName: material.collectionName || subject,
      mainTopic: material.mainTopic || subject,
      topic: material.topic || params.topicTitle || '',
      subTopic: material.subTopic || params.title || '',
      enrollOnly: kind === 'enrolOnly',
    });
    if (!error) return true;
    sent.current.delete(kind);
    setEnrolled(sent.current.size > 0);
    return false;
  }

  const enrol = useEffectEvent(() => void send('enrolOnly'));
  useEffect(() => {
    if (!canEnrol) return;
    const timer = setTimeout(() => enrol(), ENROL_AFTER_MS);
    return () => clearTimeout(timer);
  }, [canEnrol, user, subTopicId, material]);

  return {
    canEnrol,
    isEnrolled,
    /** Only enrols: a full pass would put off the next revision of what is on the schedule already. */
    remind: () => send('enrolOnly'),
    touchFully: () => send('full'),
  };
}
