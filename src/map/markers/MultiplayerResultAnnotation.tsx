import { memo, useState } from 'react';
import { ResultStatus } from '@/core/enumerations';
import type { AnnotationPlayer, MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapConstants } from '@/core/geo/MapConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { StyledText } from '@/kit/StyledText';
import { isSame } from '../isSame';
import styles from './markers.module.css';
import { type NeedleColor, RESULT_NEEDLES } from './Needle';
import { Box, getTitleWidth, Marker, TitleBox } from './parts';

const { COLORS, PADDING } = StyleConstants;
/** The title covers this much of the names above it. */
const OVERLAP = 8;
/** Room in a row besides its name, in points. */
const ROW_ROOM = 2 * (PADDING.TINY + MapConstants.ANNOTATION_DIMENSIONS.WIDTH_BORDER) + 1;
const LINE = `1px solid ${styleUtils.lighten(COLORS.DARK_BACKGROUND, 10)}`;

const NEEDLES: Partial<Record<ResultStatus, NeedleColor>> = {
  ...RESULT_NEEDLES,
  [ResultStatus.DISTANCE]: 'yellow',
};

/** The players who answered with the same place, nearest first, over its name. */
export const MultiplayerResultAnnotation = memo(function MultiplayerResultAnnotation({
  annotation,
}: {
  annotation: MapAnnotation;
}) {
  const { players, resultStatus } = annotation;
  const [titleWidth, setTitleWidth] = useState(0);
  const [nameWidths, setNameWidths] = useState<Readonly<Record<string, number>>>({});
  if (!players) return null;

  const widths = [titleWidth, ...players.map(({ userId }) => nameWidths[userId] ?? 0)];
  return (
    <Marker
      width={widths.includes(0) ? null : Math.max(...widths)}
      needle={resultStatus && NEEDLES[resultStatus]}
    >
      <Box rows style={{ paddingBottom: 4, marginBottom: -OVERLAP, backgroundColor: COLORS.DARK_BACKGROUND }}>
        {players.toSorted(byDistance).map(({ userId, username }, i) => (
          <div
            key={userId}
            className={styles.row}
            style={{
              padding: `2px ${PADDING.TINY}px`,
              ...(i < players.length - 1 ? { borderBottom: LINE } : { marginBottom: 4 }),
            }}
          >
            <StyledText
              center
              size="xs"
              numberOfLines={1}
              onTextLayout={
                nameWidths[userId]
                  ? undefined
                  : ([line]) =>
                      line && setNameWidths((known) => ({ ...known, [userId]: line.width + ROW_ROOM }))
              }
            >
              {username}
            </StyledText>
          </div>
        ))}
      </Box>
      <TitleBox
        center
        annotation={annotation}
        textColor={COLORS.WHITE}
        onTextLayout={
          titleWidth ? undefined : ([line]) => line && setTitleWidth(getTitleWidth(line, annotation))
        }
      />
    </Marker>
  );
}, isSame);

/** Players without a distance keep their place. */
function byDistance(a: AnnotationPlayer, b: AnnotationPlayer): number {
  return a.distance && b.distance ? a.distance - b.distance : 0;
}
