/*
 * Turns the options of the current question into buttons and sends a chosen one to the game
 * manager as the answer. Everything shown is derived from the store on each render, and nothing is
 * kept here. A press changes the store, which brings the new answer and game state back as colours
 * and as disabled buttons.
 */
import { GameMode, GameStates, GameType } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { type OptionButton, OptionsView } from '@/quiz/cards/OptionsView';
import { describeOption, getOptionParts } from '@/quiz/cards/optionTexts';
import { useAppSelector } from '@/store/hooks';
import { GameManager } from '../GameManager';
import { gameSelectors } from '../gameSelectors';
import { getQuestionLook } from './questionLook';

const { COLORS } = StyleConstants;

interface Props {
  uiVisible: boolean;
  /**
   * Called at the moment of a press, not while rendering; if it returns false, the press has no
   * effect.
   */
  takesAnswers: () => boolean;
}

/** The answers to choose from in the current question. */
export function GameOptionsView({ uiVisible, takesAnswers }: Props) {
  const orientation = useOrientation();
  const options = useAppSelector(gameSelectors.getLocationOptions);
  const target = useAppSelector(gameSelectors.getCurrentLocation);
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  const answer = useAppSelector(gameSelectors.getCurrentPlayerAnswer);
  const gameState = useAppSelector((state) => state.game.gameState);
  const isMultiplayer = useAppSelector(
    (state) => state.game.settings?.gameMode === GameMode.LOCAL_MULTIPLAYER,
  );
  // Returns after the other hooks, since React needs the same hooks in the same order on every
  // render, also for questions without options.
  if (useAppSelector(gameSelectors.getCurrentGameType) !== GameType.OPTIONS) return null;

  const look = getQuestionLook(gameState);
  // The target is recognised by object identity, so options and target must come from the same set
  // of location objects. The answer holds just an id and is compared by uuid.
  const toButton = (option: QVStaticLocation): OptionButton => ({
    ...describeOption(option, look, { categoryType: category?.categoryType, orientation }),
    color: getColor(gameState, option === target, option.uuid === answer?.locationId, isMultiplayer),
    onSelect: () => {
      if (takesAnswers()) GameManager.setAnswer(option.getCoordinates(), option);
    },
  });
  return (
    <OptionsView
      {...getOptionParts(look)}
      buttons={gameState === GameStates.FINAL_RESULTS ? [] : options?.map(toButton)}
      disabled={answer !== null || look.isAnswered}
      customQuestion={target?.getCustomQuestion(GameType.OPTIONS) ?? category?.customQuestion}
      uiVisible={uiVisible}
      correctLocationId={look.isAnswered ? null : target?.uuid}
    />
  );
}

/** Several players may have chosen different answers, so only the right one stands out. */
function getColor(state: GameStates, isTarget: boolean, isAnswer: boolean, isMultiplayer: boolean): string {
  // The order of the checks matters: the right option turns SUCCESS before anything asks whether
  // it was chosen. A wrong choice goes from SELF while the question is active to ERROR on the
  // result, but to PRIMARY when several players share the round.
  const showsResult = state === GameStates.ROUND_RESULTS;
  if (isTarget && (showsResult || state === GameStates.REVEALED)) return COLORS.SUCCESS;
  if (!isAnswer || state === GameStates.REVEALED) return COLORS.PRIMARY;
  if (!showsResult) return COLORS.SELF;
  return isMultiplayer ? COLORS.PRIMARY : COLORS.ERROR;
}
