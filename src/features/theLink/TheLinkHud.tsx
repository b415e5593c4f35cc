import { faBolt } from '@fortawesome/free-solid-svg-icons';
import { useEffect, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { localizedString } from '@/localisation/localizedString';
import { HudPill, RunHud } from '@/quiz/runs/RunHud';
import { RunTimers } from '@/quiz/runs/RunTimers';
import { Stopwatch } from '@/quiz/runs/Stopwatch';
import { useLaterSelector } from '@/store/hooks';
import { STREAK_PILL_MIN, speedBonus } from './theLinkRules';
import {
  selectLinkClueIso3,
  selectLinkLives,
  selectLinkReveal,
  selectLinkScore,
  selectLinkStreak,
} from './theLinkSelectors';

const { GOLD } = StyleConstants.COLORS;

export function TheLinkHud({ testID }: { testID: string }) {
  const lives = useLaterSelector(selectLinkLives);
  const score = useLaterSelector(selectLinkScore);
  const streak = useLaterSelector(selectLinkStreak);
  const isOpen = useLaterSelector((state) => selectLinkReveal(state) === null);
  const round = useLaterSelector((state) => selectLinkClueIso3(state).join());
  return (
    <RunHud
      lives={lives}
      score={score}
      streak={streak}
      streakFrom={STREAK_PILL_MIN}
      testID={testID}
      streakTestID="LINK_STREAK_PILL"
      gainTestID="LINK_HEART_GAIN"
    >
      {isOpen && <BonusPill key={round} />}
    </RunHud>
  );
}

/** The bonus that an answer would give now. */
function BonusPill() {
  const [bonus, setBonus] = useState(() => speedBonus(0));
  useEffect(() => {
    const time = new Stopwatch();
    time.restart();
    const timers = new RunTimers<'second'>();
    timers.repeat('second', 1000, () => setBonus(speedBonus(time.elapsed)));
    return () => {
      timers.clear();
      time.stop();
    };
  }, []);
  if (bonus <= 0) return null;
  return (
    <HudPill
      label={localizedString('spoken_bonus')}
      icon={faBolt}
      iconColor={GOLD}
      color={GOLD}
      testID="LINK_BONUS_PILL"
    >{`+${bonus}`}</HudPill>
  );
}
