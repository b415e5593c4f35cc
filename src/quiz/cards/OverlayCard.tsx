import { useIsFocused } from '@react-navigation/core';
import { motion, useIsPresent } from 'motion/react';
import { type CSSProperties, type KeyboardEvent, type ReactNode, type RefObject, useRef } from 'react';
import appIcon from '@/assets/app_icon.svg';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useModalLayer } from '@/platform/sheets/useModalLayer';
import fade from './fade.module.css';
import classes from './OverlayCard.module.css';

const {
  COLORS,
  CORNER_RADIUS_BOTTOM_SHEET,
  FLOATING_SHADOW,
  GAME,
  HEIGHT,
  PADDING,
  SHADOW_HEIGHT,
  TOUCH_SIZE,
} = StyleConstants;
const ICON = GAME.LEVEL_OVERLAY_ICON_SIZE;

const styles = {
  backdrop: {
    position: 'absolute',
    inset: 0,
    zIndex: 200,
    overflowY: 'auto',
    overscrollBehavior: 'contain',
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  centre: {
    display: 'grid',
    placeItems: 'center',
    minHeight: '100%',
    padding: `${ICON / 2 + PADDING.LARGE}px 0`,
  },
  card: {
    ...FLOATING_SHADOW,
    '--gap': `${PADDING.SMALL}px`,
    '--gap-of-buttons': `${TOUCH_SIZE - HEIGHT.BUTTON - SHADOW_HEIGHT}px`,
    '--width': `${GAME.LEVEL_OVERLAY_WIDTH}px`,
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

interface Props {
  /** Screen readers announce the card by it. */
  title: string;
  /** Runs when the back key is pressed. */
  onBack: () => void;
  isLeaving?: boolean;
  /** Lets the mascot jump. */
  isHappy?: boolean;
  /** Drawn over the card; takes no touches. */
  effects?: ReactNode;
  testID?: string;
  children: ReactNode;
  /** Stand below the content, or beside it on a phone in landscape. */
  buttons?: ReactNode;
}

const FADE_OUT = { opacity: 0, transition: { duration: 0.3 } } as const;

/** A card over the whole game, which waits for the player. Within an `AnimatePresence` it fades out. */
export function OverlayCard({ title, onBack, isLeaving = false, isHappy, effects, testID, ...card }: Props) {
  const backdrop = useRef<HTMLDivElement>(null);
  const isInFront = useIsFocused();
  const isPresent = useIsPresent();
  return (
    <motion.div
      ref={backdrop}
      role="dialog"
      aria-modal
      aria-label={title}
      tabIndex={-1}
      className={fade.fade}
      style={styles.backdrop}
      data-leaving={isLeaving || undefined}
      data-testid={testID}
      exit={FADE_OUT}
      onKeyDown={pressFirstButton}
    >
      {isInFront && isPresent && <KeyboardHold layer={backdrop} onBack={onBack} />}
      {/* A fading card doesn't react, but its backdrop still keeps late touches from the game. */}
      <div style={styles.centre} inert={!isPresent}>
        <div className={classes.card} style={styles.card} data-parts={card.buttons ? 2 : 1} data-keep-clear>
          <img
            src={appIcon}
            alt=""
            className={isHappy ? classes.happy : undefined}
            style={styles.icon}
            draggable={false}
            data-keep-clear
          />
          <div className={classes.part}>{card.children}</div>
          {card.buttons && <div className={classes.part}>{card.buttons}</div>}
          {effects}
        </div>
      </div>
    </motion.div>
  );
}

/** Enter presses the first button, which most players want, unless another one has the focus. */
function pressFirstButton({ key, target, currentTarget }: KeyboardEvent<HTMLElement>): void {
  if (key === 'Enter' && target === currentTarget) currentTarget.querySelector('button')?.click();
}

/** Keeps the keyboard on the card. Mounted only while no other screen covers the card. */
function KeyboardHold({ layer, onBack }: { layer: RefObject<HTMLElement | null>; onBack: () => void }) {
  useModalLayer(layer, onBack);
  return null;
}
