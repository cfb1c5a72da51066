import { createContext, use, type ReactNode } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

const StudyChrome = createContext(false);

/** Goes around the Study tab, whose own top bar already leaves room for the phone's status bar. */
export const StudyChromeProvider = ({ children }: { children: ReactNode }) => (
  <StudyChrome value={true}>{children}</StudyChrome>
);

export const useInStudyChrome = (): boolean => use(StudyChrome);

/** The space that a screen leaves at its top for the phone's status bar. */
export function useScreenTopInset(): number {
  const { top } = useSafeAreaInsets();
  return useInStudyChrome() ? 0 : top;
}
