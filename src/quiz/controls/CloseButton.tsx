import { faCheck, faXmark } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Button } from '@/kit/Button';
import { Icon } from '@/kit/Icon';
import { localizedString } from '@/localisation/localizedString';
import { gameButtonStyles } from './gameButtonStyles';

const { COLORS, HEIGHT } = StyleConstants;

interface Props {
  onPress?: () => void;
  /** Shows a check, as a second press is needed to leave. */
  confirmClose?: boolean;
  /** Default a translucent white. */
  color?: string;
  /** Moves the button's container. */
  style?: CSSProperties;
  testID?: string;
}

/** Leaves a round; in the top left corner of every game screen. */
export function CloseButton({ onPress, confirmClose = false, color, style, testID }: Props) {
  return (
    <div style={{ ...gameButtonStyles.closeButton, ...style }} data-keep-clear>
      <Button
        pill
        size="large"
        color={color ?? COLORS.WHITE}
        buttonStyle={color ? undefined : gameButtonStyles.closeButtonTranslucent}
        onPress={onPress}
        testID={testID ?? Test.ID.BUTTON_CLOSE}
        accessibilityLabel={localizedString(confirmClose ? 'settings_confirm_button' : 'Close')}
      >
        <Icon icon={confirmClose ? faCheck : faXmark} size={HEIGHT.SMALL_BUTTON} color={COLORS.DARK_TEXT} />
      </Button>
    </div>
  );
}
