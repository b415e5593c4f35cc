import type { CSSProperties, MouseEvent, Ref } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { Spoken } from '@/kit/Spoken';
import { localizedString } from '@/localisation/localizedString';
import { getFloatingCardMargin, getOptionsCardMinHeight } from '@/map/cardLayout';
import { type OptionState, OptionsView } from '@/quiz/cards/OptionsView';
import { useWrongShake } from '@/quiz/effects/useWrongShake';
import { BACK_CARD_PEEK, BackCard } from '@/quiz/runs/BackCard';
import { RunLayer } from '@/quiz/runs/RunLayer';
import { RunNextButton } from '@/quiz/runs/RunNextButton';
import { useAppSelector, useLaterSelector } from '@/store/hooks';
import { REVEAL_DURATION_MS, TheLinkManager } from './TheLinkManager';
import type { LinkOption, LinkReveal } from './theLinkReducer';
import {
  selectLinkClueIso3,
  selectLinkLives,
  selectLinkOptions,
  selectLinkReveal,
  selectLinkRevealAutoCancelled,
} from './theLinkSelectors';

const { PADDING } = StyleConstants;

const layer: CSSProperties = { position: 'absolute', inset: 0, pointerEvents: 'none' };
const button: CSSProperties = { padding: `0 ${PADDING.SMALL}px` };

/** The four options. The card behind them shows the question, or the result with the button to the next round. */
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
  const [card, measure] = useComponentSize();
  const shaken = useWrongShake<HTMLDivElement>();
  const cardTop =
    getFloatingCardMargin(insets, orientation) + (card?.height ?? getOptionsCardMinHeight(orientation));
  return (
    <>
      <div ref={shaken} style={layer}>
        <BackCard
          text={localizedString('the_link_question', { count })}
          isRight={reveal ? reveal.correct : null}
          verdict={reveal && isLost ? localizedString('the_link_game_over') : null}
          bottom={cardTop}
        />
        <TheLinkOptionsView ref={measure} />
        <Spoken
          text={
            answer
              ? localizedString(reveal?.correct ? 'answer_right' : 'answer_missed', { place: answer })
              : null
          }
        />
      </div>
      {reveal && <TheLinkRoundInterstitial above={cardTop + BACK_CARD_PEEK} />}
    </>
  );
}

/** The button to the next round, which starts by itself unless the player looks at the map or has lost. */
function TheLinkRoundInterstitial({ above }: { above: number }) {
  const isAdvancing = useAppSelector(
    (state) => selectLinkLives(state) > 0 && !selectLinkRevealAutoCancelled(state),
  );
  return (
    <RunLayer place="next" above={above}>
      <RunNextButton
        onPress={() => TheLinkManager.nextRound()}
        delay={REVEAL_DURATION_MS}
        isAdvancing={isAdvancing}
      />
    </RunLayer>
  );
}

function TheLinkOptionsView({ ref }: { ref: Ref<HTMLDivElement> }) {
  const options = useAppSelector(selectLinkOptions);
  const reveal = useAppSelector(selectLinkReveal);
  return (
    <OptionsView
      ref={ref}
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
