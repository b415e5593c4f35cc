import { AudioManager } from '@/core/AudioManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { arrayUtils } from '@/core/utils/arrayUtils';
import type { TeaseClue } from '@/data/criteria/teaseClue';
import { recordDay } from '@/data/recordRoundCompletion';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import type { DataLanguage } from '@/localisation/localizedString';
import { now, random } from '@/platform/clock';
import { FxBus, type ScreenPoint } from '@/quiz/effects/FxBus';
import { RunTimers } from '@/quiz/runs/RunTimers';
import { reportRun } from '@/quiz/runs/reportRun';
import { recordRun } from '@/quiz/runs/runHistory';
import { Stopwatch } from '@/quiz/runs/Stopwatch';
import { store } from '@/store/store';
import { buildLinkCriteria, type LinkCriteria, type LinkCriterion } from './linkCriteria';
import { type LinkRound, selectLinkRound } from './linkRounds';
import * as actions from './theLinkReducer';
import { isLifeMilestone, MAX_LIVES, pointsForCorrect, speedBonus } from './theLinkRules';

/** How long an answer shows before the next round comes by itself. */
export const REVEAL_DURATION_MS = 5000;
/** For so many rounds a family isn't asked for again, also in the next run. */
const RECENT_FAMILIES = 15;
/** Before a run larger sets show only a few of their countries. */
const TEASE_ALL = 12;
const TEASE_SOME = 6;

const run = () => store.getState().theLink;

/** Runs The Link. But for the card before a run it alone changes the `theLink` slice. */
export class TheLink {
  private readonly timers = new RunTimers<'reveal'>();
  private criteria: LinkCriteria = { stored: [], variants: [] };
  private language: DataLanguage | null = null;
  /** Of this run. */
  private readonly usedFamilies = new Set<string>();
  /** The newest last. */
  private recentFamilies: readonly string[] = [];
  private roundIndex = 0;
  private startedAt: number | null = null;
  /** Since the round was shown. */
  private readonly answerTime = new Stopwatch();

  getInstance(): this {
    return this;
  }

  /** For the screen that opens. */
  prepare(): void {
    this.teardown();
  }

  /** A run that is left like this is neither stored nor counted. */
  teardown(): void {
    this.timers.clear();
    this.answerTime.stop();
    this.startedAt = null;
    store.dispatch(actions.reset());
  }

  /** Builds the criteria before they are needed. */
  prewarm(): void {
    const language = AppSettings.getDataLanguage();
    if (language === this.language && this.criteria.stored.length > 0) return;
    this.criteria = buildLinkCriteria(language);
    this.language = language;
  }

  /** Links to show before a run. None until the criteria are built. */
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
    this.startedAt = now();
    store.dispatch(actions.runStarted(round, MAX_LIVES));
    this.answerTime.restart();
  }

  /** One tap is a final answer. The point is where the finger was, in the window. */
  guess(option: actions.LinkOption, screenPoint: ScreenPoint | null): void {
    const { status, reveal, correctId, streak: before, lives } = run();
    if (status !== 'running' || reveal) return;
    this.answerTime.stop();
    recordDay();
    const correct = option.id === correctId;
    const points = correct ? pointsForCorrect(before) + speedBonus(this.answerTime.elapsed) : 0;
    if (correct) AudioManager.playSoundAfterColors('WIN', before);
    else AudioManager.playSoundAfterColors('FAIL');
    // The score first: whoever hears of the answer finds it there.
    store.dispatch(actions.optionGuessed({ pickedId: option.id, correct, points }));
    if (correct) {
      const streak = before + 1;
      FxBus.emit({ type: 'correct', screenPoint, points, streak });
      if (isLifeMilestone(streak) && lives < MAX_LIVES) {
        FxBus.emit({ type: 'lifeGained', remaining: lives + 1 });
        AudioManager.playSoundAfterColors('DAILY_CHIME_1');
      }
    } else {
      FxBus.emit({ type: 'wrong', screenPoint });
    }
    // After the last life the answer stays until the player goes on.
    if (run().lives > 0) this.timers.start('reveal', REVEAL_DURATION_MS, () => this.nextRound());
  }

  /** The player looks at the answer. */
  cancelRevealAutoAdvance(): void {
    if (!this.timers.isRunning('reveal')) return;
    this.timers.stop('reveal');
    store.dispatch(actions.revealAutoCancelled());
  }

  /** From an answer to the next round, or to the end of the run. */
  nextRound(): void {
    this.timers.clear();
    const { status, reveal, lives } = run();
    if (status !== 'running' || !reveal) return;
    const round = lives > 0 ? this.generateRound(this.roundIndex + 1) : null;
    if (!round) {
      this.endRun();
      return;
    }
    store.dispatch(actions.nextRound(round));
    this.answerTime.restart();
  }

  endRun(): void {
    if (run().status !== 'running') return;
    this.timers.clear();
    const { scored, score } = run();
    store.dispatch(actions.runEnded());
    reportRun(ENGAGEMENT_MODE.THE_LINK, this.startedAt);
    this.startedAt = null;
    recordRun('THE_LINK', scored, score);
  }

  private generateRound(roundIndex: number): LinkRound | null {
    this.prewarm();
    const criteria = this.drawCriteria();
    // None comes back soon as long as there are others.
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

  /** What is in play: of each kind of number one threshold, another one each time. */
  private drawCriteria(): LinkCriterion[] {
    const { stored, variants } = this.criteria;
    return [...stored, ...variants.map((list) => list[Math.floor(random() * list.length)])];
  }
}

export const TheLinkManager = new TheLink();
