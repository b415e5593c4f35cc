/*
 * Draws a round button with a cross, placed absolutely in the top right corner, so the nearest
 * positioned ancestor decides where it appears. The press is passed straight to the caller, who
 * has to do the closing.
 */
import { faXmark } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { localizedString } from '@/localisation/localizedString';
import { Icon } from './Icon';
import { Touchable } from './Touchable';

const { COLORS, PADDING } = StyleConstants;

export const CLOSE_BUTTON_SIZE = 44;

interface Props {
  onPress?: () => void;
  testID?: string;
  style?: CSSProperties;
}

/** The round button in the corner of sheets. */
export function ModalCloseButton({ onPress, testID, style }: Props) {
  // `style` is spread last, so a caller can move or recolour the button. A different size also
  // needs a new `borderRadius`, which is computed from the constant.
  const look: CSSProperties = {
    position: 'absolute',
    top: PADDING.LARGE,
    right: PADDING.LARGE,
    zIndex: 1,
    display: 'grid',
    placeContent: 'center',
    width: CLOSE_BUTTON_SIZE,
    height: CLOSE_BUTTON_SIZE,
    borderRadius: CLOSE_BUTTON_SIZE / 2,
    border: `1px solid ${COLORS.WHITE}`,
    backgroundColor: COLORS.BACKGROUND,
    ...style,
  };
  return (
    <Touchable
      onPress={onPress}
      testID={testID}
      style={look}
      hitSlop={10}
      accessibilityLabel={localizedString('Close')}
    >
      <Icon icon={faXmark} size={20} color={COLORS.DARK_TEXT} />
    </Touchable>
  );
}
