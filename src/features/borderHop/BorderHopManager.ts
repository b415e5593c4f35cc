import { AudioManager } from '@/core/AudioManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { WORLD_COUNTRIES_CATEGORY_ID } from '@/core/settings/configuration';
import { recordDay } from '@/data/recordRoundCompletion';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import {
  getNeighbors,
  getWorldGraph,
  graphDistance,
  seaLinkKey,
  unclaimedNeighbors,
} from '@/data/worldGraph';
import { RunRecorder } from '@/quiz/runs/RunRecorder';
import { RunTimers } from '@/quiz/runs/RunTimers';
import { store } from '@/store/store';
import { type BorderHopLeg, type BorderHopResult, borderHopActions } from './borderHopReducer';
import { generateRoute, getTargetParForLeg, MIN_TARGET_PAR } from './borderHopRoute';

/** How long a reached destination is shown before the next leg starts, ms. */
export const INTERSTITIAL_DURATION_MS = 5000;

const journey = () => store.getState().borderHop;

/** Runs the game. Only this class changes the `borderHop` slice. */
export class BorderHop {
  private readonly timers = new RunTimers<'next leg'>();
  private readonly recorder = new RunRecorder(ENGAGEMENT_MODE.BORDER_HOP);
  /** The starts and destinations of all legs of this journey, in both directions. */
  private readonly visitedPairs = new Set<string>();

  /** The category with all countries; null when the world's data is missing. */
  getCountriesCategory(): QVStaticCategory | null {
    return QVStaticCategory.getById(WORLD_COUNTRIES_CATEGORY_ID);
  }

  startJourney(): void {
    const { status } = journey();
    if (status === 'running' || status === 'interstitial') return;
    this.visitedPairs.clear();
    const leg = this.makeLeg(1);
    if (!leg) return;
    this.recorder.start();
    store.dispatch(borderHopActions.journeyStarted(leg));
  }

  /** Whether the player can go to this country: it must be a neighbour of the last one and not visited in this leg. */
  canHopTo(uuid: string): boolean {
    const { status, claimedIds } = journey();
    const here = claimedIds.at(-1);
    return (
      status === 'running' &&
      here !== undefined &&
      !claimedIds.includes(uuid) &&
      getNeighbors(getWorldGraph(), here).has(uuid)
    );
  }

  /** Goes to a country if that is possible. Otherwise the tap does nothing. */
  tapCountry({ uuid }: { uuid: string }): void {
    if (!this.canHopTo(uuid)) return;
    recordDay();
    store.dispatch(borderHopActions.countryClaimed(uuid));
    const { destinationId, hopsRemaining, claimedIds } = journey();
    if (uuid === destinationId) {
      AudioManager.playSoundAfterColors('LEVEL_COMPLETE');
      this.completeLeg();
    } else if (hopsRemaining <= 0) {
      this.endJourney('out_of_hops');
    } else if (unclaimedNeighbors(getWorldGraph(), uuid, claimedIds).length === 0) {
      this.endJourney('stuck');
    } else {
      // The sound is higher the nearer the destination is.
      const distance = graphDistance(getWorldGraph(), uuid, destinationId ?? '');
      AudioManager.playSoundAfterColors('MENU_CLICK', MIN_TARGET_PAR - (distance ?? MIN_TARGET_PAR));
    }
  }

  /** The player has touched the map, so the next leg doesn't start automatically. */
  cancelAutoAdvance(): void {
    if (!this.timers.isRunning('next leg')) return;
    this.timers.clear();
    store.dispatch(borderHopActions.autoAdvanceCancelled());
  }

  advanceLeg(): void {
    if (journey().status !== 'interstitial') return;
    this.timers.clear();
    const leg = this.makeLeg(journey().legIndex + 1, journey().destinationId);
    if (leg) store.dispatch(borderHopActions.nextLegStarted(leg));
    else this.endJourney('dead_end');
  }

  /** Leaves the game. */
  reset(): void {
    this.timers.clear();
    this.recorder.close();
    this.visitedPairs.clear();
    store.dispatch(borderHopActions.reset());
  }

  private makeLeg(number: number, fixedStartId: string | null = null): BorderHopLeg | null {
    const graph = getWorldGraph();
    const countries = (this.getCountriesCategory()?.locations ?? [])
      .filter(({ uuid }) => graph.neighbors.has(uuid))
      .map(({ uuid, influence_score }) => ({ uuid, influence: influence_score }));
    const excludeIds = new Set(
      fixedStartId === null
        ? []
        : countries
            .map(({ uuid }) => uuid)
            .filter((uuid) => this.visitedPairs.has(seaLinkKey(fixedStartId, uuid))),
    );
    const targetPar = getTargetParForLeg(number);
    const leg = generateRoute({ graph, countries, targetPar, fixedStartId, excludeIds });
    if (leg) this.visitedPairs.add(seaLinkKey(leg.startId, leg.destinationId));
    return leg;
  }

  private completeLeg(): void {
    const { claimedIds, par } = journey();
    store.dispatch(borderHopActions.legCompleted(claimedIds.length - 1 === par));
    this.timers.start('next leg', INTERSTITIAL_DURATION_MS, () => this.advanceLeg());
  }

  private endJourney(endReason: BorderHopResult['endReason']): void {
    this.timers.clear();
    const { legIndex, trailIds, claimedIds } = journey();
    const legsCompleted = endReason === 'dead_end' ? legIndex : legIndex - 1;
    const best = AppSettings.getBorderHopBestLegs();
    if (endReason !== 'dead_end') AudioManager.playSoundAfterColors('FAIL');
    const result: BorderHopResult = {
      legsCompleted,
      totalCountries: new Set([...trailIds, ...claimedIds]).size,
      bestLegs: Math.max(best, legsCompleted),
      newBest: legsCompleted > best,
      endReason,
    };
    store.dispatch(borderHopActions.journeyFinished(result));
    this.recorder.record(() => {
      AppSettings.setBorderHopBestLegs(result.bestLegs);
      AppSettings.setBorderHopLastLegs(legsCompleted);
    });
    this.recorder.close();
  }
}

export const BorderHopManager = new BorderHop();
