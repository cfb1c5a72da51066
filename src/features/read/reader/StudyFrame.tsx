import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StudyMaterial } from '../../../api/shapes/books';
import { joined } from '../../../core/fields';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { materialTitle, type StudyModeParams } from './openMaterial';
import { StudyToolbar, type MaterialTools } from './StudyToolbar';
import type { Typography } from './useTypography';

interface StudyFrameProps {
  params: StudyModeParams;
  material?: StudyMaterial;
  typography: Typography;
  tools?: MaterialTools;
  children: ReactNode;
}

/** Header and toolbar, with or without a material below them. */
export function StudyFrame({ params, material, typography, tools, children }: StudyFrameProps) {
  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader
        oneLine
        title={materialTitle(params, material)}
        subtitle={joined([material?.mainTopic, material?.topic], ' › ')}
      />
      {/* Without the View, the toolbar would take half of the screen. */}
      <View>
        <StudyToolbar typography={typography} tools={tools} />
      </View>
      {children}
    </View>
  );
}
