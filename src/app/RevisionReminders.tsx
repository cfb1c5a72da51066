import { useEffect } from 'react';
import { readForReminders } from '../api/revisionScheduleApi';
import { useThunkDispatch } from '../core/requests/useThunkDispatch';
import { currentUserId } from '../core/session/session';
import { useToday } from '../core/useToday';

/**
 * Draws nothing. Once a day, it reads what the phone reminds of: the app reopens where it was left, and those who only
 * practise open no screen that reads the revision schedule.
 */
export function RevisionReminders() {
  const dispatch = useThunkDispatch();
  const today = useToday();
  useEffect(() => {
    if (currentUserId()) readForReminders(dispatch);
  }, [today, dispatch]);
  return null;
}
