import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { buffer } from 'node:stream/consumers';
import { setImmediate as letOthersIn } from 'node:timers/promises';
import type { Book, Paragraph, ParagraphStyle } from './content/ebooks';
import { digest } from './ids';

// Every PDF reader can show Devanagari only when the file brings the shaped letters along.
const FONTS = '@expo-google-fonts/noto-sans-devanagari';
const fonts = {
  regular: `${FONTS}/400Regular/NotoSansDevanagari_400Regular.ttf`,
  bold: `${FONTS}/700Bold/NotoSansDevanagari_700Bold.ttf`,
};

const MARGIN = 40;
const LINE_GAP = 2;

/** Bold paragraphs are headings. `above` is the space before a paragraph. */
const styles: Record<ParagraphStyle, { font: keyof typeof fonts; size: number; above: number }> = {
  title: { font: 'bold', size: 22, above: 0 },
  chapter: { font: 'bold', size: 16, above: 18 },
  section: { font: 'bold', size: 13, above: 12 },
  term: { font: 'bold', size: 10.5, above: 6 },
  item: { font: 'regular', size: 10.5, above: 2 },
  text: { font: 'regular', size: 10.5, above: 4 },
};

/** The font has no letters for these. */
const replaced = { '½': '1/2', '′': "'" };

const printedText = ({ style, text }: Paragraph) =>
  Object.entries(replaced).reduce(
    (printed, [letter, instead]) => printed.replaceAll(letter, instead),
    style === 'item' ? `•  ${text}` : text,
  );

export interface PrintedBook {
  pdf: Buffer<ArrayBuffer>;
  /** What stands on each page of the file. */
  pages: Paragraph[][];
}

const SHELF = join(__dirname, '..', '.cache', 'books');
/** Whoever changes the layout gets new prints. */
const layout = readFileSync(__filename, 'utf8');

/** Shaping the letters takes seconds for a shelf, so prints are kept between runs of the service. */
export async function printBook(book: Book): Promise<PrintedBook> {
  const file = join(SHELF, `${book._id}.json`);
  const edition = digest(layout + JSON.stringify(book));
  const kept = existsSync(file) && JSON.parse(readFileSync(file, 'utf8'));
  if (kept.edition === edition) return { pages: kept.pages, pdf: Buffer.from(kept.pdf, 'base64') };

  const { pages, pdf } = await print(book);
  mkdirSync(SHELF, { recursive: true });
  // Written whole under another name: services that run side by side share the shelf.
  const aside = `${file}.${process.pid}`;
  writeFileSync(aside, JSON.stringify({ edition, pages, pdf: pdf.toString('base64') }));
  renameSync(aside, file);
  return { pages, pdf };
}

async function print({ title, lang, paragraphs }: Book): Promise<PrintedBook> {
  // Slow to load, and most runs of the service open no book.
  const { default: PDFDocument } = await import('pdfkit');
  const document = new PDFDocument({
    size: 'A5',
    margin: MARGIN,
    autoFirstPage: false,
    lang,
    displayTitle: true,
    info: { Title: title },
  });
  for (const [name, file] of Object.entries(fonts)) {
    document.registerFont(name, require.resolve(file));
  }
  const pages: Paragraph[][] = [];
  document.on('pageAdded', () => pages.push([]));

  const setFont = ({ font, size }: { font: string; size: number }) =>
    document.font(font).fontSize(size);
  const turnPage = () => {
    document.addPage();
    const { width, height } = document.page;
    setFont({ font: 'regular', size: 8 });
    const number = String(pages.length);
    const middle = (width - document.widthOfString(number)) / 2;
    document.text(number, middle, height - MARGIN + 10, { lineBreak: false });
    document.y = MARGIN;
  };

  /** A heading stays on the page of what follows it. */
  const spaceFor = (index: number): number => {
    const paragraph = paragraphs[index];
    if (!paragraph) return 0;
    const style = styles[paragraph.style];
    const height = setFont(style).heightOfString(printedText(paragraph), { lineGap: LINE_GAP });
    return style.above + height + (style.font === 'bold' ? spaceFor(index + 1) : 0);
  };

  turnPage();
  for (const [index, paragraph] of paragraphs.entries()) {
    await letOthersIn();
    const style = styles[paragraph.style];
    const bottom = document.page.height - MARGIN;
    if (document.y + spaceFor(index) > bottom) turnPage();
    else document.y += style.above;
    setFont(style).text(printedText(paragraph), MARGIN, document.y, { lineGap: LINE_GAP });
    pages.at(-1)!.push(paragraph);
  }
  document.end();
  return { pdf: await buffer(document), pages };
}
