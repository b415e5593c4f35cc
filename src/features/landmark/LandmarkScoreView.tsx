import { type CSSProperties, type ReactNode, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { stringUtils } from '@/core/utils/stringUtils';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { CountingNumber } from '@/quiz/runs/CountingNumber';
import classes from './landmark.module.css';

const { COLORS, FLOATING_SHADOW, HEIGHT, PADDING } = StyleConstants;

const COUNTING = 500;

/** The colours of right and wrong answers, lighter so that they are readable on a dark background. */
const FOUND = styleUtils.lighten(COLORS.SUCCESS, 15);
const MISSED = styleUtils.lighten(COLORS.ERROR, 25);

const styles = {
  pill: {
    ...FLOATING_SHADOW,
    display: 'flex',
    alignItems: 'center',
    minHeight: HEIGHT.LARGE_BUTTON,
    padding: `${PADDING.TINY}px ${PADDING.MEDIUM}px`,
    borderRadius: HEIGHT.LARGE_BUTTON / 2,
    backgroundColor: COLORS.DARK_OVERLAY,
    pointerEvents: 'none',
  },
  stat: { display: 'flex', flexDirection: 'column', alignItems: 'center', minWidth: 52 },
  divider: {
    width: 1,
    height: HEIGHT.SMALL_BUTTON,
    margin: `0 ${PADDING.SMALL}px`,
    backgroundColor: COLORS.FAINT_WHITE,
  },
} as const satisfies Record<string, CSSProperties>;

interface Props {
  score: number;
  /** The points that the country would give now. */
  pot?: number;
  /** The points of the last country, while they are shown. */
  resultPoints?: number | null;
  resultMissed?: boolean;
}

/** The points of the run, and those of the present country. */
export function LandmarkScoreView({ score, pot = 0, resultPoints = null, resultMissed = false }: Props) {
  return (
    <div style={styles.pill} data-testid="LIC_SCORE_VIEW">
      <Stat color={COLORS.PRIMARY} label={localizedString('run_points')} testID="LIC_SCORE_VALUE">
        <CountingNumber value={score} duration={COUNTING} />
      </Stat>
      <i style={styles.divider} />
      {resultMissed ? (
        <Stat color={MISSED} testID="LIC_SCORE_RESULT">
          {localizedString('lic_missed')}
        </Stat>
      ) : resultPoints === null ? (
        <Pot pot={pot} />
      ) : (
        <Stat color={FOUND} label={localizedString('run_points')} testID="LIC_SCORE_RESULT">
          {`+${stringUtils.numberString(resultPoints)}`}
        </Stat>
      )}
    </div>
  );
}

function Pot({ pot }: { pot: number }) {
  const [last, setLast] = useState({ pot, hasFallen: false });
  if (last.pot !== pot) setLast({ pot, hasFallen: pot < last.pot });
  return (
    <Stat color={COLORS.GOLD} label={localizedString('lic_pot')} testID="LIC_SCORE_POT">
      <span
        key={pot}
        className={last.hasFallen ? classes.pot : undefined}
        style={{ display: 'inline-block' }}
      >
        {stringUtils.numberString(pot)}
      </span>
    </Stat>
  );
}

interface StatProps {
  color: string;
  label?: string;
  testID: string;
  children: ReactNode;
}

function Stat({ color, label, testID, children }: StatProps) {
  return (
    <div style={styles.stat} data-testid={testID}>
      <StyledTextNew bold size={label ? 'xl' : 'l'} color={color} lineHeight={18}>
        {children}
      </StyledTextNew>
      {label && (
        <StyledTextNew size="s" color={COLORS.DIMMED_WHITE} lineHeight={11}>
          {label}
        </StyledTextNew>
      )}
    </div>
  );
}
