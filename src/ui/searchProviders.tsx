import type { ReactNode } from 'react';
import { SEARCH_URLS } from '../core/config';
import { joined } from '../core/fields';
import { withoutLoneSurrogates } from '../core/withoutLoneSurrogates';
import { DrawnIcon, Sparkles } from './icons';

export interface SearchProvider {
  key: string;
  label: string;
  color: string;
  bg: string;
  /** A search page, or an assistant that takes a prompt. */
  kind: 'web' | 'ai';
  /** The maximum length of the user's text in a query. */
  maxLen: number;
  /** Takes an encoded query. */
  url: (query: string) => string;
  render: (color: string) => ReactNode;
}

const SIZE = 14;
const web = { kind: 'web', maxLen: 100 } as const;
const ai = { kind: 'ai', maxLen: 200 } as const;

const at = (address: string) => (query: string) => address + query;

/** A brand's logo, which keeps its own colour. */
const mark = (path: string, ownColor: string, isFilled = false) =>
  function Mark() {
    return <DrawnIcon path={path} size={SIZE} color={ownColor} isFilled={isFilled} />;
  };

const sparkles = (color: string) => <Sparkles size={SIZE} color={color} />;
const ROBOT =
  'M12 3v4M5 7h14a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V9a2 2 0 0 1 2-2ZM8.5 12v2.5M15.5 12v2.5';

const marks = {
  screen: mark(
    'M4 5h16a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2ZM10 8.5v7l6-3.5Z',
    '#ef4444',
    true,
  ),
  letterG: mark('M18.5 6.5a8.5 8.5 0 1 0 2 5.5H13', '#3b82f6'),
  rays: mark('M12 3v18M4.2 7.5l15.6 9M19.8 7.5l-15.6 9', '#f97316'),
  star: mark('M12 1.5q1 9.5 10.5 10.5-9.5 1-10.5 10.5Q11 13 1.5 12 11 11 12 1.5Z', '#60a5fa', true),
  ring: mark(
    'M12 2.5l8.2 4.75v9.5L12 21.5l-8.2-4.75v-9.5ZM12 8v8M8.5 10l7 4M15.5 10l-7 4',
    '#10b981',
  ),
};

/** Sites where study text can be looked up, in the order of their buttons. */
export const PROVIDERS: readonly SearchProvider[] = [
  {
    ...web,
    key: 'yt',
    label: 'YT',
    color: '#f87171',
    bg: 'rgba(220,38,38,0.20)',
    url: at(SEARCH_URLS.youtube),
    render: marks.screen,
  },
  {
    ...web,
    key: 'g',
    label: 'G',
    color: '#60a5fa',
    bg: 'rgba(37,99,235,0.20)',
    url: at(SEARCH_URLS.google),
    render: marks.letterG,
  },
  {
    ...ai,
    key: 'claude',
    label: 'Claude',
    color: '#fbbf24',
    bg: 'rgba(217,119,6,0.20)',
    url: at(SEARCH_URLS.claude),
    render: marks.rays,
  },
  {
    ...ai,
    key: 'grok',
    label: 'Grok',
    color: '#e5e7eb',
    bg: 'rgba(64,64,64,0.40)',
    url: at(SEARCH_URLS.grok),
    render: sparkles,
  },
  {
    ...ai,
    key: 'gem',
    label: 'Gem',
    color: '#38bdf8',
    bg: 'rgba(2,132,199,0.20)',
    url: at(SEARCH_URLS.gemini),
    render: marks.star,
  },
  {
    ...ai,
    key: 'perp',
    label: 'Perp',
    color: '#c084fc',
    bg: 'rgba(147,51,234,0.20)',
    url: at(SEARCH_URLS.perplexity),
    render: sparkles,
  },
  {
    ...ai,
    key: 'gpt',
    label: 'GPT',
    color: '#34d399',
    bg: 'rgba(5,150,105,0.20)',
    url: at(SEARCH_URLS.chatgpt),
    render: marks.ring,
  },
  {
    ...ai,
    key: 'deep',
    label: 'Deep',
    color: '#67e8f9',
    bg: 'rgba(22,78,99,0.30)',
    url: at(SEARCH_URLS.deepseek),
    render: (color) => <DrawnIcon path={ROBOT} size={SIZE} color={color} />,
  },
];

const encode = (query: string) => encodeURIComponent(withoutLoneSurrogates(query));

/** A search for a captured text, with its context. The whole query is cut to `maxLen`. */
export const buildTodoQuery = (
  context: readonly (string | undefined)[],
  text: string,
  maxLen?: number,
): string => encode(joined([...context, text], ' ').slice(0, maxLen));

/** A search for a highlighted passage. Only the passage is cut. */
export const buildHighlightWebSearchQuery = (
  text: string | undefined,
  context: string | undefined,
  language: string | undefined,
  maxLen = 100,
): string => encode(joined([context, text?.slice(0, maxLen), language && `in ${language}`], ' '));

/** A prompt that asks for an explanation of a highlighted passage. Only the passage is cut. */
export function buildHighlightExplainQuery(
  text: string | undefined,
  context: string | undefined,
  language: string | undefined,
  maxLen = 200,
): string {
  const passage = joined([context, text?.slice(0, maxLen)], ' - ');
  return encode(language ? `Explain in ${language}: ${passage}` : passage);
}

export function highlightUrlFor(
  { kind, maxLen, url }: SearchProvider,
  text: string | undefined,
  context: string | undefined,
  language: string | undefined,
): string {
  const build = kind === 'web' ? buildHighlightWebSearchQuery : buildHighlightExplainQuery;
  return url(build(text, context, language, maxLen));
}
