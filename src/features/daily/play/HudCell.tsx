import type { IconDefinition } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties, ReactNode, Ref } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import classes from './daily.module.css';

const { COLORS, PADDING, scaleFactor } = StyleConstants;

const valueStyle: CSSProperties = { lineHeight: '1.15' };
/** A light background, because the dark red of a wrong answer isn't readable on the panel. */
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
  /** For numbers that are counted up, in place of `children`. */
  ref?: Ref<HTMLSpanElement>;
  children?: ReactNode;
}

/** A number on the panel with its name below it. */
export function HudCell({ label, color, testID, size = 'xl', minWidth = 52, icon, ref, children }: Props) {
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
      </StyledTextNew>
      <StyledTextNew center size="s" color={COLORS.DIMMED_WHITE} numberOfLines={1}>
        {label}
      </StyledTextNew>
    </span>
  );
}
