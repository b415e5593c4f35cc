import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { BouncingDots } from '@/kit/BouncingDots';
import control from '@/kit/control.module.css';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import classes from './GameCodeInput.module.css';

const { COLORS, CORNER_RADIUS_LARGE, HEIGHT, PADDING } = StyleConstants;

const styles = {
  row: {
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: PADDING.MEDIUM,
    padding: `${PADDING.SMALL}px ${PADDING.SMALL}px ${PADDING.SMALL}px ${PADDING.STANDARD}px`,
    borderRadius: HEIGHT.STACKED_BUTTON / 2,
    backgroundColor: COLORS.DARK_OVERLAY,
  },
  label: { flex: 1, minWidth: 0, minHeight: HEIGHT.LARGE_BUTTON, textAlign: 'left' },
  cells: { position: 'relative', display: 'flex', gap: PADDING.TINY, padding: `0 ${PADDING.SMALL}px` },
  cell: {
    display: 'grid',
    placeItems: 'center',
    width: HEIGHT.BUTTON,
    height: HEIGHT.LARGE_BUTTON - PADDING.TINY,
    borderRadius: CORNER_RADIUS_LARGE,
  },
  waiting: { position: 'absolute', inset: 0, display: 'grid', placeContent: 'center' },
} as const satisfies Record<string, CSSProperties>;

const CELL = COLORS.FAINT_WHITE;
const FOCUSED_CELL = 'rgba(255, 255, 255, 0.3)';

interface Props {
  /** Gives true when the player has joined the game. */
  onJoinGame: (code: string) => Promise<boolean> | undefined;
  disabled: boolean;
}

/** Takes the code of a friend's game, and joins it after the last letter. */
export function GameCodeInput({ onJoinGame, disabled }: Props) {
  const [length] = useState(() => SettingsManager.getConfiguration().ONLINE_GAMES.CODE_LENGTH);
  const [code, setCode] = useState('');
  const [isFocused, setIsFocused] = useState(false);
  const [isJoining, setIsJoining] = useState(false);
  const field = useRef<HTMLInputElement>(null);
  /** The code in the cells. A late reply to another code is ignored. */
  const shownCode = useRef<string>(null);
  useEffect(() => {
    shownCode.current = code;
    return () => {
      shownCode.current = null;
    };
  }, [code]);

  const change = async (text: string) => {
    setCode(text);
    if (text.length !== length) return;
    setIsJoining(true);
    field.current?.blur();
    try {
      const hasJoined = await onJoinGame(text);
      if (hasJoined && shownCode.current === text) setCode('');
    } finally {
      setIsJoining(false);
    }
  };
  const pressLabel = () => {
    if (isFocused) {
      field.current?.blur();
    } else {
      setCode('');
      field.current?.focus();
    }
  };

  const label = localizedString('home_multiplayer_join_label');
  const isOpen = !isJoining && !disabled;
  const next = isFocused ? Math.min(code.length, length - 1) : -1;
  return (
    <div style={styles.row}>
      <Touchable onPress={pressLabel} disabled={!isOpen} style={styles.label}>
        <StyledTextNew size="l" numberOfLines={2}>
          {label}
        </StyledTextNew>
      </Touchable>
      <div style={styles.cells}>
        {Array.from({ length }, (_, place) => (
          <span
            key={place}
            className={classes.cell}
            style={{ ...styles.cell, backgroundColor: place === next ? FOCUSED_CELL : CELL }}
          >
            {code[place] && !isJoining ? (
              <StyledTextNew bold center size="xxl">
                {code[place].toUpperCase()}
              </StyledTextNew>
            ) : (
              place === next && <span className={classes.cursor} />
            )}
          </span>
        ))}
        {isJoining && (
          <span style={styles.waiting}>
            <BouncingDots size={HEIGHT.BUTTON} color={COLORS.WHITE} />
          </span>
        )}
        <input
          ref={field}
          className={`${control.control} ${classes.field}`}
          value={code}
          maxLength={length}
          disabled={!isOpen}
          aria-label={label}
          autoComplete="off"
          autoCapitalize="characters"
          autoCorrect="off"
          spellCheck={false}
          data-testid="ONLINE_CODE"
          onChange={(event) => change(event.target.value)}
          onFocus={() => setIsFocused(true)}
          onBlur={() => setIsFocused(false)}
        />
      </div>
    </div>
  );
}
