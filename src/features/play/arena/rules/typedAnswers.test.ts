/*
 * Pins down which typed answers pass and which questions can be asked without showing options. The
 * first test builds a checker for each row of a table and runs the accepted and rejected spellings
 * through it. The second covers the refusals: options that read the same, answers with several
 * written forms, and stems that need their options.
 */
import { answerCheck, canBeRecalled } from './typedAnswers';

// The last three cells of a row are lists separated by "|". The other options matter as much as
// the answer: "720" passes for "720 km" beside "741 km", but not beside "720 miles", because the
// number no longer tells the two apart. A change to one rule in the checker can easily shift rows
// about another, so new cases should list near misses as well as accepted forms.
test.each([
  // Answer, other options, what is accepted, what isn't.
  [
    'Article 352',
    'Article 356|Article 360',
    'article 352.|Artcle 352|Article ३५२|352|३५२',
    'Article 356|Article 35|Article 353|353|35|3522',
  ],
  ['720 km', '741 km|72 km', '720|७२०|720 km.', '741|72|720 m'],
  ['720 km', '720 miles|741 km', '720 km', '720|720 miles'],
  ['₹1.5 lakh crore', '₹15 lakh crore', '1.5', '15|5'],
  ['कलम ३५२', 'कलम ३५६', 'कलम 352|कलम ३५२', 'कलम 356|कलम ३५३'],
  ['१३', '१४', '13|१३', '14|१४|1३३'],
  ['42nd', '44th', '42nd|42ND|42|४२ वी', '44th|43rd'],
  ['six', 'three', '6|Six|सहा', '3|7|sic'],
  ['Article 21A', 'Article 14', 'Artikle 21a|21A', 'Article 21|Article 21B|21'],
  ['₹1,948 crore', '₹1,984 crore', '₹1948 crore|₹1,948 crores', '₹1,947 crore|₹1,984 crore'],
  ['12.5 per cent', '25 per cent', '12.5 percent', '125 per cent|1.25 per cent'],
  ['-40 °C', '0 °C', '−40 °C|-40', '40 °C|40'],
  ['54°', '36°|45°', '54|54°|54º|54 degrees|५४ अंश', '5|4|36|-54|540|54 km'],
  ['37°C', '37°F|100°C', '37 °C|37º c', '37|37°F|7°C|-37°C'],
  ['37°C', '100°C', '37|37 C', '100|-37|3'],
  ["23°26'", "26°23'", "23°26'|23°26′|२३°२६'", '2326|23|26|23°'],
  ['5', '−5', '5|५', '-5|−5|–5|55'],
  ['33%', '50%', '33|३३ टक्के|33 per cent', '34%'],
  ['₹500', '₹1,000', '500|Rs. 500', '5000'],
  ['15 August', '26 January', 'August 15|15th August', '16 August'],
  ['5 years', '6 years', 'five years', 'six years'],
  ['Part III', 'Part IV', 'part iii|Part 3', 'Part II|Part IV|Part 4'],
  [
    'Chandragupta I',
    'Chandragupta II',
    'Chandragupt I',
    'Chandragupta II|Chandragupta|Chandragupt II',
  ],
  ['World War II', 'World War I', 'World War 2', 'World War I|2|World War'],
  ['गोदावरी नदी', 'कृष्णा नदी|भीमा नदी', 'गोदावरी|गोदावरी नदी', 'कृष्णा|नदी'],
  ['Godavari', 'Krishna', 'Godavari river', 'Krishna river|river'],
  ['Carbon dioxide', 'Sulphur dioxide', 'carbn dioxide', 'carbon|dioxide|Carbon monoxide'],
  ['Vitamin C', 'Vitamin D', 'Vitamn C', 'Vitamin D|Vitamin K'],
  ['1st century BC', '1st century AD', '1st century bc', '1st century AD|2nd century BC'],
  ['nitrate', 'ammonia', 'Nitrate|nitrrate', 'nitrite'],
  ['inorganic salt', 'water', 'inorganic salts', 'organic salt'],
  ['hypertension', 'diabetes', 'hypertention', 'hypotension'],
  ['असहकार चळवळ', 'छोडो भारत', 'असहकार चळवल', 'सहकार चळवळ'],
  ['B.R. Ambedkar', 'M.K. Gandhi', 'BR Ambedkar|b. r. ambedkar', 'M.R. Ambedkar'],
  ['sixty', 'ninety', 'Sixty', 'sixth'],
  ['एकवीस', 'बावीस', 'एकविस', 'एकतीस'],
  ['Vitamin B12', 'Vitamin C', 'vitamin B 12', 'Vitamin B1'],
  ['U.S.A.', 'U.K.', 'USA|U S A', 'UAE'],
  ['H₂O', 'CO₂', 'H2O', 'CO2'],
  ['Lok Sabha', 'Rajya Sabha', 'the Lok Sabha|loksabha', 'Vidhan Sabha'],
  ['Zambia', 'Kenya', 'Zambea', 'Gambia'],
  ['million', 'thousand', 'milion', 'billion'],
  ['हिंदी', 'मराठी', 'हिन्दी|हिंदि', 'सिंधी'],
  ['गांधी', 'नेहरू', 'गाँधी|गान्धी', 'आंधी'],
  ['डॉ. आंबेडकर', 'म. गांधी', 'डॉ अंबेडकर|डॉ. आंबेडकर|आंबेडकर', 'म. गांधी'],
  ['दुःख', 'सुख', 'दु:ख', 'सुख|दुख:द'],
  ['ॲझोटोबॅक्टर', 'रायझोबियम', 'अॅझोटोबॅक्टर|अ\u200dॅझोटोबॅक्टर', 'रायझोबियम|बॅक्टर'],
  ['ऑक्सिजन', 'हायड्रोजन', 'आॅक्सिजन|अॉक्सिजन|ऑक्सीजन', 'नायट्रोजन'],
  ['डॉल', 'डाल', 'डाॅल', 'डाल'],
  ['ecotone', 'ecotype|ecosphere', 'ecotonne', 'ecotype'],
  ['NITI Aayog', 'GST Council', 'niti ayog|NITIAayog', 'GST Council'],
  ['Delhi', 'Mumbai', 'Delhe|delhi', 'Dehli|Mumbai'],
  ['Goa', 'Kerala', 'goa', 'Gao'],
])('for "%s" beside "%s"', (answer, others, right, wrong) => {
  // The answer has to be among the options exactly once; otherwise `answerCheck` returns null and
  // there is no function to call.
  const check = answerCheck(answer, [...others.split('|'), answer])!;
  // Comparing the misjudged texts with an empty list, instead of testing one at a time, makes a
  // failure show all of them for that row.
  expect(right.split('|').filter((typed) => !check(typed))).toEqual([]);
  // Empty input is added to every row, as it must never pass.
  expect(['', ...wrong.split('|')].filter(check)).toEqual([]);
});

test('no question is asked whose answer can be written in several ways, or depends on the options', () => {
  // "goa." and "Goa" come out the same after normalizing, so only one of three options is left as
  // different where two are expected, and the result is null.
  expect(answerCheck('Goa', ['goa.', 'Goa', 'Kerala'])).toBeNull();
  expect(answerCheck('१३', ['13', '१३'])).toBeNull();
  // The default stem has a single blank and doesn't ask for a choice, so the answer alone decides
  // the result.
  const isAsked = (answer: string, stem = 'The capital is ____.') => canBeRecalled(stem, answer);
  expect(
    ['Pune', 'All India Radio', 'सर्व शिक्षा अभियान', 'ऊर्जा', '1,00,000'].every((answer) =>
      isAsked(answer),
    ),
  ).toBe(true);
  // Each is refused for its own form: some refer to other options, some have a bracket, slash or
  // comma, and others hold separate numbers or a raised digit. "1,00,000" above is fine, because
  // its commas stand before digits.
  const answers = [
    'All of the above',
    'Both of them',
    'वरीलपैकी एकही नाही',
    'इनमें से कोई नहीं',
    'कोई नहीं',
    'कोणताही नाही',
    'Mumbai (Bombay)',
    'सत्य, अहिंसा',
    '26 January 1950',
    '१९४७-४८',
    '3 × 10⁸ m/s',
    '10⁸',
  ];
  expect(answers.filter((answer) => isAsked(answer))).toEqual([]);
  // From here on the answers are acceptable in themselves, and the stem causes the refusal: first
  // two blanks, then wording that asks to choose from the options.
  expect(isAsked('Pune', '____ and ____ are cities.')).toBe(false);
  expect(isAsked('GST', 'Which of the following is a tax?')).toBe(false);
  expect(isAsked('तापी', 'खालीलपैकी ____ ही नदी पश्चिमेकडे वाहते.')).toBe(false);
});
