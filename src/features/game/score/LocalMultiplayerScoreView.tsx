/*
 * Lists the players of a shared device under two tabs, one for totals and one for the answers to
 * the current question. The game state picks the tab, and a press overrides that choice for the
 * state in which it was made. Both lists take their players from the same sorted selector and draw
 * them through the same row, so a player keeps their place when the tab changes.
 */
import { type CSSProperties, useState } from 'react';
import { GameStates, ResultStatus } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { staticData } from '@/core/look/staticData';
import { styleUtils } from '@/core/look/styleUtils';
import { stringUtils } from '@/core/utils/stringUtils';
import { StyledText } from '@/kit/StyledText';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { ScoreValue } from '@/quiz/score/ScoreBox';
import { scoreStyles } from '@/quiz/score/scoreStyles';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';
import { LocationsScoreBox } from './LocationsScoreBox';
import classes from './players.module.css';

const { COLORS, GAME, HEIGHT, PADDING } = StyleConstants;

/**
 * The value column has a fixed 45% and doesn't shrink, so the name has to give way: minWidth 0
 * lets a long one become narrower than its text. The --step property equals the height of a tab.
 */
const styles = {
  tab: { ...scoreStyles.cell, height: HEIGHT.SMALL_BUTTON },
  otherTab: { backgroundColor: styleUtils.darken(COLORS.DARK_OVERLAY, 8) },
  players: { '--step': `${HEIGHT.SMALL_BUTTON}px` },
  name: {
    flex: 1,
    minWidth: 0,
    display: 'flex',
    alignItems: 'center',
    padding: `0 ${PADDING.SMALL}px`,
  },
  value: { ...scoreStyles.cell, flex: 'none', width: '45%' },
} as const satisfies Record<string, CSSProperties>;

/**
 * The names are also the ends of text keys, as in onlinescore_view_tab_round. A further tab needs
 * such a text and its own branch where the list is chosen below.
 */
const TABS = ['round', 'location'] as const;
/** A low window shows more players than this in two columns. */
const FEW = 5;

/** The players of a round on one device: their totals while they answer, then how each answered. */
export function LocalMultiplayerScoreView() {
  const gameState = useAppSelector((state) => state.game.gameState);
  // Selecting the comparison rather than the list redraws this view only when the answer flips: 5
  // players give false, 6 give true.
  const isMany = useAppSelector((state) => gameSelectors.getSortedGamePlayers(state).length > FEW);
  const [chosen, setChosen] = useState({ tab: '', in: gameState });
  // The chosen tab stays only until the round goes on.
  const byState = gameState === GameStates.ACTIVE ? 'round' : 'location';
  // A press on "location" during ACTIVE is stored together with that state. Once the state is
  // ROUND_RESULTS the two no longer match and byState decides, with no effect needed to clear the
  // choice.
  const selected = chosen.in === gameState && chosen.tab ? chosen.tab : byState;
  return (
    <>
      <LocationsScoreBox />
      <div className={isMany ? classes.many : undefined} style={scoreStyles.panel}>
        <div style={scoreStyles.cells}>
          {TABS.map((tab) => (
            <Touchable
              key={tab}
              pressed={tab === selected}
              onPress={() => setChosen({ tab, in: gameState })}
              style={{ ...styles.tab, ...(tab !== selected && styles.otherTab) }}
            >
              <StyledText center size={GAME.MULTIPLAYER_VIEW_TABS_FONTSIZE} numberOfLines={1}>
                {localizedString(`onlinescore_view_tab_${tab}`)}
              </StyledText>
            </Touchable>
          ))}
        </div>
        <div className={classes.players} style={styles.players}>
          {selected === 'round' ? <MultiplayerRoundView /> : <MultiplayerLocationView />}
        </div>
      </div>
    </>
  );
}

/** The total distance of each player, the leader first. The player whose turn it is stands out. */
function MultiplayerRoundView() {
  const players = useAppSelector(gameSelectors.getSortedGamePlayers);
  // Outside ACTIVE this is null, which equals no player's uuid, so no name is highlighted while
  // results are shown.
  const activeId = useAppSelector(({ game }) =>
    game.gameState === GameStates.ACTIVE ? game.currentPlayerId : null,
  );
  return players.map(({ uuid, username, totalDistance, rank }) => (
    <PlayerRow
      key={uuid}
      name={username}
      nameColor={uuid === activeId ? COLORS.SELF : undefined}
      metres={totalDistance}
      color={staticData.getColorForRank(rank)}
    />
  ));
}

/** The distance of each player's answer to the current question. */
function MultiplayerLocationView() {
  const players = useAppSelector(gameSelectors.getSortedGamePlayers);
  // Answers are held back until ROUND_RESULTS. Someone who opens this tab while others still
  // answer sees every player without a result.
  const answers = useAppSelector((state) =>
    state.game.gameState === GameStates.ROUND_RESULTS
      ? gameSelectors.getCurrentGameTask(state)?.answers
      : undefined,
  );
  return players.map(({ uuid, username }) => {
    // A player without an answer falls back to the empty object, which leaves distance undefined
    // and the status NO_RESULT. The strict comparison with 0 below then gives no star for a
    // missing distance.
    const { distance, resultStatus = ResultStatus.NO_RESULT } = answers?.[uuid] ?? {};
    return (
      <PlayerRow
        key={uuid}
        name={username}
        metres={distance}
        hasStar={distance === 0}
        color={staticData.getColorForResultStatus(resultStatus)}
      />
    );
  });
}

interface RowProps {
  name: string;
  nameColor?: string;
  /**
   * Undefined when there is no answer to show, which differs from 0, an exact hit.
   */
  metres: number | undefined;
  hasStar?: boolean;
  color: string;
}

/**
 * Text colours are derived from the backgrounds, so a row stays readable whichever colours are
 * passed. Without nameColor the name gets no background of its own.
 */
function PlayerRow({ name, nameColor, metres, hasStar, color }: RowProps) {
  return (
    <div className={classes.row}>
      <div style={{ ...styles.name, backgroundColor: nameColor }}>
        <StyledText
          size={GAME.MULTIPLAYER_VIEW_USERNAME_FONTSIZE}
          color={styleUtils.getTextColorForBackground(nameColor)}
          numberOfLines={1}
        >
          {name}
        </StyledText>
      </div>
      <div style={{ ...styles.value, backgroundColor: color }}>
        <ScoreValue
          value={stringUtils.distanceString(metres)}
          hasStar={hasStar}
          size={GAME.MULTIPLAYER_VIEW_SCORE_FONTSIZE}
          color={styleUtils.getTextColorForBackground(color)}
        />
      </div>
    </div>
  );
}
