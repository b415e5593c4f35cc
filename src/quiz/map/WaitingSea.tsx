import { motion } from 'motion/react';
import { type CSSProperties, useEffect, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { LoadingView } from '@/kit/LoadingView';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import type { MissingForMap } from '@/platform/map-view';
import { useAppSelector } from '@/store/hooks';

const { COLORS, CORNER_RADIUS, PADDING } = StyleConstants;

/** After this time, in ms, a map that isn't drawn counts as late. Most are drawn by then. */
const LATE = 1200;
/** After this time, in ms, missing data is named. Most tiles come sooner. */
const NOTICED = 300;

const wholeMap: CSSProperties = { position: 'absolute', inset: 0, padding: `0 ${2 * PADDING.LARGE}px` };

interface Props {
  /** What the device lacks to draw any map. The map tries again by itself. */
  missing?: MissingForMap | null;
  color: string;
  isWaiting: boolean;
}

/** Fills the place of a map that isn't drawn yet, and says so when that takes long. */
export function WaitingSea({ color, isWaiting, missing }: Props) {
  const message = useAwaitedMapData();
  const lacksData = message !== undefined;
  const [isLate, setIsLate] = useState(false);
  // Unlike `useElapsed` this isn't a transition, so a busy device draws the sea first. Until then nothing lies below
  // the question.
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), lacksData ? NOTICED : LATE);
    return () => clearTimeout(timer);
  }, [lacksData]);
  const isDue = isWaiting && (isLate || Boolean(missing));
  // Once shown, the sea stays below the map, whose first picture may reach the screen a little later.
  const [hasCome, setHasCome] = useState(isDue);
  if (isDue && !hasCome) setHasCome(true);
  if (!hasCome) return null;
  return (
    <motion.div
      style={{ ...wholeMap, backgroundColor: color }}
      initial={{ opacity: 0 }}
      animate={{ opacity: 1 }}
    >
      {isWaiting && (
        <LoadingView
          light={styleUtils.getTextColorForBackground(color) === COLORS.WHITE}
          loadingMessage={message}
          error={missing && { message: localizedString(`map_missing_${missing}`) }}
        />
      )}
    </motion.div>
  );
}

/** Names map data that the first start left for later, while a map waits for it. */
function useAwaitedMapData(): string | undefined {
  const progress = useAppSelector((state) => state.app.awaitedMapProgress);
  return progress === null
    ? undefined
    : `${localizedString('Loading')} ${localizedString('world map')} (${progress}%)`;
}

const notice: CSSProperties = {
  position: 'absolute',
  inset: 0,
  display: 'grid',
  placeContent: 'center',
  pointerEvents: 'none',
};
const plate: CSSProperties = {
  padding: `${PADDING.SMALL}px ${PADDING.STANDARD}px`,
  borderRadius: CORNER_RADIUS,
  backgroundColor: 'rgba(0, 0, 0, 0.7)',
};

/** Lies on a map that is drawn as far as its data have come: what is still missing takes no taps. */
export function MissingMapData() {
  const message = useAwaitedMapData();
  if (!message) return null;
  return (
    <motion.div
      style={notice}
      role="status"
      initial={{ opacity: 0 }}
      animate={{ opacity: 1, transition: { delay: NOTICED / 1000 } }}
    >
      <div style={plate}>
        <StyledTextNew size="m" bold center>
          {message}
        </StyledTextNew>
      </div>
    </motion.div>
  );
}
