import type { CSSProperties } from 'react';
import { type FontSizeName, StyleConstants } from '@/core/look/StyleConstants';
import { stringUtils } from '@/core/utils/stringUtils';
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
    // Sets the dark ones off from a dark card.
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
  /** The most that it could have been. */
  of?: number;
  /** The one that matters most. */
  primary?: boolean;
  valueSize?: FontSizeName;
  /** A short badge on its edge. */
  flag?: string | null;
  /** Instead of the usual colours. */
  color?: string;
}

/** "4,210" or "7 / 10". */
const writeFigure = ({ value, of }: StatPillProps) =>
  (of === undefined ? [value] : [value, of]).map((number) => stringUtils.numberString(number)).join(' / ');

/** As it is read out. */
export const describeStat = (stat: StatPillProps) =>
  [stat.flag, `${stat.label} ${writeFigure(stat)}`].filter(Boolean).join(' ');

/** A figure with its name, on the cards before and after a run. */
export function StatPill(props: StatPillProps) {
  const { label, primary = false, valueSize = 'xl', flag, color } = props;
  const backgroundColor = color ?? (primary ? COLORS.PRIMARY : COLORS.DARK_BUTTON);
  return (
    <div style={{ ...styles.pill, backgroundColor }}>
      <StyledTextNew
        size="s"
        fontWeight="condensed"
        color={primary || color ? COLORS.WHITE : COLORS.DIMMED_WHITE}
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
          <StyledTextNew bold center size="xs" color={COLORS.DARK_TEXT} numberOfLines={1}>
            {flag}
          </StyledTextNew>
        </div>
      )}
    </div>
  );
}
