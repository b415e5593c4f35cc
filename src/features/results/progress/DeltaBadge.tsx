import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { StyledTextNew } from '@/kit/StyledTextNew';
import classes from './DeltaBadge.module.css';

const { COLORS, CORNER_RADIUS, PADDING } = StyleConstants;

/** 20 % opacity, behind a colour's six digits. */
const FAINT = '33';

interface Props {
  text: string;
  /** As #RRGGBB. */
  color?: string;
}

/** What was gained. It appears once the bar beside it has come to rest. */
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
