import { localizedString } from '@/localisation/localizedString';
import { RunCard } from '@/quiz/runs/RunCard';
import { useAppSelector } from '@/store/hooks';
import { TheLinkManager } from './TheLinkManager';
import { selectLinkScore, selectLinkScored } from './theLinkSelectors';

const start = () => TheLinkManager.startRun();

export function IntroBanner() {
  const best = useAppSelector((state) => state.settings.THE_LINK_BEST);
  const last = useAppSelector((state) => state.settings.THE_LINK_RUNS[0]?.score ?? 0);
  return (
    <RunCard
      isIntro
      title={localizedString('home_tile_thelink')}
      text={localizedString('the_link_howto')}
      stats={[
        { label: localizedString('the_link_stat_best'), value: best, primary: true },
        { label: localizedString('the_link_stat_last'), value: last },
      ]}
      startTitle={localizedString('the_link_start')}
      startTestID="THE_LINK_START"
      onStart={start}
      testID="THE_LINK_INTRO_BANNER"
    />
  );
}

export function ResultBanner({ isBest }: { isBest: boolean }) {
  const best = useAppSelector((state) => state.settings.THE_LINK_BEST);
  const run = useAppSelector((state) => state.settings.THE_LINK_RUNS[0]);
  const score = useAppSelector(selectLinkScore);
  const cleared = useAppSelector((state) => selectLinkScored(state).filter(({ correct }) => correct).length);
  return (
    <RunCard
      isIntro={false}
      title={localizedString('the_link_run_complete')}
      stats={[
        { label: localizedString('the_link_stat_this_run'), value: run?.score ?? score, primary: true },
        { label: localizedString('the_link_stat_cleared'), value: run?.countriesCleared ?? cleared },
        { label: localizedString('the_link_stat_best'), value: best, isNewBest: isBest },
      ]}
      startTitle={localizedString('the_link_play_again')}
      onStart={start}
      testID="THE_LINK_RESULT_BANNER"
    />
  );
}
