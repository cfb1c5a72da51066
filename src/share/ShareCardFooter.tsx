import type { ViewStyle } from 'react-native';
import { BRAND_URL } from '../core/config';
import { GradientFill } from '../ui/GradientFill';
import { footerStrings } from './brand';
import { CARD_W, FOOTER_H, px } from './geometry';
import { Box, CardIcon, CardText, PhoneTile } from './parts';

const APP_BAR_H = 126;
const BRAND_BAND_H = FOOTER_H - APP_BAR_H;

const BRAND_STOPS = [
  ['#4338ca', 0],
  ['#7c3aed', 0.5],
  ['#db2777', 1],
] as const;

const band: ViewStyle = { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 49 };
const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' };

export function ShareCardFooter({ lang }: { lang?: string }) {
  const texts = footerStrings(lang);
  return (
    <>
      <Box style={{ ...band, height: BRAND_BAND_H, gap: 27 }}>
        <GradientFill width={CARD_W} height={px(BRAND_BAND_H)} stops={BRAND_STOPS} />
        <Box
          style={{
            ...centred,
            width: 99,
            height: 99,
            borderRadius: 21.78,
            backgroundColor: 'rgba(255,255,255,0.96)',
          }}
        >
          <CardText style={{ color: '#4338ca', fontWeight: '900', fontSize: 41.58 }}>CV</CardText>
        </Box>
        <Box style={{ flex: 1 }}>
          <CardText
            lines={1}
            style={{
              color: 'rgba(255,255,255,0.78)',
              fontWeight: '700',
              fontSize: 20.8,
              letterSpacing: 2,
            }}
          >
            {texts.eyebrow}
          </CardText>
          <CardText
            lines={1}
            shrinkTo={0.7}
            style={{ marginTop: 4, color: '#ffffff', fontWeight: '900', fontSize: 38.4 }}
          >
            {texts.handle}
          </CardText>
          <CardText
            lines={1}
            shrinkTo={0.7}
            style={{ marginTop: 4, color: 'rgba(255,255,255,0.92)', fontSize: 27.2 }}
          >
            {texts.cta}
          </CardText>
        </Box>
      </Box>
      <Box
        style={{
          ...band,
          height: APP_BAR_H,
          gap: 24,
          backgroundColor: '#0b0b14',
          borderTopWidth: 3,
          borderTopColor: 'rgba(255,255,255,0.08)',
        }}
      >
        <PhoneTile size={68.04} radius={18.9} icon={37.8} />
        <Box style={{ flex: 1 }}>
          <CardText
            lines={1}
            shrinkTo={0.7}
            style={{ color: '#ffffff', fontWeight: '800', fontSize: 29.61 }}
          >
            {texts.appTitle}
          </CardText>
          <CardText
            lines={1}
            style={{ marginTop: 4, color: '#a5b4fc', fontWeight: '700', fontSize: 27.09 }}
          >
            {BRAND_URL}
          </CardText>
        </Box>
        <Box
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 11,
            height: 63,
            paddingHorizontal: 28,
            borderRadius: 31.5,
            backgroundColor: '#10b981',
          }}
        >
          <CardIcon name="download" size={25.2} color="#062f21" />
          <CardText style={{ color: '#062f21', fontWeight: '900', fontSize: 25.2 }}>
            {texts.getApp}
          </CardText>
        </Box>
      </Box>
    </>
  );
}
