import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { ConfettiBurst } from '@/quiz/effects/ConfettiBurst';
import { useLaterSelector } from '@/store/hooks';
import classes from './borderHop.module.css';
import { PERFECT_ROUTE_BONUS, selectBhLastLegPerfect } from './borderHopReducer';

const { COLORS, CORNER_RADIUS_BOTTOM_SHEET, HEIGHT, MAIN_CONTENT_WIDTH, PADDING, STANDARD_SHADOW } =
  StyleConstants;

export const SCORE_CARD_HEIGHT = HEIGHT.STACKED_BUTTON + PADDING.MEDIUM;
/** How much of the card is hidden behind the destination's card. */
const HIDDEN = 2 * CORNER_RADIUS_BOTTOM_SHEET;

const styles = {
  card: {
    ...STANDARD_SHADOW,
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'center',
    gap: PADDING.MEDIUM,
    width: '100%',
    maxWidth: MAIN_CONTENT_WIDTH,
    minHeight: SCORE_CARD_HEIGHT,
    paddingBottom: HIDDEN,
    borderRadius: CORNER_RADIUS_BOTTOM_SHEET,
    backgroundColor: COLORS.YELLOW,
  },
  badge: {
    flex: 'none',
    padding: `${PADDING.TINY}px ${PADDING.MEDIUM}px`,
    borderRadius: PADDING.LARGE,
    backgroundColor: COLORS.DARK_TEXT,
  },
} as const satisfies Record<string, CSSProperties>;

interface Props {
  /** The upper edge of the destination's card. */
  top: number;
  /** The width of that card with the space beside it. */
  width: string;
  padding: string;
}

/** Celebrates a leg without a detour. */
export function PerfectRouteCelebration({ top, width, padding }: Props) {
  const isPerfect = useLaterSelector(selectBhLastLegPerfect);
  if (!isPerfect) return null;
  return (
    <>
      <ConfettiBurst />
      <div
        className={classes.holder}
        style={{ bottom: top - HIDDEN, width, padding }}
        data-testid="BH_PERFECT_CELEBRATION"
      >
        <div className={classes.perfect} style={styles.card}>
          <StyledTextNew bold size="l" color={COLORS.DARK_TEXT} numberOfLines={1}>
            {localizedString('bh_perfect_route')}
          </StyledTextNew>
          <div style={styles.badge}>
            <StyledTextNew bold size="m" color={COLORS.YELLOW}>
              {localizedString('bh_perfect_bonus', { hops: PERFECT_ROUTE_BONUS })}
            </StyledTextNew>
          </div>
        </div>
      </div>
    </>
  );
}
