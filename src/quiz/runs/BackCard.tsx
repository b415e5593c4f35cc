import { faCircleCheck, faXmark } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { getBottomCardMinHeight } from '@/map/cardLayout';
import classes from './BackCard.module.css';

const { COLORS, CORNER_RADIUS_BOTTOM_SHEET, FONTSIZE, MAIN_CONTENT_WIDTH, PADDING } = StyleConstants;

/** How much of it shows above the card in front. */
export const BACK_CARD_PEEK = Math.round(getBottomCardMinHeight() / 2);
/** It goes on behind the corners of the card in front. */
const HIDDEN = 2 * CORNER_RADIUS_BOTTOM_SHEET;

interface Props {
  /** What is asked. */
  text: string;
  /** Null while the question is open. */
  isRight: boolean | null;
  /** Says that the run is over. */
  verdict?: string | null;
  /** Where the card in front ends, from the lower edge of the screen. */
  bottom: number;
}

/** Looks out above the card with the question, and says how it went once it is answered. */
export function BackCard({ text, isRight, verdict, bottom }: Props) {
  const { left, right } = useSafeArea();
  const color = isRight === null ? COLORS.PRIMARY : isRight ? COLORS.SUCCESS : COLORS.RED;
  const side = (inset: number) => inset + PADDING.STANDARD;
  const place: CSSProperties = { left: side(left), right: side(right), bottom: bottom - HIDDEN };
  return (
    <div className={classes.place} style={place}>
      <div
        className={classes.card}
        style={{
          maxWidth: MAIN_CONTENT_WIDTH,
          height: BACK_CARD_PEEK + HIDDEN,
          gap: PADDING.SMALL,
          padding: `0 ${PADDING.STANDARD}px ${HIDDEN}px`,
          borderRadius: CORNER_RADIUS_BOTTOM_SHEET,
          backgroundColor: color,
        }}
        data-right={isRight ?? undefined}
        aria-live="polite"
      >
        {isRight === null ? (
          <StyledTextNew bold center size="m" numberOfLines={1}>
            {text}
          </StyledTextNew>
        ) : (
          <span className={classes.sign}>
            <Icon
              icon={isRight ? faCircleCheck : faXmark}
              size={isRight ? 1.5 * FONTSIZE.TITLE : FONTSIZE.TITLE}
              color={COLORS.WHITE}
            />
          </span>
        )}
        {verdict && (
          <StyledTextNew bold size="m">
            {verdict}
          </StyledTextNew>
        )}
      </div>
    </div>
  );
}
