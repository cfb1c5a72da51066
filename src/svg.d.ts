import type { ReactNode } from 'react';

// The library's types for the browser forget that shapes hold others.
declare module 'react-native-svg/lib/typescript/web/types' {
  interface BaseProps {
    children?: ReactNode;
  }
}
