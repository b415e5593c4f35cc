import { defineSlice } from '@/store/defineSlice';
import type { RootState } from '@/store/store';
import { addGameReducer } from '@/store/store';

/** The hops at the start of a journey. Unused ones remain for the next leg. */
export const HOP_POOL_START = 10;
export const HOP_REFILL_PER_DESTINATION = 5;
/** Additional hops for a leg without a detour. */
export const PERFECT_ROUTE_BONUS = 2;

/** The way from one country to another, by the ids of their locations. */
export interface BorderHopLeg {
  startId: string;
  destinationId: string;
  /** The smallest number of hops for this leg. */
  par: number;
}

export interface BorderHopResult {
  legsCompleted: number;
  /** The number of different countries, including the first start. */
  totalCountries: number;
  /** Includes this journey. */
  bestLegs: number;
  newBest: boolean;
  endReason: 'out_of_hops' | 'stuck' | 'dead_end';
}

export interface BorderHopState {
  /** "interstitial" is the time between reaching a destination and starting the next leg. */
  status: 'idle' | 'running' | 'interstitial' | 'finished';
  /** From 1. */
  legIndex: number;
  /** The countries of all earlier legs, each once. */
  trailIds: readonly string[];
  startId: string | null;
  destinationId: string | null;
  par: number;
  hopsRemaining: number;
  /** The countries of this leg in the order of the journey, beginning with the start. */
  claimedIds: readonly string[];
  lastLegPerfect: boolean;
  /** The next leg will start automatically. */
  autoAdvancing: boolean;
  result: BorderHopResult | null;
}

const initialState: BorderHopState = {
  status: 'idle',
  legIndex: 0,
  trailIds: [],
  startId: null,
  destinationId: null,
  par: 0,
  hopsRemaining: 0,
  claimedIds: [],
  lastLegPerfect: false,
  autoAdvancing: false,
  result: null,
};

const startLeg = ({ startId, destinationId, par }: BorderHopLeg) =>
  ({ status: 'running', startId, destinationId, par, claimedIds: [startId] }) as const;

/** The state of the game. Only `BorderHopManager` changes it and decides when each action is allowed. */
const { actions, reducer: borderHop } = defineSlice('bh', initialState, {
  journeyStarted: (_, leg: BorderHopLeg) => ({
    ...initialState,
    ...startLeg(leg),
    hopsRemaining: HOP_POOL_START,
    legIndex: 1,
  }),
  countryClaimed: ({ claimedIds, hopsRemaining }, uuid: string) => ({
    claimedIds: [...claimedIds, uuid],
    hopsRemaining: hopsRemaining - 1,
  }),
  legCompleted: ({ hopsRemaining }, perfect: boolean) => ({
    status: 'interstitial',
    hopsRemaining: hopsRemaining + HOP_REFILL_PER_DESTINATION + (perfect ? PERFECT_ROUTE_BONUS : 0),
    lastLegPerfect: perfect,
    autoAdvancing: true,
  }),
  autoAdvanceCancelled: () => ({ autoAdvancing: false }),
  nextLegStarted: ({ trailIds, claimedIds, legIndex }, leg: BorderHopLeg) => ({
    ...startLeg(leg),
    trailIds: [...new Set([...trailIds, ...claimedIds])],
    lastLegPerfect: false,
    autoAdvancing: false,
    legIndex: legIndex + 1,
  }),
  journeyFinished: (_, result: BorderHopResult) => ({ status: 'finished', result }),
  reset: () => initialState,
});

export const borderHopActions = actions;

export const selectBhStatus = ({ borderHop }: RootState) => borderHop.status;
export const selectBhLegIndex = ({ borderHop }: RootState) => borderHop.legIndex;
export const selectBhStartId = ({ borderHop }: RootState) => borderHop.startId;
export const selectBhDestinationId = ({ borderHop }: RootState) => borderHop.destinationId;
export const selectBhHopsRemaining = ({ borderHop }: RootState) => borderHop.hopsRemaining;
export const selectBhClaimedIds = ({ borderHop }: RootState) => borderHop.claimedIds;
export const selectBhResult = ({ borderHop }: RootState) => borderHop.result;
export const selectBhLastLegPerfect = ({ borderHop }: RootState) => borderHop.lastLegPerfect;
export const selectBhAutoAdvancing = ({ borderHop }: RootState) => borderHop.autoAdvancing;

declare module '@/store/rootReducer' {
  interface GameReducers {
    borderHop: typeof borderHop;
  }
}
addGameReducer('borderHop', borderHop);
