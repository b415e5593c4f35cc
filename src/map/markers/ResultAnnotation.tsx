import { memo, useState } from 'react';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { staticData } from '@/core/look/staticData';
import { styleUtils } from '@/core/look/styleUtils';
import { isSame } from '../isSame';
import { RESULT_NEEDLES } from './Needle';
import { getTitleWidth, Marker, TitleBox } from './parts';

/** An answered place or a distance, in the colour of its result. Keeps its first width. */
export const ResultAnnotation = memo(function ResultAnnotation({
  annotation,
}: {
  annotation: MapAnnotation;
}) {
  const [width, setWidth] = useState<number | null>(null);
  const { resultStatus } = annotation;
  const background = staticData.getColorForResultStatus(resultStatus);
  return (
    <Marker width={width} needle={resultStatus && RESULT_NEEDLES[resultStatus]}>
      <TitleBox
        center
        annotation={annotation}
        textColor={styleUtils.getTextColorForBackground(background)}
        onTextLayout={
          width === null ? ([line]) => line && setWidth(getTitleWidth(line, annotation)) : undefined
        }
      />
    </Marker>
  );
}, isSame);
