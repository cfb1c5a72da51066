/*
 * Decides which state of the suggestions to show: loading, failed, or ready to choose from. The
 * ready state puts a heading above FocusPicker and passes it the ranked subjects and topics.
 * NothingRanked goes along as the picker's children, which the picker shows in its own place when
 * it has no subject to offer. Retrying, the exam and the toast all come from the parent.
 */
import { Text, View } from 'react-native';
import { useOpenSyllabus } from '../../../syllabus/useOpenSyllabus';
import { featherIcon, Sparkles, Trophy } from '../../../ui/icons';
import { LoadFailed } from '../../../ui/LoadFailed';
import { Loading } from '../../../ui/Loading';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useTintInk } from '../../../ui/theme';
import type { ShowToast } from '../../../ui/Toast';
import { WideButton } from '../../../ui/WideButton';
import { FocusPicker } from './FocusPicker';
import type { useStudyPlanData } from './useStudyPlanData';

const BookIcon = featherIcon('book-open');

/**
 * Stands for a loaded but empty ranking, which differs from a failed load: there is nothing to
 * retry, so it leads to the syllabus instead.
 */
function NothingRanked() {
  const openSyllabus = useOpenSyllabus();
  return (
    <>
      <Text className="text-sm/6 text-text">
        Answer a few questions in Practice or Test so we can rank subjects by accuracy and suggest a
        focus.
      </Text>
      <WideButton icon={BookIcon} label="Browse subjects" onPress={openSyllabus} />
    </>
  );
}

interface FocusCardProps {
  /** Null until loaded. */
  performers: ReturnType<typeof useStudyPlanData>['performers'];
  /**
   * Has an effect only while performers is null.
   */
  hasFailed: boolean;
  onRetry: () => void;
  exam: string;
  showToast: ShowToast;
}

/** Suggests what to practise next, and starts it. */
export function FocusCard({ performers, hasFailed, onRetry, exam, showToast }: FocusCardProps) {
  const inkOf = useTintInk();
  // Tested before hasFailed, so a failure that comes while there are performers to show leaves the
  // picker in place, along with the choice kept in its state.
  if (!performers) {
    return (
      <SurfaceCard level="sm">
        {hasFailed ? (
          <LoadFailed
            title="Couldn't load your suggestions"
            message="Check your connection and try again."
            onRetry={onRetry}
          />
        ) : (
          <Loading message="Loading suggestions…" />
        )}
      </SurfaceCard>
    );
  }
  return (
    <SurfaceCard level="sm" className="gap-4 p-4">
      <View className="gap-1">
        <View className="flex-row items-center gap-2">
          <Sparkles size={18} color={inkOf(tints.indigo)} />
          <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
            Suggested focus
          </Text>
        </View>
        <View className="flex-row gap-2">
          <View className="h-5 w-[18px] items-center justify-center">
            <Trophy size={14} color={inkOf(tints.amber)} />
          </View>
          <Text className="flex-1 text-xs/5 text-secondary">
            Ranked by where you need gains: weakest accuracy or most unseen. Configure recall below,
            then start.
          </Text>
        </View>
      </View>
      <FocusPicker {...performers} exam={exam} showToast={showToast}>
        <NothingRanked />
      </FocusPicker>
    </SurfaceCard>
  );
}
