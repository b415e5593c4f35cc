/*
 * Renders a single page that sets the app's SVG files against their backgrounds, to be judged by
 * eye. Two globs collect the files: `address` looks up names in the first, and the sights come
 * from the keys of the second. The sections only read constants and hold no state, and the last
 * lines mount them once.
 */
import { createRoot } from 'react-dom/client';
import { COLORS } from '@/core/look/colors';
import { getSmiley } from '@/core/look/smileys';
import { COMBINED_SCORE_MAX, staticData } from '@/core/look/staticData';
import styles from './gallery.module.css';
import { BANNER, GROUPS, TILES } from './places';

/**
 * With `eager` and the default import each value is already an address, not a loader, so it can be
 * used during rendering.
 */
const files: Readonly<Record<string, string>> = import.meta.glob('@/assets/**/*.svg', {
  eager: true,
  query: '?url',
  import: 'default',
});
/**
 * 'pins/user_pin' reads the key '/src/assets/pins/user_pin.svg'. An unknown name gives undefined,
 * and React then leaves out `src` without an error.
 */
const address = (name: string) => files[`/src/assets/${name}.svg`];

const PINS = [
  'option_pin',
  'user_pin',
  'user_pin_right',
  'user_pin_wrong',
  'location_pin',
  'location_pin_results',
];
/**
 * Completes names such as `pin_needle_green`, which lie beside the `pins` folder and not in it.
 */
const NEEDLES = ['green', 'red', 'yellow', 'darkBackground', 'grey'];
/**
 * Each colour is also the React key of its row, so no two may be equal.
 */
const MAPS = ['#52b4fa', COLORS.PLAIN_LAND, '#A2D39C', '#F7977A', '#8493CA'];
/**
 * Split at single spaces; each word is key, caption and file name at once, so a topic of two words
 * needs a hyphen.
 */
const TOPICS = [
  'countries capitals sights states cities mountains seas nature',
  'state-capitals history buildings people sports culture travel business',
];
/**
 * Only the keys are used and the loaders are never called. '/packaged/sights/a.svg' becomes
 * '/sights/a.svg', the address the browser requests.
 */
const SIGHTS = Object.keys(import.meta.glob('/packaged/sights/*.svg')).map((file) =>
  file.replace('/packaged', ''),
);
/**
 * Runs from 1 up to and including the maximum; a score of 0 isn't shown.
 */
const SCORES = Array.from({ length: COMBINED_SCORE_MAX }, (_, index) => index + 1);

function Tiles() {
  return (
    <section className={styles.home}>
      <div className={styles.banner} style={{ background: BANNER }}>
        <img src={address('illustrations/DailyChallengeBannerIllustration')} alt="" />
        <span>Daily{'\n'}Challenge</span>
      </div>
      {TILES.map(([name, title, background]) => (
        <div key={name} className={styles.tile} style={{ background }}>
          <img src={address(`illustrations/${name}`)} alt="" />
          <span>{title}</span>
        </div>
      ))}
    </section>
  );
}

function Smileys() {
  return (
    <section className={styles.row} style={{ background: COLORS.DARK_BACKGROUND }}>
      {SCORES.map((score) => (
        <span
          key={score}
          className={styles.score}
          style={{ background: staticData.getColorForCombinedScore(score) }}
        >
          <img src={getSmiley(score)} alt={`${score}`} height={42} />
        </span>
      ))}
      {SCORES.map((score) => (
        <img key={score} src={getSmiley(score)} alt="" height={20} />
      ))}
    </section>
  );
}

/** Every picture at its real size on its real background. */
function Pictures() {
  // A picture may appear twice in a group, as `app_icon` does at 80 and 28, so the key joins name
  // and width.
  return (
    <main className={styles.page}>
      <Tiles />
      <Smileys />
      {MAPS.map((background) => (
        <section key={background} className={styles.row} style={{ background }}>
          {PINS.map((pin) => (
            <img key={pin} className={styles.pin} src={address(`pins/${pin}`)} alt={pin} />
          ))}
          {NEEDLES.map((color) => (
            <img key={color} className={styles.pin} src={address(`pin_needle_${color}`)} alt={color} />
          ))}
        </section>
      ))}
      {GROUPS.map(([title, background, pictures]) => (
        <section key={title} className={styles.row} style={{ background }} title={title}>
          {pictures.map(([name, width]) => (
            <img key={`${name}${width}`} src={address(name)} alt={name} width={width} />
          ))}
        </section>
      ))}
      <section className={styles.row} style={{ background: COLORS.DARK_BACKGROUND }}>
        {TOPICS.flatMap((row) => row.split(' ')).map((topic) => (
          <figure key={topic} className={styles.topic}>
            <img src={`/topics/${topic}.svg`} alt="" width={32} height={32} />
            <figcaption>{topic}</figcaption>
          </figure>
        ))}
      </section>
      <section className={styles.row} style={{ background: COLORS.DARK_BACKGROUND }}>
        {SIGHTS.map((sight) => (
          <img key={sight} className={styles.sight} src={sight} alt={sight} loading="lazy" />
        ))}
      </section>
    </main>
  );
}

/**
 * Without the host element the page stays empty and nothing is thrown.
 */
const host = document.getElementById('root');
if (host) createRoot(host).render(<Pictures />);
