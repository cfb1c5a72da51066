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

/** The content set when neither the user nor the guest has chosen an exam. */
export const DEFAULT_DATA_NAME = 'cvn_content';

export const GOOGLE_WEB_CLIENT_ID = process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID ?? '';

export const APP_VERSION_NAME = '1.101';
export const APP_VERSION_CODE = 102;
