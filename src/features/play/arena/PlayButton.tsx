import { WideButton, type WideButtonProps } from '../../../ui/WideButton';

interface PlayButtonProps extends Omit<WideButtonProps, 'tint' | 'isFilled' | 'hasArrow'> {
  accent: string;
}

/** A wide button in the game's colour; outlined if it isn't the main action. */
export const PlayButton = ({ accent, isOutlined = false, ...button }: PlayButtonProps) => (
  <WideButton {...button} tint={accent} isFilled={!isOutlined} isOutlined={isOutlined} />
);
