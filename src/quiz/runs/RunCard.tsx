import type { IconDefinition } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Button } from '@/kit/Button';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import classes from './RunCard.module.css';
import { SpokenResult } from './SpokenResult';
import { describeStat, StatPill, type StatPillProps } from './StatPill';

const { COLORS, CORNER_RADIUS_TILE, FLOATING_SHADOW, FONTSIZE, MAIN_CONTENT_WIDTH, PADDING } = StyleConstants;

/** Ms until all parts of the card are in place. */
const ENTRANCE = 480;

/** Delay and duration with which a part comes in, given as shares of the entrance. */
function during(from: number, to: number): CSSProperties {
  // The entrance slows down towards its end, so equal shares take longer and longer.
  const timeOf = (share: number) => ENTRANCE * (1 - Math.cbrt(1 - share));
  return { '--after': `${timeOf(from)}ms`, '--for': `${timeOf(to) - timeOf(from)}ms` };
}

const styles = {
  card: {
    ...FLOATING_SHADOW,
    maxWidth: MAIN_CONTENT_WIDTH,
    gap: PADDING.MEDIUM,
    margin: '0 auto',
    padding: PADDING.LARGE,
    borderRadius: CORNER_RADIUS_TILE,
    backgroundColor: COLORS.DARK_OVERLAY,
    pointerEvents: 'auto',
  },
  airy: { padding: `${PADDING.LARGE + PADDING.STANDARD}px ${PADDING.LARGE}px` },
  stats: { gap: PADDING.MEDIUM, padding: `${PADDING.SMALL}px 0`, ...during(0.3, 0.8) },
  title: { display: 'flex', alignItems: 'center', gap: PADDING.SMALL, ...during(0, 0.5) },
} as const satisfies Record<string, CSSProperties>;

interface Props {
  /** Before the first run the texts have more space around them. */
  isIntro: boolean;
  /** Address of a picture, twice as wide as high. */
  hero?: string;
  /** A small line above the title. */
  kicker?: string;
  icon?: IconDefinition;
  title: string;
  /** Explains the game, or how the run ended. */
  text?: string;
  stats: readonly StatPillProps[];
  startTitle: string;
  startTestID?: string;
  onStart: () => void;
  testID?: string;
}

/** The card before and after a run: the game, the player's result and the button that starts a run. */
export function RunCard(props: Props) {
  const { isIntro, hero, kicker, icon, text, stats } = props;
  return (
    <section
      className={classes.card}
      style={isIntro ? { ...styles.card, ...styles.airy } : styles.card}
      data-testid={props.testID}
      data-keep-clear
    >
      {hero && (
        <img className={classes.hero} style={during(0, 0.5)} src={hero} alt="" width={180} height={90} />
      )}
      {kicker && (
        <StyledTextNew
          size="s"
          fontWeight="condensed"
          color={COLORS.DIMMED_WHITE}
          style={{ letterSpacing: 1, ...during(0.1, 0.6) }}
        >
          {kicker}
        </StyledTextNew>
      )}
      <div style={styles.title}>
        {icon && <Icon icon={icon} size={FONTSIZE.TITLE} color={COLORS.WHITE} />}
        <StyledTextNew bold center size="title" heading={1}>
          {props.title}
        </StyledTextNew>
      </div>
      {text && (
        <StyledTextNew
          center
          size="m"
          fontWeight="condensed"
          color={isIntro ? COLORS.DIMMED_WHITE : COLORS.WHITE}
          style={{ textWrap: 'balance', ...during(0.2, 0.7) }}
        >
          {text}
        </StyledTextNew>
      )}
      {stats.length > 0 && (
        <div className={classes.stats} style={styles.stats}>
          {stats.map((stat) => (
            <StatPill key={stat.label} {...stat} />
          ))}
        </div>
      )}
      <div className={classes.button} style={during(0.5, 1)}>
        <Button
          pill
          size="large"
          color={COLORS.PRIMARY}
          title={props.startTitle}
          onPress={props.onStart}
          testID={props.startTestID}
        />
      </div>
      {!isIntro && <SpokenResult lines={[kicker, props.title, text, ...stats.map(describeStat)]} />}
    </section>
  );
}
