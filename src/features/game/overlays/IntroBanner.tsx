/*
 * Shows a card at the start of a round with the category's title and progress, and closes it after
 * a delay or when the start button is pressed. Both ways set the same isLeaving flag; once
 * useHasLeft reports that the card has left, onDismiss tells the parent. The back action takes
 * another path and ends the game.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { localizedString } from '@/localisation/localizedString';
import { CardButton, CardTitle } from '@/quiz/cards/cardParts';
import { OverlayCard } from '@/quiz/cards/OverlayCard';
import { useHasLeft } from '@/quiz/cards/useHasLeft';
import { useAppSelector } from '@/store/hooks';
import { GameManager } from '../GameManager';
import { gameSelectors } from '../gameSelectors';
import styles from './IntroBanner.module.css';
import { IntroProgressView } from './IntroProgressView';
import { getIntroProgress } from './introProgress';

const { HEIGHT } = StyleConstants;

/** Milliseconds until the banner closes by itself. */
const STAY = 3000;

/** The banner that opens a round: what it is about, and a button to start at once. */
export function IntroBanner({ onDismiss }: { onDismiss: () => void }) {
  const category = useAppSelector(gameSelectors.getCategory);
  const settings = useAppSelector((state) => state.game.settings);
  const [isLeaving, setIsLeaving] = useState(false);
  const hasLeft = useHasLeft(isLeaving);
  // The effect below can call the latest onDismiss without depending on it, so a new callback from
  // the parent does not run the effect again.
  const dismiss = useEffectEvent(onDismiss);

  // The timer runs from mounting, even while nothing is drawn. An earlier press leaves it running,
  // but setting true twice changes nothing.
  useEffect(() => {
    const timer = setTimeout(() => setIsLeaving(true), STAY);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => {
    if (hasLeft) dismiss();
  }, [hasLeft]);

  if (hasLeft || !category || !settings) return null;
  return (
    <OverlayCard
      title={category.title}
      onBack={GameManager.endGame}
      testID={Test.ID.INTRO_BANNER_VIEW}
      isLeaving={isLeaving}
    >
      <CardTitle>{category.title}</CardTitle>
      <IntroProgressView {...getIntroProgress(category, settings)} />
      <div className={styles.start}>
        <CardButton
          isMain
          title={localizedString('Start')}
          onPress={() => setIsLeaving(true)}
          testID={Test.ID.INTRO_BANNER_BUTTON_START}
        />
        <div className={styles.window} style={{ borderRadius: HEIGHT.LARGE_BUTTON / 2 }}>
          <div className={styles.band} />
        </div>
      </div>
    </OverlayCard>
  );
}
