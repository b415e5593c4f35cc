import { countries } from '../lib/countries.mjs';
import { authored, readJson } from '../lib/files.mjs';
import { idOf } from '../lib/ids.mjs';
import { countryId } from './countries.mjs';

/** Categories of countries and of their capitals, by continent and by other common groups. */
export function groupCategories() {
  return readJson(authored, 'country-groups.json').flatMap((group) => {
    const members = countries.filter((country) => isMember(group, country));
    const shared = {
      mapType: group.mapType,
      priority: group.priority,
      box: group.box,
      shorttitles: group.short,
      // Continents have levels even when they are short, as the journey only goes on after a completed level.
      levelsEnabled: Boolean(group.continent),
    };
    const { uuid = idOf('category', `countries/${group.key}`), ...titles } = group.countries;
    const result = [
      {
        ...shared,
        uuid,
        topic: 'countries',
        categoryType: 'countries',
        titles,
        locations: members.map(({ code }) => countryId(code)),
      },
    ];
    if (group.capitals) {
      result.push({
        ...shared,
        uuid: idOf('category', `capitals/${group.key}`),
        topic: 'capitals',
        categoryType: 'capitals',
        titles: group.capitals,
        locations: members
          .filter(({ capital, code }) => capital && !group.capitalsElsewhere?.includes(code))
          .map(({ code }) => idOf('capital', code)),
      });
    }
    return result;
  });
}

/** `also` names countries on two continents, `capitalsElsewhere` those of them whose capital lies on the other one. */
function isMember({ all, members, continent, also = [] }, country) {
  if (all) return true;
  return members
    ? members.includes(country.code)
    : country.continent === continent || also.includes(country.code);
}
