/*
 * Shows the notice that the app is independent of the government, followed by links to official
 * sites. A compact form for tight places and a full card share one list of sources, so both link
 * the same addresses. The addresses come from the app's configuration, and a press passes them on
 * unshortened.
 */
import { Text, View } from 'react-native';
import { OFFICIAL_SITES } from '../core/config';
import { Icon } from './icons';
import { openExternalLink } from './openExternalLink';
import { Tappable } from './Tappable';
import { tints } from './theme';

/**
 * The text ends by pointing to the sources "below", so the links must follow it. Each piece but
 * the last ends in a space, which keeps the joined words apart.
 */
const GOV_DISCLAIMER =
  'Corvanta is a private educational app. ' +
  'It is NOT affiliated with, endorsed by or representative of any government entity, including ' +
  'the MPSC (Maharashtra Public Service Commission) and the Government of Maharashtra. ' +
  'All questions and study material are prepared independently, for practice only. ' +
  'For official notifications, syllabus, exam dates, admit cards and results, always refer to ' +
  'the official government sources listed below.';

const GOV_DISCLAIMER_SHORT =
  'Disclaimer: Corvanta is a private educational app, not affiliated with, endorsed by or ' +
  'representative of any government entity, including the MPSC and the Government of ' +
  'Maharashtra; for official exam information, refer to the sources below.';

/**
 * The links appear in this order. The labels also serve as React keys and must therefore differ.
 */
const OFFICIAL_SOURCES = [
  { label: 'MPSC (Maharashtra Public Service Commission)', url: OFFICIAL_SITES.mpsc },
  { label: 'Government of Maharashtra', url: OFFICIAL_SITES.state },
  { label: 'Maharashtra Police Recruitment', url: OFFICIAL_SITES.police },
  { label: 'Maharashtra Revenue Department (Talathi)', url: OFFICIAL_SITES.revenue },
  { label: 'Union Public Service Commission (UPSC)', url: OFFICIAL_SITES.upsc },
];

/** An address for display: without its scheme and the last slash. */
export const bareDomain = (url: string): string =>
  url.replace(/^https?:\/\//, '').replace(/\/$/, '');

/**
 * Returns a bare array without a view around it, so the links become direct children of the
 * caller's layout.
 */
function SourceLinks({ compact }: { compact: boolean }) {
  return OFFICIAL_SOURCES.map(({ label, url }) => {
    // The full form also shows this text. The compact one shows just the domain, but a screen
    // reader still gets the source's name and whole address.
    const name = `${label} — ${url}`;
    return (
      <Tappable
        key={label}
        role="link"
        label={name}
        className="min-h-11 flex-row items-center gap-2 py-1 active:opacity-60"
        onPress={() => void openExternalLink(url)}
      >
        <Icon name="external-link" size={compact ? 11 : 13} color={tints.indigo} />
        <Text
          className={`shrink text-accent underline ${compact ? 'text-[11px]/4' : 'text-[13px]/4.5'}`}
        >
          {compact ? bareDomain(url) : name}
        </Text>
      </Tappable>
    );
  });
}

/** States that the app isn't official, and links the official sources. */
export function GovDisclaimer({ compact = false }: { compact?: boolean }) {
  // The compact form has no card, icon or heading; its text opens with the word "Disclaimer"
  // instead.
  if (compact) {
    return (
      <View>
        <Text className="mb-1 text-[11px]/4 text-secondary">{GOV_DISCLAIMER_SHORT}</Text>
        <SourceLinks compact />
      </View>
    );
  }
  return (
    <View className="rounded-2xl border border-amber-500/40 bg-amber-50 p-4 dark:bg-amber-500/10">
      <View className="flex-row items-center gap-2">
        <Icon name="alert-triangle" size={18} color={tints.amber} />
        <Text accessibilityRole="header" className="text-[15px] font-bold text-text-strong">
          Disclaimer
        </Text>
      </View>
      <Text className="mt-2 text-[13px]/5 text-secondary">{GOV_DISCLAIMER}</Text>
      <Text className="mt-3 mb-1 text-[13px] font-semibold text-text-strong">
        Official government sources
      </Text>
      <SourceLinks compact={false} />
    </View>
  );
}
