import { BRAND_HANDLE, BRAND_SITE_URL, BRAND_URL } from '../core/config';
import { normalizeLanguageKey, type LanguageKey } from './language';

// The Marathi word for app needs a zero-width joiner between its first two letters.
export const APP_MARATHI = 'अ\u200dॅप';

const FOOTER = {
  default: {
    eyebrow: 'CORVANTA',
    handle: `Follow ${BRAND_HANDLE}`,
    cta: 'Subscribe for daily practice',
    appTitle: 'Download the FREE app — link in bio',
    getApp: 'GET APP',
    bioCta: 'FREE APP — DOWNLOAD LINK IN BIO',
  },
  marathi: {
    eyebrow: 'Corvanta',
    handle: `${BRAND_HANDLE} ला फॉलो करा`,
    cta: 'रोजच्या सरावासाठी सबस्क्राइब करा',
    appTitle: `मोफत ${APP_MARATHI} — लिंक बायोमध्ये`,
    getApp: `${APP_MARATHI} मिळवा`,
    bioCta: `मोफत ${APP_MARATHI} — डाउनलोड लिंक बायोमध्ये`,
  },
  hindi: {
    eyebrow: 'Corvanta',
    handle: `${BRAND_HANDLE} को फॉलो करें`,
    cta: 'रोज़ाना अभ्यास के लिए सब्सक्राइब करें',
    appTitle: 'मुफ़्त ऐप — लिंक बायो में',
    getApp: 'ऐप पाएं',
    bioCta: 'मुफ़्त ऐप — डाउनलोड लिंक बायो में',
  },
} satisfies Record<LanguageKey, Record<string, string>>;

const PITCH: Record<LanguageKey, string> = {
  default:
    '📱 Practice 1000s of exam questions FREE on Corvanta.\n' +
    `⬇️ Get the Android app: ${BRAND_SITE_URL}`,
  marathi:
    '📱 Corvanta वर हजारो प्रश्नांचा मोफत सराव करा.\n' +
    `⬇️ Android ${APP_MARATHI} डाउनलोड करा: ${BRAND_SITE_URL}`,
  hindi:
    '📱 Corvanta पर हज़ारों सवालों का मुफ़्त अभ्यास करें.\n' + `⬇️ Android ऐप डाउनलोड करें: ${BRAND_SITE_URL}`,
};

export const footerStrings = (lang: unknown) => FOOTER[normalizeLanguageKey(lang)];
export const appPitch = (lang: unknown): string => PITCH[normalizeLanguageKey(lang)];

const domain = BRAND_URL.replace(/^www\./, '').replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
/** A link to the site at the end of a text: the pitch contains it anyway. */
const closingLink = new RegExp(`\\s*(🌐\\s*)?https?://(www\\.)?${domain}/?\\s*$`, 'iu');

/** Ends a text for the share sheet with the app's pitch, once. */
export function withAppPitch(text: string | null | undefined, lang: unknown): string {
  const pitch = appPitch(lang);
  const given = (text ?? '').trim();
  if (given.includes(pitch)) return given;
  const rest = given.replace(closingLink, '').trim();
  return rest ? `${rest}\n\n${pitch}` : pitch;
}
