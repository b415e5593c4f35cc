import { useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { Button } from '@/kit/Button';
import { localizedString } from '@/localisation/localizedString';
import { useSettledPress } from '@/quiz/controls/useSettled';
import { startGameStyles as styles } from './startGameStyles';

/** Forgets what was learnt of a category, at the second press. */
export function LearnResetRow({ category }: { category: QVStaticCategory }) {
  const [isSure, setIsSure] = useState(false);
  return (
    <div style={styles.row}>
      {isSure ? (
        <ConfirmButton onPress={() => category.resetLearnMode()} />
      ) : (
        <Button
          pill
          color={StyleConstants.COLORS.LIGHT_GREY_BACKGROUND}
          title={localizedString('Reset learn progress')}
          onPress={() => setIsSure(true)}
        />
      )}
    </div>
  );
}

/** It appears under the finger, so the second half of a double tap must do nothing. */
function ConfirmButton({ onPress }: { onPress: () => void }) {
  const confirm = useSettledPress(onPress);
  return (
    <Button
      pill
      color={StyleConstants.COLORS.ERROR}
      title={localizedString('settings_confirm_button')}
      onPress={confirm}
    />
  );
}
