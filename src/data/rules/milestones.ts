import {
  faCalendarCheck,
  faCalendarDay,
  faCompass,
  faCrown,
  faEye,
  faFire,
  faFlagCheckered,
  faGraduationCap,
  faLandmark,
  faLink,
  faMap,
  faMedal,
  faPeopleGroup,
  faShoePrints,
  faTableTennisPaddleBall,
  faTrophy,
  type IconDefinition,
} from '@fortawesome/free-solid-svg-icons';

/** Kinds of round that count for streaks and milestones. */
export const ENGAGEMENT_MODE = {
  PLAY: 'play',
  LEARN: 'learn',
  DAILY: 'daily',
  MATCH_POINT: 'match_point',
  THE_LINK: 'the_link',
  REVEAL: 'reveal',
  BORDER_HOP: 'border_hop',
  LANDMARK: 'landmark',
  ONLINE: 'online',
} as const;
export type ENGAGEMENT_MODE = (typeof ENGAGEMENT_MODE)[keyof typeof ENGAGEMENT_MODE];

/** The modes with a milestone for their first round. */
const FIRST_ROUND_MODES = ['match_point', 'the_link', 'reveal', 'border_hop', 'landmark', 'online'] as const;
type ModeFlag = `mode_${(typeof FIRST_ROUND_MODES)[number]}`;

/** The numbers that milestones are judged by; a mode's flag is 1 once it was played. */
export type MilestoneMetrics = Record<
  'rounds' | 'modes' | 'levels' | 'dailies' | 'streak' | ModeFlag,
  number
>;

export interface MilestoneDef {
  id: string;
  tier: 'starter' | 'journey';
  metric: keyof MilestoneMetrics;
  threshold: number;
  icon: IconDefinition;
}

export interface MilestoneProgress {
  def: MilestoneDef;
  current: number;
  threshold: number;
}

/** All milestones, in the order in which they are judged and shown. */
export const MILESTONES: readonly MilestoneDef[] = [
  { id: 'first_round', tier: 'starter', metric: 'rounds', threshold: 1, icon: faFlagCheckered },
  { id: 'streak_3', tier: 'starter', metric: 'streak', threshold: 3, icon: faFire },
  { id: 'modes_3', tier: 'starter', metric: 'modes', threshold: 3, icon: faCompass },
  { id: 'first_level', tier: 'starter', metric: 'levels', threshold: 1, icon: faGraduationCap },
  { id: 'first_daily', tier: 'starter', metric: 'dailies', threshold: 1, icon: faCalendarDay },
  {
    id: 'first_match_point',
    tier: 'starter',
    metric: 'mode_match_point',
    threshold: 1,
    icon: faTableTennisPaddleBall,
  },
  { id: 'first_the_link', tier: 'starter', metric: 'mode_the_link', threshold: 1, icon: faLink },
  { id: 'first_reveal', tier: 'starter', metric: 'mode_reveal', threshold: 1, icon: faEye },
  { id: 'first_border_hop', tier: 'starter', metric: 'mode_border_hop', threshold: 1, icon: faShoePrints },
  { id: 'first_landmark', tier: 'starter', metric: 'mode_landmark', threshold: 1, icon: faLandmark },
  { id: 'first_online', tier: 'starter', metric: 'mode_online', threshold: 1, icon: faPeopleGroup },
  { id: 'rounds_10', tier: 'starter', metric: 'rounds', threshold: 10, icon: faMedal },
  { id: 'rounds_25', tier: 'starter', metric: 'rounds', threshold: 25, icon: faMedal },
  { id: 'streak_7', tier: 'journey', metric: 'streak', threshold: 7, icon: faFire },
  { id: 'rounds_50', tier: 'journey', metric: 'rounds', threshold: 50, icon: faMedal },
  { id: 'rounds_100', tier: 'journey', metric: 'rounds', threshold: 100, icon: faTrophy },
  { id: 'dailies_10', tier: 'journey', metric: 'dailies', threshold: 10, icon: faCalendarCheck },
  { id: 'levels_10', tier: 'journey', metric: 'levels', threshold: 10, icon: faGraduationCap },
  {
    id: 'modes_all',
    tier: 'journey',
    metric: 'modes',
    threshold: Object.keys(ENGAGEMENT_MODE).length,
    icon: faMap,
  },
  { id: 'streak_30', tier: 'journey', metric: 'streak', threshold: 30, icon: faFire },
  { id: 'rounds_250', tier: 'journey', metric: 'rounds', threshold: 250, icon: faTrophy },
  { id: 'streak_100', tier: 'journey', metric: 'streak', threshold: 100, icon: faCrown },
  { id: 'rounds_1000', tier: 'journey', metric: 'rounds', threshold: 1000, icon: faCrown },
];

export function getMilestoneById(id: string): MilestoneDef | null {
  return MILESTONES.find((milestone) => milestone.id === id) ?? null;
}

/** The milestones that are reached but not earned yet. */
export function evaluateMilestones(metrics: MilestoneMetrics, earned: ReadonlySet<string>): string[] {
  return MILESTONES.filter(
    ({ id, metric, threshold }) => !earned.has(id) && metrics[metric] >= threshold,
  ).map(({ id }) => id);
}

/** The milestone that is nearest, measured by the share of its threshold that is still missing. */
export function getNextMilestone(
  metrics: MilestoneMetrics,
  earned: ReadonlySet<string>,
): MilestoneProgress | null {
  let next: MilestoneProgress | null = null;
  for (const def of MILESTONES) {
    const current = metrics[def.metric];
    if (earned.has(def.id) || current >= def.threshold) continue;
    if (!next || current / def.threshold > next.current / next.threshold) {
      next = { def, current, threshold: def.threshold };
    }
  }
  return next;
}

/** Which of the modes with a first-round milestone were played. */
export function modeFirstValues(modes: readonly string[]): Record<ModeFlag, number> {
  const flags = FIRST_ROUND_MODES.map((mode) => [`mode_${mode}`, modes.includes(mode) ? 1 : 0]);
  return Object.fromEntries(flags) as Record<ModeFlag, number>;
}

/** Reads a stored list: items joined by commas. */
export function parseModesPlayed(text: string | null | undefined): string[] {
  return (text ?? '').split(',').filter((item) => item !== '');
}

export function serializeModesPlayed(items: readonly string[]): string {
  return items.join(',');
}
