import { Text, View } from 'react-native';
import { displayText } from '../../../../core/displayText';
import { recordsOf } from '../../../../core/fields';
import { formatCount } from '../../../../core/formatNumber';
import { Bar } from '../../../../ui/Bar';
import { chartColors } from '../charts/chartShapes';
import { ReportCard } from './ReportCard';
import type { Report } from './reportFigures';

/** Every practised subject, with its number of answers and its accuracy. */
export const SubjectsCard = ({ subjects }: Pick<Report, 'subjects'>) => (
  <ReportCard title="Subjects practiced">
    {recordsOf(subjects).map(({ type, name, attempted, accuracy = 0 }) => (
      <View key={`${type}:${name}`} accessible className="gap-1">
        <View className="flex-row items-center gap-2">
          <Text numberOfLines={1} className="flex-1 text-sm/6 text-text">
            {displayText(name)}
          </Text>
          <Text className="text-xs/5 text-secondary">
            {`${formatCount(attempted, 'Q')} · ${accuracy}%`}
          </Text>
        </View>
        <Bar percent={accuracy} height={5} color={chartColors.correct} />
      </View>
    ))}
  </ReportCard>
);
