import { useEffect, useEffectEvent, useState } from 'react';
import { StyleConstants } from '@/core/StyleConstants';
import { Test } from '@/core/testIdentifiers';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { GameManager } from '../GameManager';
import { gameSelectors } from '../gameSelectors';
import { CardButton, CardTitle } from './cardParts';
import styles from './IntroBanner.module.css';
import { IntroProgressView } from './IntroProgressView';
import { getIntroProgress } from './introProgress';
import { OverlayCard } from './OverlayCard';

const { HEIGHT } = StyleConstants;

/** Milliseconds until the banner goes by itself. */
const STAY = 3000;
const GO = { duration: 0.3, ease: (time: number) => time ** 2 };

/** Opens a round: what it is about, and a button for those who can't wait. */
export function IntroBanner({ onDismiss }: { onDismiss: () => void }) {
  const category = useAppSelector(gameSelectors.getCategory);
  const settings = useAppSelector((state) => state.game.settings);
  const [phase, setPhase] = useState<'shown' | 'leaving' | 'gone'>('shown');
  const dismiss = useEffectEvent(onDismiss);

  useEffect(() => {
    const timer = setTimeout(() => setPhase('leaving'), STAY);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => {
    if (phase === 'gone') dismiss();
  }, [phase]);

  if (phase === 'gone' || !category || !settings) return null;
  const isLeaving = phase === 'leaving';
  return (
    <OverlayCard
      title={category.title}
      onBack={GameManager.endGame}
      testID={Test.ID.INTRO_BANNER_VIEW}
      animate={{ opacity: isLeaving ? 0 : 1 }}
      transition={isLeaving ? GO : undefined}
      onAnimationComplete={() => isLeaving && setPhase('gone')}
    >
      <CardTitle>{category.title}</CardTitle>
      <IntroProgressView {...getIntroProgress(category, settings)} />
      <div className={styles.start}>
        <CardButton
          isMain
          title={localizedString('Start')}
          onPress={() => setPhase('leaving')}
          testID={Test.ID.INTRO_BANNER_BUTTON_START}
        />
        <div className={styles.window} style={{ borderRadius: HEIGHT.LARGE_BUTTON / 2 }}>
          <div className={styles.band} />
        </div>
      </div>
    </OverlayCard>
  );
}
