import { motion, useReducedMotion } from 'motion/react';
import type { CSSProperties } from 'react';
import { AudioManager } from '@/core/AudioManager';
import { Test } from '@/core/build/testIdentifiers';
import { GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { GameSettings } from '@/core/settings/GameSettings';
import control from '@/kit/control.module.css';
import { pressFeedback } from '@/kit/pressFeedback';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import classes from './PlayStyleTabs.module.css';

const { COLORS, HEIGHT, PADDING, STANDARD_SHADOW } = StyleConstants;

const TABS = [
  { value: GameMode.LEARN, labelKey: 'tab_learn', id: 'LEARN' },
  { value: GameMode.PLAY, labelKey: 'tab_play', id: 'PLAY' },
  { value: GameMode.LOCAL_MULTIPLAYER, labelKey: 'tab_local', id: 'LOCAL_MULTIPLAYER', twoLine: true },
  { value: GameMode.MULTIPLAYER, labelKey: 'tab_online', id: 'MULTIPLAYER' },
] as const satisfies { value: GameMode; labelKey: string; id: string; twoLine?: boolean }[];

const SPACE = 4;
const styles = {
  bar: {
    ...STANDARD_SHADOW,
    height: HEIGHT.LARGE_BUTTON,
    padding: SPACE,
    borderRadius: HEIGHT.LARGE_BUTTON / 2,
    backgroundColor: 'rgba(255, 255, 255, 0.85)',
    pointerEvents: 'auto',
  },
  tab: { height: HEIGHT.LARGE_BUTTON - 2 * SPACE, padding: `0 ${PADDING.TINY}px` },
  face: {
    borderRadius: HEIGHT.LARGE_BUTTON / 2 - SPACE,
    backgroundColor: COLORS.PRIMARY,
  },
} as const satisfies Record<string, CSSProperties>;

const SELECTED = styleUtils.getTextColorForBackground(COLORS.PRIMARY);

/** Chooses how to play: learning, alone, passing the phone around, or with friends on their own devices. */
export function PlayStyleTabs() {
  const gameMode = useAppSelector((state) => state.settings.GAME_MODE);
  const reduced = useReducedMotion();
  const selected = TABS.findIndex(({ value }) => value === gameMode);
  const choose = (value: GameMode) => {
    if (value === gameMode) return;
    AudioManager.playMenuClick();
    GameSettings.setGameMode(value);
  };
  return (
    <div className={classes.tabs} style={styles.bar} data-testid={Test.ID.GAME_MODE}>
      <div className={classes.row}>
        {selected >= 0 && (
          // The background of the chosen tab, which glides to the next one.
          <motion.span
            layout
            layoutDependency={selected}
            transition={{ duration: reduced ? 0 : 0.2, ease: 'easeOut' }}
            style={{ ...styles.face, gridArea: `1 / ${selected + 1}` }}
          />
        )}
        {TABS.map(({ value, labelKey, id, ...tab }, index) => (
          <button
            key={id}
            type="button"
            className={`${control.control} ${classes.tab}`}
            style={{ ...styles.tab, gridArea: `1 / ${index + 1}` }}
            aria-pressed={index === selected}
            data-testid={`${Test.ID.GAME_MODE}_${id}`}
            onClick={() => choose(value)}
            {...pressFeedback}
          >
            <StyledTextNew
              center
              size={'twoLine' in tab ? 's' : 'm'}
              numberOfLines={'twoLine' in tab ? 2 : 1}
              bold={index === selected}
              color={index === selected ? SELECTED : COLORS.SUBTITLE_TEXT}
            >
              {'twoLine' in tab ? localizedString(labelKey).replace(' ', '\n') : localizedString(labelKey)}
            </StyledTextNew>
          </button>
        ))}
      </div>
    </div>
  );
}
