import type { CSSProperties, Ref } from 'react';
import { ResultStatus } from '@/core/enumerations';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapConstants } from '@/core/geo/MapConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { staticData } from '@/core/look/staticData';
import { styleUtils } from '@/core/look/styleUtils';
import { stringUtils } from '@/core/utils/stringUtils';
import { StyledText } from '@/kit/StyledText';
import { Needle, RESULT_NEEDLES } from '@/map/markers/Needle';
import { Box } from '@/map/markers/parts';
import classes from './resultsMap.module.css';

const { COLORS, CORNER_RADIUS, PADDING } = StyleConstants;
const { HEIGHT_DISTANCE, HEIGHT_RESULT_TITLE } = MapConstants.ANNOTATION_DIMENSIONS;

/** How far the distance reaches down behind the title. */
const OVERLAP = 2 * CORNER_RADIUS;

const box: CSSProperties = {
  boxShadow: '0 0 3px rgba(0, 0, 0, 0.3)',
  transform: 'translateX(var(--shift, 0))',
};
const oneLine: CSSProperties = { whiteSpace: 'nowrap' };
const styles = {
  distance: {
    ...box,
    height: HEIGHT_DISTANCE,
    marginBottom: -OVERLAP,
    padding: `0 ${PADDING.TINY}px ${OVERLAP}px`,
    backgroundColor: COLORS.DARK_BACKGROUND,
  },
  title: { ...box, position: 'relative', height: HEIGHT_RESULT_TITLE, padding: `0 ${PADDING.SMALL}px` },
} as const satisfies Record<string, CSSProperties>;

interface Props {
  ref?: Ref<HTMLDivElement>;
  annotation: MapAnnotation;
  /** Milliseconds until it appears. */
  delay: number;
}

/** Names a place in the colour of its result, and how far off the answer was. `--shift` moves all but the needle. */
export function ResultsLocationAnnotation({ ref, annotation, delay }: Props) {
  const { resultStatus = ResultStatus.NO_RESULT, locationTitle, distance } = annotation;
  const color = staticData.getColorForResultStatus(resultStatus);
  return (
    <div ref={ref} className={classes.marker} style={{ animationDelay: `${delay}ms` }}>
      {resultStatus !== ResultStatus.RIGHT && Boolean(distance) && (
        <Box style={styles.distance}>
          <StyledText size="xxs" light style={oneLine}>
            {stringUtils.distanceString(distance)}
          </StyledText>
        </Box>
      )}
      <Box style={{ ...styles.title, backgroundColor: color }}>
        <StyledText size="xs" color={styleUtils.getTextColorForBackground(color)} style={oneLine}>
          {locationTitle}
        </StyledText>
      </Box>
      <Needle color={RESULT_NEEDLES[resultStatus] ?? 'grey'} />
    </div>
  );
}
