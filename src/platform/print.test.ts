/*
 * Checks how PDFs are named and how pages are printed whose pictures are late or missing. The
 * print library is mocked to create a file for each print, so that the naming step has something
 * to move. The picture tests pass the 15-second waits with fake timers and replace `fetch` and
 * `FileReader`, so that one picture arrives and the other never does.
 */
import { Directory, File } from 'expo-file-system';
import { printToFileAsync } from 'expo-print';
import { print } from './print';

jest.mock('expo-print', () => ({ printToFileAsync: jest.fn() }));
const library = jest.mocked(printToFileAsync);
const toPdf = (html: string, title = 'Bills') => print.toPdf(html, { title, isWanted: () => true });

const folder = new Directory('file:///cache/Print');
let printed = 0;
function printPage() {
  const file = new File(folder, `3f0c-${(printed += 1)}.pdf`);
  file.create({ intermediates: true });
  return { uri: file.uri, numberOfPages: 1 };
}

beforeEach(() => {
  library.mockReset();
  library.mockImplementation(async () => printPage());
});
afterEach(() => jest.useRealTimers());

// A name may take 200 bytes. 'हक्क' has four signs of three bytes, so 15 words with 14 spaces make
// 194, and a 16th would make 207. Of the single letter, 66 make 198. '?/:' leaves nothing, so the
// file keeps the library's name.
test.each([
  ['Bills', 'Bills.pdf'],
  ['पंचायत राज: रचना / कार्ये', 'पंचायत राज रचना कार्ये.pdf'],
  ['What is\n"GST"? 50% #1', 'What is GST 50% #1.pdf'],
  ['...Dr. Ambedkar Jr.', 'Dr. Ambedkar Jr.pdf'],
  ['हक्क '.repeat(40), `${'हक्क '.repeat(15).trim()}.pdf`],
  ['क'.repeat(200), `${'क'.repeat(66)}.pdf`],
  ['?/:', expect.stringMatching(/^3f0c-\d+\.pdf$/)],
])('the PDF of %j is named after it', async (title, name) => {
  const file = new File((await toPdf('', title))!);
  expect(file.name).toEqual(name);
  expect(file.exists).toBe(true);
});

test('a second PDF of the same title leaves the first one alone', async () => {
  const files = [await toPdf(''), await toPdf('')].map((uri) => new File(uri!));
  expect(files.map(({ name, exists }) => [name, exists])).toEqual(
    Array(2).fill(['Bills.pdf', true]),
  );
  expect(files[0]!.uri).not.toBe(files[1]!.uri);
});

test('a PDF that can’t be renamed keeps its name', async () => {
  // No file was created here, so naming fails and the library's address comes back.
  library.mockResolvedValue({ uri: 'file:///cache/Print/gone.pdf', numberOfPages: 1 });
  expect(await toPdf('')).toBe('file:///cache/Print/gone.pdf');
});

describe('with a picture that never arrives', () => {
  const page = (good: string, lost: string) =>
    `<img src="${good}" alt="A"><img src="${lost}" alt="B">`;
  const [good, lost] = [
    'https://pictures.example/a.svg?w=1&amp;h=2',
    'https://pictures.example/b.png',
  ];

  beforeEach(() => {
    jest.useFakeTimers();
    // Matches only the address with a plain `&`, so the `&amp;` of the HTML must be decoded before
    // the request.
    globalThis.fetch = jest.fn((address) =>
      address === 'https://pictures.example/a.svg?w=1&h=2'
        ? Promise.resolve({
            ok: true,
            headers: new Headers({ 'content-type': 'image/svg+xml; charset="utf-8"' }),
            blob: async () => 'PHN2Zz4=',
          } as unknown as Response)
        : new Promise<never>(() => {}),
    );
    // As on a phone, whose answers have a blob without a type.
    globalThis.FileReader = class {
      result = '';
      onload = () => {};
      readAsDataURL(blob: unknown) {
        // This type must give way to the one in the answer's header.
        this.result = `data:application/octet-stream;base64,${String(blob)}`;
        void Promise.resolve().then(() => this.onload());
      }
    } as unknown as typeof FileReader;
  });

  test('the PDF has those that do', async () => {
    library.mockImplementationOnce(() => new Promise(() => {}));
    const printing = toPdf(page(good, lost));
    // Two waits of 15 seconds, first for the print and then for the pictures, end at 30.
    await jest.advanceTimersByTimeAsync(31_000);
    expect(new File((await printing)!).name).toBe('Bills.pdf');
    const [, [last]] = library.mock.calls as [unknown, [{ html: string }]];
    expect(last.html).toBe(page('data:image/svg+xml;base64,PHN2Zz4=', ''));
  });

  test.each([
    { name: 'arrives after all', html: page(good, lost) },
    { name: 'was never needed', html: '<p>A long text</p>' },
  ])('a page whose picture $name is printed once', async ({ html }) => {
    // Done after 20 seconds: too late for the first wait but within the second, which the
    // unfinished picture keeps open. Without pictures, the first print is simply awaited.
    library.mockImplementationOnce(
      () => new Promise((resolve) => setTimeout(() => resolve(printPage()), 20_000)),
    );
    const printing = toPdf(html);
    await jest.advanceTimersByTimeAsync(21_000);
    expect(new File((await printing)!).name).toBe('Bills.pdf');
    await jest.advanceTimersByTimeAsync(20_000);
    expect(library).toHaveBeenCalledTimes(1);
  });
});
