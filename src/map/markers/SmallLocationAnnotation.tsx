import { memo, useState } from 'react';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapConstants } from '@/core/geo/MapConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { StyledText } from '@/kit/StyledText';
import { isSame } from '../isSame';
import { Box, Marker } from './parts';

const { COLORS, PADDING } = StyleConstants;
const { HEIGHT_SMALL_LOCATION_TITLE, WIDTH_BORDER } = MapConstants.ANNOTATION_DIMENSIONS;
const FRAME = 2 * PADDING.TINY + 2 * WIDTH_BORDER;

/** The name of a nearby place. The marker grows with a longer name. */
export const SmallLocationAnnotation = memo(function SmallLocationAnnotation({
  annotation,
}: {
  annotation: MapAnnotation;
}) {
  const [width, setWidth] = useState(0);
  return (
    <Marker width={width || null} needle="grey">
      <Box
        style={{
          height: HEIGHT_SMALL_LOCATION_TITLE,
          padding: `0 ${PADDING.TINY}px`,
          backgroundColor: COLORS.LIGHT_GREY,
        }}
      >
        <StyledText
          dark
          center
          size="s"
          numberOfLines={1}
          onTextLayout={([line]) => line && setWidth((widest) => Math.max(widest, line.width + FRAME))}
        >
          {annotation.locationTitle}
        </StyledText>
      </Box>
    </Marker>
  );
}, isSame);
