/*
 * Picks a short text on the value of a session and shows it in a tinted box. The text depends on
 * words found in the subject's reason and, for two kinds of reason, on which questions are to come
 * first.
 */
import { Text, View } from 'react-native';
import { Brain } from '../../../ui/icons';
import { tints, useTintInk } from '../../../ui/theme';
import type { FetchPriority } from './studyPlanSettings';

/** Texts by a part of the reason for which a subject was picked. */
const BODIES: [reason: string, Record<FetchPriority, string>][] = [
  [
    'Lowest accuracy',
    {
      weak_first:
        'Weaker items come first — answering, missing, and retrying is retrieval practice: it builds durable memory faster than rereading. Short runs, repeated across days, move accuracy.',
      new_first:
        'Unseen-first stretches coverage in this subject; when the pool allows, you still get review mixed in.',
    },
  ],
  [
    'not tried',
    {
      weak_first:
        'Order still favors gaps inside this subject — you gain new ground while patching the weakest spots we can find.',
      new_first:
        "Unseen-first grows the share of the syllabus you've actually self-tested — the metric that tracks real readiness.",
    },
  ],
];
/**
 * Used for a pinned subject whose reason names neither low accuracy nor untried questions.
 */
const PINNED =
  'Staying on one lane builds depth. Spaced sessions on the same subject beat one long cram for long-term recall.';
/**
 * The last resort, for a reason that matches nothing.
 */
const OTHER =
  'Active recall (answer first, then check) beats passive review. Use each session for deliberate practice, not skimming.';

/**
 * Matches the wording of the reason, including its case, so a reworded reason quietly falls back
 * to a general text. "Pinned — always listed first for you" holds neither part in BODIES and gives
 * PINNED.
 */
function explain(reason: string, priority: FetchPriority): string {
  // The first match wins: a reason with both parts is explained as low accuracy.
  const bodies = BODIES.find(([part]) => reason.includes(part))?.[1];
  return bodies?.[priority] ?? (reason.includes('Pinned') ? PINNED : OTHER);
}

interface FocusExplainerProps {
  reason: string;
  priority: FetchPriority;
}

/** Explains why a session on the subject is worth the time. */
export function FocusExplainer({ reason, priority }: FocusExplainerProps) {
  const ink = useTintInk()(tints.indigo);
  return (
    <View className="flex-row gap-2.5 rounded-xl border border-indigo-500/25 bg-indigo-500/5 p-3">
      <Brain size={18} color={ink} />
      <View className="flex-1 gap-0.5">
        <Text className="text-sm/5 font-bold text-text-strong">What this improves</Text>
        <Text className="text-xs/5 text-text">{explain(reason, priority)}</Text>
      </View>
    </View>
  );
}
