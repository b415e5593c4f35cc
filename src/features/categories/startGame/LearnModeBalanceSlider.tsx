/*
 * Connects a slider to the learn balance in the settings store and explains its two ends in words.
 * The value moves in whole steps up to LEARN_MODE_BALANCE_MAX; the lower end is left to the
 * default of the slider.
 */
import { StyleConstants } from '@/core/look/StyleConstants';
import { staticData } from '@/core/look/staticData';
import { GameSettings } from '@/core/settings/GameSettings';
import { Slider } from '@/kit/Slider';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { startGameStyles as styles } from './startGameStyles';

/** How many known places a learn round mixes in among the new ones. */
export function LearnModeBalanceSlider() {
  // This is one setting for all categories, which is why the component takes no category. The
  // store is written through onSlidingComplete, and the new balance then comes back through this
  // selector.
  const balance = useAppSelector((state) => state.settings.LEARN_MODE_BALANCE);
  return (
    <>
      <Slider
        value={balance}
        maximumValue={staticData.LEARN_MODE_BALANCE_MAX}
        step={1}
        onSlidingComplete={GameSettings.setLearnModeBalance}
        accessibilityLabel={localizedString('label_learn_mode_balance')}
      />
      <div style={styles.ends}>
        <StyledTextNew dark>{localizedString('label_learn_mode_balance_desc_lower')}</StyledTextNew>
        <StyledTextNew dark style={{ textAlign: 'end' }}>
          {localizedString('label_learn_mode_balance_desc_higher')}
        </StyledTextNew>
      </div>
      <StyledTextNew color={StyleConstants.COLORS.SUBTITLE_TEXT} size="s">
        {localizedString('label_learn_mode_balance_desc')}
      </StyledTextNew>
    </>
  );
}
