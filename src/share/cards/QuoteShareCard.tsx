/*
 * Draws the quote of the day as a share image: a panel with the wordmark, a label in the card's
 * language and the quote, plus date, author and tag where given. The text goes through bareQuote
 * first, and that one result is used both to choose the typography and to draw the quote.
 */
import { bareQuote } from '../bareQuote';
import { keepFullStops } from '../devanagari';
import type { LanguageKey } from '../language';
import { Box, CardText, Pill, panel, wordmark } from '../parts';
import { ShareCardFrame } from '../ShareCardFrame';
import { QUOTE_BLOCK_H, quoteShareTypography } from './quoteTypography';

/**
 * The same English line for each quote and language, so this card needs no key for its hook.
 */
const QUOTE_SHARE_HOOK = 'Save this — read it before you study!';

/**
 * The Record type makes the compiler demand a label here as soon as LanguageKey gains a language.
 */
const LABELS: Record<LanguageKey, string> = {
  default: 'QUOTE OF THE DAY',
  marathi: 'आजचा सुविचार',
  hindi: 'आज का विचार',
};

interface QuoteShareCardProps {
  text?: string;
  /**
   * Left out if missing or empty. The !! in the markup turns an empty string into false, as React
   * Native accepts no bare string outside a text element.
   */
  author?: string;
  tag?: string;
  /** The date as the service writes it. */
  displayDate?: string;
  lang: LanguageKey;
}

export function QuoteShareCard({ text, author, tag, displayDate, lang }: QuoteShareCardProps) {
  const quote = bareQuote(text);
  // Sized without the quotation marks, which are added only when drawing. A quote of 150
  // characters gets 62 px on lines of 83 px, at most 5 of them: 415 px of the block's 470.
  const { fontPx, lineHeightPx, maxLines } = quoteShareTypography(quote);
  return (
    <ShareCardFrame
      lang={lang}
      variant="warm"
      hook={QUOTE_SHARE_HOOK}
      padding={{ x: 0, top: 0, bottom: 0 }}
    >
      <Box style={{ position: 'absolute', left: 120, top: 375 }}>
        <CardText
          style={{
            color: 'rgba(251,191,36,0.16)',
            fontWeight: '900',
            fontSize: 200,
            lineHeight: 200,
          }}
        >
          “
        </CardText>
      </Box>
      <Box style={{ ...panel, top: 225, height: 900, paddingTop: 56, paddingHorizontal: 70 }}>
        <CardText style={wordmark}>CORVANTA</CardText>
        <Pill height={50} fill="rgba(248,175,29,0.92)" color="#1a1206" fontSize={26}>
          {LABELS[lang]}
        </Pill>
        {!!displayDate && (
          <CardText
            lines={1}
            style={{
              marginTop: 15,
              color: 'rgba(253,230,138,0.92)',
              fontWeight: '600',
              fontSize: 30,
            }}
          >
            {displayDate}
          </CardText>
        )}
        <Box
          style={{
            marginTop: 25,
            height: QUOTE_BLOCK_H,
            alignSelf: 'stretch',
            justifyContent: 'center',
          }}
        >
          <CardText
            lines={maxLines}
            shrinkTo={0.55}
            style={{
              color: '#ffffff',
              fontWeight: '800',
              fontSize: fontPx,
              lineHeight: lineHeightPx,
              textAlign: 'center',
            }}
          >
            {`“${keepFullStops(quote)}”`}
          </CardText>
        </Box>
        {!!author && (
          <CardText
            lines={1}
            shrinkTo={0.6}
            style={{
              marginTop: 30,
              color: '#fbbf24',
              fontWeight: '800',
              fontSize: 40,
              textAlign: 'center',
            }}
          >
            {`— ${author}`}
          </CardText>
        )}
        {!!tag && (
          <Pill
            height={44}
            marginTop={24}
            fill="rgba(255,255,255,0.12)"
            color="rgba(253,230,138,0.95)"
            fontSize={22}
          >
            {tag.toUpperCase()}
          </Pill>
        )}
      </Box>
    </ShareCardFrame>
  );
}
