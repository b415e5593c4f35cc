import { useEffect } from 'react';
import { AudioManager } from '@/core/AudioManager';
import { ConfettiBurst } from '../effects/ConfettiBurst';

/** Celebrates a run that has beaten the best score. `after` are the ms until the sound of the run's end is over. */
export function NewBest({ after = 0 }: { after?: number }) {
  useEffect(() => {
    const timer = setTimeout(() => AudioManager.playLevelComplete(), after);
    return () => clearTimeout(timer);
  }, [after]);
  return <ConfettiBurst />;
}
