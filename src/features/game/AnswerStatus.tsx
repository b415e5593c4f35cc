import { GameMode, GameStates, ResultStatus } from '@/core/enumerations';
import { stringUtils } from '@/core/utils/stringUtils';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { Spoken } from '@/kit/Spoken';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from './gameSelectors';

/** Tells those who can't see the colours how the answer was. */
export function AnswerStatus() {
  const isShown = useAppSelector(
    ({ game }) =>
      game.gameState === GameStates.ROUND_RESULTS && game.settings?.gameMode !== GameMode.LOCAL_MULTIPLAYER,
  );
  const answer = useAppSelector(gameSelectors.getCurrentPlayerAnswer);
  const place = useAppSelector(gameSelectors.getCurrentLocation)?.title ?? '';
  const given = QVStaticLocation.getById(answer?.locationId)?.title;
  const distance = stringUtils.distanceString(answer?.distance);

  let text = localizedString('answer_off', { place, distance });
  if (answer?.resultStatus === ResultStatus.RIGHT) text = localizedString('answer_right', { place });
  if (answer?.resultStatus === ResultStatus.CLOSE)
    text = localizedString('answer_close', { place, distance });
  if (answer?.resultStatus === ResultStatus.WRONG && given) text = localizedString('answer_wrong', { given });
  return <Spoken text={isShown && answer ? text : null} />;
}
