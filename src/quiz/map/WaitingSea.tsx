import { motion } from 'motion/react';
import { type ComponentProps, type CSSProperties, useEffect, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { LoadingView } from '@/kit/LoadingView';
import { localizedString } from '@/localisation/localizedString';
import type { MissingForMap } from '@/platform/map-view';
import { useAppSelector } from '@/store/hooks';

const { PADDING } = StyleConstants;

/** Most maps have come by then, in ms. */
const LATE = 1200;

const wholeMap: CSSProperties = { position: 'absolute', inset: 0, padding: `0 ${2 * PADDING.LARGE}px` };

interface Props extends Pick<ComponentProps<typeof LoadingView>, 'error' | 'onRetry'> {
  /** What the device lacks for any map. It is tried again without the player. */
  missing?: MissingForMap | null;
  color: string;
  isWaiting: boolean;
}

/** Lies where a map will be, and tells of it when that takes long. */
export function WaitingSea({ color, isWaiting, missing, ...style }: Props) {
  const loading = missing ? { error: { message: localizedString(`map_missing_${missing}`) } } : style;
  const [isLate, setIsLate] = useState(false);
  // It goes before all else that a busy device still has to draw: until it is there, nothing lies below the question.
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), LATE);
    return () => clearTimeout(timer);
  }, []);
  // Map data that the first start left for later.
  const progress = useAppSelector((state) => state.app.awaitedMapProgress);
  const message =
    progress === null
      ? undefined
      : `${localizedString('Loading')} ${localizedString('world map')} (${progress}%)`;
  const isDue = isWaiting && (isLate || Boolean(loading.error));
  // Once there it stays as the ground below the map, whose first picture may take its time to reach the screen.
  const [hasCome, setHasCome] = useState(isDue);
  if (isDue && !hasCome) setHasCome(true);
  if (!hasCome) return null;
  return (
    <motion.div
      style={{ ...wholeMap, backgroundColor: color }}
      initial={{ opacity: 0 }}
      animate={{ opacity: 1 }}
    >
      {isWaiting && <LoadingView light loadingMessage={message} {...loading} />}
    </motion.div>
  );
}
