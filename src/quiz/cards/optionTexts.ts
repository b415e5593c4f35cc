/*
 * Works out what the option buttons of a question show, from the look of the question and the
 * static data of each place. One function decides for the whole question whether names and flags
 * are visible; another builds the data of a single option and uses that decision only to size its
 * flag. The texts are filled in even while names are hidden, so a view has to respect both
 * results.
 */
import { CategoryTypes, CountryModes, LocationTypes, Orientation } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { getAskedCapital } from '../rounds/getAskedCapital';
import { getSubtitle } from './askedPlace';
import type { OptionButton, OptionsViewProps } from './OptionsView';
import type { QuestionLook } from './QuestionLook';

const { FONTSIZE, HEIGHT } = StyleConstants;

/** Whether the options of a question show names, flags or both. */
export function getOptionParts({ countryMode, isAnswered }: QuestionLook) {
  // In `FLAG` mode only flags show before the answer, and names join them once it is given.
  // `HYBRID` shows both from the start.
  return {
    showTitles: isAnswered || countryMode !== CountryModes.FLAG,
    showFlags: isAnswered || countryMode === CountryModes.HYBRID || countryMode === CountryModes.FLAG,
  } satisfies OptionsViewProps;
}

/** The texts and the flag of an option. A flag without a name is large. */
export function describeOption(
  option: QVStaticLocation,
  look: QuestionLook,
  { categoryType, orientation }: { categoryType: string | undefined; orientation: Orientation },
): Omit<OptionButton, 'state' | 'onSelect'> {
  const largeFlag = orientation === Orientation.LANDSCAPE ? HEIGHT.SMALL_BUTTON : HEIGHT.BUTTON;
  return {
    id: option.uuid,
    flag: option.getCountryFlagView(getOptionParts(look).showTitles ? FONTSIZE.SUBTITLE : largeFlag),
    ...getTexts(option, look, categoryType),
  };
}

function getTexts(
  option: QVStaticLocation,
  { countryMode, showsResult, showsCountry }: QuestionLook,
  categoryType: string | undefined,
): Pick<OptionButton, 'title' | 'subtitle' | 'countryTitle' | 'dependency'> {
  const { title } = option;
  const capital = getAskedCapital(option, countryMode);
  // Here the option is a country but its capital is asked for. The capital becomes the title, and
  // the country's own name waits for the result.
  if (capital)
    return {
      title: capital.title,
      subtitle: getSubtitle(capital),
      countryTitle: showsResult ? title : null,
    };
  const subtitle = getSubtitle(option);
  if (option.locationType === LocationTypes.COUNTRY)
    return { title, subtitle, dependency: option.dependentLocation?.title };
  // Outside the capitals category a capital gets no country title here, even with the result
  // showing.
  const namesCountry =
    option.locationType === LocationTypes.CAPITAL &&
    categoryType === CategoryTypes.CAPITALS &&
    (showsResult || showsCountry);
  return { title, subtitle, countryTitle: namesCountry ? option.countryLocation?.title : null };
}
