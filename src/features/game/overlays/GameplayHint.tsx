import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import fade from '@/quiz/cards/fade.module.css';
import { useHasLeft } from '@/quiz/cards/useHasLeft';
import { TapAnimation } from '@/quiz/effects/TapAnimation';

const { PADDING } = StyleConstants;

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
  },
  /** The shadow keeps the text readable on land that is nearly white. */
  text: { textShadow: '0 0 3px #000000a0, 0 0 10px #00000080' },
} as const satisfies Record<string, CSSProperties>;

/** Whether the player has still to be told how to answer. */
export const isFirstGuessHintPending = (): boolean => !AppSettings.getFirstGuessHintShown();

interface Props {
  dismissed: boolean;
  /** How much of the map the card at the bottom covers, in points. */
  bottom: number;
}

/** Tells new players how to answer, until they first touch the map. */
export function GameplayHint({ dismissed, bottom }: Props) {
  if (useHasLeft(dismissed)) return null;
  // Darkest behind the text and the card below it.
  const background = `linear-gradient(#00000000, #00000060 calc(100% - ${bottom}px))`;
  return (
    <div className={fade.fade} style={styles.layer} data-leaving={dismissed || undefined}>
      <div style={{ ...styles.content, background, paddingBottom: bottom + PADDING.STANDARD }}>
        <TapAnimation />
        <StyledTextNew size="l" bold center style={styles.text}>
          {localizedString('hint_tap_map_to_guess')}
        </StyledTextNew>
      </div>
    </div>
  );
}
