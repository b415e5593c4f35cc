/*
 * Shows the chosen level of a category with a slider to change it and, while a choice overrides
 * the default, a button to reset it. Nothing is kept here: the level is read from the category on
 * each render and written back to it, so the parent has to render again after a change.
 */
import type { GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { Button } from '@/kit/Button';
import { Slider } from '@/kit/Slider';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { startGameStyles as styles } from './startGameStyles';

interface Props {
  category: QVStaticCategory;
  gameMode: GameMode;
}

/** Chooses the last level that play rounds ask. At first it stands at the end, which includes all places. */
export function DifficultyLevelSlider({ category, gameMode }: Props) {
  const numLevels = category.getNumLevels();
  // A stored level can lie beyond the last one, for example when there are fewer levels than
  // before: level 12 of 9 is shown as 9, so the slider stays within its range.
  const level = Math.min(category.getCurrentLevel(gameMode), numLevels);
  return (
    <>
      <StyledTextNew dark bold style={{ textAlign: 'end' }}>
        {`${level} / ${numLevels}`}
      </StyledTextNew>
      <Slider
        value={level}
        minimumValue={1}
        maximumValue={numLevels}
        step={1}
        onSlidingComplete={(chosen) => category.setCurrentLevel(chosen, gameMode)}
        accessibilityLabel={localizedString('label_difficulty_level')}
      />
      <div style={styles.ends}>
        <StyledTextNew dark>1</StyledTextNew>
        <StyledTextNew dark>{numLevels}</StyledTextNew>
      </div>
      <StyledTextNew color={StyleConstants.COLORS.SUBTITLE_TEXT} size="s">
        {localizedString('label_difficulty_level_desc')}
      </StyledTextNew>
      {category.getCurrentLevelOverrideActive() && (
        <Button
          pill
          color={StyleConstants.COLORS.LIGHT_GREY_BACKGROUND}
          title={localizedString('button_reset')}
          onPress={() => category.setCurrentLevel(null, gameMode)}
        />
      )}
    </>
  );
}
