/*
 * Builds the home view from a header, the banner of the daily challenge and a list of cards. The
 * journey card, if there is one, and the cards for the modes come from two hooks as plain data,
 * are ordered by the last use and are drawn by CardShell. A press either starts a round, opens a
 * route or changes the dashboard mode, and notes the card as used after a pause. That note comes
 * back through the settings store and changes the order. The sheets for streak and user are opened
 * from the header through refs.
 */
import { faGamepad, faRotateRight } from '@fortawesome/free-solid-svg-icons';
import { useIsFocused } from '@react-navigation/core';
import { type ComponentProps, useEffect, useMemo, useRef } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { type DashboardModes, GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { JourneyManager } from '@/data/JourneyManager';
import { useJourney } from '@/data/live/useJourney';
import { useRepetitionStatus } from '@/data/live/useRepetitionStatus';
import { User } from '@/data/userdata/User';
import { GameManager, rememberCategory } from '@/features/game';
import type { SheetHandle } from '@/kit/BottomSheet';
import type { BadgeSegment } from '@/kit/CardBadge';
import { later } from '@/kit/later';
import { localizedString } from '@/localisation/localizedString';
import { useLive } from '@/platform/database';
import { showPendingCelebrations } from '@/services/celebrations/celebrations';
import { useAppSelector } from '@/store/hooks';
import { countActiveGames } from '@/store/selectors/activeGames';
import { appSelectors } from '@/store/selectors/appSelectors';
import { type CardProps, CardShell } from './CardShell';
import { DailyChallengeBanner } from './daily/DailyChallengeBanner';
import { FADE_DURATION } from './fade';
import { HomeHeader } from './HomeHeader';
import classes from './HomeView.module.css';
import { type HomeTile, orderTiles, TILES } from './homeTiles';
import { getJourneyTile } from './journeyTile';

const { COLORS, MAIN_CONTENT_WIDTH, PADDING } = StyleConstants;

/** Not needed when the view first appears. */
const StreakBottomSheet = later(async () => (await import('./StreakBottomSheet')).StreakBottomSheet, true);

const UserSwitcherBottomSheet = later(
  async () => (await import('@/features/accounts')).UserSwitcherBottomSheet,
  true,
);

const JOURNEY_GRADIENT = { center: '#2A4C6E', mid: '#1A2E45', edge: '#0E1B2C', cx: 0.5, cy: 0.42 };

/**
 * The custom properties hand these measures down to the style sheets of the elements inside.
 */
const pageStyle = {
  background: `linear-gradient(${COLORS.HOME_GRADIENT_TOP}, ${COLORS.PRIMARY} 65%, ${COLORS.WELCOME_GRADIENT_BOTTOM})`,
  '--gap': `${PADDING.MEDIUM}px`,
  '--content-width': `${MAIN_CONTENT_WIDTH}px`,
};

interface Card extends CardProps {
  /**
   * Serves as the React key and as the name under which the last use is stored. A stable id lets a
   * card keep its element when the order changes.
   */
  id: string;
}

interface Props {
  onSelectDashboardMode: (mode: DashboardModes, gameMode: GameMode) => void;
  onPressSettings: () => void;
}

/** The home view: the player, the streak and all ways to play. The one used last comes first. */
export function HomeView({ onSelectDashboardMode, onPressSettings }: Props) {
  // Runs once per mount. The view mounts anew when the player comes back from the categories, but
  // not after a game, below which it stays mounted.
  useEffect(showPendingCelebrations, []);
  // While a sheet hasn't filled its ref yet, a press on its button does nothing.
  const streakSheet = useRef<SheetHandle>(null);
  const userSheet = useRef<SheetHandle>(null);
  const lastUsed = useAppSelector((state) => state.settings.HOME_TILE_LAST_USED);
  const journey = useJourneyCard();
  const modes = useModeCards(onSelectDashboardMode);
  // Without a journey the list holds the modes alone, and `data-cards` below tells the style sheet
  // how many there are.
  const cards = orderTiles(journey ? [journey, ...modes] : modes, lastUsed);

  return (
    <main className={classes.page} style={pageStyle} data-testid={Test.ID.HOME_VIEW}>
      <div className={classes.content}>
        <Header
          onPressAvatar={() => userSheet.current?.present()}
          onPressSettings={onPressSettings}
          onPressStreak={() => streakSheet.current?.present()}
        />
        <div className={classes.cards} data-cards={cards.length}>
          <div className={classes.banner}>
            <DailyChallengeBanner />
          </div>
          {cards.map(({ id, ...card }) => (
            <CardShell key={id} {...card} />
          ))}
        </div>
      </div>
      <StreakBottomSheet modalRef={streakSheet} />
      <UserSwitcherBottomSheet modalRef={userSheet} />
    </main>
  );
}

type HeaderActions = Pick<
  ComponentProps<typeof HomeHeader>,
  'onPressAvatar' | 'onPressSettings' | 'onPressStreak'
>;

/**
 * A component of its own, so that a change of user, date or focus renders the header again and
 * leaves the cards alone.
 */
function Header(actions: HeaderActions) {
  // The home view stays below every game, and reads the date and the streak again when it is visible.
  const isInFront = useIsFocused();
  // The value isn't used. The subscription renders the header again after a switch of user, so
  // that `getCurrentUser` below is asked anew.
  useAppSelector((state) => state.settings.CURRENT_USER_ID);
  // Also changes when the player returns to the app, maybe on another day.
  useAppSelector(appSelectors.getEngagementTick);
  // There may be no user. The fallbacks then give a welcome text and a streak of 0, hence no
  // badge.
  const user = useLive(User.getCurrentUser());
  return (
    <HomeHeader
      username={user?.username ?? null}
      streak={user?.getStreak() ?? 0}
      streakActiveToday={user?.isDayKept() ?? false}
      shieldAvailable={!!user?.streakShieldAvailable}
      isInFront={isInFront}
      {...actions}
    />
  );
}

/** By then the map of a round covers the cards, ms. */
const ROUND_ARRIVES = 2000;

/** Stores the use of a card when the cards are hidden, so that the player doesn't see them change places. */
function rememberUse(id: string, pause = FADE_DURATION) {
  // The timer isn't cleared on unmount, since the view has often gone by the time it fires and the
  // use must still be stored.
  setTimeout(() => AppSettings.setHomeTileLastUsed(id), pause);
}

/**
 * Turns the fixed list of tiles into cards, adding what changes: the texts in the current language
 * and the badges for due reviews and running games.
 */
function useModeCards(onSelectDashboardMode: Props['onSelectDashboardMode']): Card[] {
  const reviews = useRepetitionStatus();
  // Both kinds of destination take the cards out of sight, so the default pause of one fade is
  // enough before they may change places.
  const open = ({ id, destination }: HomeTile) => {
    rememberUse(id);
    if (destination.type === 'route') NavigationManager.navigate(destination.route);
    else onSelectDashboardMode(destination.mode, destination.gameMode);
  };
  const games = useAppSelector(countActiveGames);
  // Keyed by tile id. A tile without an entry gets undefined, for which CardShell draws no badge.
  const badges: Partial<Record<string, BadgeSegment[]>> = {};
  // The status may be missing or in another state, and in both cases the learn card stays without
  // a badge.
  if (reviews?.state === 'active')
    badges.learn = [
      {
        icon: faRotateRight,
        circleColor: COLORS.REPETITION,
        text: localizedString('home_tile_learn_repeat', { count: reviews.dueCount }),
      },
    ];
  if (games > 0)
    badges.online = [{ icon: faGamepad, text: localizedString('home_tile_online_active', { count: games }) }];
  return TILES.map((tile) => ({
    id: tile.id,
    title: localizedString(tile.titleKey),
    illustration: tile.illustration,
    gradient: tile.gradient,
    badgeSegments: badges[tile.id],
    onPress: () => open(tile),
    testID: `${Test.ID.HOME_TILE}_${tile.id}`,
  }));
}

/** Starts the next category of the journey directly. */
function useJourneyCard(): Card | null {
  // Only a trigger: `getJourneyTile` takes no arguments and reads the data itself, so the memo
  // needs this value and the language to know when to ask again.
  const journey = useJourney();
  const language = useAppSelector((state) => state.settings.DATA_LANGUAGE);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the tile may change with each of these
  return useMemo(() => {
    const tile = getJourneyTile();
    // Null keeps the card out of the list.
    if (!tile) return null;
    // The category is no prop of a card, so it is split off here and kept for the press.
    const { category, ...card } = tile;
    return {
      ...card,
      id: 'journey',
      gradient: JOURNEY_GRADIENT,
      onPress() {
        // Waits longer than the mode cards do. This press doesn't switch to the categories, so the
        // cards stay in view until the round covers them.
        rememberUse('journey', ROUND_ARRIVES);
        JourneyManager.begin();
        rememberCategory(category);
        // This prepares the round, which begins when the game screen calls
        // `GameManager.startGame`.
        GameManager.startGameWithCategory(category, { gameMode: GameMode.LEARN });
      },
      testID: Test.ID.HOME_JOURNEY_TILE,
    };
  }, [journey, language]);
}
