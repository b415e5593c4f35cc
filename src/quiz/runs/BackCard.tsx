import { faCircleCheck, faXmark } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { filled } from '@/kit/filled';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { getBottomCardMinHeight } from '@/map/cardLayout';
import classes from './BackCard.module.css';

const { COLORS, CORNER_RADIUS_BOTTOM_SHEET, FONTSIZE, MAIN_CONTENT_WIDTH, PADDING } = StyleConstants;

/** How much of this card shows above the one in front. */
export const BACK_CARD_PEEK = Math.round(getBottomCardMinHeight() / 2);
/** The card continues this far behind the rounded corners of the one in front. */
const HIDDEN = 2 * CORNER_RADIUS_BOTTOM_SHEET;

interface Props {
  /** The question. */
  text: string;
  /** Null while the question is open. */
  isRight: boolean | null;
  /** Shown when the run is over. */
  verdict?: string | null;
  /** The upper edge of the card in front, measured from the bottom of the screen. */
  bottom: number;
}

/** Shows the question above another card, and its result once it is answered. */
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
          ...filled(color),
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
