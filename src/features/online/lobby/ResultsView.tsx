import { faAngleLeft, faAngleRight } from '@fortawesome/free-solid-svg-icons';
import type { OnlineGameTask } from '@shared/records/online';
import { type CSSProperties, useMemo, useState } from 'react';
import { CountryModes, ResultStatus, ScoreModes } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { appStyles } from '@/kit/appStyles';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { Icon } from '@/kit/Icon';
import { LoadingView } from '@/kit/LoadingView';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { Annotations } from '@/map/Annotations';
import { getBottomCardClearance } from '@/map/cardLayout';
import { Images } from '@/map/Images';
import { LocationView } from '@/map/LocationView';
import { useBackHandler } from '@/platform/stack-view/useBackHandler';
import { describeAskedPlace } from '@/quiz/cards/askedPlace';
import { DistanceLines } from '@/quiz/map/DistanceLines';
import { Highlights } from '@/quiz/map/Highlights';
import { getAnswerBounds } from '@/quiz/map/roundCamera';
import { ScreenMap } from '@/quiz/map/ScreenMap';
import { useRoundCamera } from '@/quiz/map/useRoundCamera';
import { useScreenMap } from '@/quiz/map/useScreenMap';
import { useAppSelector } from '@/store/hooks';
import { authSelectors } from '@/store/selectors/authSelectors';
import { OnlineUtils } from '../OnlineUtils';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';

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

/** Shows the questions of the last round one by one, with all players' answers. */
export function ResultsView({ goBack }: { goBack: () => void }) {
  const insets = useSafeArea();
  const tasks = useAppSelector((state) => active.getLastRound(state)?.gameTasks);
  const [index, setIndex] = useState(1);
  useBackHandler(() => {
    goBack();
    return true;
  });
  const task = tasks?.[index];
  const top = PADDING.MEDIUM + insets.top;
  return (
    <div style={appStyles.standardView}>
      {task ? <TaskResult task={task} /> : <LoadingView light fullscreen />}
      <div style={{ ...capsule, top, left: PADDING.MEDIUM + insets.left }}>
        <Arrow icon={faAngleLeft} label={localizedString('Close')} onPress={goBack} />
      </div>
      {task && (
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

function TaskResult({ task }: { task: OnlineGameTask }) {
  const game = useAppSelector(active.getActiveGame);
  const round = useAppSelector(active.getLastRound);
  const category = useAppSelector(active.getLastRoundCategory);
  const uid = useAppSelector(authSelectors.getUserId);
  const target = QVStaticLocation.getById(task.locationId);
  const countryMode = round?.gameSettings.countryMode ?? CountryModes.COUNTRY;
  const answers = Object.values(task.answers ?? {}).filter(
    ({ resultStatus }) => resultStatus !== ResultStatus.TIMER_ENDED,
  );

  const insets = useSafeArea();
  const orientation = useOrientation();
  const padding = useMemo(
    () => ({
      paddingTop: PADDING.STANDARD + HEIGHT.BUTTON + insets.top,
      paddingRight: 2 * PADDING.STANDARD + insets.right,
      paddingBottom: PADDING.STANDARD + getBottomCardClearance(insets, orientation),
      paddingLeft: 2 * PADDING.STANDARD + insets.left,
    }),
    [insets, orientation],
  );
  const map = useScreenMap({
    padding,
    look: category?.uuid ?? null,
    write: (factory) => factory.getStyleForCategory(category),
  });
  const camera = useRoundCamera(map.manager, String(task.index), () =>
    map.manager.zoomMapToZoomBounds(false, getAnswerBounds({ target, countryMode }, answers), true, true),
  );

  const markers =
    game && target ? OnlineUtils.getRoundResultAnnotations(game, target, task.answers, round, uid) : [];
  const misses = markers.filter(({ distance }) => distance !== 0).map(({ coordinate }) => coordinate);
  const results = OnlineUtils.getResultsLocations(category, task);
  const wrong = results.filter(({ resultStatus }) => resultStatus !== ResultStatus.RIGHT);
  const look = { countryMode, showsCountry: true, isAnswered: true, showsResult: true };
  return (
    <>
      <ScreenMap map={map} {...camera}>
        <Images />
        {round?.scoreMode === ScoreModes.DISTANCE && <DistanceLines from={target} to={misses} />}
        {category && (
          <Highlights
            category={category}
            CORRECT={[target]}
            INCORRECT={wrong.map(({ location }) => location)}
          />
        )}
        <Annotations annotations={markers} standClear />
      </ScreenMap>
      {target && <LocationView {...describeAskedPlace(target, look)} />}
    </>
  );
}
