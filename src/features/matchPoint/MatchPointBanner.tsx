import { localizedString } from '@/localisation/localizedString';
import { RunCard } from '@/quiz/runs/RunCard';
import { useAppSelector } from '@/store/hooks';
import { MatchPointManager } from './MatchPointManager';
import type { MatchPointResult } from './matchPointReducer';

const start = () => MatchPointManager.startRun();

export function IntroBanner() {
  const best = useAppSelector((state) => state.settings.MATCH_POINT_BEST);
  const last = useAppSelector((state) => state.settings.MATCH_POINT_LAST);
  return (
    <RunCard
      isIntro
      title={localizedString('home_tile_matchpoint')}
      text={localizedString('match_point_howto')}
      stats={[
        { label: localizedString('match_point_stat_best'), value: best, primary: true },
        { label: localizedString('match_point_stat_last'), value: last },
      ]}
      startTitle={localizedString('match_point_start')}
      startTestID="MP_START_BUTTON"
      onStart={start}
      testID="MP_INTRO_BANNER"
    />
  );
}

export function ResultBanner({ result }: { result: MatchPointResult }) {
  const { score, roundsCleared, bestScore, newBest } = result;
  return (
    <RunCard
      isIntro={false}
      title={localizedString('home_tile_matchpoint')}
      stats={[
        { label: localizedString('match_point_stat_score'), value: score, primary: true },
        { label: localizedString('match_point_stat_rounds'), value: roundsCleared },
        { label: localizedString('match_point_stat_best'), value: bestScore, isNewBest: newBest },
      ]}
      startTitle={localizedString('match_point_play_again')}
      onStart={start}
      testID="MP_RESULT_BANNER"
    />
  );
}
