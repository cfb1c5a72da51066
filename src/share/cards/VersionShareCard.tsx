/*
 * Announces an app version as a share image: its name, a list of highlights, size and release
 * date, and a download box with the brand's URL. Fixed texts come from TEXTS by language, while
 * downloadDetails and shownHighlights turn the loosely typed values into lines ready to draw. A
 * missing name, size or date is simply left out, whereas missing highlights are replaced by the
 * language's own list.
 */
import type { ViewStyle } from 'react-native';
import { BRAND_URL } from '../../core/config';
import { APP_MARATHI } from '../brand';
import type { LanguageKey } from '../language';
import { Box, CardIcon, CardText, Pill, panel, wordmark } from '../parts';
import { ShareCardFrame } from '../ShareCardFrame';
import { downloadDetails, shownHighlights } from './versionDetails';

/**
 * Stays in English whatever the card's language, unlike the texts below.
 */
const VERSION_SHARE_HOOK = 'New update is live — get it FREE!';

/**
 * With satisfies, the compiler checks that each language has an entry but still knows the fields
 * of each one. Declared as a Record of object, the constant would lose them and texts.cta wouldn't
 * compile. A field that one language lacks is reported where the component reads it.
 */
const TEXTS = {
  default: {
    eyebrow: 'NEW VERSION OUT NOW',
    subtitle: 'Corvanta · Android app',
    cta: 'DOWNLOAD FREE',
    released: 'Released',
    highlights: [
      'Thousands of practice questions with solutions',
      'Mock tests, daily quiz and flashcards',
      'Smart revision that targets your mistakes',
      'Detailed analytics to track your progress',
    ],
  },
  marathi: {
    eyebrow: 'नवीन व्हर्जन उपलब्ध',
    subtitle: `Corvanta · Android ${APP_MARATHI}`,
    cta: 'मोफत डाउनलोड करा',
    released: 'प्रकाशित',
    highlights: [
      'हजारो सराव प्रश्न, सविस्तर उत्तरांसह',
      'मॉक टेस्ट, डेली क्विझ आणि फ्लॅशकार्ड',
      'चुकांवर आधारित स्मार्ट रिव्हिजन',
      'प्रगती तपासण्यासाठी सविस्तर विश्लेषण',
    ],
  },
  hindi: {
    eyebrow: 'नया वर्जन उपलब्ध',
    subtitle: 'Corvanta · Android ऐप',
    cta: 'मुफ़्त डाउनलोड करें',
    released: 'जारी',
    highlights: [
      'हज़ारों अभ्यास प्रश्न, विस्तृत हल के साथ',
      'मॉक टेस्ट, डेली क्विज़ और फ्लैशकार्ड',
      'गलतियों पर आधारित स्मार्ट रिवीजन',
      'प्रगति देखने के लिए विस्तृत विश्लेषण',
    ],
  },
} satisfies Record<LanguageKey, object>;

/**
 * Shared by the highlight rows and the download box. Stretching gives a row the full inner width
 * of the panel whatever alignment the panel sets, and the text column with flex 1 needs that width
 * to fill.
 */
const row: ViewStyle = { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch' };

interface VersionShareCardProps {
  /**
   * Without the leading v, which the card adds: 2.4 is drawn as v2.4.
   */
  versionName?: string;
  /**
   * A number or a numeric string. downloadDetails converts it, so '18.50' shows as 18.5 MB, while
   * null, 0, a negative number or a word such as 'large' leaves the size out.
   */
  sizeMB?: number | string | null;
  /** YYYY-MM-DD */
  releasedAt?: string | null;
  /** What is new in the version. Without any, the card lists the app's features. */
  highlights?: readonly (string | null)[] | null;
  lang: LanguageKey;
}

export function VersionShareCard({
  versionName,
  sizeMB,
  releasedAt,
  highlights,
  lang,
}: VersionShareCardProps) {
  // There is no fallback here: the default texts are used only if lang is 'default'.
  const texts = TEXTS[lang];
  // Only the word before the date is translated: a Hindi card shows 2025-03-05 as जारी 5 March
  // 2025. With neither size nor date the result is an empty string, and the line isn't drawn.
  const details = downloadDetails(sizeMB, releasedAt, texts.released);
  // The built-in highlights replace the given ones as a whole and never top them up: one real
  // entry among blanks gives a single row. At most four rows of 78 px come out, 312 px in all, and
  // two text lines of 37 px fit into each.
  return (
    <ShareCardFrame lang={lang} hook={VERSION_SHARE_HOOK} padding={{ x: 0, top: 0, bottom: 0 }}>
      <Box style={{ ...panel, top: 180, height: 990, paddingTop: 44, paddingHorizontal: 60 }}>
        <CardText style={wordmark}>CORVANTA</CardText>
        <Pill height={50} fill="rgba(24,193,138,0.92)" color="#04120c" fontSize={26}>
          {texts.eyebrow}
        </Pill>
        {!!versionName && (
          <CardText
            lines={1}
            shrinkTo={0.5}
            style={{
              marginTop: 28,
              color: '#ffffff',
              fontWeight: '900',
              fontSize: 170,
              lineHeight: 180,
              textAlign: 'center',
            }}
          >
            {`v${versionName}`}
          </CardText>
        )}
        <CardText
          lines={1}
          shrinkTo={0.7}
          style={{
            marginTop: 6,
            color: 'rgba(209,213,219,0.9)',
            fontWeight: '600',
            fontSize: 30,
            textAlign: 'center',
          }}
        >
          {texts.subtitle}
        </CardText>
        <Box
          style={{
            marginVertical: 30,
            width: 680,
            height: 2,
            backgroundColor: 'rgba(255,255,255,0.16)',
          }}
        />
        {shownHighlights(highlights, texts.highlights).map((line, index) => (
          <Box key={index} style={{ ...row, height: 78, gap: 22 }}>
            <CardIcon name="check" size={34} color="#34d399" strokeWidth={3} />
            <Box style={{ flex: 1 }}>
              <CardText
                lines={2}
                shrinkTo={0.66}
                style={{
                  color: 'rgba(255,255,255,0.92)',
                  fontWeight: '600',
                  fontSize: 30,
                  lineHeight: 37,
                }}
              >
                {line}
              </CardText>
            </Box>
          </Box>
        ))}
        {!!details && (
          <CardText
            lines={1}
            style={{
              marginTop: 14,
              color: 'rgba(156,163,175,0.95)',
              fontWeight: '600',
              fontSize: 26,
            }}
          >
            {details}
          </CardText>
        )}
        <Box
          style={{
            ...row,
            marginTop: 22,
            height: 110,
            gap: 28,
            paddingHorizontal: 40,
            borderRadius: 28,
            borderWidth: 2,
            borderColor: 'rgba(52,211,153,0.55)',
            backgroundColor: 'rgba(16,185,129,0.16)',
          }}
        >
          <CardIcon name="download" size={40} color="#34d399" strokeWidth={2.5} />
          <Box style={{ flex: 1 }}>
            <CardText
              lines={1}
              shrinkTo={0.6}
              style={{ color: '#ffffff', fontWeight: '800', fontSize: 32 }}
            >
              {texts.cta}
            </CardText>
            <CardText
              lines={1}
              style={{
                marginTop: 4,
                color: 'rgba(167,243,208,0.95)',
                fontWeight: '700',
                fontSize: 24,
              }}
            >
              {BRAND_URL}
            </CardText>
          </Box>
        </Box>
      </Box>
    </ShareCardFrame>
  );
}
