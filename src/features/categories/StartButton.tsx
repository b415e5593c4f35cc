import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { BouncingDots } from '@/kit/BouncingDots';
import control from '@/kit/control.module.css';
import { filled } from '@/kit/filled';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { pressFeedback } from '@/kit/pressFeedback';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { useAppSelector } from '@/store/hooks';
import classes from './StartButton.module.css';
import { getStyles } from './StartButton.styles';
import { arePlayersWrong, getStartButtonTexts, type StartButtonState } from './startButtonTexts';
import { useCategoryRecord } from './useCategoryRecord';

interface Props extends Omit<StartButtonState, 'roundType' | 'hasPlayed'> {
  onStartGame: () => void;
  /** Runs instead of `onStartGame` while players are missing. */
  onOpenPlayers?: () => void;
}

/** The large button that starts a round on this device. */
export function StartButton({ onStartGame, onOpenPlayers = onStartGame, ...props }: Props) {
  const roundType = useAppSelector((state) => state.settings.GAME_ROUND_TYPE);
  const hasPlayed = useCategoryRecord(props.category ?? null) !== null;
  const state = { ...props, roundType, hasPlayed };
  return (
    <BigButton
      {...getStartButtonTexts(state)}
      isLong={!props.category}
      isSheetOpen={props.showStartGame}
      onPress={arePlayersWrong(state) ? onOpenPlayers : onStartGame}
    />
  );
}

interface BigButtonProps {
  title: string;
  subtitle: string | null;
  color: string;
  /** Set if the title is a whole sentence. */
  isLong?: boolean;
  /** Whether the sheet with the settings of the round is open. */
  isSheetOpen?: boolean;
  /** Shows dots instead of the texts. */
  isLoading?: boolean;
  onPress: () => void;
}

/** The main button at the bottom of a dashboard. It is never disabled; the caller decides what a press does. */
export function BigButton({
  title,
  subtitle,
  color,
  isLong,
  isSheetOpen,
  isLoading,
  onPress,
}: BigButtonProps) {
  const insets = useSafeArea();
  const styles = getStyles(insets, subtitle !== null);
  return (
    <div style={styles.area}>
      <button
        type="button"
        className={`${control.control} ${classes.card}`}
        style={{ ...styles.card, ...filled(color), '--fill': color }}
        data-testid={`${Test.ID.BUTTON_START}_${isSheetOpen ? 'startgame' : 'dashboard'}`}
        aria-busy={isLoading}
        onClick={onPress}
        {...pressFeedback}
      >
        {isLoading ? (
          <BouncingDots size={StyleConstants.HEIGHT.SMALL_BUTTON} color="currentColor" />
        ) : (
          <>
            <StyledTextNew bold center size={isLong ? 'm' : 'xxl'} numberOfLines={1}>
              {title}
            </StyledTextNew>
            {subtitle && (
              <StyledTextNew center size="m" numberOfLines={1} style={styles.subtitle}>
                {subtitle}
              </StyledTextNew>
            )}
          </>
        )}
      </button>
    </div>
  );
}
