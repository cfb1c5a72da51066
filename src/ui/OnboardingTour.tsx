/*
 * Shows a list of steps one at a time in a modal, half a second after the screen allows it, unless
 * the store already holds the mark '1' under the given key. The effect decides when to open; from
 * then on the step index picks what is drawn. Every way out, whether the last step, the skip link,
 * the close icon or the system's back action, runs the same function, which stores the mark and
 * hides the modal. The clocks are paused for as long as the tour is visible, and unmounting
 * resumes them too.
 */
import { useEffect, useState } from 'react';
import { Modal, ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { pauseClocks } from '../core/watchAppInUse';
import { kv, tryStore } from '../core/kv';
import type { StoredKey } from '../core/storedKeys';
import { inColumn } from '../platform/useScreenSize';
import { Backdrop } from './Backdrop';
import { IconButton } from './IconButton';
import { Icon, Sparkles, type IconComponent } from './icons';
import { Tappable } from './Tappable';
import { tints, withAlpha } from './theme';

export interface TourStep {
  /**
   * A step without an icon of its own gets `Sparkles`.
   */
  icon?: IconComponent;
  title: string;
  body: string;
}

interface OnboardingTourProps {
  steps: readonly TourStep[];
  /** The key under which the phone stores that the tour was seen. */
  storageKey: StoredKey;
  /** False while the tour would get in the way. */
  enabled?: boolean;
}

/** A screen's first-run tour: shows until it was finished or skipped once on this phone. */
export function OnboardingTour({ steps, storageKey, enabled = true }: OnboardingTourProps) {
  // Set to true only by the timer and to false only by `finish`, so a change of `enabled` can't
  // close an open tour.
  const [visible, setVisible] = useState(false);
  const [index, setIndex] = useState(0);
  const insets = useSafeAreaInsets();

  // Depends on the number of steps, not on the array: a parent that builds a new array in each
  // render would otherwise restart the delay each time. If `enabled` turns false before the delay
  // is over, the cleanup cancels the timer, and the next start waits the full 500 ms.
  useEffect(() => {
    if (!enabled || steps.length === 0 || kv.getString(storageKey) === '1') return;
    const timer = setTimeout(() => setVisible(true), 500);
    return () => clearTimeout(timer);
  }, [enabled, steps.length, storageKey]);
  // The time spent on the tour doesn't count in a running test.
  useEffect(() => (visible ? pauseClocks() : undefined), [visible]);

  // Keeps the position valid if the list gets shorter while the tour is open: with index 2 and two
  // steps left, this gives 1. For an empty list it gives -1, so `step` is undefined and nothing is
  // drawn.
  const at = Math.min(index, steps.length - 1);
  const step = steps[at];
  // This return must stay below all the hooks, which have to run in the same order in every
  // render.
  if (!visible || !step) return null;

  const isLast = at === steps.length - 1;
  // Storing comes first but can't block closing, since `tryStore` keeps a failed write from
  // getting out. The effect's dependencies don't change here, so the tour doesn't reopen by itself
  // even if the mark wasn't stored.
  const finish = () => {
    // If the store is full, the tour is just shown again next time.
    tryStore(() => kv.set(storageKey, '1'));
    setVisible(false);
    // The component stays mounted after closing, so a tour opened later, for example under another
    // key, must start at its first step again.
    setIndex(0);
  };
  // Counts from `at`, the step on screen, not from `index`, which may be too high after the list
  // got shorter. A tap on the backdrop also comes here, so on the last step it finishes the tour.
  const next = () => (isLast ? finish() : setIndex(at + 1));
  const StepIcon = step.icon ?? Sparkles;

  return (
    <Modal visible transparent animationType="fade" aria-label={step.title} onRequestClose={finish}>
      <View
        className="flex-1 justify-end px-4"
        style={{ paddingTop: insets.top + 18, paddingBottom: insets.bottom + 18 }}
      >
        <Backdrop className="bg-black/75" onPress={next} />
        {/* Dark in both themes: it lies on the dimmed screen. */}
        <View
          className="max-h-full rounded-3xl border border-neutral-700 bg-neutral-950 p-5"
          style={inColumn}
        >
          <ScrollView className="shrink">
            <View className="flex-row gap-3.5" aria-live="polite" collapsable={false}>
              <View
                className="size-12 items-center justify-center rounded-2xl"
                style={{ backgroundColor: withAlpha(tints.indigo, '26') }}
              >
                <StepIcon size={22} color={tints.indigo} />
              </View>
              <View className="flex-1">
                <Text className="pr-8 text-lg/7 font-extrabold text-white">{step.title}</Text>
                <Text className="mt-1 text-sm/6 text-neutral-300">{step.body}</Text>
              </View>
            </View>
          </ScrollView>
          <View
            role="img"
            aria-label={`Step ${at + 1} of ${steps.length}`}
            collapsable={false}
            className="mt-5 flex-row justify-center gap-1.5"
          >
            {steps.map((_, dot) => (
              <View
                key={dot}
                className={`h-1.5 rounded-full ${dot === at ? 'w-5' : 'w-1.5'}`}
                style={{
                  backgroundColor:
                    dot === at
                      ? tints.indigo
                      : dot < at
                        ? withAlpha(tints.indigo, '80')
                        : '#525252',
                }}
              />
            ))}
          </View>
          {/* Reversed, so that "Next" comes first for a keyboard or a screen reader. */}
          <View className="mt-5 flex-row-reverse flex-wrap items-center gap-2.5">
            <Tappable
              label={isLast ? 'Got it' : 'Next'}
              className="min-h-11 flex-row items-center gap-1.5 rounded-xl bg-accent px-5 py-2 active:opacity-80"
              onPress={next}
            >
              <Text className="text-base font-bold text-white">{isLast ? 'Got it' : 'Next'}</Text>
              {!isLast && <Icon name="arrow-right" size={16} color="#ffffff" />}
            </Tappable>
            {at > 0 && (
              <Tappable
                label="Back"
                className="min-h-11 flex-row items-center gap-1.5 rounded-xl border border-neutral-600 px-4 py-2 active:opacity-60"
                onPress={() => setIndex(at - 1)}
              >
                <Icon name="arrow-left" size={16} color="#e5e5e5" />
                <Text className="text-base font-bold text-neutral-200">Back</Text>
              </Tappable>
            )}
            <Tappable
              label="Skip tour"
              hitSlop={10}
              className="mr-auto min-h-11 justify-center active:opacity-60"
              onPress={finish}
            >
              <Text className="text-sm/6 font-semibold text-neutral-400">Skip tour</Text>
            </Tappable>
          </View>
          <IconButton
            icon="x"
            label="Close tour"
            tint={tints.slate}
            className="absolute top-2.5 right-2.5"
            onPress={finish}
          />
        </View>
      </View>
    </Modal>
  );
}
