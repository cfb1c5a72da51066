/*
 * Draws a day's updates as a share image: logo and heading, the date, then one bulleted line per
 * update that fits. dailyUpdateShareLayout decides beforehand which updates are drawn and at what
 * size, so the component measures nothing itself. It passes the returned sizes on to the text and
 * adds a closing line when some updates were left out.
 */
import { pluralize } from '../../core/pluralize';
import type { LanguageKey } from '../language';
import { Box, CardText, Logo } from '../parts';
import { ShareCardFrame } from '../ShareCardFrame';
import { dailyUpdateShareLayout, updateTitle, type Update } from './dailyUpdateLayout';

interface DailyUpdatesShareCardProps {
  /** The date as the service writes it. */
  date: string;
  /**
   * May be empty: the list area then stays blank, and with an extra of 0 there is no closing line
   * either.
   */
  updates: readonly Update[];
  lang: LanguageKey;
}

export function DailyUpdatesShareCard({ date, updates, lang }: DailyUpdatesShareCardProps) {
  // The sizes must reach the text unchanged, since the choice of items rests on them. Twelve
  // updates with titles of 20 characters give 40 px, ten items and an extra of 2.
  const { items, extra, fontPx, lineHeightPx, gapPx } = dailyUpdateShareLayout(updates);
  return (
    <ShareCardFrame lang={lang} hookKey={date} padding={{ x: 50, top: 50, bottom: 35 }}>
      <Box
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          gap: 35,
          marginBottom: 25,
        }}
      >
        <Logo size={110} />
        <CardText style={{ color: '#ffffff', fontWeight: '900', fontSize: 76 }}>
          Daily Updates
        </CardText>
      </Box>
      <CardText
        style={{
          marginBottom: 25,
          color: '#ffffff',
          fontWeight: '700',
          fontSize: 46,
          textAlign: 'center',
        }}
      >
        {date}
      </CardText>
      <Box style={{ flex: 1, overflow: 'hidden', paddingLeft: 35 }}>
        {items.map((update, index) => (
          <CardText
            key={index}
            style={{
              marginBottom: gapPx,
              color: '#ffffff',
              fontWeight: '500',
              fontSize: fontPx,
              lineHeight: lineHeightPx,
            }}
          >
            {`• ${updateTitle(update)}`}
          </CardText>
        ))}
        {extra > 0 && (
          <CardText
            style={{
              marginTop: 12,
              color: '#888888',
              fontWeight: '600',
              fontStyle: 'italic',
              fontSize: Math.round(fontPx * 0.9),
            }}
          >
            {`+ ${pluralize(extra, 'more update')}...`}
          </CardText>
        )}
      </Box>
    </ShareCardFrame>
  );
}
