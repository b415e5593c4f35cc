/*
 * Declares the stored results of five games as progress settings, built from three shared
 * descriptions. Three games keep a best score with a list of runs; the other two keep a best and a
 * last number, and these get accessors here.
 */
import { list, number, setting } from '../kinds';
import type { RunRecord } from '../RunRecord';
import { SettingsManager } from '../SettingsManager';

/**
 * Describes the best result of all five games, so a change of type or default here affects each of
 * them.
 */
const best = setting(number, 0);
const last = setting(number, 0);
const runs = setting(list<RunRecord>, []);

// The results of finished runs that the quick games store.
const { defaults, reads, writes } = SettingsManager.define('progress', {
  LANDMARK_IMAGE_CHALLENGE_BEST: best,
  LANDMARK_IMAGE_CHALLENGE_RUNS: runs,
  REVEAL_BEST: best,
  REVEAL_RUNS: runs,
  THE_LINK_BEST: best,
  THE_LINK_RUNS: runs,
  BORDER_HOP_BEST_LEGS: best,
  BORDER_HOP_LAST_LEGS: last,
  MATCH_POINT_BEST: best,
  MATCH_POINT_LAST: last,
});

export { defaults };

/**
 * The keys with run lists have no accessors here; their defaults are still exported with the
 * others.
 */
export const accessors = {
  getBorderHopBestLegs: reads('BORDER_HOP_BEST_LEGS'),
  setBorderHopBestLegs: writes('BORDER_HOP_BEST_LEGS'),

  getBorderHopLastLegs: reads('BORDER_HOP_LAST_LEGS'),
  setBorderHopLastLegs: writes('BORDER_HOP_LAST_LEGS'),

  getMatchPointBest: reads('MATCH_POINT_BEST'),
  setMatchPointBest: writes('MATCH_POINT_BEST'),

  getMatchPointLast: reads('MATCH_POINT_LAST'),
  setMatchPointLast: writes('MATCH_POINT_LAST'),
};
