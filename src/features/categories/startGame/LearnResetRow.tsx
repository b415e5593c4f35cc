/*
 * Draws a button that clears the learn progress of a category once useConfirmedPress accepts a
 * further press.
 */
import { StyleConstants } from '@/core/look/StyleConstants';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { Button } from '@/kit/Button';
import { localizedString } from '@/localisation/localizedString';
import { useConfirmedPress } from '@/quiz/controls/useConfirmedPress';
import { startGameStyles as styles } from './startGameStyles';

const { COLORS } = StyleConstants;

/** Deletes what the player has learnt in a category, after a second press. */
export function LearnResetRow({ category }: { category: QVStaticCategory }) {
  // While isAsking is true the same button turns to the error colour and asks for confirmation. A
  // second press that follows too quickly is ignored, so a double tap deletes nothing.
  const { isAsking, press } = useConfirmedPress(() => category.resetLearnMode());
  return (
    <div style={styles.row}>
      <Button
        pill
        color={isAsking ? COLORS.ERROR : COLORS.LIGHT_GREY_BACKGROUND}
        title={localizedString(isAsking ? 'settings_confirm_button' : 'Reset learn progress')}
        onPress={press}
      />
    </div>
  );
}
