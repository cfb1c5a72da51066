/**
 * Holds the wording of the syllabus card in English, Marathi and Hindi and picks one set by
 * language name. The English set also defines the type that the translations must fill, so a text
 * added there fails to compile until both have it. English is the fallback too.
 */
const english = {
  title: 'Syllabus',
  subtitle: "Subject → Chapter → Subtopic — tick what you've studied",
  subject: 'Subjects',
  exam: 'Exams',
  empty: 'No syllabus available',
  noMatch: 'Nothing matches your filter',
  guest: 'Sign in to save your progress',
  search: 'Search subject or chapter…',
  all: 'All',
  pending: 'Pending',
  done: 'Done',
};

export type TrackerTexts = typeof english;

const texts: Record<string, TrackerTexts> = {
  english,
  marathi: {
    title: 'अभ्यासक्रम',
    subtitle: 'विषय → प्रकरण → उपप्रकरण — पूर्ण झालेले टिक करा',
    subject: 'विषय',
    exam: 'परीक्षा',
    empty: 'अभ्यासक्रम उपलब्ध नाही',
    noMatch: 'जुळणारे काही नाही',
    guest: 'प्रगती जतन करण्यासाठी लॉगिन करा',
    search: 'विषय / प्रकरण शोधा',
    all: 'सर्व',
    pending: 'बाकी',
    done: 'पूर्ण',
  },
  hindi: {
    title: 'पाठ्यक्रम',
    subtitle: 'विषय → अध्याय → उप-विषय — पूर्ण किए हुए को टिक करें',
    subject: 'विषय',
    exam: 'परीक्षा',
    empty: 'पाठ्यक्रम उपलब्ध नहीं',
    noMatch: 'कुछ मेल नहीं खाता',
    guest: 'प्रगति सहेजने के लिए साइन इन करें',
    search: 'विषय / अध्याय खोजें…',
    all: 'सभी',
    pending: 'बाकी',
    done: 'पूर्ण',
  },
};

/**
 * The keys are lower case, so "Hindi" and "HINDI" both find hindi. A language without an entry,
 * such as "Tamil", gets English instead of undefined.
 */
export const trackerTexts = (language: string): TrackerTexts =>
  texts[language.toLowerCase()] ?? english;
