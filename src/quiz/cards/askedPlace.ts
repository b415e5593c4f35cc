import { CountryModes, GameType, LocationTypes } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { LocationViewProps } from '@/map/LocationView';
import { getAskedCapital } from '../rounds/getAskedCapital';
import type { QuestionLook } from './QuestionLook';

const { HEIGHT } = StyleConstants;

/** The line under a name. Left out if it is the country of a capital, which would give the answer away. */
export function getSubtitle({ subtitle, countryLocation }: QVStaticLocation): string | null {
  return subtitle && subtitle !== countryLocation?.title ? subtitle : null;
}

/** Describes the place to find on the map, as props for `LocationView`. */
export function describeAskedPlace(asked: QVStaticLocation, look: QuestionLook): LocationViewProps {
  const { countryMode, showsResult, showsCountry } = look;
  const location = getAskedCapital(asked, countryMode) ?? asked;
  const namesCountry = showsResult || (location === asked && showsCountry);
  const isCapital = location.locationType === LocationTypes.CAPITAL;
  return {
    locationId: location.uuid,
    title: location.title,
    subtitle: getSubtitle(location),
    countryTitle: isCapital && namesCountry ? location.countryLocation?.title : null,
    disputed: location.disputed,
    customQuestion: location.getCustomQuestion(GameType.MAP),
    ...(location.locationType === LocationTypes.COUNTRY
      ? describeCountry(location, look)
      : describeOther(location)),
  };
}

/** A country is named by its name, its flag or both; once answered, by both. */
function describeCountry(
  country: QVStaticLocation,
  { countryMode: mode, isAnswered }: QuestionLook,
): LocationViewProps {
  const hasFlag = country.getCountryFlagWidth(1) > 0;
  const showTitle = mode !== CountryModes.FLAG || !hasFlag || isAnswered;
  const showFlag = hasFlag && (mode === CountryModes.HYBRID || mode === CountryModes.FLAG || isAnswered);
  return {
    showTitle,
    showFlag,
    flag: country.getCountryFlagView(showTitle ? HEIGHT.SMALL_BUTTON : HEIGHT.STACKED_BUTTON),
    dependency: country.dependentLocation?.title,
  };
}

function describeOther(location: QVStaticLocation): LocationViewProps {
  const hasQuestion = location.getCustomQuestion(GameType.MAP) !== null;
  return { showQuestion: hasQuestion, showTitle: !hasQuestion };
}
