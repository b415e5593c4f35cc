import { type CSSProperties, useMemo, useState, useSyncExternalStore } from 'react';
import { DeviceUtils } from '@/core/DeviceUtils';
import { Orientation } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { appStyles } from '@/kit/appStyles';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { LoadingView } from '@/kit/LoadingView';
import { Spoken } from '@/kit/Spoken';
import { localizedString } from '@/localisation/localizedString';
import { onWindowResize } from '@/platform/windowEdges';
import { CloseButton } from '@/quiz/controls/CloseButton';
import { ConfirmButton } from '@/quiz/controls/ConfirmButton';
import { useShake } from '@/quiz/effects/useShake';
import { NewBest } from '@/quiz/runs/NewBest';
import { RunLayer } from '@/quiz/runs/RunLayer';
import { RunNextButton } from '@/quiz/runs/RunNextButton';
import { useRunScreen } from '@/quiz/runs/useRunScreen';
import { useAppSelector, useLaterSelector } from '@/store/hooks';
import type { RootState } from '@/store/store';
import { LandmarkBanner } from './LandmarkBanner';
import { LandmarkImageChallengeManager } from './LandmarkImageChallengeManager';
import { LandmarkMapView } from './LandmarkMapView';
import { LandmarkScoreView } from './LandmarkScoreView';
import { LandmarkStage } from './LandmarkStage';
import classes from './landmark.module.css';
import { buildRealLandmarkCountries, scoreCountry } from './landmarkDeck';
import {
  selectLicCurrentRound,
  selectLicImagesShown,
  selectLicLastResult,
  selectLicPending,
  selectLicReveal,
  selectLicScore,
  selectLicScored,
  selectLicStatus,
  selectLicWrongGuesses,
} from './landmarkImageChallengeReducer';
import { getLandmarkCardBottom, getLandmarkLayout, LANDMARK_CARD_MARGIN } from './landmarkLayout';
import { RevealView } from './RevealView';
import { sampleDeck } from './sampleDeck';

const { COLORS, CORNER_RADIUS_TILE, FLOATING_SHADOW, PADDING } = StyleConstants;

const tuning = () => SettingsManager.getConfiguration().LANDMARK_IMAGE_CHALLENGE;

/** The game in which the player finds the country that the pictures show. */
export function LandmarkImageChallengeScreen() {
  const status = useAppSelector(selectLicStatus);
  const hasReveal = useLaterSelector((state) => selectLicReveal(state) !== null);
  const isNewBest = useLaterSelector(
    ({ settings }) => status === 'finished' && settings.LANDMARK_IMAGE_CHALLENGE_RUNS[0]?.isBest,
  );
  const [isPreparing, setIsPreparing] = useState(false);
  const close = useRunScreen(() => LandmarkImageChallengeManager.reset());
  const { padding, pictures, corner, nextAbove } = useLayout();
  const shaken = useShake<HTMLDivElement>(useLaterSelector(countMisses));

  const isWaiting = isPreparing && status === 'idle';

  const start = async () => {
    const countries = buildRealLandmarkCountries();
    setIsPreparing(true);
    await LandmarkImageChallengeManager.startRun(countries.length > 0 ? countries : sampleDeck);
    setIsPreparing(false);
  };
  return (
    <main style={appStyles.darkView} data-testid="landmark_image_challenge_screen">
      <LandmarkMapView padding={padding} />
      {status === 'running' && (
        <>
          <div ref={shaken} className={classes.pictures} style={pictures}>
            {hasReveal ? <Reveal /> : <Stage />}
            <Verdict />
          </div>
          <RunLayer place="hud">
            <Score />
          </RunLayer>
          <RunLayer place="next" above={nextAbove}>
            <Action />
          </RunLayer>
        </>
      )}
      {isWaiting && (
        <div className={classes.pictures} style={pictures} data-testid="LIC_PREPARING">
          <LoadingView light />
        </div>
      )}
      {status !== 'running' && !isWaiting && (
        <RunLayer key={status} place="cards">
          <LandmarkBanner onStart={start} />
        </RunLayer>
      )}
      {isNewBest && <NewBest />}
      <CloseButton onPress={close} style={corner} />
    </main>
  );
}

/** The pictures are below the map on an upright screen, and beside it on a wide one. */
function useLayout() {
  const insets = useSafeArea();
  const isWide = useOrientation() === Orientation.LANDSCAPE;
  const width = useSyncExternalStore(onWindowResize, DeviceUtils.getWidth);
  const height = useSyncExternalStore(onWindowResize, DeviceUtils.getHeight);
  const layout = useMemo(() => getLandmarkLayout(insets, width, height), [insets, width, height]);
  const bottom = getLandmarkCardBottom(insets.bottom);
  const pictures: CSSProperties = {
    ...FLOATING_SHADOW,
    ...layout.picture,
    bottom,
    left: insets.left + LANDMARK_CARD_MARGIN,
    borderRadius: CORNER_RADIUS_TILE,
  };
  const corner = { top: insets.top + PADDING.STANDARD, left: insets.left + PADDING.STANDARD };
  return { ...layout, pictures, corner, nextAbove: bottom + (isWide ? 0 : layout.picture.height) };
}

function Stage() {
  const country = useLaterSelector(selectLicCurrentRound);
  const shownCount = useLaterSelector(selectLicImagesShown);
  if (!country) return null;
  const { maxCluesPerCountry, imageIntervalMs, finalClueCountdownMs } = tuning();
  return (
    <LandmarkStage
      key={country.countryId}
      landmarks={country.landmarks}
      shownCount={shownCount}
      maxClues={Math.min(maxCluesPerCountry, country.landmarks.length)}
      clueIntervalMs={imageIntervalMs}
      finalCountdownMs={finalClueCountdownMs}
    />
  );
}

const countMisses = (state: RootState) =>
  selectLicWrongGuesses(state) + 10 * selectLicScored(state).filter(({ correct }) => !correct).length;

/** Draws a frame in the colour of the result and tells it to screen readers. */
function Verdict() {
  const reveal = useLaterSelector(selectLicReveal);
  const borderColor = reveal?.correct ? COLORS.SUCCESS : COLORS.ERROR;
  return (
    <>
      {reveal && <i className={classes.verdict} style={{ borderColor }} />}
      <Spoken
        text={
          reveal &&
          localizedString(reveal.correct ? 'answer_right' : 'answer_missed', { place: reveal.countryName })
        }
      />
    </>
  );
}

const stopCountdown = () => LandmarkImageChallengeManager.cancelRevealAutoAdvance();

function Reveal() {
  const reveal = useLaterSelector(selectLicReveal);
  if (!reveal) return null;
  return <RevealView landmarks={reveal.landmarks} startIndex={reveal.startIndex} onSwipe={stopCountdown} />;
}

function Score() {
  const score = useLaterSelector(selectLicScore);
  const cluesShown = useLaterSelector(selectLicImagesShown);
  const wrongGuesses = useLaterSelector(selectLicWrongGuesses);
  const last = useLaterSelector((state) => (selectLicReveal(state) ? selectLicLastResult(state) : null));
  return (
    <LandmarkScoreView
      score={score}
      pot={scoreCountry({ cluesShown, wrongGuesses }, tuning())}
      resultPoints={last?.correct ? last.points : null}
      resultMissed={last?.correct === false}
    />
  );
}

/** The button that confirms the chosen country, or continues after the reveal. */
function Action() {
  const hasChoice = useLaterSelector((state) => selectLicPending(state) !== null);
  const reveal = useLaterSelector(selectLicReveal);
  if (reveal) {
    return (
      <RunNextButton
        onPress={() => LandmarkImageChallengeManager.continueAfterReveal()}
        delay={tuning().revealAutoMs}
        isAdvancing={reveal.autoAdvancing}
      />
    );
  }
  return hasChoice && <ConfirmButton onPress={() => LandmarkImageChallengeManager.confirmSelection()} />;
}
