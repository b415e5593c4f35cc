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
   * How the screen enters and leaves. With "own" it lets the one below show through until it has something to show; an
   * "underlay" goes without a trace when it is covered.
   */
  transition?: 'fade' | 'modal' | 'own' | 'underlay';
  /** Native shells lock portrait routes; a browser page can't, there every screen survives both. */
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
