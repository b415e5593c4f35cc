/*
 * Draws the round button that confirms an answer. A click and the Enter key both end in `onPress`,
 * because the ref from `useEnterKey` lets that hook click this very button. While the answer is
 * confirming itself, the button fades and swaps its check for an arrow.
 */
import { faArrowRight, faCheck } from '@fortawesome/free-solid-svg-icons';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Icon } from '@/kit/Icon';
import { localizedString } from '@/localisation/localizedString';
import { gameButtonStyles } from './gameButtonStyles';
import { RoundButton } from './RoundButton';
import { useEnterKey } from './useEnterKey';

const { HEIGHT } = StyleConstants;

interface Props {
  onPress?: () => void;
  /** The answer is about to confirm itself; a press does it at once. */
  isConfirming?: boolean;
}

/** Confirms the answer on the map. */
export function ConfirmButton({ onPress, isConfirming = false }: Props) {
  // `useEnterKey` is a hook called within the JSX, so no conditional return may come before it.
  return (
    <RoundButton
      ref={useEnterKey()}
      onPress={onPress}
      testID={Test.ID.BUTTON_CONFIRM}
      accessibilityLabel={localizedString('settings_confirm_button')}
      style={isConfirming ? gameButtonStyles.bottomViewButtonConfirming : undefined}
    >
      <Icon icon={isConfirming ? faArrowRight : faCheck} size={HEIGHT.SMALL_BUTTON} />
    </RoundButton>
  );
}
