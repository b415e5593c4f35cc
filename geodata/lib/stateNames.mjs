import { Converter } from 'opencc-js';
import { LANGUAGES } from './languages.mjs';

const simplify = Converter({ from: 'tw', to: 'cn' });

// The source has full titles for many states ("Kanton Genf", "province de Séville"). On a map of cantons or provinces
// the short name is enough.
const PREFIXES = {
  de: /^(Kanton|Provinz|Freie Hansestadt|Autonome|Präfektur|Département|Gemeinschaft|Metropolitanstadt) /,
  en: /^(Province of|Canton of|State of) /,
  es: /^(provincia|estado|cantón|región|departamento|condado|municipio|municipio metropolitano) (de la |de |del )|^(los|las|la) (?=Gris)/i,
  fr: /^(canton|province|région|district|département|état|comté|préfecture|cité) (de la |de |du |des |d'|d’)|^(londonien )?(de la |du |de l'|d')(?=\p{Lu})/iu,
  it: /^(provincia|stato|regione|contea|distretto|prefettura|dipartimento) (di |del |della |dello |dell'|dei |degli |d'|autonoma di )|^cantone? (dei )?|^(dell'|della |degli )/i,
  nl: /^(provincie|kanton|staat|changwat) /i,
  pt: /^(província|estado|distrito|cantão|condado|cidade) (de |da |do |dos )|^(da|de|do|dos|das) (?=\p{Lu})/u,
  ru: /^(провинция|штат|кантон|департамент|округ|ил) (?=\p{Lu})/iu,
};
const SUFFIXES = { de: / län$/, nl: / län$| regio$/ };
const ENDINGS = { en: / Prefecture$/, ja: /・ロンドン特別区$/ };

/** Names of a state or province in all languages. */
export function namesOfState(properties, corrections = {}) {
  const names = {};
  for (const language of LANGUAGES) {
    let name = properties[`name_${language}`]?.trim();
    if (!name) continue;
    // "Gävleborgs län" without its ending would be left in the genitive, so the English name is used.
    if (SUFFIXES[language]?.test(name)) name = properties.name_en;
    if (PREFIXES[language]) name = name.replace(PREFIXES[language], '');
    if (ENDINGS[language]) name = name.replace(ENDINGS[language], '');
    if (language === 'ko' && properties.adm0_a3 === 'ITA') name = name.replace(/(도|현)$/, '');
    if (language === 'zh') name = simplify(name);
    names[language] = name[0].toUpperCase() + name.slice(1).replaceAll('’', "'");
  }
  names.en ??= properties.name;
  // Russian oblasts are named after their capital, which is a place of its own, so they keep the word "Oblast".
  if (/область$/.test(names.ru) && properties.adm0_a3 === 'RUS')
    names.en = `${names.en.replace(/ Oblast$/, '')} Oblast`;
  return { ...names, ...corrections };
}
