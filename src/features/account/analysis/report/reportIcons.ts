/*
 * Pairs the kind of a timeline entry with a label, an icon and a colour. The table is typed by the
 * kinds of `ReportEvent`, while `lookOfKind` takes a plain string and needs a fallback.
 */
import BookOpen from 'lucide-react-native/icons/book-open';
import ClipboardListIcon from 'lucide-react-native/icons/clipboard-list';
import Gamepad from 'lucide-react-native/icons/gamepad-2';
import ListChecksIcon from 'lucide-react-native/icons/list-checks';
import type { ReportEvent } from '../../../../api/shapes/study';
import { featherIcon, type IconComponent } from '../../../../ui/icons';
import { tints } from '../../../../ui/theme';

/**
 * Typed as `IconComponent` so that it fits the `icon` field beside the icons made by
 * `featherIcon`.
 */
export const ClipboardList: IconComponent = ClipboardListIcon;
export const ListChecks: IconComponent = ListChecksIcon;

interface KindLook {
  label: string;
  icon: IconComponent;
  color: string;
}

/**
 * Stands apart from the table because it serves twice, as the entry for `studied` and as the
 * fallback.
 */
const STUDIED: KindLook = { label: 'Studied', icon: BookOpen, color: tints.emerald };

/** The look of a timeline entry, by its kind. */
const TIMELINE_KINDS: Record<ReportEvent['kind'], KindLook> = {
  test: { label: 'Test', icon: ClipboardList, color: tints.indigo },
  quiz: { label: 'Daily Quiz', icon: featherIcon('zap'), color: tints.violet },
  game: { label: 'Arena', icon: Gamepad, color: '#0ea5e9' },
  revision: { label: 'Revision', icon: featherIcon('rotate-ccw'), color: tints.amber },
  studied: STUDIED,
};

/** A kind that this version doesn't know is shown as "Studied". */
export const lookOfKind = (kind: string): KindLook =>
  kind in TIMELINE_KINDS ? TIMELINE_KINDS[kind as ReportEvent['kind']] : STUDIED;
