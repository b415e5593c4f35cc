import type { CSSProperties } from 'react';
import { type FontSizeName, StyleConstants } from '@/core/look/StyleConstants';
import { stringUtils } from '@/core/utils/stringUtils';
import { filled } from '@/kit/filled';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';

const { COLORS, HEIGHT, PADDING } = StyleConstants;

const styles = {
  /** As wide as the longer one of badge and figure. Pills beside it stand on the same line. */
  place: { display: 'grid', alignSelf: 'flex-end' },
  pill: {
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
    zIndex: 1,
    justifySelf: 'center',
    // It covers the edge of the pill, but not its label.
    marginBottom: -PADDING.TINY,
    padding: `1px ${PADDING.MEDIUM}px`,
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
  /** Marks a best score that the run has just set. */
  isNewBest?: boolean;
  /** Replaces the usual colour. */
  color?: string;
}

/** "4,210" or "7 / 10". */
const writeFigure = ({ value, of }: StatPillProps) =>
  (of === undefined ? [value] : [value, of]).map((number) => stringUtils.numberString(number)).join(' / ');

/** The text for screen readers. */
export const describeStat = (stat: StatPillProps) =>
  [stat.isNewBest && localizedString('run_new_best'), `${stat.label} ${writeFigure(stat)}`]
    .filter(Boolean)
    .join(' ');

/** A figure with its name, for the cards before and after a run. */
export function StatPill(props: StatPillProps) {
  const { label, primary = false, valueSize = 'xl', isNewBest, color } = props;
  const backgroundColor = color ?? (primary ? COLORS.PRIMARY : COLORS.DARK_BUTTON);
  return (
    <div style={styles.place}>
      {isNewBest && (
        <div style={styles.badge}>
          <StyledTextNew bold center size="s" color={COLORS.DARK_TEXT}>
            {localizedString('run_new_best')}
          </StyledTextNew>
        </div>
      )}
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
      </div>
    </div>
  );
}
