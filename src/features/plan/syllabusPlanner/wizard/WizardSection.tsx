/*
 * Provides the card that frames a question of the wizard, and the small secondary text used in it.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { SurfaceCard } from '../../../../ui/SurfaceCard';

/**
 * The hint and the action sit inside the heading, so without a title neither is shown.
 */
interface WizardSectionProps {
  title?: string;
  hint?: string;
  /** Shown at the right end of the heading. */
  action?: ReactNode;
  children: ReactNode;
}

/** One question of the wizard. */
export const WizardSection = ({ title, hint, action, children }: WizardSectionProps) => (
  <SurfaceCard level="sm" className="gap-3 p-4">
    {title !== undefined && (
      <View className="flex-row items-center justify-between gap-2">
        <View className="flex-1">
          <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
            {title}
          </Text>
          {hint !== undefined && <Note>{hint}</Note>}
        </View>
        {action}
      </View>
    )}
    {children}
  </SurfaceCard>
);

/**
 * Takes a single string, so text with values in it has to be passed as a template literal rather
 * than as mixed JSX children.
 */
export const Note = ({ children }: { children: string }) => (
  <Text className="text-xs/5 text-secondary">{children}</Text>
);
