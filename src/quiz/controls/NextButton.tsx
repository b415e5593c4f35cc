import { faArrowRight } from '@fortawesome/free-solid-svg-icons';
import { AudioManager } from '@/core/AudioManager';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { BouncingDots } from '@/kit/BouncingDots';
import { Icon } from '@/kit/Icon';
import { localizedString } from '@/localisation/localizedString';
import { RoundButton } from './RoundButton';
import { useNextKey } from './useEnterKey';

const { HEIGHT } = StyleConstants;

interface Props {
  onPress?: () => void;
  /** Shows dots instead of the arrow; the button can still be pressed. */
  isLoading?: boolean;
}

/** Goes on to the next question. It takes the keyboard's focus when it appears. */
export function NextButton({ onPress, isLoading = false }: Props) {
  const press = () => {
    AudioManager.playSound('NEXT');
    onPress?.();
  };
  return (
    <RoundButton
      ref={useNextKey()}
      onPress={press}
      testID={isLoading ? Test.ID.BUTTON_NEXT_LOADING : Test.ID.BUTTON_NEXT}
      accessibilityLabel={localizedString('reveal_next')}
    >
      {isLoading ? (
        <BouncingDots size={HEIGHT.BUTTON} />
      ) : (
        <Icon icon={faArrowRight} size={HEIGHT.SMALL_BUTTON} />
      )}
    </RoundButton>
  );
}
