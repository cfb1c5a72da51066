/*
 * Shows the wizard's steps as a row of tabs and reports which one was tapped. The open step comes
 * in from the parent, and a tap goes back out through onOpen, so the bar itself keeps no state.
 */
import { Text, View } from 'react-native';
import { Tappable } from '../../../../ui/Tappable';

const STEPS = ['Timeline', 'Style', 'Availability'];
export const LAST_STEP = STEPS.length;

interface StepBarProps {
  /** Counted from 1. */
  step: number;
  /**
   * Also called for the open step and for later ones, as no tab is disabled here; a parent that
   * wants to hold the user back has to do so itself.
   */
  onOpen: (step: number) => void;
}

export const StepBar = ({ step, onOpen }: StepBarProps) => (
  <View accessibilityRole="tablist" className="flex-row gap-1">
    {STEPS.map((label, index) => {
      // The array counts from 0 but the steps from 1. With step 2, the first tab shows a tick, the
      // second is highlighted, and the third is faded.
      const number = index + 1;
      const isOpen = number === step;
      return (
        <Tappable
          key={label}
          role="tab"
          label={label}
          aria-selected={isOpen}
          className={`min-h-11 grow items-center justify-center gap-1 border-b-2 px-1 pb-1.5 active:opacity-60 ${
            number > step ? 'border-border opacity-60' : 'border-accent'
          }`}
          onPress={() => onOpen(number)}
        >
          <Text
            className={`min-w-6 rounded-full text-center text-xs/6 font-bold ${
              isOpen ? 'bg-accent text-white' : 'bg-surface2 text-text'
            }`}
          >
            {number < step ? '✓' : number}
          </Text>
          <Text
            className={`text-xs/5 font-semibold ${
              isOpen ? 'text-accent dark:text-accent-hover' : 'text-text'
            }`}
          >
            {label}
          </Text>
        </Tappable>
      );
    })}
  </View>
);
