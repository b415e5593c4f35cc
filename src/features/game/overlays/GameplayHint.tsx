import { motion } from 'motion/react';
import { type CSSProperties, useState } from 'react';
import { AppSettings } from '@/core/AppSettings';
import { StyleConstants } from '@/core/StyleConstants';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { TapAnimation } from './TapAnimation';

const { PADDING } = StyleConstants;

const COME = { duration: 0.4 };
const GO = { duration: 0.3, ease: (time: number) => time ** 2 };

const styles = {
  layer: {
    position: 'absolute',
    inset: 0,
    display: 'flex',
    flexDirection: 'column',
    justifyContent: 'flex-end',
    pointerEvents: 'none',
  },
  content: {
    display: 'grid',
    justifyItems: 'center',
    gap: PADDING.MEDIUM,
    padding: PADDING.STANDARD,
    background: 'linear-gradient(#00000000, #00000060)',
  },
} as const satisfies Record<string, CSSProperties>;

/** The player has never been told how to answer. */
export const isFirstGuessHintPending = (): boolean => !AppSettings.getFirstGuessHintShown();

interface Props {
  dismissed: boolean;
  /** What the card at the bottom covers, in points. */
  bottom: number;
}

/** Tells new players how to answer, until they have begun to. */
export function GameplayHint({ dismissed, bottom }: Props) {
  const [isShown, setIsShown] = useState(true);
  if (!isShown) return null;
  return (
    <motion.div
      style={styles.layer}
      initial={{ opacity: 0 }}
      animate={{ opacity: dismissed ? 0 : 1 }}
      transition={dismissed ? GO : COME}
      onAnimationComplete={() => dismissed && setIsShown(false)}
    >
      <div style={{ ...styles.content, paddingBottom: bottom + PADDING.STANDARD }}>
        <TapAnimation />
        <StyledTextNew size="l" bold center>
          {localizedString('hint_tap_map_to_guess')}
        </StyledTextNew>
      </div>
    </motion.div>
  );
}
