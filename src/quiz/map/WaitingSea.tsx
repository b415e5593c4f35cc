import { motion } from 'motion/react';
import { type ComponentProps, type CSSProperties, useEffect, useState } from 'react';
import { LoadingView } from '@/kit/LoadingView';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';

/** Most maps have come by then, in ms. */
const LATE = 1200;

const wholeMap: CSSProperties = { position: 'absolute', inset: 0 };

interface Props extends Pick<ComponentProps<typeof LoadingView>, 'error' | 'onRetry'> {
  color: string;
  isWaiting: boolean;
}

/** Lies where a map will be, and tells of it when that takes long. */
export function WaitingSea({ color, isWaiting, ...loading }: Props) {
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
