import { useMemo, useState } from 'react';
import { Provider, useStore } from 'react-redux';
import { Test } from '@/core/build/testIdentifiers';
import { GameMode } from '@/core/enumerations';
import { GameManager, gameSelectors } from '@/features/game';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { useBackHandler } from '@/platform/stack-view/useBackHandler';
import { CloseButton } from '@/quiz/controls/CloseButton';
import { createHeldStore } from '@/store/heldStore';
import { useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/store';
import { ContinueButton } from './ContinueButton';
import { ResultsMapView } from './map/ResultsMapView';
import { ResultsProgressCard } from './progress/ResultsProgressCard';
import { PromoAdSlot } from './promotions/PromoAdSlot';
import { ResultsJourneyButton } from './ResultsJourneyButton';
import classes from './ResultsScreen.module.css';
import { getStyles } from './ResultsScreen.styles';
import { ResultsScoreView } from './score/ResultsScoreView';

/** The smallest height of the map, in points. If a promotion would leave less, it covers the map instead. */
const LEAST_MAP = 150;

/** The results of a round with a single player: the answers on a map, the progress, and the next steps. */
export function ResultsScreen() {
  const store = useStore<RootState>();
  const [roundStore] = useState(() => {
    const { gameId } = store.getState().game;
    return createHeldStore(store, ({ game }) => game.gameId === gameId);
  });
  useBackHandler(GameManager.handleBack);
  return (
    <Provider store={roundStore}>
      <Results />
    </Provider>
  );
}

function Results() {
  const insets = useSafeArea();
  const styles = useMemo(() => getStyles(insets), [insets]);
  const isLearnRound = useAppSelector(({ game }) => game.settings?.gameMode === GameMode.LEARN);
  const isReview = useAppSelector(gameSelectors.isReview);
  const category = useAppSelector(gameSelectors.getCategory);
  const [buttons, measureButtons] = useComponentSize();
  const [main, measureMain] = useComponentSize();
  const [promo, measurePromo] = useComponentSize();
  // The space stays free when the promotion is closed, so that the map doesn't move under the player's finger.
  const promoHeight = promo && main && main.height - promo.height >= LEAST_MAP ? promo.height : 0;
  return (
    <main style={styles.view}>
      <div style={styles.mapContainer}>
        <ResultsMapView
          coveredWidth={isReview && !promo ? 0 : (main?.width ?? 0)}
          coveredHeight={(buttons?.height ?? 0) + promoHeight}
        />
      </div>
      <div className={classes.overlay}>
        <header className={classes.title} style={styles.titleViewContainer} data-keep-clear>
          <StyledTextNew size="s" center numberOfLines={1}>
            {localizedString('Results')}
          </StyledTextNew>
          <StyledTextNew heading={1} size="l" bold center numberOfLines={1}>
            {isReview ? localizedString('Repetition') : category?.title}
          </StyledTextNew>
        </header>
        <div className={classes.main} style={styles.main} ref={measureMain}>
          <ResultsScoreView />
          <PromoAdSlot ref={measurePromo} />
        </div>
        {!isReview && (
          <div className={classes.stack} style={styles.bottomArea} ref={measureButtons}>
            {isLearnRound && <ResultsProgressCard />}
            <ContinueButton />
            <ResultsJourneyButton />
          </div>
        )}
      </div>
      <CloseButton
        style={styles.closeButton}
        onPress={GameManager.closeGame}
        testID={Test.ID.BUTTON_CLOSE_RESULTS}
      />
    </main>
  );
}
