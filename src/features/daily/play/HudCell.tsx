import type { IconDefinition } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties, ReactNode, Ref } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import classes from './daily.module.css';

const { COLORS, PADDING, scaleFactor } = StyleConstants;

const valueStyle: CSSProperties = { lineHeight: '1.15' };
/** The dark red of a miss can't be read on the dark capsule itself. */
export const plate: CSSProperties = {
  padding: `0 ${PADDING.SMALL}px`,
  borderRadius: 8,
  backgroundColor: COLORS.WHITE,
};

interface Props {
  label: string;
  color: string;
  testID: string;
  size?: 'l' | 'xl' | 'title';
  minWidth?: number;
  icon?: IconDefinition;
  /** Instead of `children` for numbers that run. */
  ref?: Ref<HTMLSpanElement>;
  unit?: string;
  children?: ReactNode;
}

/** A number of the capsule, with its name below. */
export function HudCell({
  label,
  color,
  testID,
  size = 'xl',
  minWidth = 52,
  icon,
  ref,
  unit,
  children,
}: Props) {
  return (
    <span className={classes.cell} style={{ minWidth: minWidth * scaleFactor }}>
      <StyledTextNew
        bold
        center
        size={size}
        color={color}
        testID={testID}
        style={color === COLORS.ERROR ? { ...valueStyle, ...plate } : valueStyle}
      >
        {icon && (
          <span className={classes.icon}>
            <Icon icon={icon} size={13} color={color} />
          </span>
        )}
        <span ref={ref} className={classes.value}>
          {children}
        </span>
        {unit}
      </StyledTextNew>
      <StyledTextNew center size="s" color={COLORS.DIMMED_WHITE} numberOfLines={1}>
        {label}
      </StyledTextNew>
    </span>
  );
}
