/*
 * Draws the top of the results page: the heading, the close button and the tabs. The open tab
 * belongs to the caller: a press only reports the tab through `onOpen`, and the highlight moves
 * once `open` changes. On mounting, the header passes the focus to its heading.
 */
import { useEffect, useRef } from 'react';
import { Text, View } from 'react-native';
import { passFocusTo } from '../../../../platform/passFocus';
import { IconButton } from '../../../../ui/IconButton';
import { Tappable } from '../../../../ui/Tappable';

/**
 * The keys are the values that callers pass and receive, and the texts are what is shown.
 * `ResultsTab` follows from the keys, so a new tab starts here.
 */
const tabs = { results: 'Question Analysis', history: 'Test History' };
export type ResultsTab = keyof typeof tabs;

interface ResultsHeaderProps {
  /**
   * Drawn in this order, with the width shared equally. The tab serves as the key, so none may
   * occur twice.
   */
  shown: ResultsTab[];
  open: ResultsTab;
  onOpen: (tab: ResultsTab) => void;
  onExit: () => void;
}

export function ResultsHeader({ shown, open, onOpen, onExit }: ResultsHeaderProps) {
  const heading = useRef<Text>(null);
  // Runs after the mount, when the ref is set. With the empty dependencies, switching tabs doesn't
  // pull the focus back to the heading.
  useEffect(() => passFocusTo(heading), []);
  return (
    <View className="border-b border-border">
      <View className="flex-row items-center justify-between gap-3 px-4 pb-2">
        <Text
          ref={heading}
          accessibilityRole="header"
          className="shrink text-lg/7 font-bold text-text-strong"
        >
          Test results
        </Text>
        <IconButton icon="x" label="Close" onPress={onExit} className="-my-2 -mr-2.5" />
      </View>
      <View accessibilityRole="tablist" className="flex-row">
        {shown.map((tab) => {
          // Decides both the look and `aria-selected`, so what is seen and what is announced can't
          // differ.
          const isOpen = tab === open;
          return (
            <Tappable
              key={tab}
              role="tab"
              aria-selected={isOpen}
              className={`min-h-11 flex-1 items-center justify-center border-b-2 px-2 active:opacity-60 ${isOpen ? 'border-accent' : 'border-transparent'}`}
              onPress={() => onOpen(tab)}
            >
              <Text
                className={`text-center text-sm/6 font-bold ${isOpen ? 'text-accent' : 'text-secondary'}`}
              >
                {tabs[tab]}
              </Text>
            </Tappable>
          );
        })}
      </View>
    </View>
  );
}
