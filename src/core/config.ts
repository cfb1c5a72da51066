import { Platform } from 'react-native';

/** Where the service is. The browser build is served by the service itself. */
export const API_ORIGIN =
  process.env.EXPO_PUBLIC_API_ORIGIN ??
  (Platform.OS === 'web' ? window.location.origin : 'http://10.0.2.2:4000');
export const API_URL = `${API_ORIGIN}/api`;
export const PROD_WEB_ORIGIN = API_ORIGIN;

/** The host of the public site, as people read it; `API_ORIGIN` may be an address of one machine. */
export const BRAND_URL = process.env.EXPO_PUBLIC_SITE_HOST ?? 'www.corvanta.example';
export const BRAND_SITE_URL = `https://${BRAND_URL}`;
export const SUPPORT_EMAIL = process.env.EXPO_PUBLIC_SUPPORT_EMAIL ?? 'support@corvanta.example';
/** Opens a chat with support. */
export const SUPPORT_CHAT_URL =
  process.env.EXPO_PUBLIC_SUPPORT_CHAT_URL ?? `${BRAND_SITE_URL}/support-chat`;
/** In the international form, with spaces as people read it. */
export const HELPLINE = process.env.EXPO_PUBLIC_HELPLINE ?? '+91 00000 00000';
export const ACCOUNT_DELETION_URL =
  process.env.EXPO_PUBLIC_ACCOUNT_DELETION_URL ?? `${BRAND_SITE_URL}/delete-account`;
export const BRAND_HANDLE = process.env.EXPO_PUBLIC_SOCIAL_HANDLE ?? '@corvanta';
export const SOCIAL_URLS = {
  youtube: process.env.EXPO_PUBLIC_YOUTUBE_URL ?? `${BRAND_SITE_URL}/youtube`,
  instagram: process.env.EXPO_PUBLIC_INSTAGRAM_URL ?? `${BRAND_SITE_URL}/instagram`,
  telegram: process.env.EXPO_PUBLIC_TELEGRAM_URL ?? `${BRAND_SITE_URL}/telegram`,
  whatsapp: process.env.EXPO_PUBLIC_WHATSAPP_URL ?? `${BRAND_SITE_URL}/whatsapp`,
  x: process.env.EXPO_PUBLIC_X_URL ?? `${BRAND_SITE_URL}/x`,
  facebook: process.env.EXPO_PUBLIC_FACEBOOK_URL ?? `${BRAND_SITE_URL}/facebook`,
  threads: process.env.EXPO_PUBLIC_THREADS_URL ?? `${BRAND_SITE_URL}/threads`,
};

/** Where the government itself publishes what candidates must know. */
export const OFFICIAL_SITES = {
  mpsc: process.env.EXPO_PUBLIC_MPSC_URL ?? 'https://mpsc.gov.in',
  state: process.env.EXPO_PUBLIC_STATE_URL ?? 'https://www.maharashtra.gov.in',
  police: process.env.EXPO_PUBLIC_POLICE_URL ?? 'https://www.mahapolice.gov.in',
  revenue: process.env.EXPO_PUBLIC_REVENUE_URL ?? 'https://mahabhumi.gov.in',
  upsc: process.env.EXPO_PUBLIC_UPSC_URL ?? 'https://upsc.gov.in',
};

/** Sites that search for study text; the encoded query is appended. */
export const SEARCH_URLS = {
  youtube:
    process.env.EXPO_PUBLIC_SEARCH_YOUTUBE_URL ?? 'https://www.youtube.com/results?search_query=',
  google: process.env.EXPO_PUBLIC_SEARCH_GOOGLE_URL ?? 'https://www.google.com/search?q=',
  claude: process.env.EXPO_PUBLIC_SEARCH_CLAUDE_URL ?? 'https://claude.ai/new?q=',
  grok: process.env.EXPO_PUBLIC_SEARCH_GROK_URL ?? 'https://grok.com/?q=',
  gemini: process.env.EXPO_PUBLIC_SEARCH_GEMINI_URL ?? 'https://gemini.google.com/app?hl=en&q=',
  perplexity:
    process.env.EXPO_PUBLIC_SEARCH_PERPLEXITY_URL ?? 'https://www.perplexity.ai/search?q=',
  chatgpt: process.env.EXPO_PUBLIC_SEARCH_CHATGPT_URL ?? 'https://chatgpt.com/?q=',
  deepseek: process.env.EXPO_PUBLIC_SEARCH_DEEPSEEK_URL ?? 'https://chat.deepseek.com/?q=',
};

/** The content set when neither the user nor the guest has chosen an exam. */
export const DEFAULT_DATA_NAME = 'cvn_content';

export const GOOGLE_WEB_CLIENT_ID = process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID ?? '';

export const APP_VERSION_NAME = '1.101';
export const APP_VERSION_CODE = 102;
