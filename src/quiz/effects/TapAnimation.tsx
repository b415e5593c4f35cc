import userPin from '@/assets/pins/user_pin.svg';
import globe from '@/assets/TapGlobe.svg';
import styles from './TapAnimation.module.css';

/** Path and width of the index finger, the three folded fingers and the thumb. */
const FINGERS = [
  ['M38 36V58', 10.5],
  ['M47.500 52V60', 10],
  ['M56 54V62', 9.5],
  ['M64 57V64', 8.5],
  ['M29 58L37 67', 9.5],
] as const;
const PALM = 'M38 60H65V68Q63 77 51 77T37 68z';

/**
 * A finger that taps on a globe, and a pin that appears there, repeated without end. On the map itself it would point at
 * a country.
 */
export function TapAnimation() {
  return (
    <svg className={styles.scene} viewBox="0 0 80 80" aria-hidden="true">
      <image href={globe} x="4" y="4" width="72" height="72" />
      <g transform="translate(11 14) scale(0.72)">
        <ellipse className={styles.ring} cx="38" cy="30" rx="17" ry="11" />
        <image className={styles.pin} href={userPin} x="26.300" y="0.300" width="23.400" height="32.500" />
        <g className={styles.hand}>
          {[3, 0].map((rim) => (
            <g key={rim} className={rim ? styles.rim : styles.skin}>
              <path d="M42 76H60V83H42z" strokeWidth={5 + rim} className={rim ? undefined : styles.cuff} />
              <path d={PALM} strokeWidth={6 + rim} />
              {FINGERS.map(([d, width]) => (
                <path key={d} d={d} strokeWidth={width + rim} />
              ))}
            </g>
          ))}
          <path className={styles.fold} d="M43.200 56V61M52 58V63M60.300 60V64.500" />
        </g>
      </g>
    </svg>
  );
}
