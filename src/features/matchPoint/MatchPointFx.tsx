import { useReducedMotion } from 'motion/react';
import { useEffect, useEffectEvent } from 'react';
import { DeviceUtils } from '@/core/DeviceUtils';
import { MapConstants } from '@/core/geo/MapConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import effects from '@/quiz/effects/effects.module.css';
import { FxBus, type FxEvent, type ScreenPoint } from '@/quiz/effects/FxBus';
import { ParticleBurst } from '@/quiz/effects/ParticleBurst';
import { ScoreChip } from '@/quiz/effects/ScoreChip';
import { Shockwave } from '@/quiz/effects/Shockwave';
import { type FxItem, useFxItems } from '@/quiz/effects/useFxItems';
import { Vignette } from '@/quiz/effects/Vignette';
import { useAppSelector } from '@/store/hooks';
import { selectMpRoundIndex, selectMpStatus } from './matchPointSelectors';

const { RED, GOLD, WHITE } = StyleConstants.COLORS;
const FOUND_GREEN = MapConstants.COLORS.RIGHT;

/** From this streak on the effects are golden. The present tap counts. */
const GOLD_STREAK_MIN = 6;
const MAX_TAP_FX = 4;
/** Effects are visible up to this distance from the window, in points. */
const OFFSCREEN_MARGIN = 60;

type Kind = 'tapFx' | 'wrongWave' | 'clearFx' | 'vignette';

const isOnScreen = ({ x, y }: ScreenPoint) =>
  [
    [x, DeviceUtils.getWidth()],
    [y, DeviceUtils.getHeight()],
  ].every(([at, size]) => at > -OFFSCREEN_MARGIN && at < size + OFFSCREEN_MARGIN);

/** Shows effects on the map at the places of the player's taps. */
export function MatchPointFx() {
  const { items, start, finishPart, clear } = useFxItems<Kind>();
  const isStill = useReducedMotion() ?? false;
  const roundIndex = useAppSelector(selectMpRoundIndex);
  const isOver = useAppSelector((state) => ['idle', 'finished'].includes(selectMpStatus(state)));

  // biome-ignore lint/correctness/useExhaustiveDependencies: effects end with their round
  useEffect(clear, [clear, roundIndex, isOver]);

  const answer = useEffectEvent(async (event: FxEvent) => {
    if (event.type === 'chipLanded' || event.type === 'lifeGained') return;
    if (event.type === 'lifeLost') {
      if (!isStill) start({ kind: 'vignette', parts: 1 });
      return;
    }
    const point = event.coordinate ? await FxBus.project(event.coordinate) : null;
    const place = point && isOnScreen(point) ? point : null;
    if (event.type === 'correct') {
      const { points, streak } = event;
      if (place) {
        const gold = streak >= GOLD_STREAK_MIN;
        start({ kind: 'tapFx', parts: isStill ? 1 : 4, points, gold, ...place }, MAX_TAP_FX);
      } else FxBus.emit({ type: 'chipLanded', points });
    } else if (place && !isStill) {
      start({ kind: event.type === 'wrong' ? 'wrongWave' : 'clearFx', parts: 1, ...place });
    }
  });
  useEffect(() => FxBus.subscribe((event) => void answer(event)), []);

  return (
    <div className={effects.layer}>
      {items.map(({ key, ...item }) => (
        <Effect key={key} {...item} isStill={isStill} onDone={() => finishPart(key)} />
      ))}
    </div>
  );
}

function Effect({ kind, x, y, points, gold, isStill, onDone }: EffectProps) {
  const at = { x, y, onDone };
  switch (kind) {
    case 'vignette':
      return <Vignette onDone={onDone} />;
    case 'wrongWave':
      return <Shockwave color={RED} size={110} {...at} />;
    case 'clearFx':
      return <Shockwave color={FOUND_GREEN} size={260} duration={700} {...at} />;
    case 'tapFx':
      return (
        <>
          {!isStill && (
            <>
              <Shockwave color={WHITE} size={96} {...at} />
              <Shockwave color={gold ? GOLD : FOUND_GREEN} size={132} delay={60} {...at} />
              <ParticleBurst gold={gold} {...at} />
            </>
          )}
          <ScoreChip points={points} gold={gold} {...at} />
        </>
      );
  }
}

interface EffectProps extends Omit<FxItem<Kind>, 'key'> {
  isStill: boolean;
  onDone: () => void;
}
