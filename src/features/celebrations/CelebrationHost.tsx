import { useReducedMotion } from 'motion/react';
import { type RefObject, useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { filledForIcon } from '@/kit/filled';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { isVisible } from '@/platform/isVisible';
import {
  type BadgeTarget,
  flagOffHomeCelebration,
  getBadgeTarget,
} from '@/services/celebrations/badgeTarget';
import { type Celebration, subscribeCelebrations } from '@/services/celebrations/celebrations';
import classes from './CelebrationHost.module.css';

const { COLORS, FLOATING_SHADOW, HEIGHT, PADDING } = StyleConstants;

/** How long each celebration is shown, ms. The style sheet contains the animations. */
const HOLD = 2600;
const FLY = 350;
const LEAVE = 220;
const GAP = 350;
/** How often a celebration looks whether the screen below has changed, ms. */
const LOOK = 250;

/** Shows what the player has earned, one after the other, and lets each fly to the streak badge. */
export function CelebrationHost() {
  // The first one is visible. It stays in the list until the next one can be shown.
  const [queue, setQueue] = useState<readonly Celebration[]>([]);
  useEffect(
    () =>
      subscribeCelebrations((celebrations) =>
        setQueue((known) => {
          const keys = new Set(known.map(({ key }) => key));
          return [...known, ...celebrations.filter(({ key }) => !keys.has(key))];
        }),
      ),
    [],
  );
  const showNext = useCallback(() => setQueue(([, ...rest]) => rest), []);
  const [first] = queue;
  return first ? <Pill key={first.key} celebration={first} onGone={showNext} /> : null;
}

const pillStyle = {
  ...FLOATING_SHADOW,
  // The position is below the title bar, whatever screen is open.
  top: `calc(env(safe-area-inset-top, 0px) + ${HEIGHT.LARGE_BUTTON + 2 * PADDING.MEDIUM}px)`,
  borderColor: COLORS.LIGHT_BORDER,
  backgroundColor: COLORS.WHITE,
};

function Pill({ celebration, onGone }: { celebration: Celebration; onGone: () => void }) {
  const { icon, circleColor, text } = celebration;
  const pill = useRef<HTMLDivElement>(null);
  const exit = useExit(pill, celebration, onGone);
  const isLeaving = exit !== null;
  useLayoutEffect(() => {
    if (isLeaving) return;
    const stayClear = () => moveClear(pill.current);
    stayClear();
    // The player may go on meanwhile.
    const timer = setInterval(stayClear, LOOK);
    return () => clearInterval(timer);
  }, [isLeaving]);
  return (
    <div className={classes.host} role="status">
      <div
        ref={pill}
        className={classes.pill}
        data-exit={exit?.way}
        style={{ ...pillStyle, '--x': `${exit?.x ?? 0}px`, '--y': `${exit?.y ?? 0}px` }}
        data-testid={Test.ID.CELEBRATION_PILL}
      >
        <span className={classes.circle} style={filledForIcon(circleColor)}>
          <Icon icon={icon} size={14} />
        </span>
        <StyledTextNew bold dark numberOfLines={2}>
          {text}
        </StyledTextNew>
      </div>
    </div>
  );
}

/** Elements that must not be covered, and those that only should not. */
const MARKS = ['[data-keep-clear]:not([data-keep-clear=rather])', '[data-keep-clear=rather]'];

/**
 * Moves a celebration so that it doesn't cover elements with `data-keep-clear`: upwards if there is space, otherwise
 * downwards, otherwise beside them. If there is none, it ignores first the elements with the value "rather", then the
 * last of the others.
 */
function moveClear(pill: HTMLElement | null): void {
  if (!pill) return;
  const own = new DOMRect(pill.offsetLeft, pill.offsetTop, pill.offsetWidth, pill.offsetHeight);
  const boxes = MARKS.flatMap((mark) => [...document.querySelectorAll(mark)])
    .filter((element) => isVisible(element) && !element.closest('[inert]'))
    .map((element) => element.getBoundingClientRect())
    .filter((box) => box.height > 0);
  for (; boxes.length > 0; boxes.pop()) {
    const place = findClearPlace(boxes, own);
    if (!place) continue;
    if (place.top !== own.top) pill.style.top = `${place.top}px`;
    if (place.left !== own.left) pill.style.left = `${place.left - own.left}px`;
    return;
  }
}

/** Finds a place for something of this size that covers none of the boxes, if possible its own. */
function findClearPlace(boxes: readonly DOMRect[], own: DOMRect): { top: number; left: number } | undefined {
  const { width, height } = own;
  const tops = [
    own.top,
    ...boxes.map((box) => box.top - PADDING.SMALL - height),
    ...boxes.map((box) => box.bottom + PADDING.SMALL),
  ].filter((top) => top >= PADDING.SMALL && top + height <= window.innerHeight);
  const besides = [
    ...boxes.map((box) => box.right + PADDING.SMALL),
    ...boxes.map((box) => box.left - PADDING.SMALL - width),
  ].filter((left) => left >= PADDING.SMALL && left + width <= window.innerWidth);
  return [own.left, ...besides]
    .flatMap((left) => tops.map((top) => ({ top, left })))
    .find(({ top, left }) =>
      boxes.every(
        (box) =>
          box.top >= top + height || box.bottom <= top || box.left >= left + width || box.right <= left,
      ),
    );
}

interface Exit {
  way: 'up' | 'fade' | 'fly';
  /** The way to the badge, in points. */
  x: number;
  y: number;
}

/** Animates a celebration from its appearance to the pause after it. */
function useExit(pill: RefObject<HTMLElement | null>, celebration: Celebration, onGone: () => void) {
  const [exit, setExit] = useState<Exit | null>(null);
  const reduced = useReducedMotion();
  useEffect(() => {
    let timer = setTimeout(leave, HOLD);
    celebration.onShown();

    function leave() {
      const badge = getBadgeTarget();
      if (!badge) flagOffHomeCelebration();
      const next = chooseExit(pill.current, badge, !!reduced);
      setExit(next);
      timer = setTimeout(
        () => {
          badge?.pop();
          timer = setTimeout(onGone, GAP);
        },
        next.way === 'fly' ? FLY : LEAVE,
      );
    }
    return () => clearTimeout(timer);
  }, [pill, celebration, onGone, reduced]);
  return exit;
}

function chooseExit(pill: HTMLElement | null, badge: BadgeTarget | null, reduced: boolean): Exit {
  if (!pill || !badge) return { way: 'up', x: 0, y: 0 };
  if (reduced) return { way: 'fade', x: 0, y: 0 };
  const { left, top, width, height } = pill.getBoundingClientRect();
  return { way: 'fly', x: badge.x - left - width / 2, y: badge.y - top - height / 2 };
}
