import PDFDocument from 'pdfkit';
import type { Props, View } from './view';

// These have Latin letters, too, about as wide as those of a phone.
const FONTS = '@expo-google-fonts/noto-sans-devanagari';
const regular = require.resolve(`${FONTS}/400Regular/NotoSansDevanagari_400Regular.ttf`);
const bold = require.resolve(`${FONTS}/700Bold/NotoSansDevanagari_700Bold.ttf`);
const LINE_HEIGHT = 1.36;

const ruler = new PDFDocument().fontSize(1);
const widths = new Map<string, number>();

/** In letters of one point. */
function widthOf(word: string, { fontFamily, fontWeight }: Props): number {
  if (fontFamily === 'feather') return 1;
  const font = fontWeight === 'bold' || Number(fontWeight) >= 600 ? bold : regular;
  const key = font + word;
  const known = widths.get(key);
  if (known !== undefined) return known;
  const width = ruler.font(font).widthOfString(word);
  widths.set(key, width);
  return width;
}

interface Piece {
  text: string;
  width: number;
  height: number;
}

/** The words and spaces of a text, and what else stands in its lines. */
function piecesOf({ family, props, children }: View, outer: Props): Piece[] {
  const style = { ...outer, ...props };
  if (family.viewName === 'RCTText' || family.viewName === 'RCTVirtualText') {
    return children.flatMap((child) => piecesOf(child, style));
  }
  if (family.viewName !== 'RCTRawText') {
    return [{ text: '', width: Number(props.width) || 0, height: Number(props.height) || 0 }];
  }
  const { fontSize = 14, letterSpacing = 0, lineHeight = fontSize * LINE_HEIGHT } = style;
  const text: string = style.textTransform === 'uppercase' ? props.text.toUpperCase() : props.text;
  return (text.match(/\n|[^\S\n]+|\S+/g) ?? []).map((word) => ({
    text: word,
    width: word === '\n' ? 0 : widthOf(word, style) * fontSize + letterSpacing * word.length,
    height: lineHeight,
  }));
}

/** Breaks a text into lines no longer than `limit`, and measures them. */
export function measureText(view: View, limit: number) {
  const lines = [{ width: 0, height: 0 }];
  let end = 0;
  for (const { text, width, height } of piecesOf(view, {})) {
    const isSpace = /^\s/.test(text);
    if (text === '\n' || (!isSpace && end > 0 && end + width > limit + 0.1)) {
      lines.push({ width: 0, height: 0 });
      end = 0;
    }
    const line = lines.at(-1)!;
    line.height = Math.max(line.height, height);
    end += width;
    // A space at a line's end takes none.
    if (!isSpace) line.width = end;
  }
  const shown = lines.slice(0, view.props.numberOfLines || lines.length);
  return {
    width: Math.min(limit, Math.max(...shown.map((line) => line.width))),
    height: shown.reduce((sum, line) => sum + line.height, 0),
  };
}
