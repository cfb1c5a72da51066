import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { IconComponent } from '../../../../ui/icons';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { tints, useTintInk } from '../../../../ui/theme';

interface ReportCardProps {
  /** Absent if the content has its own heading. */
  title?: string;
  icon?: IconComponent;
  subtitle?: string;
  /** Stands to the right of the title. */
  aside?: ReactNode;
  children?: ReactNode;
}

/** One section of the report. */
export function ReportCard({ title, icon: TitleIcon, subtitle, aside, children }: ReportCardProps) {
  const ink = useTintInk()(tints.indigo);
  return (
    <SurfaceCard level="flat" className="gap-3 p-[15px]">
      {title ? (
        <View>
          <View className="flex-row flex-wrap items-center gap-x-2">
            {TitleIcon && <TitleIcon size={16} color={ink} />}
            <Text
              accessibilityRole="header"
              className="shrink grow text-base/6 font-bold text-text-strong"
            >
              {title}
            </Text>
            {aside}
          </View>
          {subtitle ? <Text className="text-xs/5 text-secondary">{subtitle}</Text> : null}
        </View>
      ) : null}
      {children}
    </SurfaceCard>
  );
}

export const Aside = ({ children }: { children: ReactNode }) => (
  <Text className="text-xs/5 text-secondary">{children}</Text>
);
