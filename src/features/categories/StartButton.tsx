import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { BouncingDots } from '@/kit/BouncingDots';
import control from '@/kit/control.module.css';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { pressFeedback } from '@/kit/pressFeedback';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { useAppSelector } from '@/store/hooks';
import classes from './StartButton.module.css';
import { getStyles } from './StartButton.styles';
import { arePlayersWrong, getStartButtonTexts, type StartButtonState } from './startButtonTexts';
import { useCategoryRecord } from './useCategoryRecord';

interface Props extends Omit<StartButtonState, 'roundType' | 'hasPlayed'> {
  /** Dots replace the texts. */
  isLoading?: boolean;
  onStartGame: () => void;
  /** The press while players are missing. */
  onOpenPlayers?: () => void;
}

/** The large button that starts a round. It is never disabled: its host decides what a press does. */
export function StartButton({ isLoading, onStartGame, onOpenPlayers = onStartGame, ...props }: Props) {
  const insets = useSafeArea();
  const roundType = useAppSelector((state) => state.settings.GAME_ROUND_TYPE);
  const hasPlayed = useCategoryRecord(props.category ?? null) !== null;
  const state = { ...props, roundType, hasPlayed };
  const { title, subtitle, color } = getStartButtonTexts(state);
  const styles = getStyles(insets, subtitle !== null);
  return (
    <div style={styles.area}>
      <button
        type="button"
        className={`${control.control} ${classes.card}`}
        style={{ ...styles.card, backgroundColor: color, '--fill': color }}
        data-testid={`${Test.ID.BUTTON_START}_${props.showStartGame ? 'startgame' : 'dashboard'}`}
        aria-busy={isLoading}
        onClick={arePlayersWrong(state) ? onOpenPlayers : onStartGame}
        {...pressFeedback}
      >
        {isLoading ? (
          <BouncingDots size={StyleConstants.HEIGHT.SMALL_BUTTON} color={StyleConstants.COLORS.WHITE} />
        ) : (
          <>
            <StyledTextNew bold center size={props.category ? 'xxl' : 'm'} numberOfLines={1}>
              {title}
            </StyledTextNew>
            {subtitle && (
              <StyledTextNew
                center
                size="m"
                numberOfLines={1}
                dark={color === StyleConstants.COLORS.PRIMARY}
                style={styles.subtitle}
              >
                {subtitle}
              </StyledTextNew>
            )}
          </>
        )}
      </button>
    </div>
  );
}
