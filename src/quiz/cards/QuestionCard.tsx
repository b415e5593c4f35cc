import type { Ref } from 'react';
import { GameType, ResultStatus } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { staticData } from '@/core/look/staticData';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { LocationView } from '@/map/LocationView';
import type { Round, RoundActions } from '../rounds/Round';
import { describeAskedPlace } from './askedPlace';
import { type OptionButton, type OptionState, OptionsView } from './OptionsView';
import { describeOption, getOptionParts } from './optionTexts';
import { getQuestionLook, type QuestionLook } from './QuestionLook';

const { COLORS } = StyleConstants;

interface Props {
  round: Round;
  answer: RoundActions['answer'];
  /** False slides the content out; a paper plane flies in its place. */
  uiVisible?: boolean;
  /** Gets an element that is as high as the card. */
  ref?: Ref<HTMLDivElement>;
}

/** The question of a round: the place to find on the map, or answers to choose from. */
export function QuestionCard({ ref, ...props }: Props) {
  const look = getQuestionLook(props.round);
  return props.round.isChoice ? (
    <Choice {...props} look={look} ref={ref} />
  ) : (
    <PlaceToFind {...props} look={look} ref={ref} />
  );
}

type CardProps = Props & { look: QuestionLook };

/** An answer that missed by some distance is grey on the map, but orange on the card, where grey would say nothing. */
const getTint = (status: ResultStatus) =>
  status === ResultStatus.DISTANCE ? COLORS.ORANGE_DARK : staticData.getColorForResultStatus(status);

function PlaceToFind({ round: { target, answer }, look, uiVisible, ref }: CardProps) {
  const status = look.showsResult && answer ? answer.resultStatus : null;
  return (
    <LocationView
      {...(target && describeAskedPlace(target, look))}
      uiVisible={uiVisible}
      cardTint={status && getTint(status)}
      isMiss={status !== null && status !== ResultStatus.RIGHT}
      ref={ref}
    />
  );
}

function Choice({ round, look, answer: choose, uiVisible, ref }: CardProps) {
  const orientation = useOrientation();
  const { category, target, options, answer } = round;
  const getState = (option: QVStaticLocation): OptionState => {
    if (look.isAnswered && option === target) return 'right';
    if (option.uuid !== answer?.locationId) return 'open';
    return look.isAnswered ? 'wrong' : 'chosen';
  };
  const toButton = (option: QVStaticLocation): OptionButton => ({
    ...describeOption(option, look, { categoryType: category?.categoryType, orientation }),
    state: getState(option),
    onSelect: () => choose(option.getCoordinates(), option),
  });
  return (
    <OptionsView
      ref={ref}
      {...getOptionParts(look)}
      buttons={options?.map(toButton)}
      disabled={answer !== null || look.isAnswered}
      customQuestion={target?.getCustomQuestion(GameType.OPTIONS) ?? category?.customQuestion}
      uiVisible={uiVisible}
      correctLocationId={look.isAnswered ? null : target?.uuid}
    />
  );
}
