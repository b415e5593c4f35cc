import type { DailyQuestionScore, DailyTap } from '../records/daily';
import { distanceBetweenCoordinates } from './distance';

/** The settings of the daily challenge. App and server compute the score with the same values. */
export const DAILY_CHALLENGE = {
  accuracyMaxPoints: 700,
  /** Up to this distance a tap earns full accuracy. */
  bullseyeKm: 5,
  /** The larger it is, the slower the accuracy falls beyond the bullseye. */
  scoreRadiusKm: 400,
  speedBonusMaxPoints: 300,
  speedBonusDurationMs: 15000,
  timeoutMs: 15000,
  /** Taps within this time after a question appears don't count, so that players can read it. */
  readPhaseMs: 800,
  /** 0 or less: no countdown. */
  startCountdownMs: 3000,
  /** The server refuses a day that was answered in less time, or with more points per second: no person is so fast. */
  plausibilityMinSessionMs: 1000,
  plausibilityMaxScorePerSecond: 2000,
  /** For so long after midnight UTC yesterday's answers are still accepted. */
  submissionGraceWindowMs: 1_800_000,
  selectionRules: { recentRepeatWindowDays: 30, maxPerRegion: 3 },
};

export type DailyConfiguration = typeof DAILY_CHALLENGE;

interface Answer {
  target: { coordinates: { latitude: number; longitude: number } };
  tap: DailyTap;
  /** The present settings, which a deployment may have changed. */
  config: Partial<Record<keyof DailyConfiguration, unknown>>;
}

/** Computes the points of an answer from its distance and its time. */
export function scoreQuestion({ target, tap, config }: Answer): DailyQuestionScore {
  if (tap.kind === 'no-tap-timeout') return { distanceKm: null, accuracyScore: 0, speedBonus: 0, score: 0 };
  const read = (name: NumberName, isSane = (_: number) => true) => {
    const value = config[name];
    return typeof value === 'number' && Number.isFinite(value) && isSane(value)
      ? value
      : DAILY_CHALLENGE[name];
  };
  const isPositive = (value: number) => value > 0;
  const distanceKm =
    distanceBetweenCoordinates({ latitude: tap.lat, longitude: tap.lon }, target.coordinates) / 1000;
  const beyond = Math.max(0, distanceKm - read('bullseyeKm'));
  const accuracy = Math.exp(-beyond / read('scoreRadiusKm', isPositive));
  const timeLeft = Math.max(0, 1 - tap.msToCommit / read('speedBonusDurationMs', isPositive));
  const accuracyScore = read('accuracyMaxPoints') * accuracy;
  const speedBonus = read('speedBonusMaxPoints') * timeLeft * accuracy;
  return { distanceKm, accuracyScore, speedBonus, score: Math.round(accuracyScore + speedBonus) };
}

type NumberName = {
  [Name in keyof DailyConfiguration]: DailyConfiguration[Name] extends number ? Name : never;
}[keyof DailyConfiguration];
