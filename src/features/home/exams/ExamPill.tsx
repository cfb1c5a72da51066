/*
 * Draws the rounded button that names the exam `chosenExam` finds for the given user, or invites
 * to choose one when no name is found. The exam's texts go through `displayTexts` first, and the
 * resulting name decides the icon, the label and the visible text together. It keeps no state of
 * its own: a press just calls `onPress`.
 */
import { Text, View } from 'react-native';
import { displayTexts } from '../../../core/displayText';
import { chosenExam } from '../../../core/examScope';
import { joined } from '../../../core/fields';
import type { AuthUser } from '../../../core/session/authSlice';
import { featherIcon, GraduationCap, Icon } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors, withAlpha } from '../../../ui/theme';

const TargetIcon = featherIcon('target');

interface ExamPillProps {
  user: AuthUser | null;
  onPress: () => void;
}

/** Names the exam being studied. */
export function ExamPill({ user, onPress }: ExamPillProps) {
  const { accent } = useThemeColors();
  const chosen = displayTexts(chosenExam(user));
  const name = chosen?.exam;
  // Stays falsy without a name, so no language can stand beside "Select Exam". An empty language
  // is falsy as well, and the `!!` below keeps that empty string from being rendered outside a
  // `Text`.
  const language = name && chosen.language;
  const LeadingIcon = name ? TargetIcon : GraduationCap;
  return (
    <Tappable
      label={name ? joined(['Change exam', name, language], ', ') : 'Select exam'}
      className="min-h-11 max-w-full flex-row items-center gap-2 self-start rounded-full border px-3.5 py-1.5 active:opacity-70"
      style={{ borderColor: withAlpha(accent, '4d'), backgroundColor: withAlpha(accent, '1a') }}
      onPress={onPress}
    >
      <LeadingIcon size={16} color={accent} />
      {/* A long name is cut, never its language: exams may differ in nothing else. */}
      <View className="shrink flex-row">
        <Text numberOfLines={1} className="shrink text-sm/6 font-bold text-accent">
          {name || 'Select Exam'}
        </Text>
        {!!language && (
          <Text className="shrink-0 text-sm/6 font-bold text-accent">{` | ${language}`}</Text>
        )}
      </View>
      <Icon name="chevron-down" size={16} color={accent} />
    </Tappable>
  );
}
