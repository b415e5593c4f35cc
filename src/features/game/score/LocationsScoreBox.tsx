/*
 * Counts the questions of a round in one of two forms. Rounds scored by distance and shared rounds
 * get a single "started/all" box, while the others get three cells for right, open and wrong.
 * Until a question has been started there is nothing to show.
 */
import { ScoreModes } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { SpokenLabel } from '@/kit/Spoken';
import { StyledText } from '@/kit/StyledText';
import { localizedString } from '@/localisation/localizedString';
import { ResultCount } from '@/quiz/score/ResultCount';
import { ScoreBox } from '@/quiz/score/ScoreBox';
import { scoreStyles } from '@/quiz/score/scoreStyles';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';

const { COLORS, GAME } = StyleConstants;

/** The number of answered questions: out of all, or split into right, open and wrong ones. */
export function LocationsScoreBox() {
  // The active question counts as started and as open alike, so started and open overlap by one
  // while a question is being asked.
  const started = useAppSelector((state) => gameSelectors.getFinishedAndActiveGameTasks(state).length);
  const all = useAppSelector((state) => gameSelectors.getSortedGameTasks(state).length);
  const open = useAppSelector(gameSelectors.getNumIdleAndActiveGameTasks);
  const right = useAppSelector(gameSelectors.getNumResultsCorrect);
  const wrong = useAppSelector(gameSelectors.getNumResultsWrong);
  const isByDistance = useAppSelector(gameSelectors.getScoreMode) === ScoreModes.DISTANCE;
  const isMultiplayer = useAppSelector(gameSelectors.isShared);
  if (started === 0) return null;
  if (isByDistance || isMultiplayer) {
    return (
      <ScoreBox
        title={localizedString('Locations')}
        value={`${started}/${all}`}
        color={isMultiplayer ? COLORS.DARK_OVERLAY : undefined}
        style={isMultiplayer ? scoreStyles.pill : undefined}
      />
    );
  }
  // The three numbers needn't add up to all questions: a tap that hit no country is neither right
  // nor wrong. After three of ten answers they can read 1, 7 and 1.
  return (
    <div style={scoreStyles.cells}>
      <ResultCount isRight count={right} />
      <div style={scoreStyles.cell}>
        <StyledText center size={GAME.SCORE_VIEW_LABEL_VALUE_FONTSIZE}>
          <SpokenLabel>{localizedString('spoken_open')}</SpokenLabel>
          {open}
        </StyledText>
      </div>
      <ResultCount isRight={false} count={wrong} />
    </div>
  );
}
