import type { FrameLocator, Page } from '@playwright/test';
import type {
  PageCommands,
  PageMessage,
  PageStart,
} from '../src/components/study/reader/pageTypes';
import { readerDocument } from '../src/components/study/reader/readerDocument';
import { openFramed } from './framedPage';

const EMPTY: PageStart = {
  lang: 'en',
  text: '',
  hls: [],
  hlMode: false,
  canHl: true,
  aids: { mnemonics: [], examTraps: [], comparisonTables: [] },
  blocks: [],
  prevTitle: '',
  nextTitle: '',
  crumb: '',
  isDark: false,
  fontPx: 16,
  lineHeight: 1.6,
  siteHost: 'example.org',
};

interface OpenReader {
  frame: FrameLocator;
  /** Calls the page as the app does. */
  command: <Name extends keyof PageCommands>(
    name: Name,
    ...values: Parameters<PageCommands[Name]>
  ) => Promise<void>;
  /** What the page has said of one type, in order. */
  heard: <Type extends PageMessage['type']>(
    type: Type,
  ) => Promise<Extract<PageMessage, { type: Type }>[]>;
}

/** The reader's page alone, in a frame that fills the screen, once it is ready. */
export async function openReader(page: Page, start: Partial<PageStart>): Promise<OpenReader> {
  const { frame, heard } = await openFramed<PageMessage>(
    page,
    readerDocument({ ...EMPTY, ...start }),
    'ready',
  );
  return {
    frame,
    command: (name, ...values) =>
      frame.locator('body').evaluate(
        (_body, [called, given]) => {
          (window.reader[called] as (...all: unknown[]) => void)(...given);
        },
        [name, values] as const,
      ),
    heard,
  };
}
