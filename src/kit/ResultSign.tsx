import { faCheck, faXmark } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Icon } from './Icon';

const { COLORS } = StyleConstants;

interface Props {
  isRight: boolean;
  /** Points across. */
  size?: number;
  style?: CSSProperties;
}

/** Says right or wrong to those who can't tell green from red: a tick or a cross on a white disc. */
export function ResultSign({ isRight, size = 18, style }: Props) {
  return (
    <span
      style={{
        display: 'grid',
        placeContent: 'center',
        width: size,
        height: size,
        borderRadius: size / 2,
        backgroundColor: COLORS.WHITE,
        ...style,
      }}
      data-sign={isRight ? 'right' : 'wrong'}
    >
      <Icon
        icon={isRight ? faCheck : faXmark}
        size={0.7 * size}
        color={isRight ? COLORS.SUCCESS : COLORS.ERROR}
      />
    </span>
  );
}
