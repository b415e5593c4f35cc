import {
  CommonActions,
  createNavigationContainerRef,
  type ParamListBase,
  StackActions,
} from '@react-navigation/core';
import type { RouteName, Routes } from './routes';

interface Request {
  routeName: RouteName;
  params?: Routes[RouteName];
}

const ALIASES: Partial<Record<RouteName, RouteName>> = { ReleaseTest: 'Dashboard', MapTest: 'Dashboard' };

/** Opens screens by the names of their routes. Calls before the navigator is ready are carried out once it is. */
export class NavigationManager {
  static readonly navigationRef = createNavigationContainerRef<ParamListBase>();
  static sharedInstance: NavigationManager | null = null;

  pendingNavigations: Request[] = [];

  static getInstance(): NavigationManager {
    NavigationManager.sharedInstance ??= new NavigationManager();
    return NavigationManager.sharedInstance;
  }

  /** Returns to the screen if it is open and closes those above it. Otherwise opens it on top. */
  static navigate<Name extends RouteName>(routeName: Name, params?: Routes[Name]): void {
    const name = ALIASES[routeName] ?? routeName;
    if (NavigationManager.navigationRef.isReady()) send(name, params);
    else NavigationManager.getInstance().pendingNavigations.push({ routeName: name, params });
  }

  /** Replaces an open screen by another one, even below other screens. */
  static replace(routeName: RouteName, by: RouteName): void {
    NavigationManager.navigationRef.dispatch((state) => ({
      ...StackActions.replace(by),
      source: state.routes.find(({ name }) => name === routeName)?.key,
      target: state.key,
    }));
  }

  static onNavigationReady(): void {
    if (!NavigationManager.navigationRef.isReady()) return;
    const instance = NavigationManager.getInstance();
    for (const { routeName, params } of instance.pendingNavigations) send(routeName, params);
    instance.pendingNavigations = [];
  }
}

function send(name: RouteName, params: Request['params']) {
  const { navigationRef } = NavigationManager;
  if (navigationRef.getRootState()?.routeNames.includes(name))
    navigationRef.dispatch(CommonActions.navigate(name, params, { pop: true }));
}
