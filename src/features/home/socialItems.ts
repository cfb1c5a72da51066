import { SOCIAL_URLS } from '../../core/config';

export interface SocialItem {
  key: keyof typeof SOCIAL_URLS;
  label: string;
  url: string;
  color: string;
  /** For the dark theme, where `color` would be invisible. */
  darkColor?: string;
  /** One filled path in a box of 24 by 24. Holes run the other way round than what they are cut from. */
  path: string;
}

export const SOCIAL_ITEMS: readonly SocialItem[] = [
  {
    key: 'youtube',
    label: 'YouTube',
    url: SOCIAL_URLS.youtube,
    color: '#FF0000',
    path:
      'M5.5 4h13a4.5 4.5 0 0 1 4.5 4.5v7a4.5 4.5 0 0 1-4.5 4.5h-13a4.5 4.5 0 0 1-4.5-4.5v-7' +
      'a4.5 4.5 0 0 1 4.5-4.5ZM9.7 8v8l7-4Z',
  },
  {
    key: 'instagram',
    label: 'Instagram',
    url: SOCIAL_URLS.instagram,
    color: '#E4405F',
    path:
      'M8 2h8a6 6 0 0 1 6 6v8a6 6 0 0 1-6 6h-8a6 6 0 0 1-6-6v-8a6 6 0 0 1 6-6Z' +
      'M8 4a4 4 0 0 0-4 4v8a4 4 0 0 0 4 4h8a4 4 0 0 0 4-4v-8a4 4 0 0 0-4-4Z' +
      'M12 6.9a5.1 5.1 0 0 1 0 10.2a5.1 5.1 0 0 1 0-10.2Z' +
      'M12 8.9a3.1 3.1 0 0 0 0 6.2a3.1 3.1 0 0 0 0-6.2Z' +
      'M17.4 5.3a1.3 1.3 0 0 1 0 2.6a1.3 1.3 0 0 1 0-2.6Z',
  },
  {
    key: 'telegram',
    label: 'Telegram',
    url: SOCIAL_URLS.telegram,
    color: '#26A5E4',
    path:
      'M12 1a11 11 0 0 1 0 22a11 11 0 0 1 0-22Z' +
      'M4.2 11.7L8.7 13.4L10.1 18L12.5 15.8L16.1 18.5L18.6 6.2ZM9.6 13.5L16 8.8L10.9 14.6L10.5 16Z',
  },
  {
    key: 'whatsapp',
    label: 'WhatsApp',
    url: SOCIAL_URLS.whatsapp,
    color: '#25D366',
    path:
      'M1.8 22.2L2.5 15A10.2 10.2 0 1 1 9 21.5ZM4.5 19.5L9.1 19.4A8.2 8.2 0 1 0 4.6 14.9Z' +
      'M10.4 7.1A5.5 5.5 0 0 0 16.9 13.6A1.1 1.1 0 0 1 17.2 15.6A7.6 7.6 0 0 1 8.4 6.8' +
      'A1.1 1.1 0 0 1 10.4 7.1Z' +
      'M10.3 5.6L11.1 6.1A1.7 1.7 0 0 1 9.4 9L8.6 8.6A1.7 1.7 0 0 1 10.3 5.6Z' +
      'M15.4 15.4L15 14.6A1.7 1.7 0 0 1 17.9 12.9L18.4 13.7A1.7 1.7 0 0 1 15.4 15.4Z',
  },
  {
    key: 'x',
    label: 'X',
    url: SOCIAL_URLS.x,
    color: '#111111',
    darkColor: '#f5f5f5',
    path:
      'M1.5 2.5L8.2 2.5L22.5 21.5L15.8 21.5ZM5 4.3L16.8 19.7L19 19.7L7.2 4.3Z' +
      'M18.9 2.5L21.7 2.5L14.1 10.9L12.8 9.2ZM4.8 21.5L2 21.5L9.8 12.9L11.1 14.6Z',
  },
  {
    key: 'facebook',
    label: 'Facebook',
    url: SOCIAL_URLS.facebook,
    color: '#1877F2',
    path:
      'M10.2 22.9A11 11 0 1 1 13.6 22.9V15.2H16.2L16.7 11.9H13.6V10.2A1.8 1.8 0 0 1 15.4 8.4' +
      'H17V5.4H14.6A4.6 4.6 0 0 0 10.2 10V11.9H7.2V15.2H10.2Z',
  },
  {
    key: 'threads',
    label: 'Threads',
    url: SOCIAL_URLS.threads,
    color: '#111111',
    darkColor: '#f5f5f5',
    path:
      'M19.2 8.7A7.5 7.5 0 0 0 12 3.2A8.8 8.8 0 0 0 3.2 12A8.8 8.8 0 0 0 12 20.7' +
      'A7.1 7.1 0 0 0 17.7 17.9A2.7 2.7 0 0 0 17 14A8.4 8.4 0 0 0 10.7 12.9A1.6 1.6 0 1 0 11.5 16' +
      'A4.5 4.5 0 0 0 14.3 9.8A2.7 2.7 0 0 0 9.4 9.6A1.1 1.1 0 0 1 7.6 8.6A4.8 4.8 0 0 1 16.2 8.9' +
      'A6.6 6.6 0 0 1 12.1 18A3.7 3.7 0 1 1 10.3 10.8A10.5 10.5 0 0 1 18.1 12.3' +
      'A4.8 4.8 0 0 1 19.4 19.2A9.2 9.2 0 0 1 12 22.8A10.9 10.9 0 0 1 1.1 12' +
      'A10.9 10.9 0 0 1 12 1.1A9.6 9.6 0 0 1 21.2 8.1A1.1 1.1 0 0 1 19.2 8.7Z',
  },
];

export const socialColor = ({ color, darkColor }: SocialItem, isDark: boolean): string =>
  (isDark && darkColor) || color;
