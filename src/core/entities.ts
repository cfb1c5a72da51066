/** The names that web editors write (those of HTML 4), each followed by its character. */
const NAMED = [
  'amp&lt<gt>quot"apos\'nbsp\u00a0shy\u00adensp\u2002emsp\u2003thinsp\u2009zwnj\u200czwj\u200dlrm\u200erlm\u200f',
  'ndash–mdash—lsquo‘rsquo’sbquo‚ldquo“rdquo”bdquo„lsaquo‹rsaquo›laquo«raquo»hellip…bull•middot·prime′Prime″dagger†Dagger‡',
  'deg°times×divide÷plusmn±minus−frac12½frac14¼frac34¾frasl⁄sup1¹sup2²sup3³ordfªordmºpermil‰microµnot¬',
  'le≤ge≥ne≠equiv≡asymp≈cong≅sim∼prop∝infin∞radic√sum∑prod∏int∫part∂nabla∇fnofƒthere4∴ang∠perp⊥sdot⋅lowast∗',
  'forall∀exist∃isin∈notin∉ni∋empty∅and∧or∨cap∩cup∪sub⊂sup⊃nsub⊄sube⊆supe⊇oplus⊕otimes⊗lceil⌈rceil⌉lfloor⌊rfloor⌋lang⟨rang⟩',
  'larr←uarr↑rarr→darr↓harr↔crarr↵lArr⇐uArr⇑rArr⇒dArr⇓hArr⇔loz◊spades♠clubs♣hearts♥diams♦',
  'AlphaΑBetaΒGammaΓDeltaΔEpsilonΕZetaΖEtaΗThetaΘIotaΙKappaΚLambdaΛMuΜNuΝXiΞOmicronΟPiΠRhoΡSigmaΣTauΤUpsilonΥPhiΦChiΧPsiΨOmegaΩ',
  'alphaαbetaβgammaγdeltaδepsilonεzetaζetaηthetaθiotaιkappaκlambdaλmuμnuνxiξomicronοpiπrhoρsigmafςsigmaσtauτupsilonυphiφchiχpsiψomegaωthetasymϑupsihϒpivϖ',
  'cent¢pound£yen¥euro€curren¤copy©reg®trade™sect§para¶macr¯oline‾brvbar¦uml¨acute´cedil¸circˆtilde˜iexcl¡iquest¿imageℑweierp℘realℜalefsymℵ',
  'AgraveÀAacuteÁAcircÂAtildeÃAumlÄAringÅAEligÆCcedilÇEgraveÈEacuteÉEcircÊEumlËIgraveÌIacuteÍIcircÎIumlÏETHÐNtildeÑOgraveÒOacuteÓOcircÔOtildeÕOumlÖOslashØUgraveÙUacuteÚUcircÛUumlÜYacuteÝTHORNÞOEligŒScaronŠYumlŸ',
  'agraveàaacuteáacircâatildeãaumläaringåaeligæccedilçegraveèeacuteéecircêeumlëigraveìiacuteíicircîiumlïethðntildeñograveòoacuteóocircôotildeõoumlöoslashøugraveùuacuteúucircûuumlüyacuteýthornþyumlÿszligßoeligœscaronš',
].join('');
/**
 * \w covers ASCII only, so a name ends at its sign even if that is a letter: "eacuteé" gives
 * eacute and é. A sign must be a single UTF-16 unit and no ASCII letter, digit or underscore, or
 * it would run into the names around it.
 */
const SIGNS = new Map(Array.from(NAMED.matchAll(/(\w+)(\W)/g), ([, name, sign]) => [name, sign]));

/**
 * Gets the whole match and the part between "&" and ";". Returning the match leaves an unknown
 * entity as it was written.
 */
function signOf(entity: string, name: string): string {
  // The exact name goes first because case can matter: "Dagger" is ‡ and "dagger" is †. The
  // lower-case try then serves names such as "&AMP;".
  if (!name.startsWith('#')) return SIGNS.get(name) ?? SIGNS.get(name.toLowerCase()) ?? entity;
  // "#x20b9" is read as hexadecimal 20b9, which is 8377 and gives ₹; "#39" is read as decimal and
  // gives an apostrophe.
  const code = /^#x/i.test(name) ? parseInt(name.slice(2), 16) : Number(name.slice(1));
  // String.fromCodePoint throws above 0x10ffff, and one such number would stop the decoding of the
  // whole text. Endless digits become Infinity and fail the same check.
  return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : entity;
}

/** Decodes the entities of correct HTML: "&amp;lt;" stands for the text "&lt;". */
export const decodeOnce = (text: string): string =>
  text.includes('&') ? text.replace(/&(#\d+|#x[\da-f]+|\w+);/gi, signOf) : text;

/** Decodes a text that may have been encoded twice: "R&amp;D" and "R&amp;amp;D" become "R&D". */
export const decodeEntities = (text: string): string => decodeOnce(decodeOnce(text));
