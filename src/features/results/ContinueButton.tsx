import { GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { GameManager, gameSelectors } from '@/features/game';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { WideButton } from './WideButton';

/** Starts another round of the same kind. When learning it tells how many places of the level are left. */
export function ContinueButton() {
  const category = useAppSelector(gameSelectors.getCategory);
  const gameMode = useAppSelector((state) => state.game.settings?.gameMode);
  const remaining =
    gameMode === GameMode.LEARN && category?.levelsEnabled
      ? category.getRemainingCountForCurrentLevel(GameMode.LEARN)
      : 0;
  const start = () => {
    if (category) GameManager.startGameWithCategory(category, gameMode && { gameMode });
  };
  return (
    <WideButton color={StyleConstants.COLORS.PRIMARY} onPress={start}>
      <StyledTextNew size="l" bold center={remaining === 0} numberOfLines={2} style={{ flex: 1 }}>
        {localizedString('button_continue_playing')}
      </StyledTextNew>
      {remaining > 0 && (
        <StyledTextNew size="m" style={{ flexShrink: 0 }}>
          {localizedString('label_locations', { count: remaining })}
        </StyledTextNew>
      )}
    </WideButton>
  );
}
