import { Image } from 'react-native';
import { CARD_W, SHARE_BODY_H, px } from '../geometry';
import type { LanguageKey } from '../language';
import { ShareCardFrame } from '../ShareCardFrame';

interface BlockShareFrameProps {
  /** The page that the reader drew: the data URL of a PNG, 1080 by 1350. */
  body: string;
  hook?: string | null;
  hookKey?: string;
  lang: LanguageKey;
}

export const BlockShareFrame = ({ body, hook, hookKey, lang }: BlockShareFrameProps) => (
  <ShareCardFrame
    lang={lang}
    variant="note"
    hook={hook}
    hookKey={hookKey}
    padding={{ x: 0, top: 0, bottom: 0 }}
  >
    {!!body && (
      <Image
        source={{ uri: body }}
        resizeMode="cover"
        fadeDuration={0}
        style={{ width: CARD_W, height: px(SHARE_BODY_H) }}
      />
    )}
  </ShareCardFrame>
);
