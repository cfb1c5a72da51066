/*
 * Draws a share image from a title, a row with meta text and breadcrumb, a labelled body panel
 * and, if there is one, an answer panel. Font sizes come from tables by text length, before
 * anything is laid out. The body's panel then reports through onLaidOut how much of its text is
 * visible, so a caller can step down the list from bodySizes and render again until the value
 * reaches 1. The component doesn't retry by itself.
 */
import { useRef } from 'react';
import type { ViewStyle } from 'react-native';
import { GradientFill } from '../../ui/GradientFill';
import { SHARE_W, px } from '../geometry';
import type { LanguageKey } from '../language';
import { Box, CardText, Logo } from '../parts';
import { ShareCardFrame } from '../ShareCardFrame';
import { fontSizeFor, type FontSizes } from './fontSize';

/**
 * The keys are the values that the accent prop accepts. The answer panel has fixed greens of its
 * own and takes nothing from here.
 */
const ACCENTS = {
  indigo: {
    bar: '#6366f1',
    barMiddle: '#a855f7',
    label: '#c7d2fe',
    breadcrumb: '#a5b4fc',
    border: 'rgba(99,102,241,0.35)',
    fill: 'rgba(15,15,25,0.65)',
  },
  green: {
    bar: '#22c55e',
    barMiddle: '#16a34a',
    label: '#86efac',
    breadcrumb: '#86efac',
    border: 'rgba(34,197,94,0.35)',
    fill: 'rgba(10,28,18,0.55)',
  },
};

/**
 * This table and the next two are all looked up with the breadcrumb's length: 120 characters give
 * a 56 px title, 32 px meta text and a 26 px breadcrumb.
 */
const TITLE: FontSizes = [
  [110, 70],
  [Infinity, 56],
];
const META: FontSizes = [
  [140, 32],
  [Infinity, 26],
];
const BREADCRUMB: FontSizes = [
  [85, 30],
  [140, 26],
  [Infinity, 22],
];
/**
 * Limits must rise, sizes must fall and the last limit must stay Infinity: fontSizeFor takes the
 * first row that fits, and bodySizes keeps the rows from there on. A body of 200 characters starts
 * at 38 and can go down to 32 and 26.
 */
const BODY: FontSizes = [
  [160, 44],
  [300, 38],
  [520, 32],
  [Infinity, 26],
];
/**
 * The limits of BODY with sizes 4 px smaller. An answer is sized once by its length, and its panel
 * clips whatever doesn't fit.
 */
const ANSWER: FontSizes = [
  [160, 40],
  [300, 34],
  [520, 28],
  [Infinity, 22],
];

/** The font sizes to try for a text, the largest first. A long text starts with a smaller one. */
export const bodySizes = ({ length }: string): number[] =>
  BODY.filter(([longest]) => length <= longest).map(([, fontPx]) => fontPx);

/**
 * Serves both as the frame's side padding and in the gradient's width, so the coloured bar spans
 * exactly the space between the paddings.
 */
const INSET = 48;
const BAR_H = 4;

interface NoteShareCardProps {
  title: string;
  metaLeft: string;
  breadcrumb: string;
  label: string;
  body: string;
  /** One of `bodySizes`. */
  bodySize?: number;
  /** Gets the visible part of the body: 1 or more if all of it is visible. */
  onLaidOut?: (visiblePart: number) => void;
  answerLabel?: string;
  answer?: string;
  accent?: keyof typeof ACCENTS;
  lang: LanguageKey;
}

export function NoteShareCard({
  title,
  metaLeft,
  breadcrumb,
  label,
  body,
  bodySize = fontSizeFor(body.length, BODY),
  onLaidOut,
  answerLabel,
  answer = '',
  accent = 'indigo',
  lang,
}: NoteShareCardProps) {
  const colors = ACCENTS[accent];
  // An answer of white space alone counts as none. Without an answer the body's panel fills the
  // remaining height; with one it takes only what its text needs and may shrink, while the
  // answer's panel grows.
  const hasAnswer = answer.trim() !== '';
  // The breadcrumb's length decides, here and for the meta text: these two are always short themselves.
  const titleSize = fontSizeFor(breadcrumb.length, TITLE);
  const breadcrumbSize = fontSizeFor(breadcrumb.length, BREADCRUMB);
  // The hook's key uses only the start of the body and no font size, so a card drawn again with a
  // smaller bodySize keeps its key.
  return (
    <ShareCardFrame
      lang={lang}
      variant="note"
      hookKey={`${metaLeft}:${body.slice(0, 40)}`}
      padding={{ x: INSET, top: 44, bottom: 40 }}
    >
      <Box
        style={{
          height: BAR_H,
          marginBottom: 28,
          borderRadius: 4,
          overflow: 'hidden',
          opacity: 0.95,
        }}
      >
        <GradientFill
          width={px(SHARE_W - 2 * INSET)}
          height={px(BAR_H)}
          stops={[
            [colors.bar, 0],
            [colors.barMiddle, 0.5],
            [colors.bar, 1],
          ]}
          end={[1, 0]}
        />
      </Box>
      <Box
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          gap: 28,
          marginBottom: 26,
        }}
      >
        <Logo size={100} />
        <CardText
          lines={2}
          style={{
            flexShrink: 1,
            color: '#ffffff',
            fontWeight: '900',
            fontSize: titleSize,
            lineHeight: titleSize * 1.1,
          }}
        >
          {title}
        </CardText>
      </Box>
      <Box
        style={{
          flexDirection: 'row',
          alignItems: 'flex-start',
          justifyContent: 'space-between',
          gap: 16,
          marginBottom: 22,
          paddingBottom: 16,
          borderBottomWidth: 2,
          borderBottomColor: 'rgba(255,255,255,0.12)',
        }}
      >
        <CardText
          style={{
            flexShrink: 1,
            color: '#9ca3af',
            fontWeight: '700',
            fontSize: fontSizeFor(breadcrumb.length, META),
          }}
        >
          {metaLeft}
        </CardText>
        <CardText
          lines={3}
          style={{
            maxWidth: '64%',
            color: colors.breadcrumb,
            fontWeight: '600',
            fontSize: breadcrumbSize,
            lineHeight: breadcrumbSize * 1.38,
            textAlign: 'right',
          }}
        >
          {breadcrumb}
        </CardText>
      </Box>
      <Panel
        style={{
          ...(hasAnswer ? { flexShrink: 1 } : { flex: 1 }),
          marginBottom: hasAnswer ? 18 : 22,
          borderColor: colors.border,
          backgroundColor: colors.fill,
        }}
        label={label}
        labelColor={colors.label}
        text={body}
        textColor="#f8fafc"
        fontSize={bodySize}
        onLaidOut={onLaidOut}
      />
      {hasAnswer && (
        <Panel
          style={{
            flex: 1,
            // An answer stays visible, however long the text above it is.
            minHeight: 240,
            marginBottom: 22,
            borderColor: 'rgba(16,185,129,0.35)',
            backgroundColor: 'rgba(6,26,20,0.55)',
          }}
          label={answerLabel || 'Answer'}
          labelColor="#6ee7b7"
          text={answer}
          textColor="#e5e7eb"
          fontSize={fontSizeFor(answer.length, ANSWER)}
        />
      )}
    </ShareCardFrame>
  );
}

interface PanelProps {
  style: ViewStyle;
  label: string;
  labelColor: string;
  text: string;
  textColor: string;
  fontSize: number;
  onLaidOut?: (visiblePart: number) => void;
}

/**
 * Needed as a number outside the style too: recordSize subtracts the bottom padding from the
 * measured height.
 */
const PANEL_PADDING = 28;

function Panel({ style, label, labelColor, text, textColor, fontSize, onLaidOut }: PanelProps) {
  // A ref instead of state, because the measurements must outlast a render without causing another
  // one. 0 means not measured yet.
  const sizes = useRef({ panel: 0, top: 0, text: 0 });
  function recordSize(size: Partial<typeof sizes.current>) {
    // The box and the text report separately, so each call merges its part into what is known.
    // Nothing is passed on until both heights are there, which also rules out a division by zero.
    const { panel, top, text: height } = Object.assign(sizes.current, size);
    // The room for the text is the panel's height less the bottom padding and the text's offset.
    // If px gives 28 for the padding, a panel of 400 with text from 90 on has room for 282; a text
    // 564 high yields 0.5.
    if (panel && height) onLaidOut?.((panel - px(PANEL_PADDING) - top) / height);
  }
  return (
    <Box
      onLayout={({ nativeEvent: { layout } }) => recordSize({ panel: layout.height })}
      style={{
        paddingHorizontal: 30,
        paddingVertical: PANEL_PADDING,
        borderRadius: 16,
        borderWidth: 2,
        overflow: 'hidden',
        ...style,
      }}
    >
      <CardText
        style={{
          marginBottom: 16,
          color: labelColor,
          fontWeight: '800',
          fontSize: 26,
          letterSpacing: 1.5,
        }}
      >
        {label.toUpperCase()}
      </CardText>
      <CardText
        style={{ color: textColor, fontWeight: '500', fontSize, lineHeight: fontSize * 1.5 }}
        onLayout={({ nativeEvent: { layout } }) =>
          recordSize({ top: layout.y, text: layout.height })
        }
      >
        {text}
      </CardText>
    </Box>
  );
}
