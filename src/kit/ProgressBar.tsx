import { StyleConstants } from '@/core/look/StyleConstants';
import classes from './ProgressBar.module.css';

/** A `live` bar always shows at least so much, in per cent. */
const STUB = 3;

interface Props {
  /** 0 to 100. */
  percentage: number;
  color: string;
  height: number;
  /** `live` follows each change; `gain` grows once from `start`. Otherwise the bar doesn't move. */
  movement?: 'live' | 'gain';
  /** 0 to 100. */
  start?: number;
}

/** Shows a percentage as a bar. */
export function ProgressBar({ percentage, color, height, movement, start = 0 }: Props) {
  const stub = movement === 'live' ? STUB : 0;
  const shift = (share: number) =>
    `${stub + (Math.min(Math.max(share, 0), 100) / 100) * (100 - stub) - 100}%`;
  const style = {
    backgroundColor: color,
    transform: `translateX(${shift(percentage)})`,
    '--start': shift(start),
  };
  return (
    <div className={classes.track} style={{ height, backgroundColor: StyleConstants.COLORS.FAINT_WHITE }}>
      <div className={movement ? `${classes.fill} ${classes[movement]}` : classes.fill} style={style} />
    </div>
  );
}
