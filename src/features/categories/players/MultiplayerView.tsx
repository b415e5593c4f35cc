import { faPlus, faUserPlus } from '@fortawesome/free-solid-svg-icons';
import { useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useLocalMultiplayerPlayers } from '@/data/live/useLocalMultiplayerPlayers';
import { Player } from '@/data/userdata/Player';
import control from '@/kit/control.module.css';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { hideKeyboard } from '@/platform/windowEdges';
import { SheetHeader, sheetCard } from '../sheetParts';
import classes from './MultiplayerView.module.css';
import { PlayerItem } from './PlayerItem';
import { playersStyles as styles } from './playersStyles';

const { COLORS, HEIGHT, PADDING } = StyleConstants;
const LONGEST_NAME = 15;

export function MultiplayerView({ onClose }: { onClose: () => void }) {
  const players = useLocalMultiplayerPlayers();
  const insets = useSafeArea();
  return (
    <div style={{ paddingBottom: insets.bottom + PADDING.LARGE }} data-testid={Test.ID.MULTIPLAYER_MODAL}>
      <SheetHeader title={localizedString('Players')} onClose={onClose} />
      <NameField />
      {players.length > 0 ? (
        <div style={styles.players}>
          <div className={classes.players} style={sheetCard}>
            {players.map((player) => (
              <PlayerItem key={player.uuid} player={player} />
            ))}
          </div>
          <StyledTextNew center color={COLORS.QUIET_TEXT} style={styles.hint}>
            {localizedString('Hint: Tap a player to activate/deactivate')}
          </StyledTextNew>
        </div>
      ) : (
        <div style={styles.empty}>
          <Icon icon={faUserPlus} size={HEIGHT.BUTTON} color={COLORS.SUBTITLE_TEXT_LIGHT} />
          <StyledTextNew center color={COLORS.QUIET_TEXT}>
            {localizedString('game_multiplayer_add_first_player')}
          </StyledTextNew>
        </div>
      )}
    </div>
  );
}

/** Adds a player with exactly the typed name. If the name is taken, it stays in the field. */
function NameField() {
  const [name, setName] = useState('');
  const add = () => {
    hideKeyboard();
    if (name && Player.createPlayer(name)) setName('');
  };
  return (
    <div style={sheetCard}>
      <div style={styles.nameRow} data-testid={Test.ID.MULTIPLAYER_INPUT}>
        <input
          className={`${control.control} ${classes.input}`}
          style={styles.input}
          value={name}
          onChange={(event) => setName(event.target.value)}
          onKeyDown={(event) => {
            if (event.key === 'Enter' && !event.nativeEvent.isComposing) add();
          }}
          maxLength={LONGEST_NAME}
          placeholder={localizedString('Player name')}
          aria-label={localizedString('Player name')}
          enterKeyHint="done"
          autoComplete="off"
          autoCapitalize="none"
          autoCorrect="off"
          spellCheck={false}
        />
        <Touchable
          onPress={add}
          style={styles.add}
          testID={Test.ID.MULTIPLAYER_ADD_BUTTON}
          accessibilityLabel={localizedString('game_multiplayer_add_players')}
        >
          <Icon icon={faPlus} size={16} />
        </Touchable>
      </div>
    </div>
  );
}
