import { View } from 'react-native';
import { Icon } from './icons';

interface CheckSquareProps {
  isOn: boolean;
  /** The classes of a ticked one. */
  look?: string;
}

/** The box of something that can be ticked. The whole row takes the tap. */
export const CheckSquare = ({ isOn, look = 'border-accent bg-accent' }: CheckSquareProps) => (
  <View
    className={`size-5 items-center justify-center rounded-md border-2 ${
      isOn ? look : 'border-neutral-400 dark:border-neutral-500'
    }`}
  >
    {isOn && <Icon name="check" size={14} color="#ffffff" />}
  </View>
);
