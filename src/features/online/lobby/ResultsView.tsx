import { faAngleLeft, faAngleRight } from '@fortawesome/free-solid-svg-icons';
import { type CSSProperties, useState } from 'react';
import type { CoordinateBounds } from '@/core/geo/CoordinateBounds';
import { StyleConstants } from '@/core/look/StyleConstants';
import { appStyles } from '@/kit/appStyles';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { Icon } from '@/kit/Icon';
import { LoadingView } from '@/kit/LoadingView';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { toBounds, toBox } from '@/map/mapBox';
import { padBox } from '@/map/zoomRules';
import { useBackHandler } from '@/platform/stack-view/useBackHandler';
import { QuestionCard } from '@/quiz/cards/QuestionCard';
import { RoundMap } from '@/quiz/map/RoundMap';
import { getAnswerBounds } from '@/quiz/map/roundCamera';
import type { Round } from '@/quiz/rounds/Round';
import { useAppSelector } from '@/store/hooks';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { getLastRoundQuestion } from '../selectors/onlineRound';

const { COLORS, FLOATING_SHADOW, HEIGHT, PADDING } = StyleConstants;

const capsule: CSSProperties = {
  ...FLOATING_SHADOW,
  position: 'absolute',
  display: 'flex',
  borderRadius: HEIGHT.LARGE_BUTTON / 2,
  backgroundColor: COLORS.DARK_OVERLAY,
};
const square: CSSProperties = {
  display: 'grid',
  placeContent: 'center',
  width: HEIGHT.LARGE_BUTTON,
  height: HEIGHT.LARGE_BUTTON,
};

/** Past questions take no answers. */
const ignore = () => {};

/** The bounds of all answers with what is around them. */
function showAll(question: Round): CoordinateBounds | undefined {
  const bounds = getAnswerBounds(question, question.answers);
  return bounds ? toBounds(padBox(toBox(bounds))) : undefined;
}

/** Shows the questions of the last round one by one, with all players' answers. */
export function ResultsView({ goBack }: { goBack: () => void }) {
  const insets = useSafeArea();
  const [index, setIndex] = useState(1);
  const question = useAppSelector((state) => getLastRoundQuestion(state, index));
  const tasks = useAppSelector((state) => active.getLastRound(state)?.gameTasks);
  useBackHandler(() => {
    goBack();
    return true;
  });
  const top = PADDING.MEDIUM + insets.top;
  return (
    <div style={appStyles.standardView}>
      {question ? (
        <>
          <RoundMap round={question} onAnswer={ignore} posedBounds={showAll(question)} />
          <QuestionCard round={question} answer={ignore} />
        </>
      ) : (
        <LoadingView light fullscreen />
      )}
      <div style={{ ...capsule, top, left: PADDING.MEDIUM + insets.left }}>
        <Arrow icon={faAngleLeft} label={localizedString('Close')} onPress={goBack} />
      </div>
      {tasks && question && (
        <div style={{ ...capsule, top, right: PADDING.MEDIUM + insets.right }}>
          <Arrow
            icon={faAngleLeft}
            label={localizedString('online_previous_question')}
            disabled={!tasks[index - 1]}
            onPress={() => setIndex(index - 1)}
          />
          <Arrow
            icon={faAngleRight}
            label={localizedString('reveal_next')}
            disabled={!tasks[index + 1]}
            onPress={() => setIndex(index + 1)}
          />
        </div>
      )}
    </div>
  );
}

interface ArrowProps {
  icon: typeof faAngleLeft;
  label: string;
  disabled?: boolean;
  onPress: () => void;
}

const Arrow = ({ icon, label, disabled, onPress }: ArrowProps) => (
  <Touchable
    onPress={onPress}
    disabled={disabled}
    accessibilityLabel={label}
    style={{ ...square, opacity: disabled ? 0.3 : undefined }}
  >
    <Icon icon={icon} size={HEIGHT.SMALL_BUTTON} color={COLORS.WHITE} />
  </Touchable>
);
