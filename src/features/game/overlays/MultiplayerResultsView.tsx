/*
 * Shows the final ranking of a shared game as a card that can animate out before it is removed.
 * The outer view reads the store and mounts the card only while a shared game is in its final
 * results. The card hands the player's choice to GameManager, either to play the same category
 * again or to close the game, and draws a row for each player in the order the selector gives.
 */
import { AnimatePresence } from 'motion/react';
import type { CSSProperties } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { GameStates } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { staticData } from '@/core/look/staticData';
import { styleUtils } from '@/core/look/styleUtils';
import { stringUtils } from '@/core/utils/stringUtils';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { CardButton, CardTitle } from '@/quiz/cards/cardParts';
import { OverlayCard } from '@/quiz/cards/OverlayCard';
import type { GamePlayer } from '@/store/gameRecords';
import { useAppSelector } from '@/store/hooks';
import { GameManager } from '../GameManager';
import { gameSelectors } from '../gameSelectors';

const { COLORS, HEIGHT, PADDING } = StyleConstants;

/**
 * Half the height as radius makes the row a pill; a height of 50 gives a radius of 25. The rank
 * column is as wide as the row is high, so the number sits centred in the rounded end. The zero
 * minWidth lets a long name shrink instead of pushing the distance out of the row.
 */
const styles = {
  player: {
    display: 'flex',
    alignItems: 'center',
    height: HEIGHT.LARGE_BUTTON,
    paddingRight: PADDING.STANDARD,
    borderRadius: HEIGHT.LARGE_BUTTON / 2,
  },
  rank: { flex: 'none', width: HEIGHT.LARGE_BUTTON },
  name: { flex: 1, minWidth: 0 },
} as const satisfies Record<string, CSSProperties>;

/** The results when players passed the phone around, the nearest first. */
export function MultiplayerResultsView() {
  const category = useAppSelector(gameSelectors.getCategory);
  // Other rounds reach FINAL_RESULTS too, so the state alone is not enough. The selector returns a
  // boolean, so it causes a new render only when the answer flips.
  const isEnded = useAppSelector(
    (state) => state.game.gameState === GameStates.FINAL_RESULTS && gameSelectors.isShared(state),
  );
  const players = useAppSelector(gameSelectors.getSortedGamePlayers);
  return (
    <AnimatePresence>
      {isEnded && category && <ResultsCard category={category} players={players} />}
    </AnimatePresence>
  );
}

/**
 * Gets its data as props because AnimatePresence keeps drawing the last element while it leaves.
 * The card thus still shows the finished game even if the store has moved on.
 */
function ResultsCard({ category, players }: { category: QVStaticCategory; players: GamePlayer[] }) {
  const title = localizedString('Multiplayer Results');
  // The order matters: startGame takes no category, so the round must have been set up for it
  // first.
  const playAgain = () => {
    GameManager.startGameWithCategory(category);
    GameManager.startGame();
  };
  return (
    <OverlayCard
      title={title}
      onBack={GameManager.closeGame}
      buttons={
        <>
          <CardButton isMain title={localizedString('Play again')} onPress={playAgain} />
          <CardButton
            title={localizedString('Close')}
            onPress={GameManager.closeGame}
            testID={Test.ID.BUTTON_CLOSE_RESULTS}
          />
        </>
      }
    >
      <CardTitle>{title}</CardTitle>
      <StyledTextNew size="m" center color={COLORS.SUBTITLE_TEXT_LIGHT} numberOfLines={2}>
        {category.title}
      </StyledTextNew>
      {players.map((player) => (
        <PlayerRow key={player.uuid} {...player} />
      ))}
    </OverlayCard>
  );
}

/**
 * The text colour is derived from the rank's background colour, and the rank, name and distance
 * share it.
 */
function PlayerRow({ rank, username, totalDistance }: GamePlayer) {
  const backgroundColor = staticData.getColorForRank(rank);
  const color = styleUtils.getTextColorForBackground(backgroundColor);
  return (
    <div style={{ ...styles.player, backgroundColor }}>
      <div style={styles.rank}>
        <StyledTextNew bold center color={color}>
          {rank}
        </StyledTextNew>
      </div>
      <div style={styles.name}>
        <StyledTextNew numberOfLines={1} color={color}>
          {username}
        </StyledTextNew>
      </div>
      <StyledTextNew size="s" color={color}>
        {stringUtils.distanceString(totalDistance)}
      </StyledTextNew>
    </div>
  );
}
