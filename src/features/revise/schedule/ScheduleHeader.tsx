import { REVISION_LADDER } from '../../../core/revisionLadder';
import { withNoBreakSpaces } from '../../../core/withNoBreakSpaces';
import { RevisionStreak } from '../../../syllabus/RevisionStreak';
import { CalendarClock } from '../../../ui/icons';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { tints } from '../../../ui/theme';
import type { Schedule } from './scheduleLists';

const SUBTITLE = `Spaced revision of studied subtopics — ${withNoBreakSpaces(`${REVISION_LADDER.join(' · ')} days`)}`;

export const ScheduleHeader = ({ streak }: Pick<Schedule, 'streak'>) => (
  <ScreenHeader
    title="Revision Schedule"
    subtitle={SUBTITLE}
    icon={CalendarClock}
    tileColors={[tints.blue, tints.blue]}
    badge={<RevisionStreak streak={streak} />}
  />
);
