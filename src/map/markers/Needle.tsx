import darkBackground from '@/assets/pin_needle_darkBackground.svg';
import green from '@/assets/pin_needle_green.svg';
import grey from '@/assets/pin_needle_grey.svg';
import red from '@/assets/pin_needle_red.svg';
import yellow from '@/assets/pin_needle_yellow.svg';
import { ResultStatus } from '@/core/enumerations';
import { MapConstants } from '@/core/geo/MapConstants';
import styles from './markers.module.css';

const { HEIGHT_NEEDLE, OVERLAP_NEEDLE } = MapConstants.ANNOTATION_DIMENSIONS;

const PICTURES = { green, red, yellow, darkBackground, grey };
const PLACE = { height: HEIGHT_NEEDLE, marginTop: -OVERLAP_NEEDLE };

export type NeedleColor = keyof typeof PICTURES;

/** In the colours of the pills. */
export const RESULT_NEEDLES: Partial<Record<ResultStatus, NeedleColor>> = {
  [ResultStatus.RIGHT]: 'green',
  [ResultStatus.CLOSE]: 'yellow',
  [ResultStatus.DISTANCE]: 'darkBackground',
  [ResultStatus.WRONG]: 'red',
};

/** The tip by which a pill stands on its place; it covers the pill's lower border. */
export function Needle({ color }: { color: NeedleColor | undefined }) {
  return (
    <div className={styles.needle} style={PLACE}>
      {color && <img src={PICTURES[color]} alt="" />}
    </div>
  );
}
