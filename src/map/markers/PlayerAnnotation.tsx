import { memo, useState } from 'react';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapConstants } from '@/core/geo/MapConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { stringUtils } from '@/core/utils/stringUtils';
import { StyledText } from '@/kit/StyledText';
import { isSame } from '../isSame';
import { Box, Marker } from './parts';

const { COLORS, PADDING } = StyleConstants;
const { HEIGHT_DISTANCE, HEIGHT_RESULT_TITLE, WIDTH_BORDER } = MapConstants.ANNOTATION_DIMENSIONS;
/** The name covers this much of the tab above it. */
const OVERLAP = 8;

/** Where an online player tapped: the distance from the place, above the player's name. */
export const PlayerAnnotation = memo(function PlayerAnnotation({
  annotation,
}: {
  annotation: MapAnnotation;
}) {
  const { username, distance, score } = annotation;
  const [nameWidth, setNameWidth] = useState(0);
  const [distanceWidth, setDistanceWidth] = useState(0);
  const isMeasured = nameWidth > 0 && (!distance || distanceWidth > 0);
  const width = Math.max(nameWidth, distanceWidth) + 2 * PADDING.SMALL + 2 * WIDTH_BORDER;
  const background = score && score > 0 ? COLORS.SUCCESS : COLORS.BACKGROUND;
  return (
    <Marker width={isMeasured ? width : null} needle="darkBackground">
      <Box
        style={{
          height: HEIGHT_DISTANCE,
          paddingBottom: OVERLAP,
          marginBottom: -OVERLAP,
          backgroundColor: background,
        }}
      >
        <StyledText
          light
          size="s"
          numberOfLines={1}
          color={styleUtils.getTextColorForBackground(background)}
          onTextLayout={isMeasured ? undefined : ([line]) => line && setDistanceWidth(line.width)}
        >
          {stringUtils.distanceString(distance)}
        </StyledText>
      </Box>
      <Box
        style={{
          height: HEIGHT_RESULT_TITLE,
          padding: `${PADDING.TINY}px ${PADDING.SMALL}px`,
          backgroundColor: COLORS.DARK_BACKGROUND,
        }}
      >
        <StyledText
          center
          size="s"
          numberOfLines={1}
          onTextLayout={isMeasured ? undefined : ([line]) => line && setNameWidth(line.width)}
        >
          {username}
        </StyledText>
      </Box>
    </Marker>
  );
}, isSame);
