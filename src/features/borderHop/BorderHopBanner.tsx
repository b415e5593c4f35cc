import { faFlagCheckered } from '@fortawesome/free-solid-svg-icons';
import { localizedString } from '@/localisation/localizedString';
import { RunCard } from '@/quiz/runs/RunCard';
import { useAppSelector } from '@/store/hooks';
import { BorderHopManager } from './BorderHopManager';
import { type BorderHopResult, selectBhResult } from './borderHopReducer';

const ENDINGS = {
  out_of_hops: 'bh_out_of_hops',
  stuck: 'bh_journey_stuck',
  dead_end: 'bh_journey_complete',
} as const satisfies Record<BorderHopResult['endReason'], string>;

const start = () => BorderHopManager.startJourney();

export function IntroBanner() {
  const best = useAppSelector((state) => state.settings.BORDER_HOP_BEST_LEGS);
  const last = useAppSelector((state) => state.settings.BORDER_HOP_LAST_LEGS);
  return (
    <RunCard
      isIntro
      title={localizedString('bh_title')}
      text={localizedString('bh_howto')}
      stats={[
        { label: localizedString('bh_stat_best'), value: best, primary: true },
        { label: localizedString('bh_stat_last'), value: last },
      ]}
      startTitle={localizedString('bh_start')}
      startTestID="BH_START_BUTTON"
      onStart={start}
      testID="BH_INTRO_BANNER"
    />
  );
}

/** The result: why the journey has ended, and how far it went. */
export function ResultBanner() {
  const result = useAppSelector(selectBhResult);
  if (!result) return null;
  const { legsCompleted, totalCountries, bestLegs, newBest, endReason } = result;
  return (
    <RunCard
      isIntro={false}
      icon={faFlagCheckered}
      title={localizedString('bh_journey_over')}
      text={localizedString(ENDINGS[endReason])}
      stats={[
        { label: localizedString('bh_stat_legs'), value: legsCompleted, primary: true },
        { label: localizedString('bh_stat_countries'), value: totalCountries },
        { label: localizedString('bh_stat_best'), value: bestLegs, isNewBest: newBest },
      ]}
      startTitle={localizedString('bh_new_journey')}
      onStart={start}
      testID="BH_RESULT_BANNER"
    />
  );
}
