import type { SampleQuote } from './format';

// With the place of each in its source. Where no translator is named, the translation is our own.

export const quotes: SampleQuote[] = [
  {
    text: 'Arise! Awake! Go to the great teachers and learn.',
    author: 'Katha Upanishad', // 1.3.14
    tag: 'Learning',
  },
  {
    text: 'While we put things off, life runs past.',
    author: 'Seneca', // Letters 1.2
    tag: 'Time',
  },
  {
    text: 'Toil makes the impossible possible; the reason, says Tuka, is practice.',
    author: 'Sant Tukaram', // Gatha, "Asadhya te sadhya"
    tag: 'Practice',
  },
  {
    text: 'Reading maketh a full man; conference a ready man; and writing an exact man.',
    author: 'Francis Bacon', // Essays, "Of Studies"
    tag: 'Reading',
  },
  {
    text: 'The deeper you dig in the sand, the more water flows; the more you learn, the more you know.',
    author: 'Thiruvalluvar', // Kural 396
    tag: 'Study',
  },
  {
    text: 'If it is not right, do not do it: if it is not true, do not say it.',
    author: 'Marcus Aurelius', // Meditations 12.17, translated by George Long
    tag: 'Integrity',
  },
  {
    text: 'Constitutional morality is not a natural sentiment. It has to be cultivated.',
    author: 'B.&nbsp;R. Ambedkar', // Constituent Assembly, 4 November 1948
    tag: 'Public service',
  },
  {
    text: 'If you shut your door to all errors truth will be shut out.',
    author: 'Rabindranath Tagore', // Stray Birds 130
    tag: 'Mistakes',
  },
  {
    text: 'You have a right to the work alone, never to its fruits.',
    author: 'Bhagavad Gita', // 2.47
    tag: 'Work',
  },
  {
    text: 'For want of learning, wisdom was lost; for want of wisdom, morals; for want of morals, progress; for want of progress, wealth; for want of wealth, the Shudras were ruined. One lack, that of learning, did all this harm.',
    author: 'Jotirao Phule', // Shetkaryacha Asud
    tag: 'Education',
  },
  {
    text: 'Learning without thought is labour lost; thought without learning is perilous.',
    author: 'Confucius', // Analects 2.15, translated by James Legge
    tag: 'Thinking',
  },
  {
    text: 'Speak the truth. Do your duty. Never neglect your study.',
    author: 'Taittiriya Upanishad', // 1.11.1
    tag: 'Discipline',
  },
  {
    text: 'In the fields of observation, chance favours only the prepared mind.',
    author: 'Louis Pasteur', // speech at Douai, 7 December 1854
    tag: 'Preparation',
  },
  {
    text: 'It is not because things are hard that we do not dare; they are hard because we do not dare.',
    author: 'Seneca', // Letters 104.26
    tag: 'Courage',
  },
  {
    text: 'Even by the falling of water-drops a water-pot is filled.',
    author: 'Dhammapada', // 122, translated by Max Müller
    tag: 'Patience',
  },
  {
    text: 'Few things are impossible to diligence and skill.',
    author: 'Samuel Johnson', // Rasselas
    tag: 'Diligence',
  },
  {
    text: 'Work succeeds by effort, not by wishing: no deer walks into the mouth of a sleeping lion.',
    author: 'Hitopadesha', // "Udyamena hi sidhyanti"
    tag: 'Effort',
  },
  {
    text: 'Let me not pray to be sheltered from dangers but to be fearless in facing them.',
    author: 'Rabindranath Tagore', // Fruit-Gathering 79
    tag: 'Courage',
  },
  {
    text: 'In the morning when thou risest unwillingly, let this thought be present – I am rising to the work of a human being.',
    author: 'Marcus Aurelius', // Meditations 5.1, translated by George Long
    tag: 'Discipline',
  },
  {
    text: 'Learn without fault what is worth learning; then live by what you have learnt.',
    author: 'Thiruvalluvar', // Kural 391
    tag: 'Learning',
  },
  {
    text: 'I saw that bad handwriting should be regarded as a sign of an imperfect education.',
    author: 'Mahatma Gandhi', // Autobiography, part 1, chapter 5
    tag: 'Writing',
  },
  {
    text: 'Whoever is everywhere is nowhere.',
    author: 'Seneca', // Letters 2.2
    tag: 'Focus',
  },
  {
    text: 'Keep your mind cheerful: it is the cause of every success.',
    author: 'Sant Tukaram', // Gatha, "Man kara re prasanna"
    tag: 'Mind',
  },
  {
    text: 'Read not to contradict and confute; nor to believe and take for granted; nor to find talk and discourse; but to weigh and consider.',
    author: 'Francis Bacon', // Essays, "Of Studies"
    tag: 'Reading',
  },
  {
    text: 'Truth alone prevails, not untruth.',
    author: 'Mundaka Upanishad', // 3.1.6
    tag: 'Truth',
  },
  {
    text: 'The journey of a thousand li commenced with a single step.',
    author: 'Lao Tzu', // Tao Te Ching 64, translated by James Legge
    tag: 'Beginning',
  },
  {
    text: 'However bad a Constitution may be, it may turn out to be good if those who are called to work it, happen to be a good lot.',
    author: 'B. R. Ambedkar', // Constituent Assembly, 25 November 1949
    tag: 'Public service',
  },
  {
    text: 'With practice even a dull mind grows wise: the rope that comes and goes leaves its mark on the stone.',
    author: 'Vrind', // Vrind Satsai
    tag: 'Practice',
  },
  {
    text: 'Nothing great comes about all at once: not even a bunch of grapes or a fig does.',
    author: 'Epictetus', // Discourses 1.15
    tag: 'Patience',
  },
  {
    text: 'The mind is restless and hard to hold, yet practice and detachment can hold it.',
    author: 'Bhagavad Gita', // 6.35
    tag: 'Focus',
  },
  {
    text: 'A man who dares to waste one hour of time has not discovered the value of life.',
    author: 'Charles Darwin', // letter to Susan Darwin, 4 August 1836
    tag: 'Time',
  },
  {
    text: 'Do not lose heart because a task is hard: effort brings greatness.',
    author: 'Thiruvalluvar', // Kural 611
    tag: 'Perseverance',
  },
  {
    text: 'May the darkness of wrong depart, and the world see the sun of its own duty.',
    author: 'Sant Dnyaneshwar', // Dnyaneshwari, Pasaydan
    tag: 'Duty',
  },
  {
    text: 'Strength does not come from physical capacity. It comes from an indomitable will.',
    author: 'Mahatma Gandhi', // Young India, 11 August 1920
    tag: 'Willpower',
  },
  {
    text: 'No longer talk at all about the kind of man that a good man ought to be, but be such.',
    author: 'Marcus Aurelius', // Meditations 10.16, translated by George Long
    tag: 'Character',
  },
  {
    text: 'Lead me from the unreal to the real, from darkness to light, from death to immortality.',
    author: 'Brihadaranyaka Upanishad', // 1.3.28
    tag: 'Hope',
  },
  {
    text: 'Who has begun has half the work done. Dare to be wise: begin!',
    author: 'Horace', // Epistles 1.2.40
    tag: 'Beginning',
  },
];
