import { AudioManager } from '@/core/AudioManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { type BaseCriterion, buildBaseCriteria } from '@/data/criteria/baseCriteria';
import type { TeaseClue } from '@/data/criteria/teaseClue';
import { recordDay } from '@/data/recordRoundCompletion';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { DataLanguage } from '@/localisation/localizedString';
import { FxBus } from '@/quiz/effects/FxBus';
import { RunRecorder } from '@/quiz/runs/RunRecorder';
import { RunTimers } from '@/quiz/runs/RunTimers';
import { store } from '@/store/store';
import { matchPointActions } from './matchPointReducer';
import { type MatchPointRoundType, pointsForCorrect, roundClearBonus, timeBonus } from './matchPointRules';
import type { MatchPointRound } from './roundBuilders';
import { selectRound } from './selectRound';
import { SPEED_ROUND_INTRO_MS } from './speedRounds';

/** How long the answer is shown before the next round starts, ms. */
export const REVEAL_DURATION_MS = 3000;
/** The last seconds of a speed round are audible. */
const LAST_SECONDS = 3;
const TEASE_SIZES = { min: 2, max: 12 };
/** So many of the last rounds aren't repeated soon, not even in the next run. */
const RECENT_ROUNDS = 30;
/** A criterion returns in another combination only after so many rounds. */
const CRITERION_REST = 15;

const run = () => store.getState().matchPoint;

/** Runs the game. Only this class changes the `matchPoint` slice, except for the hints before a run. */
export class MatchPoint {
  private readonly timers = new RunTimers<'reveal' | 'intro' | 'countdown'>();
  private readonly recorder = new RunRecorder(ENGAGEMENT_MODE.MATCH_POINT);
  private baseCriteria: readonly BaseCriterion[] = [];
  private language: DataLanguage | null = null;
  /** The rounds of this run, so that none is repeated. */
  private readonly usedSignatures = new Set<string>();
  /** The newest round is the last. */
  private recentRounds: readonly MatchPointRound[] = [];
  private lastType: MatchPointRoundType | null = null;

  /** Prepares the criteria before the game needs them. */
  prewarm(): void {
    const language = AppSettings.getDataLanguage();
    if (language === this.language && this.baseCriteria.length > 0) return;
    this.baseCriteria = buildBaseCriteria(language);
    this.language = language;
  }

  /** Questions with few countries, as hints before a run. Empty until the criteria are prepared. */
  getTeasePool(): TeaseClue[] {
    return this.baseCriteria
      .filter(({ matchSet: { size } }) => size >= TEASE_SIZES.min && size <= TEASE_SIZES.max)
      .map(({ label, category, matchSet }) => ({ label, category, matchIds: [...matchSet] }));
  }

  startRun(): void {
    if (run().status === 'running') return;
    this.prewarm();
    this.usedSignatures.clear();
    this.lastType = null;
    const round = this.generateRound(1);
    if (!round) return;
    this.recorder.start();
    store.dispatch(matchPointActions.runStarted(round));
    this.startClock(round);
  }

  /** Answers with a country. Gives false for a territory, because the criteria only cover countries. */
  tapCountry(location: QVStaticLocation): boolean {
    const { status, matchIds, foundIds, wrongIds } = run();
    const codes = location.getAdm0A3s();
    if (status !== 'running' || this.timers.isRunning('intro') || codes.length === 0) return true;
    recordDay();
    const hits = codes.filter((code) => matchIds.includes(code));
    const found = hits.find((code) => !foundIds.includes(code));
    if (found) this.acceptTap(found, location);
    if (hits.length > 0 || codes.some((code) => wrongIds.includes(code))) return true;
    if (location.dependent || location.disputed) return false;
    this.rejectTap(codes[0], location);
    return true;
  }

  /** The player looks at the answer, so the next round doesn't start automatically. */
  cancelRevealAutoAdvance(): void {
    if (!this.timers.isRunning('reveal')) return;
    this.timers.stop('reveal');
    store.dispatch(matchPointActions.revealAutoCancelled());
  }

  /** Continues with the next round, or ends the run. */
  advanceRound(): void {
    this.timers.stop('reveal');
    const { status, livesRemaining, roundIndex } = run();
    if (status !== 'reveal') return;
    const round = livesRemaining > 0 ? this.generateRound(roundIndex + 1) : null;
    if (!round) {
      this.endRun();
      return;
    }
    store.dispatch(matchPointActions.nextRound(round, getRoundBonus()));
    this.startClock(round);
  }

  /** Leaves the game. */
  reset(): void {
    this.timers.clear();
    this.recorder.close();
    store.dispatch(matchPointActions.reset());
  }

  private generateRound(roundIndex: number): MatchPointRound | null {
    const resting = new Set(this.recentRounds.slice(-CRITERION_REST).flatMap((round) => round.criterionIds));
    const choose = (base: readonly BaseCriterion[]) =>
      selectRound({
        base,
        roundIndex,
        usedSignatures: this.usedSignatures,
        previousType: this.lastType,
        recentSignatures: new Set(this.recentRounds.map(({ signature }) => signature)),
      });
    const round = choose(this.baseCriteria.filter(({ id }) => !resting.has(id))) ?? choose(this.baseCriteria);
    if (!round) return null;
    this.usedSignatures.add(round.signature);
    this.recentRounds = [...this.recentRounds, round].slice(-RECENT_ROUNDS);
    this.lastType = round.type;
    return round;
  }

  private acceptTap(id: string, location: QVStaticLocation): void {
    const { roundType, streak: before, livesRemaining: lives, foundIds, targetCount } = run();
    const coordinate = location.getCoordinates();
    const points = pointsForCorrect(before, roundType ?? undefined);
    const streak = before + 1;
    const roundComplete = foundIds.length + 1 >= targetCount;
    // Changes the score first, because the effects read it.
    store.dispatch(matchPointActions.correctTap(id, points));
    FxBus.emit({ type: 'correct', coordinate, points, streak, roundComplete });
    const remaining = run().livesRemaining;
    if (remaining > lives) {
      FxBus.emit({ type: 'lifeGained', remaining });
      AudioManager.playSoundAfterColors('DAILY_CHIME_1');
    }
    if (roundComplete) AudioManager.playSoundAfterColors('LEVEL_COMPLETE');
    else AudioManager.playSoundAfterColors('WIN', before);
    if (!roundComplete) return;
    FxBus.emit({ type: 'roundCleared', coordinate });
    this.reveal(true);
  }

  private rejectTap(id: string, location: QVStaticLocation): void {
    const isTimed = run().roundType === 'timed';
    store.dispatch(isTimed ? matchPointActions.timedWrongTap(id) : matchPointActions.wrongTap(id));
    AudioManager.playSoundAfterColors('FAIL');
    FxBus.emit({ type: 'wrong', coordinate: location.getCoordinates() });
    if (isTimed) return;
    const remaining = run().livesRemaining;
    FxBus.emit({ type: 'lifeLost', remaining });
    if (remaining <= 0) this.reveal(false);
  }

  /** Shows the answer. After the last life it stays until the player continues. */
  private reveal(cleared: boolean): void {
    this.timers.clear();
    store.dispatch(matchPointActions.roundReveal(cleared));
    if (run().livesRemaining > 0) this.timers.start('reveal', REVEAL_DURATION_MS, () => this.advanceRound());
    else this.recorder.record(storeResult);
  }

  private startClock({ type }: MatchPointRound): void {
    if (type !== 'timed') return;
    this.timers.start('intro', SPEED_ROUND_INTRO_MS, () =>
      this.timers.repeat('countdown', 1000, () => this.tick()),
    );
  }

  private tick(): void {
    store.dispatch(matchPointActions.timerTick());
    const left = run().timeRemaining ?? 0;
    if (left > LAST_SECONDS) return;
    if (left > 0) {
      AudioManager.playSoundAfterColors('TICK');
      return;
    }
    AudioManager.playSoundAfterColors('FAIL');
    FxBus.emit({ type: 'lifeLost', remaining: run().livesRemaining - 1 });
    store.dispatch(matchPointActions.timedTimeout());
    this.reveal(false);
  }

  private endRun(): void {
    this.timers.clear();
    this.recorder.record(storeResult);
    this.recorder.close();
    store.dispatch(matchPointActions.runFinished());
  }
}

/** The slice keeps the result until the last answer is gone. */
function storeResult(): void {
  const { roundsCleared, score } = run();
  const best = AppSettings.getMatchPointBest();
  const result = { roundsCleared, score, bestScore: Math.max(best, score), newBest: score > best };
  AppSettings.setMatchPointBest(result.bestScore);
  AppSettings.setMatchPointLast(score);
  store.dispatch(matchPointActions.runDecided(result));
}

/** The bonus for the remaining time of a speed round, or for a round without mistakes. */
function getRoundBonus(): number {
  const { roundType, timeRemaining, foundIds, targetCount, mistakesThisRound } = run();
  if (roundType !== 'timed') return roundClearBonus(mistakesThisRound === 0);
  return foundIds.length >= targetCount ? timeBonus(timeRemaining ?? 0) : 0;
}

export const MatchPointManager = new MatchPoint();
