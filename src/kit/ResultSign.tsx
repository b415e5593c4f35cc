import { faCheck, faXmark } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { localizedString } from '@/localisation/localizedString';
import { Icon } from './Icon';

const { COLORS } = StyleConstants;

interface Props {
  isRight: boolean;
  /** The diameter in points. */
  size?: number;
  style?: CSSProperties;
}

/** A tick or a cross on a white disc, for players who can't tell green from red. */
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
      role="img"
      aria-label={localizedString(isRight ? 'spoken_right' : 'spoken_wrong')}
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
