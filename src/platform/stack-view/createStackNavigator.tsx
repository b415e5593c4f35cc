import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type ParamListBase,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/core';
import { StackView } from './StackView';

export interface ScreenOptions {
  /**
   * How the screen appears and disappears. "own" keeps the screen below visible until this one has something to show;
   * an "underlay" disappears when it is covered.
   */
  transition?: 'fade' | 'modal' | 'own' | 'underlay';
  /** Native shells lock the orientation of "portrait" screens. A browser can't, so all screens work in both. */
  orientation?: 'portrait' | 'all';
}

type Props = DefaultNavigatorOptions<
  ParamListBase,
  string | undefined,
  StackNavigationState<ParamListBase>,
  ScreenOptions,
  Record<string, never>,
  unknown
> &
  StackRouterOptions;

function StackNavigator(props: Props) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, props);
  return (
    <NavigationContent>
      <StackView state={state} descriptors={descriptors} />
    </NavigationContent>
  );
}

export const createStackNavigator = createNavigatorFactory(StackNavigator);
