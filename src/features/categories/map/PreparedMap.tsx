import { useIsFocused } from '@react-navigation/core';
import { useIsPresent } from 'motion/react';
import { GameMode } from '@/core/enumerations';
import { useCurrentCategory } from '@/data/live/categoryHooks';
import { useElapsed } from '@/kit/hooks/useElapsed';
import { useAppSelector } from '@/store/hooks';
import { getMapPlace } from '../DashboardFrame.styles';
import { useLowWindow } from '../useLowWindow';
import { DashboardMapView } from './DashboardMapView';

/** Ms until the home screen has faded in and loaded its pictures. */
const HOME_ARRIVES = 800;

/**
 * Creates the dashboard's map while the player is on the home screen. The next screen with a map takes it over instead
 * of creating one.
 */
export function PreparedMap() {
  const isInFront = useIsFocused();
  // The dashboard may need the map while the home screen still fades out.
  const isPresent = useIsPresent();
  return isInFront && isPresent && <Waiting />;
}

function Waiting() {
  const hasHomeArrived = useElapsed(HOME_ARRIVES);
  const gameMode = useAppSelector((state) => state.settings.GAME_MODE);
  const category = useCurrentCategory();
  const isLow = useLowWindow();
  if (!hasHomeArrived || !category || gameMode === GameMode.MULTIPLAYER) return null;
  return (
    <div style={{ ...getMapPlace(isLow), visibility: 'hidden' }} inert>
      <DashboardMapView isSpare gameMode={GameMode.LEARN} category={category} />
    </div>
  );
}
