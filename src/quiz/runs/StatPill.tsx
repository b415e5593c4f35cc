import type { CSSProperties } from 'react';
import { type FontSizeName, StyleConstants } from '@/core/look/StyleConstants';
import { stringUtils } from '@/core/utils/stringUtils';
import { filled } from '@/kit/filled';
import { StyledTextNew } from '@/kit/StyledTextNew';

const { COLORS, HEIGHT, PADDING } = StyleConstants;
/** How far the badge covers the pill. */
const BADGE_OVERLAP = 7;

const styles = {
  pill: {
    position: 'relative',
    display: 'flex',
    flexDirection: 'column',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 2 * HEIGHT.BUTTON + PADDING.SMALL,
    padding: `${PADDING.SMALL}px ${PADDING.LARGE}px`,
    borderRadius: HEIGHT.STACKED_BUTTON,
    // An outline, without which a dark pill couldn't be seen on a dark card.
    boxShadow: `inset 0 0 0 1px ${COLORS.FAINT_WHITE}`,
  },
  badge: {
    position: 'absolute',
    bottom: `calc(100% - ${BADGE_OVERLAP}px)`,
    left: 0,
    right: 0,
    padding: `1px ${PADDING.TINY}px`,
    borderRadius: PADDING.MEDIUM,
    backgroundColor: COLORS.GOLD,
    textAlign: 'center',
  },
} as const satisfies Record<string, CSSProperties>;

export interface StatPillProps {
  label: string;
  value: number;
  /** The highest possible value. */
  of?: number;
  /** Marks the most important figure. */
  primary?: boolean;
  valueSize?: FontSizeName;
  /** A short badge at the pill's edge. */
  flag?: string | null;
  /** Replaces the usual colour. */
  color?: string;
}

/** "4,210" or "7 / 10". */
const writeFigure = ({ value, of }: StatPillProps) =>
  (of === undefined ? [value] : [value, of]).map((number) => stringUtils.numberString(number)).join(' / ');

/** The text for screen readers. */
export const describeStat = (stat: StatPillProps) =>
  [stat.flag, `${stat.label} ${writeFigure(stat)}`].filter(Boolean).join(' ');

/** A figure with its name, for the cards before and after a run. */
export function StatPill(props: StatPillProps) {
  const { label, primary = false, valueSize = 'xl', flag, color } = props;
  const backgroundColor = color ?? (primary ? COLORS.PRIMARY : COLORS.DARK_BUTTON);
  return (
    <div style={{ ...styles.pill, ...filled(backgroundColor) }}>
      <StyledTextNew
        size="s"
        fontWeight="condensed"
        color={primary || color ? undefined : COLORS.DIMMED_WHITE}
        style={{ letterSpacing: 1 }}
        numberOfLines={1}
      >
        {label}
      </StyledTextNew>
      <StyledTextNew bold size={valueSize}>
        {writeFigure(props)}
      </StyledTextNew>
      {flag && (
        <div style={styles.badge}>
          <StyledTextNew bold center size="s" color={COLORS.DARK_TEXT} numberOfLines={1}>
            {flag}
          </StyledTextNew>
        </div>
      )}
    </div>
  );
}
