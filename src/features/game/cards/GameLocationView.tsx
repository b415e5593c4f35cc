import type { Ref } from 'react';
import { CountryModes, GameStates, GameType, LocationTypes } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { GameSettings } from '@/core/settings/GameSettings';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { LocationView, type LocationViewProps } from '@/map/LocationView';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';
import { getSubtitle } from './getSubtitle';

const { HEIGHT } = StyleConstants;

interface Props {
  uiVisible: boolean;
  /** Gets an element that is as high as the card. */
  ref?: Ref<HTMLDivElement>;
}

/** Names the place to find on the map. */
export function GameLocationView({ uiVisible, ref }: Props) {
  const location = useAppSelector(gameSelectors.getCurrentLocation);
  const gameState = useAppSelector((state) => state.game.gameState);
  if (gameState === GameStates.FINAL_RESULTS) return null;
  return <LocationView {...(location && describe(location, gameState))} uiVisible={uiVisible} ref={ref} />;
}

function describe(asked: QVStaticLocation, gameState: GameStates): LocationViewProps {
  const mode = GameSettings.getCountryMode();
  const isByCapital = mode === CountryModes.CAPITAL && asked.locationType === LocationTypes.COUNTRY;
  const location = (isByCapital && asked.capitalLocation) || asked;
  const showsResult = gameState === GameStates.ROUND_RESULTS;
  const namesCountry = showsResult || (location === asked && GameSettings.getShowCountryForCapitals());
  const isCapital = location.locationType === LocationTypes.CAPITAL;
  return {
    locationId: location.uuid,
    title: location.title,
    subtitle: getSubtitle(location),
    countryTitle: isCapital && namesCountry ? location.countryLocation?.title : null,
    disputed: location.disputed,
    customQuestion: location.getCustomQuestion(GameType.MAP),
    ...(location.locationType === LocationTypes.COUNTRY
      ? describeCountry(location, mode, showsResult || gameState === GameStates.REVEALED)
      : describeOther(location)),
  };
}

/** By its name, its flag or both; the result shows both. */
function describeCountry(
  country: QVStaticLocation,
  mode: CountryModes,
  isAnswered: boolean,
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
