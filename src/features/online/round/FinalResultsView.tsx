import { nameOf } from '@shared/rules/names';
import { type CSSProperties, useState } from 'react';
import { AudioManager } from '@/core/AudioManager';
import { Test } from '@/core/build/testIdentifiers';
import { ScoreModes } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { stringUtils } from '@/core/utils/stringUtils';
import { Button } from '@/kit/Button';
import { filled } from '@/kit/filled';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { CardText, CardTitle } from '@/quiz/cards/cardParts';
import { OverlayCard } from '@/quiz/cards/OverlayCard';
import { useConfirmedPress } from '@/quiz/controls/useConfirmedPress';
import { CardFireworks } from '@/quiz/effects/CardFireworks';
import { useAppSelector } from '@/store/hooks';
import { OnlineActiveManager } from '../managers/OnlineActiveManager';
import type { RoundHighscoreRow } from '../records';
import { hasWonRound } from '../rules/roundScores';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { onlineSelectors } from '../selectors/onlineSelectors';
import classes from './round.module.css';

const { COLORS, HEIGHT, PADDING } = StyleConstants;

const styles = {
  row: {
    display: 'flex',
    alignItems: 'center',
    height: HEIGHT.LARGE_BUTTON,
    paddingRight: PADDING.MEDIUM,
    borderRadius: HEIGHT.LARGE_BUTTON / 2,
  },
  /** Keeps the player's own row visible in a long list. */
  self: { position: 'sticky', top: 0, bottom: 0, zIndex: 1 },
  rank: { flex: 'none', width: HEIGHT.LARGE_BUTTON },
  name: { flex: 1, minWidth: 0 },
  badge: {
    flex: 'none',
    padding: `${PADDING.TINY}px ${PADDING.SMALL}px`,
    borderRadius: HEIGHT.SMALL_BUTTON / 2,
    ...filled(COLORS.SUCCESS),
  },
} as const satisfies Record<string, CSSProperties>;

/** Ms between two rows of the ranking. Only the best ones come one by one; all others show at once. */
const SUSPENSE = 160;
const BEST = 8;

const OTHERS = styleUtils.lighten(COLORS.DARK_OVERLAY, 7);

/** The final ranking of a round, and the buttons that leave it. */
export function FinalResultsView() {
  const rows = useAppSelector(active.getActiveRoundHighscores) ?? [];
  const hasWon = hasWonRound(rows);
  const isByDistance = useAppSelector(active.getActiveScoreMode) === ScoreModes.DISTANCE;
  const isGuest = useAppSelector(
    (state) => active.getActiveGame(state)?.type === 'live' && !active.getActiveGameUserIsServer(state),
  );
  const [isWinnerShown, setIsWinnerShown] = useState(false);
  const [isEnding, setIsEnding] = useState(false);
  const title = localizedString('multiplayer_results_title');

  /** The rows appear from the last place up to the first. */
  const getDelay = (place: number) => Math.max(0, Math.min(rows.length, BEST) - 1 - place) * SUSPENSE;
  const showWinner = () => {
    setIsWinnerShown(true);
    if (hasWon) AudioManager.playLevelComplete();
  };
  const leave = useConfirmedPress(() => OnlineActiveManager.closeGame(false));
  const endRound = async () => {
    setIsEnding(true);
    await OnlineActiveManager.endRound();
    setIsEnding(false);
  };
  return (
    <OverlayCard
      title={title}
      onBack={isGuest ? leave.press : endRound}
      isHappy={hasWon && isWinnerShown}
      effects={<CardFireworks visible={hasWon && isWinnerShown} />}
      buttons={
        isGuest ? (
          <GuestExit isAsking={leave.isAsking} onPress={leave.press} />
        ) : (
          <Button
            pill
            size="large"
            title={localizedString('online_button_end_round')}
            showLoading={isEnding}
            onPress={endRound}
            testID={Test.ID.ONLINE_END_ROUND}
          />
        )
      }
    >
      <CardTitle>{title}</CardTitle>
      {rows.map((row, place) => (
        <Row
          key={row.userId}
          row={row}
          isByDistance={isByDistance}
          delay={getDelay(place)}
          onShown={place === 0 && !isWinnerShown ? showWinner : undefined}
        />
      ))}
    </OverlayCard>
  );
}

/** Leaving needs a second press, because the host may start another round. */
function GuestExit({ isAsking, onPress }: { isAsking: boolean; onPress: () => void }) {
  const username = useAppSelector((state) => nameOf(active.getServerGameUser(state)));
  const error = useAppSelector(onlineSelectors.getInternetError);
  return (
    <>
      <CardText center bold={false} color={COLORS.SUBTITLE_TEXT_LIGHT}>
        {error ?? localizedString('multiplayer_wait_server', { username })}
      </CardText>
      <Button
        pill
        size="large"
        color={COLORS.DARK_BUTTON}
        title={localizedString(isAsking ? 'settings_confirm_button' : 'multiplayer_leave_button')}
        onPress={onPress}
      />
    </>
  );
}

interface RowProps {
  row: RoundHighscoreRow;
  isByDistance: boolean;
  /** Ms until the row appears. */
  delay: number;
  onShown?: () => void;
}

function Row({ row, isByDistance, delay, onShown }: RowProps) {
  const color = row.self ? COLORS.DARK_TEXT : COLORS.WHITE;
  return (
    <div
      className={row.rank === 1 ? classes.winner : classes.arriving}
      style={{
        ...styles.row,
        ...(row.self && styles.self),
        backgroundColor: row.self ? COLORS.SELF : OTHERS,
        animationDelay: `${delay}ms`,
      }}
      onAnimationEnd={({ target, currentTarget }) => target === currentTarget && onShown?.()}
    >
      <span style={styles.rank}>
        <StyledTextNew bold center color={color}>
          {!row.duplicateRank && `${row.rank}.`}
        </StyledTextNew>
      </span>
      <span style={styles.name}>
        <StyledTextNew size="l" numberOfLines={1} color={color}>
          {row.username}
        </StyledTextNew>
      </span>
      <span className={isByDistance ? classes.slowPulse : undefined} style={styles.badge}>
        <StyledTextNew size="s">
          {isByDistance ? stringUtils.distanceString(row.roundDistance) : `+${row.roundScore}`}
        </StyledTextNew>
      </span>
    </div>
  );
}
