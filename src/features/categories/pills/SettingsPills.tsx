import { faBars, faUserPlus } from '@fortawesome/free-solid-svg-icons';
import { useIsFocused } from '@react-navigation/core';
import { type ReactNode, useRef, useState } from 'react';
import mapMode from '@/assets/MapModeLight.svg';
import quizMode from '@/assets/QuizModeLight.svg';
import { Test } from '@/core/build/testIdentifiers';
import { GameMode, GameType, type MapVersion } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { GameSettings } from '@/core/settings/GameSettings';
import { MapSettings } from '@/core/settings/MapSettings';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { Icon } from '@/kit/Icon';
import { SegmentedControl } from '@/kit/SegmentedControl';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Switch } from '@/kit/Switch';
import { Touchable } from '@/kit/Touchable';
import { withClick } from '@/kit/withClick';
import { localizedString } from '@/localisation/localizedString';
import { getMapVersionOptions } from '@/map/mapVersionOptions';
import { useModalLayer } from '@/platform/sheets/useModalLayer';
import { useAppSelector } from '@/store/hooks';
import { SettingPill } from './SettingPill';
import classes from './SettingsPills.module.css';
import { settingPillStyles as styles } from './settingPillStyles';

const GAME_TYPES = [
  { value: GameType.MAP, title: 'Map', image: mapMode, testID: `${Test.ID.GAME_TYPE}_MAP` },
  { value: GameType.OPTIONS, title: 'Quiz', image: quizMode, testID: `${Test.ID.GAME_TYPE}_OPTIONS` },
];

interface Props {
  /** Opens the sheet with all settings. */
  onOpenMore: () => void;
  /** Another player chooses the settings, so only the sheet can be opened. */
  disabled?: boolean;
  onOpenPlayers?: () => void;
  /** A new value closes the open panel. */
  dismissTrigger: number;
  category: QVStaticCategory | null;
}

/** The settings that players change most often between rounds. */
export function SettingsPills({ onOpenMore, onOpenPlayers, disabled, dismissTrigger, category }: Props) {
  const gameMode = useAppSelector((state) => state.settings.GAME_MODE);
  const gameType = useAppSelector((state) => state.settings.GAME_TYPE);
  const mapVersion = useAppSelector((state) => state.settings.MAP_VERSION);
  // A panel is open only for the `dismissTrigger` with which it was opened, so that a new one closes it.
  const [opened, setOpened] = useState<{ name: 'gameType' | 'mapVersion'; trigger: number } | null>(null);
  // On a covered screen it would keep the keyboard.
  const isInFront = useIsFocused();
  const panel = isInFront && opened?.trigger === dismissTrigger ? opened.name : null;
  const toggle = (name: 'gameType' | 'mapVersion') =>
    setOpened(panel === name ? null : { name, trigger: dismissTrigger });

  const gameTypes = GAME_TYPES.map((type) => ({ ...type, title: localizedString(type.title) }));
  const mapVersions = getMapVersionOptions();
  const hasPins = Boolean(category?.isPlaceCategory);

  const chooseGameType = withClick((value: GameType) => {
    // The panel stays open for map questions, which can also have pins.
    if (!hasPins || value !== GameType.MAP) setOpened(null);
    GameSettings.setGameType(value);
  });
  const chooseMapVersion = withClick((value: MapVersion) => {
    setOpened(null);
    MapSettings.setMapVersion(value);
  });

  const more = (
    <Touchable
      onPress={onOpenMore}
      style={styles.pill}
      accessibilityLabel={localizedString('Settings')}
      testID={gameMode === GameMode.MULTIPLAYER ? Test.ID.ONLINE_LOBBY_SETTINGS : undefined}
    >
      <Icon icon={faBars} size={StyleConstants.FONTSIZE.TITLE} color={StyleConstants.COLORS.WHITE} />
    </Touchable>
  );
  if (disabled) return <div style={styles.row}>{more}</div>;
  return (
    <div style={styles.row}>
      {panel && (
        <Panel onClose={() => setOpened(null)}>
          <div style={styles.choice}>
            {panel === 'gameType' ? (
              <SegmentedControl
                plain
                darkBackground
                options={gameTypes}
                selectedValue={gameType}
                onValueChange={chooseGameType}
              />
            ) : (
              <SegmentedControl
                plain
                darkBackground
                options={mapVersions}
                selectedValue={mapVersion}
                onValueChange={chooseMapVersion}
              />
            )}
          </div>
          {panel === 'gameType' && hasPins && gameType === GameType.MAP && <PinsSwitch />}
        </Panel>
      )}
      {gameMode === GameMode.LOCAL_MULTIPLAYER && (
        <Touchable onPress={onOpenPlayers} style={styles.pill}>
          <Icon icon={faUserPlus} size={16} color={StyleConstants.COLORS.WHITE} />
          <StyledTextNew>{localizedString('Players')}</StyledTextNew>
        </Touchable>
      )}
      <SettingPill
        label={localizedString('Game Type')}
        options={gameTypes}
        selectedValue={gameType}
        isExpanded={panel === 'gameType'}
        onToggle={() => toggle('gameType')}
        testID={Test.ID.GAME_TYPE}
      />
      <SettingPill
        imageOnly
        label={localizedString('Map Version')}
        options={mapVersions}
        selectedValue={mapVersion}
        isExpanded={panel === 'mapVersion'}
        onToggle={() => toggle('mapVersion')}
        testID={Test.ID.MAP_VERSION}
      />
      {more}
    </div>
  );
}

/** Keeps the keyboard until it closes. */
function Panel({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  const panel = useRef<HTMLDivElement>(null);
  useModalLayer(panel, onClose);
  return (
    <div ref={panel} className={classes.panel} style={styles.panel} tabIndex={-1}>
      {children}
    </div>
  );
}

/** Shows the places to choose from as pins on the map, or not. */
function PinsSwitch() {
  const showPins = useAppSelector((state) => state.settings.SHOW_PINS);
  return (
    <div style={styles.pins}>
      <StyledTextNew>{localizedString('Show Pins')}</StyledTextNew>
      <Switch
        value={showPins}
        onValueChange={withClick(GameSettings.setShowPins)}
        accessibilityLabel={localizedString('Show Pins')}
        testID={Test.ID.SHOW_PINS}
      />
    </div>
  );
}
