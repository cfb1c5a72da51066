import { momentFormatter } from '../../core/dates';

/** "Thu, 31 Dec, 14:05"; empty for an invalid time. */
export const momentText = momentFormatter({
  weekday: 'short',
  day: 'numeric',
  month: 'short',
  hour: '2-digit',
  minute: '2-digit',
});
