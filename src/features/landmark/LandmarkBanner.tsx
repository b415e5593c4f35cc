import illustration from '@/assets/illustrations/LandmarkImagesIllustration.svg';
import { localizedString } from '@/localisation/localizedString';
import { RunCard } from '@/quiz/runs/RunCard';
import { useAppSelector } from '@/store/hooks';
import { selectLicScore, selectLicScored, selectLicStatus } from './landmarkImageChallengeReducer';

/** The card before and after a run. */
export function LandmarkBanner({ onStart }: { onStart: () => void }) {
  const isIntro = useAppSelector((state) => selectLicStatus(state) === 'idle');
  const best = useAppSelector((state) => state.settings.LANDMARK_IMAGE_CHALLENGE_BEST);
  const last = useAppSelector((state) => state.settings.LANDMARK_IMAGE_CHALLENGE_RUNS[0]);
  const score = useAppSelector(selectLicScore);
  const scored = useAppSelector(selectLicScored);
  const cleared = last?.countriesCleared ?? scored.filter(({ correct }) => correct).length;
  const highscore = { label: localizedString('run_highscore'), value: best, primary: true };
  return (
    <RunCard
      isIntro={isIntro}
      hero={illustration}
      kicker={isIntro ? undefined : localizedString('run_complete')}
      title={localizedString('home_tile_landmark')}
      text={isIntro ? localizedString('lic_howto') : undefined}
      stats={
        isIntro
          ? [highscore, { label: localizedString('lic_last_score'), value: last?.score ?? 0 }]
          : [
              { ...highscore, isNewBest: last?.isBest },
              { label: localizedString('run_this_run'), value: last?.score ?? score },
              {
                label: localizedString('run_cleared'),
                value: cleared,
                of: last?.locations ?? scored.length,
              },
            ]
      }
      startTitle={localizedString(isIntro ? 'run_start' : 'run_play_again')}
      startTestID="LIC_START_BUTTON"
      onStart={onStart}
      testID="LIC_INTRO_BANNER"
    />
  );
}
