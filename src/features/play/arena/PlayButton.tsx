import { WideButton, type WideButtonProps } from '../../../ui/WideButton';

interface PlayButtonProps extends Omit<WideButtonProps, 'tint' | 'isFilled' | 'leadsOn'> {
  accent: string;
}

/** In the colour of what is played; outlined where it isn't the one to press first. */
export const PlayButton = ({ accent, isOutlined = false, ...button }: PlayButtonProps) => (
  <WideButton {...button} tint={accent} isFilled={!isOutlined} isOutlined={isOutlined} />
);
