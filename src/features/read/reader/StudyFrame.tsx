import type { ReactNode, RefObject } from 'react';
import { View } from 'react-native';
import type { StudyMaterial } from '../../../api/shapes/books';
import { displayText } from '../../../core/displayText';
import { joined } from '../../../core/fields';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { materialTitle, type StudyModeParams } from './openMaterial';
import { StudyToolbar, type MaterialTools } from './StudyToolbar';
import type { Typography } from './useTypography';

interface StudyFrameProps {
  params: StudyModeParams;
  material?: StudyMaterial;
  typography: Typography;
  /** How far the toolbar is scrolled. */
  scrollRef: RefObject<number>;
  tools?: MaterialTools;
  children: ReactNode;
}

/** Header and toolbar, with or without a material below them. */
export function StudyFrame({ params, material, children, ...toolbar }: StudyFrameProps) {
  // Known at once from the route: a line that comes with the material would push the toolbar down.
  const mainTopic = material?.mainTopic || params.mainTopic;
  const topic = material?.topic || params.topicTitle;
  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader
        oneLine
        title={displayText(materialTitle(params, material))}
        subtitle={joined([mainTopic, topic].map(displayText), ' › ')}
      />
      <StudyToolbar {...toolbar} />
      {children}
    </View>
  );
}
