import { useMemo, type ReactNode } from 'react';
import { BRAND_URL } from '../core/config';
import type { ExamContext } from '../core/examScope';
import { GradientFill, type GradientLook } from '../ui/GradientFill';
import { footerStrings } from './brand';
import { pickHook } from './examHooks';
import { CARD_W, HOOK_H, SHARE_BODY_H, TOP_CTA_H, px } from './geometry';
import { Box, CardText, PhoneTile } from './parts';
import { ShareCardFooter } from './ShareCardFooter';

const HOOK_STOPS = [
  ['#4f46e5', 0],
  ['#7c3aed', 0.5],
  ['#db2777', 1],
] as const;

const SHARE_BG_STOPS = [
  ['#0f1120', 0],
  ['#0c0d18', 0.55],
  ['#08080f', 1],
] as const;
const NOTE_BG_STOPS = [
  ['#07070d', 0],
  ['#12122a', 0.55],
  ['#080810', 1],
] as const;
const WARM_BG_STOPS = [
  ['#1a1206', 0],
  ['#3a2409', 0.55],
  ['#2a1233', 1],
] as const;
const VIVID_BG_STOPS = [
  ['#1e1b4b', 0],
  ['#4c1d95', 0.45],
  ['#831843', 0.8],
  ['#1a0a2e', 1],
] as const;

const glass: GradientLook = {
  stops: SHARE_BG_STOPS,
  end: [0.6, 1],
  glows: [
    { cx: 15, cy: 8, r: 60, color: '#6366f1', opacity: 0.22 },
    { cx: 88, cy: 100, r: 60, color: '#7c3aed', opacity: 0.18 },
  ],
};

const TONES = {
  glass,
  note: { ...glass, stops: NOTE_BG_STOPS },
  warm: {
    stops: WARM_BG_STOPS,
    end: [0.6, 1],
    glows: [
      { cx: 15, cy: 10, r: 60, color: '#f59e0b', opacity: 0.28 },
      { cx: 89, cy: 100, r: 60, color: '#a855f7', opacity: 0.22 },
    ],
  },
  vivid: {
    stops: VIVID_BG_STOPS,
    end: [1, 1],
    glows: [
      { cx: 13, cy: 13, r: 48, color: '#6366f1', opacity: 0.55 },
      { cx: 89, cy: 27, r: 44, color: '#ec4899', opacity: 0.45 },
      { cx: 81, cy: 84, r: 52, color: '#a855f7', opacity: 0.55 },
      { cx: 17, cy: 76, r: 35, color: '#3b82f6', opacity: 0.4 },
    ],
  },
} satisfies Record<string, GradientLook>;

interface ShareCardFrameProps {
  lang?: string;
  /** The exam that the hook names. By default, the one chosen on this phone. */
  exam?: ExamContext | string;
  variant?: keyof typeof TONES;
  /** The line at the top. By default `hookKey` picks one, or chance without a key. */
  hook?: string | null;
  hookKey?: string;
  /** Padding of the body, in pixels of the image. */
  padding?: { x: number; top: number; bottom: number };
  children?: ReactNode;
}

/** The frame of every share image: hook, call to action, the card's own body, footer. */
export function ShareCardFrame({
  lang,
  exam,
  variant = 'glass',
  hook,
  hookKey,
  padding = { x: 50, top: 50, bottom: 50 },
  children,
}: ShareCardFrameProps) {
  // Memoised, because a random hook must not change at the next render.
  const line = useMemo(() => hook || pickHook(exam, hookKey), [hook, exam, hookKey]);
  return (
    // A dark background, because it shows through where the bands' edges fall between two pixels.
    <Box style={{ backgroundColor: '#0b0b14' }}>
      <Box style={{ height: HOOK_H, justifyContent: 'center', paddingHorizontal: 30 }}>
        <GradientFill width={CARD_W} height={px(HOOK_H)} stops={HOOK_STOPS} />
        <CardText
          lines={1}
          shrinkTo={0.6}
          style={{ color: '#ffffff', fontWeight: '700', fontSize: 36, textAlign: 'center' }}
        >
          {line}
        </CardText>
      </Box>
      <CallToAction lang={lang} />
      <Box
        style={{
          height: SHARE_BODY_H,
          overflow: 'hidden',
          paddingHorizontal: padding.x,
          paddingTop: padding.top,
          paddingBottom: padding.bottom,
        }}
      >
        <GradientFill width={CARD_W} height={px(SHARE_BODY_H)} {...TONES[variant]} />
        {children}
      </Box>
      <ShareCardFooter lang={lang} />
    </Box>
  );
}

const CallToAction = ({ lang }: { lang?: string }) => (
  <Box
    style={{
      flexDirection: 'row',
      alignItems: 'center',
      gap: 20,
      height: TOP_CTA_H,
      paddingHorizontal: 48,
      backgroundColor: '#0b0b14',
      borderBottomWidth: 3,
      borderBottomColor: 'rgba(52,211,153,0.55)',
    }}
  >
    <PhoneTile size={43.4} radius={11.9} icon={23.8} />
    <Box style={{ flex: 1 }}>
      <CardText
        lines={1}
        shrinkTo={0.6}
        style={{ color: '#ffffff', fontWeight: '800', fontSize: 29.4 }}
      >
        {footerStrings(lang).bioCta}
      </CardText>
    </Box>
    <CardText lines={1} style={{ color: '#a5b4fc', fontWeight: '700', fontSize: 21 }}>
      {BRAND_URL}
    </CardText>
  </Box>
);
