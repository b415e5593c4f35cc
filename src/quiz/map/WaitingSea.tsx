import { AnimatePresence, motion } from 'motion/react';
import { type ComponentProps, type CSSProperties, useEffect, useState } from 'react';
import { LoadingView } from '@/kit/LoadingView';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';

/** Most maps have come by then, in ms. */
const LATE = 1200;
/** The map fades in above it, in seconds. */
const ARRIVAL = 0.3;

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
  return (
    <AnimatePresence>
      {isWaiting && (isLate || loading.error) && (
        <motion.div
          style={{ ...wholeMap, backgroundColor: color }}
          initial={{ opacity: 0 }}
          animate={{ opacity: 1 }}
          exit={{ opacity: 0, transition: { delay: ARRIVAL, duration: 0 } }}
        >
          <LoadingView light loadingMessage={message} {...loading} />
        </motion.div>
      )}
    </AnimatePresence>
  );
}
