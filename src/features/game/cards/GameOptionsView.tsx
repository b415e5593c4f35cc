import {
  CategoryTypes,
  CountryModes,
  GameMode,
  GameStates,
  GameType,
  LocationTypes,
  Orientation,
} from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { GameSettings } from '@/core/settings/GameSettings';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { type OptionButton, OptionsView } from '@/quiz/controls/OptionsView';
import { useAppSelector } from '@/store/hooks';
import { GameManager } from '../GameManager';
import { gameSelectors } from '../gameSelectors';
import { getSubtitle } from './getSubtitle';

const { COLORS, FONTSIZE, HEIGHT } = StyleConstants;

/** The answers to choose from in the current question. */
export function GameOptionsView({ uiVisible }: { uiVisible: boolean }) {
  const orientation = useOrientation();
  const options = useAppSelector(gameSelectors.getLocationOptions);
  const target = useAppSelector(gameSelectors.getCurrentLocation);
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  const answer = useAppSelector(gameSelectors.getCurrentPlayerAnswer);
  const gameState = useAppSelector((state) => state.game.gameState);
  const isMultiplayer = useAppSelector(
    (state) => state.game.settings?.gameMode === GameMode.LOCAL_MULTIPLAYER,
  );
  if (useAppSelector(gameSelectors.getCurrentGameType) !== GameType.OPTIONS) return null;

  const mode = GameSettings.getCountryMode();
  const isAnswered = gameState === GameStates.ROUND_RESULTS || gameState === GameStates.REVEALED;
  const showTitles = isAnswered || mode !== CountryModes.FLAG;
  const showFlags = isAnswered || mode === CountryModes.HYBRID || mode === CountryModes.FLAG;
  const largeFlag = orientation === Orientation.LANDSCAPE ? HEIGHT.SMALL_BUTTON : HEIGHT.BUTTON;

  const toButton = (option: QVStaticLocation): OptionButton => ({
    id: option.uuid,
    ...describe(option, mode, gameState, category?.categoryType),
    flag: option.getCountryFlagView(showTitles ? FONTSIZE.SUBTITLE : largeFlag),
    color: getColor(gameState, option === target, option.uuid === answer?.locationId, isMultiplayer),
    onSelect: () => GameManager.setAnswer(option.getCoordinates(), option),
  });

  return (
    <OptionsView
      buttons={gameState === GameStates.FINAL_RESULTS ? [] : options?.map(toButton)}
      disabled={answer !== null || isAnswered}
      customQuestion={target?.getCustomQuestion(GameType.OPTIONS) ?? category?.customQuestion}
      showTitles={showTitles}
      showFlags={showFlags}
      uiVisible={uiVisible}
      correctLocationId={isAnswered ? null : target?.uuid}
    />
  );
}

/** Several players may have chosen different answers, so only the right one stands out. */
function getColor(state: GameStates, isTarget: boolean, isAnswer: boolean, isMultiplayer: boolean): string {
  const showsResult = state === GameStates.ROUND_RESULTS;
  if (isTarget && (showsResult || state === GameStates.REVEALED)) return COLORS.SUCCESS;
  if (!isAnswer || state === GameStates.REVEALED) return COLORS.PRIMARY;
  if (!showsResult) return COLORS.SELF;
  return isMultiplayer ? COLORS.PRIMARY : COLORS.ERROR;
}

function describe(
  option: QVStaticLocation,
  mode: CountryModes,
  state: GameStates,
  categoryType: string | undefined,
): Pick<OptionButton, 'title' | 'subtitle' | 'countryTitle' | 'dependency'> {
  const { title, capitalLocation } = option;
  const subtitle = getSubtitle(option);
  const showsResult = state === GameStates.ROUND_RESULTS;
  if (option.locationType === LocationTypes.COUNTRY) {
    return mode === CountryModes.CAPITAL && capitalLocation
      ? {
          title: capitalLocation.title,
          subtitle: getSubtitle(capitalLocation),
          countryTitle: showsResult ? title : null,
        }
      : { title, subtitle, dependency: option.dependentLocation?.title };
  }
  const namesCountry =
    option.locationType === LocationTypes.CAPITAL &&
    categoryType === CategoryTypes.CAPITALS &&
    (showsResult || GameSettings.getShowCountryForCapitals());
  return { title, subtitle, countryTitle: namesCountry ? option.countryLocation?.title : null };
}
