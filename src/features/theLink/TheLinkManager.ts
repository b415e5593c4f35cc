import { AudioManager } from '@/core/AudioManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { arrayUtils } from '@/core/utils/arrayUtils';
import type { TeaseClue } from '@/data/criteria/teaseClue';
import { recordDay } from '@/data/recordRoundCompletion';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import type { DataLanguage } from '@/localisation/localizedString';
import { random } from '@/platform/clock';
import { FxBus, type ScreenPoint } from '@/quiz/effects/FxBus';
import { RunRecorder } from '@/quiz/runs/RunRecorder';
import { RunTimers } from '@/quiz/runs/RunTimers';
import { recordRun } from '@/quiz/runs/runHistory';
import { Stopwatch } from '@/quiz/runs/Stopwatch';
import { store } from '@/store/store';
import { buildLinkCriteria, type LinkCriteria, type LinkCriterion } from './linkCriteria';
import { type LinkRound, selectLinkRound } from './linkRounds';
import { type LinkOption, theLinkActions } from './theLinkReducer';
import { pointsForCorrect, speedBonus } from './theLinkRules';

/** How long the answer is shown before the next round starts, ms. */
export const REVEAL_DURATION_MS = 5000;
/** A family of criteria returns only after so many rounds, even in the next run. */
const RECENT_FAMILIES = 15;
/** Of larger groups the hints before a run show only some countries. */
const TEASE_ALL = 12;
const TEASE_SOME = 6;

const run = () => store.getState().theLink;
const storeRun = () => recordRun('THE_LINK', run().scored, run().score);

/** Runs the game. Only this class changes the `theLink` slice, except for the hints before a run. */
export class TheLink {
  private readonly timers = new RunTimers<'reveal'>();
  private readonly recorder = new RunRecorder(ENGAGEMENT_MODE.THE_LINK);
  private criteria: LinkCriteria = { stored: [], variants: [] };
  private language: DataLanguage | null = null;
  /** The families that this run has already asked for. */
  private readonly usedFamilies = new Set<string>();
  /** The newest family is the last. */
  private recentFamilies: readonly string[] = [];
  private roundIndex = 0;
  /** The time since the question appeared. */
  private readonly answerTime = new Stopwatch();

  getInstance(): this {
    return this;
  }

  /** Call it when the screen opens. */
  prepare(): void {
    this.teardown();
  }

  /** Leaves the game. */
  teardown(): void {
    this.timers.clear();
    this.answerTime.stop();
    this.recorder.close();
    store.dispatch(theLinkActions.reset());
  }

  /** Prepares the criteria before the game needs them. */
  prewarm(): void {
    const language = AppSettings.getDataLanguage();
    if (language === this.language && this.criteria.stored.length > 0) return;
    this.criteria = buildLinkCriteria(language);
    this.language = language;
  }

  /** Groups of countries, as hints before a run. Empty until the criteria are prepared. */
  getTeasePool(): TeaseClue[] {
    return this.drawCriteria().map(({ label, matchSet }) => {
      const codes = [...matchSet];
      return {
        label,
        matchIds: codes.length <= TEASE_ALL ? codes : arrayUtils.shuffle(codes).slice(0, TEASE_SOME),
      };
    });
  }

  startRun(): void {
    if (run().status === 'running') return;
    this.usedFamilies.clear();
    const round = this.generateRound(1);
    if (!round) return;
    this.recorder.start();
    store.dispatch(theLinkActions.runStarted(round));
    this.answerTime.restart();
  }

  /** Answers with an option. The answer can't be changed. `screenPoint` is the place of the tap in the window. */
  guess(option: LinkOption, screenPoint: ScreenPoint | null): void {
    const { status, reveal, correctId, streak: before, lives } = run();
    if (status !== 'running' || reveal) return;
    this.answerTime.stop();
    recordDay();
    const correct = option.id === correctId;
    const points = correct ? pointsForCorrect(before) + speedBonus(this.answerTime.elapsed) : 0;
    if (correct) AudioManager.playSoundAfterColors('WIN', before);
    else AudioManager.playSoundAfterColors('FAIL');
    // Changes the score first, because the effects read it.
    store.dispatch(theLinkActions.optionGuessed({ pickedId: option.id, correct, points }));
    const remaining = run().lives;
    if (correct) {
      FxBus.emit({ type: 'correct', screenPoint, points, streak: before + 1 });
      if (remaining > lives) {
        FxBus.emit({ type: 'lifeGained', remaining });
        AudioManager.playSoundAfterColors('DAILY_CHIME_1');
      }
    } else {
      FxBus.emit({ type: 'wrong', screenPoint });
    }
    // After the last life the answer stays until the player continues.
    if (remaining > 0) this.timers.start('reveal', REVEAL_DURATION_MS, () => this.nextRound());
    else this.recorder.record(storeRun);
  }

  /** The player looks at the answer, so the next round doesn't start automatically. */
  cancelRevealAutoAdvance(): void {
    if (!this.timers.isRunning('reveal')) return;
    this.timers.stop('reveal');
    store.dispatch(theLinkActions.revealAutoCancelled());
  }

  /** Continues with the next round, or ends the run. */
  nextRound(): void {
    this.timers.clear();
    const { status, reveal, lives } = run();
    if (status !== 'running' || !reveal) return;
    const round = lives > 0 ? this.generateRound(this.roundIndex + 1) : null;
    if (!round) {
      this.endRun();
      return;
    }
    store.dispatch(theLinkActions.nextRound(round));
    this.answerTime.restart();
  }

  endRun(): void {
    if (run().status !== 'running') return;
    this.timers.clear();
    this.recorder.record(storeRun);
    this.recorder.close();
    store.dispatch(theLinkActions.runEnded());
  }

  private generateRound(roundIndex: number): LinkRound | null {
    this.prewarm();
    const criteria = this.drawCriteria();
    // Families that were asked for recently are only used when there are no others.
    const resting = new Set([...this.usedFamilies, ...this.recentFamilies]);
    const round = selectLinkRound({
      criteria,
      roundIndex,
      usedFamilies: criteria.some(({ family }) => !resting.has(family)) ? resting : this.usedFamilies,
      recentFamilies: new Set(this.recentFamilies),
    });
    if (!round) return null;
    const { targetFamily } = round.meta;
    this.usedFamilies.add(targetFamily);
    this.recentFamilies = [...this.recentFamilies, targetFamily].slice(-RECENT_FAMILIES);
    this.roundIndex = roundIndex;
    return round;
  }

  /** The criteria of a round. Each kind of number takes part with one random threshold. */
  private drawCriteria(): LinkCriterion[] {
    const { stored, variants } = this.criteria;
    return [...stored, ...variants.map((list) => list[Math.floor(random() * list.length)])];
  }
}

export const TheLinkManager = new TheLink();
