import { AudioManager } from '@/core/AudioManager';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { recordDay } from '@/data/recordRoundCompletion';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { loadImage } from '@/platform/images';
import { withTimeout } from '@/platform/withTimeout';
import { RunRecorder } from '@/quiz/runs/RunRecorder';
import { RunTimers } from '@/quiz/runs/RunTimers';
import { recordRun } from '@/quiz/runs/runHistory';
import { store } from '@/store/store';
import { buildDeck, fitsPictures, scoreCountry } from './landmarkDeck';
import { type LandmarkCountry, type LandmarkSelection, licActions } from './landmarkImageChallengeReducer';

/** A run starts after this time even if its first picture hasn't loaded, ms. */
const PICTURE_PATIENCE = 5000;

const run = () => store.getState().landmarkImageChallenge;
const storeRun = () => recordRun('LANDMARK_IMAGE_CHALLENGE', run().scored);
const tuning = () => SettingsManager.getConfiguration().LANDMARK_IMAGE_CHALLENGE;

/** Runs the game. Only this class changes the `landmarkImageChallenge` slice. */
export class LandmarkImageChallenge {
  private readonly timers = new RunTimers<'clue' | 'reveal'>();
  private readonly recorder = new RunRecorder(ENGAGEMENT_MODE.LANDMARK);
  /** The settings of the game, which stay the same during a run. */
  private config = tuning();
  /** Identifies the start that is waiting for its picture. A reset makes it invalid. */
  private start: symbol | null = null;

  /** Starts a run when its first picture has loaded. */
  async startRun(countries: readonly LandmarkCountry[]): Promise<void> {
    if (this.start || run().status === 'running') return;
    const config = tuning();
    const { minLandmarksPerCountry: minLandmarks, maxCluesPerCountry: maxLandmarks, lives } = config;
    const deck = buildDeck(countries, { minLandmarks, maxLandmarks });
    if (deck.length === 0) return;

    const start = Symbol();
    this.start = start;
    const picture = deck[0].landmarks[0]?.imageUrl;
    if (picture) await withTimeout(loadImage(picture), PICTURE_PATIENCE, false);
    if (this.start !== start) return;
    this.start = null;

    this.config = config;
    this.recorder.start();
    store.dispatch(licActions.runStarted(deck, lives));
    this.scheduleClue();
  }

  selectCountry({ countryId, coordinate, filter = null }: LandmarkSelection): void {
    if (!this.getCountry() || run().reveal || isEliminated(countryId)) return;
    AudioManager.playSoundAfterColors('PIN');
    store.dispatch(licActions.countrySelected({ countryId, coordinate, filter }));
  }

  confirmSelection(): void {
    const { pending } = run();
    const country = this.getCountry();
    if (!country || !pending || isEliminated(pending.countryId)) return;
    recordDay();
    if (isRight(pending, country)) {
      this.scoreCorrect(country);
      return;
    }
    store.dispatch(licActions.guessWrong(pending));
    if (this.getPot() <= this.config.potFloor) this.failRound(country);
    else AudioManager.playSoundAfterColors('FAIL');
  }

  /** The player looks at the pictures, so the next country doesn't start automatically. */
  cancelRevealAutoAdvance(): void {
    if (!this.timers.isRunning('reveal')) return;
    this.timers.stop('reveal');
    store.dispatch(licActions.revealAutoCancelled());
  }

  /** Continues with the next country, or ends the run when no life is left. */
  continueAfterReveal(): void {
    if (!run().reveal) return;
    this.timers.clear();
    store.dispatch(licActions.clearReveal());
    if (run().lives <= 0) this.endRun();
    else this.scheduleClue();
  }

  /** Leaves the game. */
  reset(): void {
    this.start = null;
    this.timers.clear();
    this.recorder.close();
    store.dispatch(licActions.reset());
  }

  endRun(): void {
    if (run().status !== 'running') return;
    this.timers.clear();
    this.recorder.record(storeRun);
    this.recorder.close();
    store.dispatch(licActions.runEnded());
  }

  /** The country that the player has to find. */
  private getCountry(): LandmarkCountry | null {
    const { deck, roundIndex, status } = run();
    return status === 'running' ? (deck[roundIndex] ?? null) : null;
  }

  private getPot(): number {
    const { imagesShown, wrongGuesses } = run();
    return scoreCountry({ cluesShown: imagesShown, wrongGuesses }, this.config);
  }

  /** Shows the next picture after some time. After the last one the country is lost. */
  private scheduleClue(): void {
    const country = this.getCountry();
    if (!country) return;
    const { imageIntervalMs, finalClueCountdownMs, maxCluesPerCountry, potFloor } = this.config;
    if (run().imagesShown >= Math.min(maxCluesPerCountry, country.landmarks.length)) {
      this.timers.start('clue', finalClueCountdownMs, () => this.runOutOfTime(country));
      return;
    }
    this.timers.start('clue', imageIntervalMs, () => {
      store.dispatch(licActions.imageAdvanced());
      if (this.getPot() <= potFloor) {
        this.failRound(country);
      } else {
        AudioManager.playSoundAfterColors('TICK');
        this.scheduleClue();
      }
    });
  }

  /** A right country that the player has tapped but not confirmed still counts. */
  private runOutOfTime(country: LandmarkCountry): void {
    const { pending } = run();
    if (pending && isRight(pending, country)) this.confirmSelection();
    else this.failRound(country);
  }

  private scoreCorrect(country: LandmarkCountry): void {
    const { scored, pending } = run();
    const streak = scored.length - 1 - scored.findLastIndex(({ correct }) => !correct);
    AudioManager.playSoundAfterColors('WIN', streak);
    const points = this.getPot();
    const found = new Set([country.countryId, pending?.countryId ?? country.countryId]);
    const filter = toFilter([...found]);
    store.dispatch(licActions.roundScored({ ...describe(country), filter }, points));
    this.showReveal();
  }

  private failRound(country: LandmarkCountry): void {
    AudioManager.playSoundAfterColors('FAIL');
    store.dispatch(licActions.roundFailed(describe(country)));
    if (run().lives <= 0) this.recorder.record(storeRun);
    this.showReveal();
  }

  private showReveal(): void {
    this.timers.clear();
    this.timers.start('reveal', this.config.revealAutoMs, () => this.continueAfterReveal());
  }
}

const isEliminated = (countryId: string) =>
  run().eliminated.some((selection) => selection.countryId === countryId);

const toFilter = (codes: readonly string[]) =>
  ['any', ...codes.map((code) => ['==', 'ADM0_A3', code])] as const;

const picturesSoFar = ({ landmarks }: LandmarkCountry) => landmarks.slice(0, run().imagesShown);

const isRight = ({ countryId }: LandmarkSelection, country: LandmarkCountry) =>
  countryId === country.countryId || fitsPictures(countryId, picturesSoFar(country));

/** Describes the present country for its reveal, with the pictures that were shown. */
function describe(country: LandmarkCountry) {
  const { countryId, countryName, answerCoordinate, answerBounds } = country;
  const shown = picturesSoFar(country);
  return {
    countryId,
    countryName,
    landmarks: shown,
    startIndex: Math.max(0, shown.length - 1),
    filter: toFilter([countryId]),
    answerCoordinate,
    answerBounds,
  };
}

export const LandmarkImageChallengeManager = new LandmarkImageChallenge();
