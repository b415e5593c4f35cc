import { AudioManager } from '@/core/AudioManager';
import { LocationTypes } from '@/core/enumerations';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { recordDay } from '@/data/recordRoundCompletion';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { QVStaticCountryMetrics } from '@/data/static/QVStaticCountryMetrics';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { RunRecorder } from '@/quiz/runs/RunRecorder';
import { RunTimers } from '@/quiz/runs/RunTimers';
import { recordRun } from '@/quiz/runs/runHistory';
import { store } from '@/store/store';
import { FULL_CONTEXT } from './mapStyleReveal';
import { buildOptions, buildRevealDeck, isEligible, toCountryEntry } from './revealDeck';
import { type RevealCountry, type RevealOption, revealActions } from './revealReducer';
import { barToPot, nextStreak, rampedDrainMs, stageForBar, streakMultiplier } from './revealRules';

const run = () => store.getState().reveal;
const storeRun = () => recordRun('REVEAL', run().scored);
const tuning = () => SettingsManager.getConfiguration().REVEAL;

/** Runs the game. Only this class changes the `reveal` slice. */
export class Reveal {
  private readonly timers = new RunTimers<'drain'>();
  private readonly recorder = new RunRecorder(ENGAGEMENT_MODE.REVEAL);
  private pool: readonly RevealCountry[] = [];
  private streak = 0;
  /** The code of the country whose shape the map shows. */
  private shown: string | null = null;

  /** Leaves the game. */
  teardown(): void {
    this.timers.clear();
    this.recorder.close();
    store.dispatch(revealActions.reset());
  }

  startRun(): void {
    if (run().status === 'running') return;
    this.pool = buildPool();
    const deck = buildRevealDeck(this.pool);
    if (deck.length === 0) return;
    this.recorder.start();
    this.streak = 0;
    store.dispatch(revealActions.runStarted(deck, this.optionsFor(deck[0]), tuning().lives));
    this.startDrain();
  }

  /** The map has drawn the shape of a country. Until then its time doesn't run. */
  setShown(countryId: string | null): void {
    this.shown = countryId;
  }

  selectOption(option: RevealOption): void {
    store.dispatch(revealActions.optionSelected(option));
  }

  /** Answers with an option. The answer can't be changed. */
  guess(option: RevealOption): void {
    if (run().status !== 'running' || run().reveal) return;
    this.selectOption(option);
    this.confirmSelection();
  }

  confirmSelection(): void {
    const { status, reveal, pending, bar, stage } = run();
    const target = this.getTarget();
    if (status !== 'running' || reveal || !target || !pending) return;
    recordDay();
    if (pending.countryId !== target.countryId) {
      store.dispatch(revealActions.guessWrong({ countryId: pending.countryId }, bar, stage));
      this.failRound();
      return;
    }
    this.timers.clear();
    const points = Math.round(barToPot(bar, tuning()) * streakMultiplier(this.streak, tuning()));
    AudioManager.playSoundAfterColors('WIN', this.streak);
    this.streak = nextStreak(this.streak, stage, tuning());
    store.dispatch(revealActions.roundBanked(target, points));
    store.dispatch(revealActions.stageRevealed(FULL_CONTEXT));
  }

  /** Continues with the next round, or ends the run when no life is left. */
  nextRound(): void {
    const { status, reveal, lives, deck, roundIndex } = run();
    if (status !== 'running' || !reveal) return;
    if (lives <= 0) {
      this.endRun();
      return;
    }
    store.dispatch(revealActions.nextRound(this.optionsFor(deck[(roundIndex + 1) % deck.length])));
    this.startDrain();
  }

  endRun(): void {
    if (run().status !== 'running') return;
    this.timers.clear();
    this.recorder.record(storeRun);
    this.recorder.close();
    store.dispatch(revealActions.runEnded());
  }

  private getTarget(): RevealCountry | null {
    const { deck, roundIndex } = run();
    return deck[roundIndex] ?? null;
  }

  private optionsFor(target: RevealCountry): RevealOption[] {
    const options = buildOptions(target, this.pool, { shortlist: tuning().distractorShortlist });
    return options.map(({ countryId, name }) => ({ countryId, name }));
  }

  private startDrain(): void {
    const settings = tuning();
    const step = settings.tickMs / rampedDrainMs(run().roundIndex, settings);
    this.timers.repeat('drain', settings.tickMs, () => {
      const { status, reveal, bar, stage } = run();
      if (status !== 'running' || reveal || this.shown !== this.getTarget()?.countryId) return;
      const left = Math.max(0, bar - step);
      const nextStage = stageForBar(left, settings.notches);
      if (nextStage > stage) AudioManager.playSoundAfterColors('TICK');
      store.dispatch(revealActions.barTick(left, nextStage));
      if (left <= 0) this.failRound();
    });
  }

  private failRound(): void {
    this.timers.clear();
    this.streak = 0;
    AudioManager.playSoundAfterColors('FAIL');
    const target = this.getTarget();
    if (target) store.dispatch(revealActions.roundFailed(target));
    if (run().lives <= 0) this.recorder.record(storeRun);
  }
}

/** All countries that are large enough to have a shape. Of several with the same code it takes the best known. */
function buildPool(): RevealCountry[] {
  const continents = new Map(
    [...QVStaticCountryMetrics.getAll()].map(({ iso3, continent }) => [iso3, continent]),
  );
  const pool = new Map<string, { entry: RevealCountry; influence: number }>();
  for (const country of QVStaticLocation.getAll().where({
    locationType: LocationTypes.COUNTRY,
    tiny: false,
  })) {
    const entry = toCountryEntry(country, continents.get(country.adm0_a3 ?? '') ?? null);
    if (!entry || !isEligible(entry)) continue;
    const influence = country.influence_score;
    const known = pool.get(entry.countryId);
    if (!known || influence > known.influence) pool.set(entry.countryId, { entry, influence });
  }
  const entries = [...pool.values()].map(({ entry }) => entry);
  // Areas that are drawn as part of another country aren't asked for.
  const parts = new Set(entries.flatMap((entry) => entry.parts));
  return entries.filter(({ countryId }) => !parts.has(countryId));
}

export const RevealManager = new Reveal();
