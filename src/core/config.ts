import { Platform } from 'react-native';

/** Where the service is. The browser build is served by the service itself. */
export const API_ORIGIN =
  process.env.EXPO_PUBLIC_API_ORIGIN ??
  (Platform.OS === 'web' ? window.location.origin : 'http://10.0.2.2:4000');
export const API_URL = `${API_ORIGIN}/api`;
export const PROD_WEB_ORIGIN = API_ORIGIN;

/** The content set when neither the user nor the guest has chosen an exam. */
export const DEFAULT_DATA_NAME = 'cvn_content';

export const GOOGLE_WEB_CLIENT_ID = process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID ?? '';

export const APP_VERSION_NAME = '1.101';
export const APP_VERSION_CODE = 102;
