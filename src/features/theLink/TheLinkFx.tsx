import { useReducedMotion } from 'motion/react';
import { useEffect, useEffectEvent } from 'react';
import effects from '@/quiz/effects/effects.module.css';
import { FxBus, type FxEvent } from '@/quiz/effects/FxBus';
import { ParticleBurst } from '@/quiz/effects/ParticleBurst';
import { ScoreChip } from '@/quiz/effects/ScoreChip';
import { useFxItems } from '@/quiz/effects/useFxItems';
import { Vignette } from '@/quiz/effects/Vignette';
import { useAppSelector } from '@/store/hooks';
import { GOLD_STREAK_MIN } from './theLinkRules';
import { selectLinkClueIso3, selectLinkStatus } from './theLinkSelectors';

/** Shows effects at the place of the player's tap. */
export function TheLinkFx() {
  const { items, start, finishPart, clear } = useFxItems<'tap' | 'vignette'>();
  const isStill = useReducedMotion() ?? false;
  const clues = useAppSelector(selectLinkClueIso3);
  const isRunning = useAppSelector((state) => selectLinkStatus(state) === 'running');

  // biome-ignore lint/correctness/useExhaustiveDependencies: effects end with their round
  useEffect(clear, [clear, clues, isRunning]);

  const answer = useEffectEvent((event: FxEvent) => {
    if (event.type === 'wrong' && !isStill) start({ kind: 'vignette', parts: 1 });
    if (event.type !== 'correct') return;
    const { points, streak, screenPoint } = event;
    if (screenPoint) {
      const gold = streak >= GOLD_STREAK_MIN;
      start({ kind: 'tap', parts: isStill ? 1 : 2, points, gold, ...screenPoint });
    }
    // Runs after all other listeners have received the answer.
    else setTimeout(() => FxBus.emit({ type: 'chipLanded', points }));
  });
  useEffect(() => FxBus.subscribe((event) => answer(event)), []);

  return (
    <div className={effects.layer}>
      {items.map(({ key, kind, x, y, points, gold }) => {
        const place = { x, y, gold, onDone: () => finishPart(key) };
        if (kind === 'vignette') return <Vignette key={key} onDone={place.onDone} />;
        return (
          <div key={key}>
            {!isStill && <ParticleBurst {...place} />}
            <ScoreChip points={points} {...place} />
          </div>
        );
      })}
    </div>
  );
}
