import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { StyledTextNew } from '@/kit/StyledTextNew';
import classes from './DeltaBadge.module.css';

const { COLORS, CORNER_RADIUS, PADDING } = StyleConstants;

/** An opacity of 20 %, to be added to a six-digit colour. */
const FAINT = '33';

interface Props {
  text: string;
  /** A colour like #RRGGBB. */
  color?: string;
}

/** Shows what the player has gained, when the bar beside it has stopped moving. */
export function DeltaBadge({ text, color = COLORS.PRIMARY }: Props) {
  const style: CSSProperties = {
    padding: `1px ${PADDING.SMALL}px`,
    borderRadius: CORNER_RADIUS,
    backgroundColor: color + FAINT,
  };
  return (
    <span className={classes.badge} style={style}>
      <StyledTextNew size="s" bold color={color}>
        {text}
      </StyledTextNew>
    </span>
  );
}
