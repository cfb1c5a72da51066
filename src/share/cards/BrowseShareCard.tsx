import { useId } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Circle, Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { hasDevanagari } from '../devanagari';
import { px } from '../geometry';
import type { LanguageKey } from '../language';
import { Box, CardText, Pill, wordmark } from '../parts';
import { ShareCardFrame } from '../ShareCardFrame';
import { formatIndianNumber } from '../../core/formatNumber';
import { shortCount } from './browseShareFigures';

const TEXTS = {
  default: {
    tagline: 'Plenwick. Conquer the exam.',
    caption: 'PRACTICE QUESTIONS',
    questions: 'Questions',
    children: 'Topics',
    level: 'Level',
  },
  marathi: {
    tagline: 'रोज सराव करा. प्रत्येक प्रश्न जिंका.',
    caption: 'सरावाचे प्रश्न',
    questions: 'प्रश्न',
    children: 'विषय',
    level: 'स्तर',
  },
  hindi: {
    tagline: 'रोज़ अभ्यास करें. हर सवाल जीतें.',
    caption: 'अभ्यास प्रश्न',
    questions: 'प्रश्न',
    children: 'विषय',
    level: 'स्तर',
  },
} satisfies Record<LanguageKey, object>;

const PANEL = 920;
const BORDER = 2;
const LAVENDER = 'rgba(196,181,253,0.95)';

interface BrowseShareCardProps {
  title: string;
  eyebrow?: string;
  level?: string;
  /** Without a count, the card shows no numbers of questions. */
  questionCount?: number | null;
  childCount?: number;
  childLabel?: string;
  lang: LanguageKey;
}

/** The share card of one syllabus entry. */
export function BrowseShareCard(props: BrowseShareCardProps) {
  const { title, eyebrow, level, questionCount, childCount, lang } = props;
  const texts = TEXTS[lang];
  const hasCount = Number.isFinite(questionCount ?? NaN);
  const count = Number(questionCount);
  return (
    <ShareCardFrame
      lang={lang}
      variant="vivid"
      hookKey={title}
      padding={{ x: 80, top: 180, bottom: 250 }}
    >
      <Box
        style={{
          width: PANEL,
          height: PANEL,
          padding: 60 - BORDER,
          alignItems: 'center',
          borderRadius: 56,
          borderWidth: BORDER,
          borderColor: 'rgba(255,255,255,0.35)',
          overflow: 'hidden',
        }}
      >
        <Glass />
        <CardText style={wordmark}>CORVANTA</CardText>
        {!!eyebrow && (
          <Pill height={50} fill="rgba(129,93,246,0.9)" color="#ffffff" fontSize={26}>
            {eyebrow.toUpperCase()}
          </Pill>
        )}
        {hasCount && (
          <>
            <CardText
              lines={1}
              shrinkTo={0.55}
              style={{
                color: '#ffffff',
                fontWeight: '900',
                fontSize: 200,
                lineHeight: 210,
                textAlign: 'center',
              }}
            >
              {formatIndianNumber(count)}
            </CardText>
            <CardText
              style={{ color: LAVENDER, fontWeight: '700', fontSize: 28, letterSpacing: 4 }}
            >
              {texts.caption}
            </CardText>
          </>
        )}
        <Box
          style={{
            marginVertical: 30,
            width: PANEL - 4 * 60,
            height: 2,
            backgroundColor: 'rgba(255,255,255,0.18)',
          }}
        />
        <Headline title={title} tagline={texts.tagline} />
        <Box style={{ flexDirection: 'row', alignSelf: 'stretch', gap: 16 }}>
          {hasCount && <Tile value={shortCount(count)} label={texts.questions} />}
          {!!childCount && (
            <Tile
              value={formatIndianNumber(childCount)}
              label={props.childLabel || texts.children}
            />
          )}
          {!!level && <Tile value={level.toUpperCase()} label={texts.level} isText />}
        </Box>
      </Box>
    </ShareCardFrame>
  );
}

function Headline({ title, tagline }: { title: string; tagline: string }) {
  const isLong = title.length > 20;
  const fontSize = isLong ? 44 : 80;
  return (
    <Box style={{ flex: 1, alignSelf: 'stretch', justifyContent: 'center' }}>
      <Box style={{ minHeight: 102, justifyContent: 'center' }}>
        <CardText
          // Only the smaller font size leaves room for two lines above the tagline.
          lines={isLong ? 2 : 1}
          shrinkTo={0.5}
          style={{
            color: '#ffffff',
            fontWeight: '800',
            fontSize,
            lineHeight: fontSize * (hasDevanagari(title) ? 1.4 : 1.18),
            textAlign: 'center',
          }}
        >
          {title}
        </CardText>
      </Box>
      <Box style={{ height: 90, justifyContent: 'center' }}>
        <CardText
          lines={2}
          style={{
            color: 'rgba(255,255,255,0.82)',
            fontStyle: 'italic',
            fontSize: 28,
            lineHeight: 35,
            textAlign: 'center',
          }}
        >
          {tagline}
        </CardText>
      </Box>
    </Box>
  );
}

const Tile = ({ value, label, isText }: { value: string; label: string; isText?: boolean }) => (
  <Box
    style={{
      flex: 1,
      height: 110,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 12,
      borderRadius: 22,
      borderWidth: 2,
      borderColor: 'rgba(255,255,255,0.25)',
      backgroundColor: 'rgba(255,255,255,0.1)',
    }}
  >
    <CardText
      lines={1}
      shrinkTo={0.5}
      style={{
        color: '#ffffff',
        fontWeight: isText ? '700' : '900',
        fontSize: isText ? 26 : 38,
        textAlign: 'center',
      }}
    >
      {value}
    </CardText>
    <CardText lines={1} style={{ color: LAVENDER, fontSize: 18 }}>
      {label}
    </CardText>
  </Box>
);

/** The panel's background: a sheen at the top, and dots in two corners. */
function Glass() {
  // In a browser, a gradient's id has to be unique in the whole page.
  const id = useId();
  const inside = PANEL - 2 * BORDER;
  const white = (opacity: number, offset: number) => (
    <Stop offset={offset} stopColor="#ffffff" stopOpacity={opacity} />
  );
  return (
    <Svg
      width={px(inside)}
      height={px(inside)}
      viewBox={`${BORDER} ${BORDER} ${inside} ${inside}`}
      style={[StyleSheet.absoluteFill]}
    >
      <Defs>
        <LinearGradient id={`${id}-glass`} x1={0} y1={0} x2={0} y2={1}>
          {white(0.14, 0)}
          {white(0.04, 1)}
        </LinearGradient>
        <LinearGradient id={`${id}-sheen`} x1={0} y1={0} x2={0} y2={1}>
          {white(0.35, 0)}
          {white(0, 1)}
        </LinearGradient>
      </Defs>
      <Rect width={PANEL} height={PANEL} fill={`url(#${id}-glass)`} />
      <Rect width={PANEL} height={120} fill={`url(#${id}-sheen)`} />
      <Circle cx={26} cy={26} r={6} fill="#f472b6" />
      <Circle cx={894} cy={894} r={6} fill="#f472b6" />
    </Svg>
  );
}
