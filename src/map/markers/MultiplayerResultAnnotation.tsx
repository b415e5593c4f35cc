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
/** Width of a row without its name, in points. */
const ROW_ROOM = 2 * (PADDING.TINY + MapConstants.ANNOTATION_DIMENSIONS.WIDTH_BORDER) + 1;
const LINE = styleUtils.lighten(COLORS.DARK_BACKGROUND, 10);
/** On a phone in landscape more names than this stand in two columns. */
const COLUMN = 2;
/**
 * The most rows of names. If more players have answered with the same place, such as a whole class, the last row shows
 * the number of the others.
 */
const MOST_ROWS = 6;

const NEEDLES: Partial<Record<ResultStatus, NeedleColor>> = {
  ...RESULT_NEEDLES,
  [ResultStatus.DISTANCE]: 'yellow',
};

/** All players who answered with the same place, nearest first, above the place's name. */
export const MultiplayerResultAnnotation = memo(function MultiplayerResultAnnotation({
  annotation,
}: {
  annotation: MapAnnotation;
}) {
  const { players, resultStatus } = annotation;
  const [titleWidth, setTitleWidth] = useState(0);
  const [nameWidths, setNameWidths] = useState<Readonly<Record<string, number>>>({});
  if (!players) return null;

  const rows = getRows(players);
  const names = rows.map(({ userId }) => nameWidths[userId] ?? 0);
  const widths = [titleWidth, ...names];
  const isMeasured = !widths.includes(0);
  const hasPairs = isMeasured && rows.length > COLUMN;
  return (
    <Marker
      width={isMeasured ? Math.max(...widths) : null}
      pairWidth={hasPairs ? 2 * Math.max(...names) : 0}
      needle={resultStatus && NEEDLES[resultStatus]}
    >
      <Box
        className={hasPairs ? `${styles.rows} ${styles.pairs}` : styles.rows}
        style={{ paddingBottom: 4, marginBottom: -OVERLAP, backgroundColor: COLORS.DARK_BACKGROUND }}
      >
        {rows.map(({ userId, username }) => (
          <div
            key={userId}
            className={styles.row}
            style={{ padding: `2px ${PADDING.TINY}px`, borderColor: LINE }}
          >
            <StyledText
              center
              size="s"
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

function getRows(players: readonly AnnotationPlayer[]): Pick<AnnotationPlayer, 'userId' | 'username'>[] {
  const rows = players.toSorted(byDistance);
  if (rows.length <= MOST_ROWS) return rows;
  const named = rows.slice(0, MOST_ROWS - 1);
  return [...named, { userId: 'others', username: `+${rows.length - named.length}` }];
}

/** Players without a distance stay where they are in the list. */
function byDistance(a: AnnotationPlayer, b: AnnotationPlayer): number {
  return a.distance && b.distance ? a.distance - b.distance : 0;
}
