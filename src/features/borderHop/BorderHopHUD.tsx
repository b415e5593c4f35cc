import { type CSSProperties, type ReactNode, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { useLaterSelector } from '@/store/hooks';
import classes from './borderHop.module.css';
import { selectBhHopsRemaining, selectBhLegIndex } from './borderHopReducer';

const { COLORS, FLOATING_SHADOW, HEIGHT, PADDING } = StyleConstants;

const styles = {
  row: { display: 'flex', justifyContent: 'flex-end', gap: PADDING.SMALL },
  pill: {
    ...FLOATING_SHADOW,
    minWidth: HEIGHT.STACKED_BUTTON,
    minHeight: HEIGHT.LARGE_BUTTON,
    padding: `${PADDING.TINY}px ${PADDING.STANDARD}px`,
    borderRadius: HEIGHT.LARGE_BUTTON / 2,
    backgroundColor: COLORS.DARK_BUTTON,
  },
  flash: { backgroundColor: COLORS.YELLOW },
  label: { position: 'relative' },
} as const satisfies Record<string, CSSProperties>;

/** Shows the number of the leg and the remaining hops. */
export function BorderHopHUD({ testID }: { testID: string }) {
  const leg = useLaterSelector(selectBhLegIndex);
  const hops = useLaterSelector(selectBhHopsRemaining);
  const [last, setLast] = useState<{ hops: number; change?: 'up' | 'down' }>({ hops });
  if (last.hops !== hops) setLast({ hops, change: hops > last.hops ? 'up' : 'down' });
  return (
    <div style={styles.row} data-testid={testID}>
      <Pill label={localizedString('bh_leg')}>{leg}</Pill>
      <Pill label={localizedString('bh_hops')} isFlashing={last.change !== undefined} flashKey={hops}>
        <span key={hops} className={classes.number} data-change={last.change}>
          {hops}
        </span>
      </Pill>
    </div>
  );
}

interface PillProps {
  label: string;
  isFlashing?: boolean;
  flashKey?: number;
  children: ReactNode;
}

function Pill({ label, isFlashing = false, flashKey, children }: PillProps) {
  return (
    <div className={classes.pill} style={styles.pill}>
      {isFlashing && <i key={flashKey} className={classes.flash} style={styles.flash} />}
      <StyledTextNew size="s" color={COLORS.DIMMED_WHITE} lineHeight={11} style={styles.label}>
        {label}
      </StyledTextNew>
      <StyledTextNew bold size="xl" lineHeight={18}>
        {children}
      </StyledTextNew>
    </div>
  );
}
