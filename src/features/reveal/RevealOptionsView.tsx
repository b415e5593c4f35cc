import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { OptionsView } from '@/quiz/cards/OptionsView';
import { useAppSelector } from '@/store/hooks';
import {
  selectRevealCurrentTarget,
  selectRevealEliminated,
  selectRevealOptions,
  selectRevealReveal,
} from '@/store/revealReducer';
import { RevealManager } from './RevealManager';

const { COLORS, HEIGHT, MAIN_CONTENT_WIDTH } = StyleConstants;

const NEITHER = '#4E5862';

const inFlow: CSSProperties = { position: 'static', padding: 0 };
const bare: CSSProperties = {
  minHeight: 0,
  maxWidth: MAIN_CONTENT_WIDTH,
  padding: 0,
  backgroundColor: 'transparent',
  boxShadow: 'none',
};
const round: CSSProperties = { height: HEIGHT.LARGE_BUTTON, borderRadius: HEIGHT.LARGE_BUTTON / 2 };

/** Four names; one tap is the answer. */
export function RevealOptionsView() {
  const target = useAppSelector(selectRevealCurrentTarget);
  const options = useAppSelector(selectRevealOptions);
  const eliminated = useAppSelector(selectRevealEliminated);
  const isDecided = useAppSelector((state) => selectRevealReveal(state) !== null);

  const colorOf = (countryId: string) => {
    if (!isDecided) return COLORS.PRIMARY;
    if (countryId === target?.countryId) return COLORS.SUCCESS;
    return eliminated.some((option) => option.countryId === countryId) ? COLORS.ERROR : NEITHER;
  };
  return (
    <OptionsView
      key={target?.countryId}
      buttonsPerRow={2}
      disabled={isDecided}
      correctLocationId={isDecided ? target?.countryId : null}
      containerStyle={inFlow}
      cardStyle={bare}
      buttonStyle={round}
      buttons={options.map((option) => ({
        id: option.countryId,
        title: option.name,
        color: colorOf(option.countryId),
        onSelect: () => RevealManager.guess(option),
      }))}
    />
  );
}
