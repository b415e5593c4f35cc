import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { localizedString } from '@/localisation/localizedString';
import { pressBackKey } from '@/platform/stack-view/backKey';
import { useElapsed } from './hooks/useElapsed';
import { LoadingView } from './LoadingView';
import { ModalCloseButton } from './ModalCloseButton';

const { COLORS, PADDING } = StyleConstants;

/** Most screens have loaded within this time. Showing anything earlier would only flicker, ms. */
const LATE = 400;
/** After this time the player is told what is missing, ms. */
const VERY_LATE = 3000;

const screen: CSSProperties = {
  position: 'absolute',
  inset: 0,
  padding: `0 ${2 * PADDING.LARGE}px`,
  backgroundColor: COLORS.DARK_BACKGROUND,
};
const corner: CSSProperties = {
  top: `calc(${PADDING.LARGE}px + env(safe-area-inset-top, 0px))`,
  left: `calc(${PADDING.LARGE}px + env(safe-area-inset-left, 0px))`,
};

/** Shown while the code of a screen is loading. It tells when that fails, and the player can leave. */
export function WaitingScreen({ hasFailed }: { hasFailed: boolean }) {
  const isLate = useElapsed(LATE) || hasFailed;
  const isVeryLate = useElapsed(VERY_LATE);
  if (!isLate) return null;
  const message = localizedString('screen_not_loaded');
  return (
    <div style={screen}>
      <ModalCloseButton onPress={pressBackKey} style={corner} />
      <LoadingView
        light
        error={hasFailed ? { message } : null}
        loadingMessage={isVeryLate ? message : undefined}
      />
    </div>
  );
}
