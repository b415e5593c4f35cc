/*
 * Draws a dimmed, scrollable layer with a card in its middle, filled with the caller's children.
 * It fades in unless the caller passes another movement. While the screen has focus, the layer is
 * registered with useModalLayer together with the back action.
 */
import { useIsFocused } from '@react-navigation/core';
import { type HTMLMotionProps, motion } from 'motion/react';
import { type CSSProperties, type ReactNode, type RefObject, useRef } from 'react';
import appIcon from '@/assets/app_icon.svg';
import { StyleConstants } from '@/core/StyleConstants';
import { useModalLayer } from '@/platform/sheets/useModalLayer';

const { COLORS, CORNER_RADIUS_BOTTOM_SHEET, FLOATING_SHADOW, GAME, PADDING } = StyleConstants;
const ICON = GAME.LEVEL_OVERLAY_ICON_SIZE;

/**
 * Half of the icon stands above the card. With an icon of 80, the centre's padding adds 40 so that
 * the icon is not cut off when scrolled to the top, and the card's padding adds 40 so that the
 * content starts below it.
 */
const styles = {
  backdrop: {
    position: 'absolute',
    inset: 0,
    zIndex: 200,
    overflowY: 'auto',
    overscrollBehavior: 'contain',
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
    outline: 'none',
  },
  centre: {
    display: 'grid',
    placeItems: 'center',
    minHeight: '100%',
    padding: `${ICON / 2 + PADDING.LARGE}px 0`,
  },
  card: {
    ...FLOATING_SHADOW,
    position: 'relative',
    display: 'flex',
    flexDirection: 'column',
    gap: PADDING.SMALL,
    width: GAME.LEVEL_OVERLAY_WIDTH,
    padding: `${ICON / 2 + PADDING.MEDIUM}px ${PADDING.LARGE}px ${PADDING.LARGE}px`,
    borderRadius: CORNER_RADIUS_BOTTOM_SHEET,
    backgroundColor: COLORS.DARK_OVERLAY,
  },
  icon: {
    position: 'absolute',
    top: -ICON / 2,
    left: '50%',
    width: ICON,
    height: ICON,
    marginLeft: -ICON / 2,
  },
} as const satisfies Record<string, CSSProperties>;

/**
 * These motion props are spread after the defaults and replace them whole. The initial opacity of
 * 0 stays, so a caller's own animate has to bring the opacity up or the card remains invisible.
 */
interface Props extends Pick<HTMLMotionProps<'div'>, 'animate' | 'transition' | 'onAnimationComplete'> {
  /** Read as the card's name. */
  title: string;
  /** The back key. */
  onBack: () => void;
  testID?: string;
  children: ReactNode;
}

/** A card over the whole game; the round waits for it. */
export function OverlayCard({ title, onBack, testID, children, ...movement }: Props) {
  const backdrop = useRef<HTMLDivElement>(null);
  const isInFront = useIsFocused();
  return (
    <motion.div
      ref={backdrop}
      role="dialog"
      aria-modal
      aria-label={title}
      tabIndex={-1}
      style={styles.backdrop}
      data-testid={testID}
      initial={{ opacity: 0 }}
      animate={{ opacity: 1 }}
      transition={{ duration: 0.4 }}
      {...movement}
    >
      {isInFront && <KeyboardHold layer={backdrop} onBack={onBack} />}
      <div style={styles.centre}>
        <div style={styles.card}>
          <img src={appIcon} alt="" style={styles.icon} draggable={false} />
          {children}
        </div>
      </div>
    </motion.div>
  );
}

/** The card may stay under another screen, which then needs the keyboard. */
function KeyboardHold({ layer, onBack }: { layer: RefObject<HTMLElement | null>; onBack: () => void }) {
  // A hook cannot be called conditionally, so it sits in a component that is mounted only while
  // the screen has focus.
  useModalLayer(layer, onBack);
  return null;
}
