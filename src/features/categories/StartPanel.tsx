import { useMemo } from 'react';
import { useLocalMultiplayerPlayers } from '@/data/live/useLocalMultiplayerPlayers';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { GameManager } from '@/features/game';
import { useAppSelector } from '@/store/hooks';
import { SettingsPills } from './pills/SettingsPills';
import { RepetitionView } from './progress/RepetitionView';
import { StartButton } from './StartButton';

interface Props {
  category: QVStaticCategory | null;
  /** A new value closes open panels. */
  dismissTrigger: number;
  isPlayersSheetOpen: boolean;
  onOpenPlayers: () => void;
  onOpenSettings: () => void;
}

/** The settings of the next round and the buttons that start it. */
export function StartPanel(props: Props) {
  const { category, dismissTrigger, isPlayersSheetOpen, onOpenPlayers, onOpenSettings } = props;
  const gameMode = useAppSelector((state) => state.settings.GAME_MODE);
  const players = useLocalMultiplayerPlayers();
  const numActivePlayers = useMemo(() => players.filter(({ active }) => active).length, [players]);

  const startGame = () => {
    if (!category) return;
    GameManager.startGameWithCategory(category);
  };
  return (
    <>
      <SettingsPills
        onOpenMore={onOpenSettings}
        onOpenPlayers={onOpenPlayers}
        dismissTrigger={dismissTrigger}
        category={category}
      />
      <RepetitionView onPress={() => GameManager.startGameWithRepetitionMode()} />
      <StartButton
        gameMode={gameMode}
        category={category}
        numActivePlayers={numActivePlayers}
        showMultiplayer={isPlayersSheetOpen}
        onStartGame={startGame}
        onOpenPlayers={onOpenPlayers}
      />
    </>
  );
}
