import dayjs from 'dayjs';
import { GameConstants } from '@/core/look/GameConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { getLocale, localizedString } from '@/localisation/localizedString';

/** What a bar of the score chart stands for. */
export const ScoreDisplayDataType = { ROUND: 0, DAY: 1, MONTH: 2, AVERAGE: 3 } as const;
export type ScoreDisplayDataType = (typeof ScoreDisplayDataType)[keyof typeof ScoreDisplayDataType];

interface Result {
  date: Date | null;
  locations: number | null;
  distance: number | null;
}

/** Ms. Two results that lie closer together belong to the same round. */
const SAME_ROUND = 10_000;

const { COLORS } = StyleConstants;

/** One bar of a category's score chart. */
export class ScoreDisplayData {
  constructor(
    readonly key: string,
    readonly dataType: ScoreDisplayDataType,
    /** Number of answers. */
    public locations: number,
    /** Metres over all answers. */
    public distance: number,
    readonly year?: number,
    /** 1 to 12. */
    readonly month?: number,
  ) {}

  /** Average distance of an answer in metres. */
  getScore(): number {
    return this.locations ? this.distance / this.locations : 0;
  }

  getColor(): string {
    const isAverage = this.dataType === ScoreDisplayDataType.AVERAGE;
    return isAverage ? COLORS.BACKGROUND : GameConstants.getColorForScore(this.getScore());
  }

  getTextColor(): string {
    return this.dataType === ScoreDisplayDataType.AVERAGE ? COLORS.DARK_TEXT : COLORS.WHITE;
  }

  getTitle(): string {
    if (this.dataType === ScoreDisplayDataType.ROUND) return localizedString('Last Round');
    if (this.dataType === ScoreDisplayDataType.AVERAGE) return localizedString('Total');
    if (!this.year || !this.month) return '';
    return dayjs(new Date(this.year, this.month - 1))
      .locale(getLocale())
      .format('MMM YYYY');
  }

  static createAverage(locations: number | null, distance: number | null): ScoreDisplayData | null {
    if (locations === null) return null;
    return new ScoreDisplayData('3', ScoreDisplayDataType.AVERAGE, locations, distance ?? 0);
  }

  static createLastRound({ locations, distance }: Result): ScoreDisplayData {
    return new ScoreDisplayData('0', ScoreDisplayDataType.ROUND, locations ?? 0, distance ?? 0);
  }

  /** A bar per calendar month, the latest first, from results in the same order. */
  static createMonthly(results: Iterable<Result>): ScoreDisplayData[] {
    const bars = new Map<string, ScoreDisplayData>();
    let counted = Number.POSITIVE_INFINITY;
    for (const { date, locations, distance } of results) {
      if (!date || Math.abs(date.getTime() - counted) < SAME_ROUND) continue;
      counted = date.getTime();
      const [year, month] = [date.getFullYear(), date.getMonth() + 1];
      const key = `${year}-${String(month).padStart(2, '0')}`;
      const bar = bars.get(key) ?? new ScoreDisplayData(key, ScoreDisplayDataType.MONTH, 0, 0, year, month);
      bar.locations += locations ?? 0;
      bar.distance += distance ?? 0;
      bars.set(key, bar);
    }
    return [...bars.values()].sort((a, b) => (a.key < b.key ? 1 : -1));
  }
}
