import Feather from '@expo/vector-icons/Feather';
import type { ComponentProps, ComponentType } from 'react';

/** What components take as an `icon`: they choose its size and colour. */
export type IconComponent = ComponentType<{ size: number; color: string }>;

export const featherIcon = (name: ComponentProps<typeof Feather>['name']): IconComponent =>
  function FeatherIcon(props) {
    return <Feather name={name} {...props} />;
  };
