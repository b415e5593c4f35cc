import { faXmark } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties, Ref } from 'react';
import { ResultStatus } from '@/core/enumerations';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapConstants } from '@/core/geo/MapConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { staticData } from '@/core/look/staticData';
import { stringUtils } from '@/core/utils/stringUtils';
import { filled } from '@/kit/filled';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Needle, RESULT_NEEDLES } from '@/map/markers/Needle';
import { Box } from '@/map/markers/parts';
import { describeResult } from '@/quiz/rounds/describeResult';
import classes from './resultsMap.module.css';

const { COLORS, CORNER_RADIUS, PADDING } = StyleConstants;
const { HEIGHT_DISTANCE, HEIGHT_RESULT_TITLE } = MapConstants.ANNOTATION_DIMENSIONS;

/** How far the distance extends behind the title. */
const OVERLAP = 2 * CORNER_RADIUS;

const oneLine: CSSProperties = { whiteSpace: 'nowrap' };
const styles = {
  distance: {
    minHeight: HEIGHT_DISTANCE + OVERLAP,
    marginBottom: -OVERLAP,
    padding: `0 ${PADDING.SMALL}px ${OVERLAP}px`,
    backgroundColor: COLORS.DARK_BACKGROUND,
  },
  title: {
    position: 'relative',
    gap: PADDING.TINY,
    minHeight: HEIGHT_RESULT_TITLE,
    padding: `0 ${PADDING.SMALL}px`,
  },
} as const satisfies Record<string, CSSProperties>;

interface Props {
  ref?: Ref<HTMLDivElement>;
  annotation: MapAnnotation;
  /** An open marker also shows the distance of the answer. */
  isOpen: boolean;
  /** How far the marker is moved to the side, in points. Its needle stays. */
  shift: number;
  /** How long it takes to appear, ms. */
  delay: number;
}

const describe = ({ locationTitle, ...result }: MapAnnotation) =>
  describeResult({ ...result, place: locationTitle ?? '' });

/** The name of a place in the colour of its result. */
export function ResultsLocationAnnotation({ ref, annotation, isOpen, shift, delay }: Props) {
  const { resultStatus = ResultStatus.NO_RESULT, locationTitle, distance } = annotation;
  const color = staticData.getColorForResultStatus(resultStatus);
  const aside: CSSProperties = {
    boxShadow: '0 0 3px rgba(0, 0, 0, 0.3)',
    transform: `translateX(${shift}px)`,
  };
  return (
    <div
      ref={ref}
      role="img"
      aria-label={describe(annotation)}
      className={classes.marker}
      style={{ animationDelay: `${delay}ms` }}
    >
      {isOpen && resultStatus !== ResultStatus.RIGHT && Boolean(distance) && (
        <Box style={{ ...styles.distance, ...aside }}>
          <StyledTextNew style={oneLine}>{stringUtils.distanceString(distance)}</StyledTextNew>
        </Box>
      )}
      <Box style={{ ...styles.title, ...aside, ...filled(color) }}>
        {resultStatus === ResultStatus.WRONG && <Icon icon={faXmark} size={12} />}
        <StyledTextNew bold style={oneLine}>
          {locationTitle}
        </StyledTextNew>
      </Box>
      <Needle color={RESULT_NEEDLES[resultStatus] ?? 'grey'} />
    </div>
  );
}

/** A dot for a place whose name has no space. */
export function ResultsDot({ ref, annotation, delay }: Props) {
  return (
    <div
      ref={ref}
      role="img"
      aria-label={describe(annotation)}
      className={`${classes.marker} ${classes.dot}`}
      style={{
        animationDelay: `${delay}ms`,
        ...filled(staticData.getColorForResultStatus(annotation.resultStatus)),
      }}
    >
      {annotation.resultStatus === ResultStatus.WRONG && <Icon icon={faXmark} size={10} />}
    </div>
  );
}
