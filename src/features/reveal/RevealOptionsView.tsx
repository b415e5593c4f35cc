/*
 * Turns the round's options into answer buttons and passes a press on to `RevealManager.guess`.
 * Everything shown is derived from the store: the target, the options, the wrong guesses and
 * whether the round has a result. Until there is a result each button is open; after it the group
 * is disabled and the buttons show which answer was right.
 */
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { type OptionState, OptionsView } from '@/quiz/cards/OptionsView';
import { useAppSelector } from '@/store/hooks';
import { RevealManager } from './RevealManager';
import {
  selectRevealCurrentTarget,
  selectRevealEliminated,
  selectRevealOptions,
  selectRevealReveal,
} from './revealReducer';

const { HEIGHT, MAIN_CONTENT_WIDTH } = StyleConstants;

const inFlow: CSSProperties = { position: 'static', padding: 0 };
const bare: CSSProperties = {
  minHeight: 0,
  maxWidth: MAIN_CONTENT_WIDTH,
  padding: 0,
  backgroundColor: 'transparent',
  boxShadow: 'none',
};
const round: CSSProperties = { height: HEIGHT.LARGE_BUTTON, borderRadius: HEIGHT.LARGE_BUTTON / 2 };

/** The four countries to choose from. */
export function RevealOptionsView() {
  const target = useAppSelector(selectRevealCurrentTarget);
  const options = useAppSelector(selectRevealOptions);
  const eliminated = useAppSelector(selectRevealEliminated);
  const isDecided = useAppSelector((state) => selectRevealReveal(state) !== null);

  // The target is checked before the wrong guesses, so the right answer is marked however the
  // round ended.
  const getState = (countryId: string): OptionState => {
    if (!isDecided) return 'open';
    if (countryId === target?.countryId) return 'right';
    return eliminated.some((option) => option.countryId === countryId) ? 'wrong' : 'other';
  };
  // The key is the target's id, so a new target mounts a fresh `OptionsView` and no local state
  // carries over.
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
        state: getState(option.countryId),
        onSelect: () => RevealManager.guess(option),
      }))}
    />
  );
}
