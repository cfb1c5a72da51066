import type { ReactElement } from 'react';
import { BlockShareFrame } from '../../src/share/cards/BlockShareFrame';
import { BrowseShareCard } from '../../src/share/cards/BrowseShareCard';
import { DailyUpdatesShareCard } from '../../src/share/cards/DailyUpdatesShareCard';
import { NoteShareCard } from '../../src/share/cards/NoteShareCard';
import { QuoteShareCard } from '../../src/share/cards/QuoteShareCard';
import { VersionShareCard } from '../../src/share/cards/VersionShareCard';
import type { LanguageKey } from '../../src/share/language';
import { questionCards } from './questionCards';

const SENTENCES: Record<LanguageKey, string[]> = {
  default: [
    'Discipline is choosing between what you want now and what you want most.',
    'The Finance Commission is constituted by the President every fifth year under Article 280.',
    'Read the question twice, the options once, and trust the work you have done.',
    'The 73rd Amendment gave panchayats constitutional status and reserved a third of their seats for women.',
    'Rivers that rise in the Western Ghats and flow east carry most of the peninsula’s water.',
  ],
  marathi: [
    'आज केलेला सराव उद्याच्या यशाची पायाभरणी असतो.',
    'राज्यघटनेच्या अनुच्छेद २८० नुसार राष्ट्रपती दर पाच वर्षांनी वित्त आयोगाची नियुक्ती करतात.',
    'प्रश्न दोनदा वाचा, पर्याय एकदा वाचा आणि स्वतःच्या तयारीवर विश्वास ठेवा.',
    '७३ व्या घटनादुरुस्तीने पंचायतींना घटनात्मक दर्जा दिला आणि महिलांसाठी एक तृतीयांश जागा राखीव ठेवल्या.',
    'सह्याद्रीत उगम पावून पूर्वेकडे वाहणाऱ्या नद्या द्वीपकल्पातील बहुतांश पाणी वाहून नेतात.',
  ],
  hindi: [
    'आज किया गया अभ्यास कल की सफलता की नींव होता है।',
    'संविधान के अनुच्छेद 280 के अनुसार राष्ट्रपति हर पाँच वर्ष में वित्त आयोग का गठन करते हैं।',
    'प्रश्न दो बार पढ़ें, विकल्प एक बार पढ़ें और अपनी तैयारी पर भरोसा रखें।',
    '73वें संशोधन ने पंचायतों को संवैधानिक दर्जा दिया और महिलाओं के लिए एक तिहाई सीटें आरक्षित कीं।',
    'पश्चिमी घाट से निकलकर पूर्व की ओर बहने वाली नदियाँ प्रायद्वीप का अधिकांश जल ले जाती हैं।',
  ],
};

/** How many sentences: one fills a card lightly, the last is more than any card holds. */
const LENGTHS = { short: 1, long: 5, overlong: 40 };

const PLACES: Record<LanguageKey, string[]> = {
  default: ['Indian Polity', 'The Constitution', 'Fundamental Rights'],
  marathi: ['भारतीय राज्यव्यवस्था', 'राज्यघटना', 'मूलभूत हक्क'],
  hindi: ['भारतीय राजव्यवस्था', 'संविधान', 'मौलिक अधिकार'],
};

function cardsFor(lang: LanguageKey, sentences: number): Record<string, ReactElement> {
  const lines = Array.from(
    { length: sentences },
    (_, line) => SENTENCES[lang][line % SENTENCES[lang].length] as string,
  );
  const text = lines.join(' ');
  const isShort = sentences === 1;
  const isOverlong = sentences === LENGTHS.overlong;
  const breadcrumb = [...PLACES[lang], ...(isOverlong ? lines : [])].join(' · ');
  const note = { breadcrumb, body: text, lang };
  return {
    quote: isShort ? (
      <QuoteShareCard text={text} lang={lang} />
    ) : (
      <QuoteShareCard
        text={text}
        author={isOverlong ? text : 'Savitribai Phule'}
        tag={isOverlong ? text : 'discipline'}
        displayDate="Tuesday, 22 December 2026"
        lang={lang}
      />
    ),
    updates: (
      <DailyUpdatesShareCard
        date="22 December 2026"
        updates={lines.map((title) => ({ title }))}
        lang={lang}
      />
    ),
    version: isShort ? (
      <VersionShareCard versionName="2" lang={lang} />
    ) : (
      <VersionShareCard
        versionName={isOverlong ? '12.104.3-beta.17 (2026)' : '1.101'}
        sizeMB="18.50"
        releasedAt="2026-12-05"
        highlights={isOverlong ? [text, text, text, text, text] : lines}
        lang={lang}
      />
    ),
    note: (
      <NoteShareCard
        {...note}
        title="Study Note"
        metaLeft={isShort ? 'Study Mode' : 'Page 12 of 15'}
        label="Important Note"
        accent="green"
      />
    ),
    flashcard: (
      <NoteShareCard
        {...note}
        title="Flash card"
        metaLeft="Card 3 of 24"
        label="Concept"
        answer={text}
      />
    ),
    syllabus: (
      <BrowseShareCard
        title={isShort ? (PLACES[lang][0] as string) : isOverlong ? text : breadcrumb}
        eyebrow={isOverlong ? text : isShort ? 'subject' : PLACES[lang][0]}
        level={isShort ? 'Subject' : 'Subtopic'}
        questionCount={isShort ? 9999 : isOverlong ? 1234567 : 42}
        childCount={isShort ? 12 : 0}
        childLabel="Topics"
        lang={lang}
      />
    ),
  };
}

// As large as the pages that the reader draws.
const page =
  'data:image/svg+xml,' +
  encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" width="1080" height="1350"><rect width="1080" height="1350" fill="#12122a"/><rect x="20" y="20" width="1040" height="1310" fill="none" stroke="#34d399" stroke-width="8"/><text x="90" y="700" font-size="90" fill="#fff">A page of a study block</text></svg>',
  );

export const cards: Record<string, ReactElement> = {
  'block english': <BlockShareFrame body={page} lang="default" hookKey="a" />,
  ...questionCards,
};
for (const lang of ['default', 'marathi', 'hindi'] as const) {
  for (const [length, sentences] of Object.entries(LENGTHS)) {
    for (const [name, card] of Object.entries(cardsFor(lang, sentences))) {
      cards[`${name} ${lang === 'default' ? 'english' : lang} ${length}`] = card;
    }
  }
}

/** What somebody has marked in a material, shared on as many images as it takes. */
export const passages = {
  'a list': Array.from({ length: 30 }, (_, at) => `${at + 1}. Article ${at + 12}`).join('\n'),
  'long lines': Array.from({ length: 6 }, () => SENTENCES.default.join(' ')).join(' '),
  Devanagari: Array.from({ length: 4 }, () => SENTENCES.marathi.join(' ')).join(' '),
};
