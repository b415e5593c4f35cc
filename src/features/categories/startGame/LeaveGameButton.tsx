/*
 * Swaps a single leave button for a pair, cancel and confirm, so that one stray press cannot end
 * the game. Only the confirm button calls onLeave.
 */
import { useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Button } from '@/kit/Button';
import { localizedString } from '@/localisation/localizedString';
import { startGameStyles as styles } from './startGameStyles';

const { BACKGROUND, DARK_BACKGROUND, ERROR } = StyleConstants.COLORS;

/** Leaves an online game after a second press. */
export function LeaveGameButton({ onLeave }: { onLeave: () => void }) {
  // Starts false, so a newly mounted component asks again. Cancel sets it back to false and the
  // single button returns. The confirm button has its own test identifier, so tests have to press
  // both in turn.
  const [isSure, setIsSure] = useState(false);
  const leave = localizedString('online_leave_button');
  return (
    <div style={styles.leave}>
      {isSure ? (
        <>
          <Button
            key="cancel"
            pill
            color={BACKGROUND}
            title={localizedString('Cancel')}
            onPress={() => setIsSure(false)}
          />
          <Button
            key="confirm"
            pill
            color={ERROR}
            title={leave}
            onPress={onLeave}
            testID={Test.ID.ONLINE_GAME_DELETE}
          />
        </>
      ) : (
        <Button
          key="leave"
          pill
          color={DARK_BACKGROUND}
          title={leave}
          onPress={() => setIsSure(true)}
          testID={Test.ID.ONLINE_GAME_LEAVE}
        />
      )}
    </div>
  );
}
