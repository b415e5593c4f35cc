import confirmImage from '@/assets/btn_game_confirm.svg';
import nextImage from '@/assets/btn_game_next.svg';
import { Test } from '@/core/build/testIdentifiers';
import { localizedString } from '@/localisation/localizedString';
import { gameButtonStyles } from './gameButtonStyles';
import { RoundButton } from './RoundButton';
import { useEnterKey } from './useEnterKey';

interface Props {
  onPress?: () => void;
  /** The answer is about to confirm itself; a press does it at once. */
  isConfirming?: boolean;
}

/** Confirms the answer on the map. */
export function ConfirmButton({ onPress, isConfirming = false }: Props) {
  return (
    <RoundButton
      ref={useEnterKey()}
      onPress={onPress}
      testID={Test.ID.BUTTON_CONFIRM}
      accessibilityLabel={localizedString('settings_confirm_button')}
      style={isConfirming ? gameButtonStyles.bottomViewButtonConfirming : undefined}
    >
      <img src={isConfirming ? nextImage : confirmImage} alt="" draggable={false} />
    </RoundButton>
  );
}
