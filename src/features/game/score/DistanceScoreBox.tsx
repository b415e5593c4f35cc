/*
 * Shows how far the current player's answer lay from the asked place, coloured by its result
 * status. It needs both the ROUND_RESULTS state and an answer, so it stays away while the question
 * is open.
 */
import { GameStates, ResultStatus } from '@/core/enumerations';
import { staticData } from '@/core/look/staticData';
import { stringUtils } from '@/core/utils/stringUtils';
import { localizedString } from '@/localisation/localizedString';
import { ScoreBox } from '@/quiz/score/ScoreBox';
import { scoreStyles } from '@/quiz/score/scoreStyles';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';

/** The distance between answer and place, in rounds that are scored by it. */
export function DistanceScoreBox({ isPill = false }: { isPill?: boolean }) {
  const showsResult = useAppSelector((state) => state.game.gameState === GameStates.ROUND_RESULTS);
  const answer = useAppSelector(gameSelectors.getCurrentPlayerAnswer);
  if (!showsResult || !answer) return null;
  const { resultStatus, distance } = answer;
  // Answers judged plainly RIGHT or WRONG get no distance. Every other status does, and a distance
  // of exactly 0 earns the star.
  if (resultStatus === ResultStatus.RIGHT || resultStatus === ResultStatus.WRONG) return null;
  return (
    <ScoreBox
      title={localizedString('Distance')}
      value={stringUtils.distanceString(distance)}
      hasStar={distance === 0}
      color={staticData.getColorForResultStatus(resultStatus)}
      style={isPill ? scoreStyles.pill : undefined}
    />
  );
}
