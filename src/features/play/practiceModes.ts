/*
 * Describes the practice choices as plain data: how each one looks and, for the two drawn from
 * earlier answers, which random set it opens. The texts for a set travel with its mode, so a
 * caller needs no second lookup.
 */
import { featherIcon, type IconComponent } from '../../ui/icons';
import { tints } from '../../ui/theme';

export interface RandomSet {
  key: 'wrong' | 'correct';
  title: string;
  description: string;
  /** Shown when the set has no questions. */
  empty: string;
}

interface PracticeMode {
  /**
   * Built on the keys of RandomSet, so a new kind of set is accepted as a mode key as well.
   */
  key: 'general' | RandomSet['key'];
  label: string;
  line: string;
  color: string;
  icon: IconComponent;
  /** The random set to play; absent for the daily quiz. */
  set?: RandomSet;
}

/** The choices of the Quiz section, in display order. */
export const PRACTICE_MODES: readonly PracticeMode[] = [
  {
    key: 'general',
    label: 'General',
    line: 'Random from exam DB',
    color: tints.indigo,
    icon: featherIcon('shuffle'),
  },
  {
    key: 'wrong',
    label: 'Wrong',
    line: 'Redo your mistakes',
    color: tints.rose,
    icon: featherIcon('x-circle'),
    set: {
      key: 'wrong',
      title: 'Wrong Questions',
      description: 'Practice up to 50 random questions you previously answered wrong.',
      empty: "No wrong questions yet — keep practicing and they'll appear here.",
    },
  },
  {
    key: 'correct',
    label: 'Correct',
    line: 'Reinforce',
    color: tints.emerald,
    icon: featherIcon('check-circle'),
    set: {
      key: 'correct',
      title: 'Correct Questions',
      description: 'Review up to 50 random questions you previously answered right.',
      empty: 'No correct questions yet — start practicing to build this set.',
    },
  },
];

/**
 * Comes from the interface, not from the array, so adding an entry there doesn't extend it.
 */
export type ModeKey = PracticeMode['key'];
