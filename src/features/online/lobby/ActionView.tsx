import type { OnlineGameTypes } from '@shared/records/online';
import type { CSSProperties } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Button } from '@/kit/Button';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { OnlineUtils } from '../OnlineUtils';
import { GameCodeInput } from './GameCodeInput';

const { COLORS, HEIGHT, PADDING } = StyleConstants;

const styles = {
  view: { display: 'flex', flexDirection: 'column', gap: PADDING.MEDIUM },
  buttons: { display: 'flex', gap: PADDING.MEDIUM },
  label: { display: 'flex', alignItems: 'center', justifyContent: 'center', gap: PADDING.SMALL },
} as const satisfies Record<string, CSSProperties>;

const TYPES = [
  { type: 'live', title: 'online_game_live', testID: Test.ID.ONLINE_CREATE_LIVE },
  { type: 'rounds', title: 'online_game_rounds', testID: Test.ID.ONLINE_CREATE_ROUNDS },
] as const;

interface Props {
  onCreateGame: (type: OnlineGameTypes) => void;
  onJoinGameByCode: (code: string) => Promise<boolean> | undefined;
  /** True while a game is being created or joined. */
  isLoading: boolean;
}

/** Lets the player join a friend's game by its code, or create one. */
export function ActionView({ onCreateGame, onJoinGameByCode, isLoading }: Props) {
  return (
    <div style={{ ...styles.view, opacity: isLoading ? 0.6 : 1 }} inert={isLoading}>
      <GameCodeInput onJoinGame={onJoinGameByCode} disabled={isLoading} />
      <div style={styles.buttons}>
        {TYPES.map(({ type, title, testID }) => (
          <Button
            key={type}
            pill
            size="large"
            color={COLORS.ONLINE_CREATE}
            disabled={isLoading}
            onPress={() => onCreateGame(type)}
            testID={testID}
            style={{ flex: 1 }}
          >
            <span style={styles.label}>
              <img src={OnlineUtils.getGameIcon({ type }, true)} alt="" height={HEIGHT.SMALL_BUTTON} />
              <StyledTextNew bold size="xl" numberOfLines={1}>
                {localizedString(title)}
              </StyledTextNew>
            </span>
          </Button>
        ))}
      </div>
    </div>
  );
}
