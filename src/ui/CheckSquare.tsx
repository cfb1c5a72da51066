import { View } from 'react-native';
import { Icon } from './icons';

interface CheckSquareProps {
  isOn: boolean;
  /** Classes of a ticked box. */
  look?: string;
}

/** The box of a checkbox row. Draws only: the row around it takes the tap. */
export const CheckSquare = ({ isOn, look = 'border-accent bg-accent' }: CheckSquareProps) => (
  <View
    className={`size-5 items-center justify-center rounded-md border-2 ${
      isOn ? look : 'border-neutral-400 dark:border-neutral-500'
    }`}
  >
    {isOn && <Icon name="check" size={14} color="#ffffff" />}
  </View>
);
