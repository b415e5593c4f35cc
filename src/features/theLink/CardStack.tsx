import type { CSSProperties, MouseEvent } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { Spoken } from '@/kit/Spoken';
import { localizedString } from '@/localisation/localizedString';
import { getFloatingCardMargin, getOptionsCardMinHeight } from '@/map/cardLayout';
import { type OptionState, OptionsView } from '@/quiz/cards/OptionsView';
import { useWrongShake } from '@/quiz/effects/useWrongShake';
import { BackCard } from '@/quiz/runs/BackCard';
import { useAppSelector, useLaterSelector } from '@/store/hooks';
import { TheLinkManager } from './TheLinkManager';
import type { LinkOption, LinkReveal } from './theLinkReducer';
import { selectLinkClueIso3, selectLinkLives, selectLinkOptions, selectLinkReveal } from './theLinkSelectors';

const { PADDING } = StyleConstants;

const layer: CSSProperties = { position: 'absolute', inset: 0, pointerEvents: 'none' };
const button: CSSProperties = { padding: `0 ${PADDING.SMALL}px` };

/** The four options. The card behind them shows the question, or the result. */
export function CardStack() {
  const reveal = useLaterSelector(selectLinkReveal);
  const count = useLaterSelector((state) => selectLinkClueIso3(state).length);
  const answer = useLaterSelector((state) => {
    const reveal = selectLinkReveal(state);
    return selectLinkOptions(state).find(({ id }) => id === reveal?.correctId)?.title;
  });
  const isLost = useLaterSelector((state) => selectLinkLives(state) <= 0);
  const insets = useSafeArea();
  const orientation = useOrientation();
  const shaken = useWrongShake<HTMLDivElement>();
  return (
    <div ref={shaken} style={layer}>
      <BackCard
        text={localizedString('the_link_question', { count })}
        isRight={reveal ? reveal.correct : null}
        verdict={reveal && isLost ? localizedString('the_link_game_over') : null}
        bottom={getFloatingCardMargin(insets, orientation) + getOptionsCardMinHeight(orientation)}
      />
      <TheLinkOptionsView />
      <Spoken
        text={
          answer
            ? localizedString(reveal?.correct ? 'answer_right' : 'answer_missed', { place: answer })
            : null
        }
      />
    </div>
  );
}

function TheLinkOptionsView() {
  const options = useAppSelector(selectLinkOptions);
  const reveal = useAppSelector(selectLinkReveal);
  return (
    <OptionsView
      buttons={options.map((option) => ({
        id: option.id,
        title: option.title,
        state: getState(option, reveal),
        onSelect: ({ clientX: x, clientY: y }: MouseEvent) => TheLinkManager.guess(option, { x, y }),
      }))}
      showFlags={false}
      animateButtonsChange={false}
      disabled={reveal !== null}
      correctLocationId={reveal?.correctId}
      buttonStyle={button}
    />
  );
}

function getState({ id }: LinkOption, reveal: LinkReveal | null): OptionState {
  if (!reveal) return 'open';
  if (id === reveal.correctId) return 'right';
  return id === reveal.pickedId ? 'wrong' : 'other';
}
