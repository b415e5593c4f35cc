import { faBolt } from '@fortawesome/free-solid-svg-icons';
import { StyleConstants } from '@/core/look/StyleConstants';
import { localizedString } from '@/localisation/localizedString';
import { HudPill, RunHud } from '@/quiz/runs/RunHud';
import { useLaterSelector } from '@/store/hooks';
import { STREAK_PILL_MIN } from './matchPointRules';
import {
  selectMpLives,
  selectMpRoundType,
  selectMpScore,
  selectMpStatus,
  selectMpStreak,
  selectMpTimeRemaining,
} from './matchPointSelectors';

const { GOLD, RED, WHITE } = StyleConstants.COLORS;
/** The last seconds are shown in red. */
const LAST_SECONDS = 3;

export function MatchPointHUD({ testID }: { testID: string }) {
  const lives = useLaterSelector(selectMpLives);
  const score = useLaterSelector(selectMpScore);
  const streak = useLaterSelector(selectMpStreak);
  return (
    <RunHud
      lives={lives}
      score={score}
      streak={streak}
      streakFrom={STREAK_PILL_MIN}
      testID={testID}
      streakTestID="MP_STREAK_PILL"
      gainTestID="MP_HEART_GAIN"
    >
      <TimerPill />
    </RunHud>
  );
}

function TimerPill() {
  const left = useLaterSelector(selectMpTimeRemaining);
  const isRunning = useLaterSelector(
    (state) => selectMpStatus(state) === 'running' && selectMpRoundType(state) === 'timed',
  );
  if (!isRunning || left === null) return null;
  return (
    <HudPill
      label={localizedString('spoken_time')}
      icon={faBolt}
      iconColor={GOLD}
      color={left <= LAST_SECONDS ? RED : WHITE}
      testID="MP_TIMER_PILL"
    >{`${left}s`}</HudPill>
  );
}
