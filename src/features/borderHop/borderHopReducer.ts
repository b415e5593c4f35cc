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

export const ACTION = {
  JOURNEY_STARTED: 'bh:journey_started',
  COUNTRY_CLAIMED: 'bh:country_claimed',
  LEG_COMPLETED: 'bh:leg_completed',
  AUTO_ADVANCE_CANCELLED: 'bh:auto_advance_cancelled',
  NEXT_LEG_STARTED: 'bh:next_leg_started',
  JOURNEY_FINISHED: 'bh:journey_finished',
  RESET: 'bh:reset',
} as const;

export type BorderHopAction =
  | { type: typeof ACTION.JOURNEY_STARTED | typeof ACTION.NEXT_LEG_STARTED; payload: BorderHopLeg }
  | { type: typeof ACTION.COUNTRY_CLAIMED; payload: { uuid: string } }
  | { type: typeof ACTION.LEG_COMPLETED; payload: { perfect: boolean } }
  | { type: typeof ACTION.JOURNEY_FINISHED; payload: BorderHopResult }
  | { type: typeof ACTION.AUTO_ADVANCE_CANCELLED | typeof ACTION.RESET };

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

/** The state of the game. Only `BorderHopManager` changes it and decides when each action is allowed. */
export function borderHop(state: BorderHopState = initialState, action: BorderHopAction): BorderHopState {
  switch (action.type) {
    case ACTION.JOURNEY_STARTED:
      return { ...initialState, ...startLeg(action.payload), hopsRemaining: HOP_POOL_START, legIndex: 1 };
    case ACTION.COUNTRY_CLAIMED:
      return {
        ...state,
        claimedIds: [...state.claimedIds, action.payload.uuid],
        hopsRemaining: state.hopsRemaining - 1,
      };
    case ACTION.LEG_COMPLETED: {
      const { perfect } = action.payload;
      const refill = HOP_REFILL_PER_DESTINATION + (perfect ? PERFECT_ROUTE_BONUS : 0);
      return {
        ...state,
        status: 'interstitial',
        hopsRemaining: state.hopsRemaining + refill,
        lastLegPerfect: perfect,
        autoAdvancing: true,
      };
    }
    case ACTION.AUTO_ADVANCE_CANCELLED:
      return { ...state, autoAdvancing: false };
    case ACTION.NEXT_LEG_STARTED:
      return {
        ...state,
        ...startLeg(action.payload),
        trailIds: [...new Set([...state.trailIds, ...state.claimedIds])],
        lastLegPerfect: false,
        autoAdvancing: false,
        legIndex: state.legIndex + 1,
      };
    case ACTION.JOURNEY_FINISHED:
      return { ...state, status: 'finished', result: action.payload };
    case ACTION.RESET:
      return initialState;
    default:
      return state;
  }
}

function startLeg({ startId, destinationId, par }: BorderHopLeg) {
  return { status: 'running', startId, destinationId, par, claimedIds: [startId] } as const;
}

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
