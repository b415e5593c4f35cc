import type { Ref } from 'react';
import { CountryModes, GameStates, GameType } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { LocationView } from '@/map/LocationView';
import { describeAskedPlace } from '@/quiz/cards/askedPlace';
import { type OptionButton, OptionsView } from '@/quiz/cards/OptionsView';
import { describeOption, getOptionParts } from '@/quiz/cards/optionTexts';
import type { QuestionLook } from '@/quiz/cards/QuestionLook';
import { useAppSelector } from '@/store/hooks';
import { OnlineActiveManager } from '../managers/OnlineActiveManager';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';

const { COLORS } = StyleConstants;

/** How the round's settings have places named; null while no question is shown. */
function useQuestionLook(): QuestionLook | null {
  const gameState = useAppSelector(active.getActiveGameState);
  const settings = useAppSelector(active.getActiveGameSettings);
  const showsResult = gameState === GameStates.ROUND_RESULTS;
  if (!showsResult && gameState !== GameStates.ACTIVE) return null;
  return {
    countryMode: settings?.countryMode ?? CountryModes.COUNTRY,
    showsCountry: settings?.showCountryForCapitals ?? false,
    isAnswered: showsResult,
    showsResult,
  };
}

/** Names the place to find on the map. */
export function OnlineLocationView({ ref }: { ref: Ref<HTMLDivElement> }) {
  const location = useAppSelector(active.getActiveQVStaticLocation);
  const look = useQuestionLook();
  if (!location || !look) return null;
  return <LocationView {...describeAskedPlace(location, look)} ref={ref} />;
}

/** The answers to choose from. */
export function OnlineOptionsView() {
  const orientation = useOrientation();
  const category = useAppSelector(active.getActiveRoundCategory);
  const target = useAppSelector(active.getActiveQVStaticLocation);
  const options = useAppSelector(active.getLocationOptions);
  const answer = useAppSelector(active.getOwnAnswer);
  const look = useQuestionLook();
  if (!target || !look) return null;

  const getColor = (option: QVStaticLocation) => {
    if (look.showsResult && option === target) return COLORS.SUCCESS;
    if (option.uuid !== answer?.locationId) return COLORS.PRIMARY;
    return look.showsResult ? COLORS.ERROR : COLORS.SELF;
  };
  const toButton = (option: QVStaticLocation): OptionButton => ({
    ...describeOption(option, look, { categoryType: category?.categoryType, orientation }),
    color: getColor(option),
    onSelect: () => OnlineActiveManager.setAnswer(option.getCoordinates(), option.uuid),
  });
  return (
    <OptionsView
      {...getOptionParts(look)}
      buttons={options?.map(toButton)}
      disabled={answer !== null || look.isAnswered}
      customQuestion={target.getCustomQuestion(GameType.OPTIONS) ?? category?.customQuestion}
      correctLocationId={look.isAnswered ? null : target.uuid}
    />
  );
}
