import { CommonActions, createNavigationContainerRef, type ParamListBase } from '@react-navigation/core';

type Params = Record<string, unknown>;

/** Names without a screen of their own. */
const ALIASES: Record<string, string> = { ReleaseTest: 'Dashboard', MapTest: 'Dashboard' };

/** Changes screens by route name, from anywhere; requests that come too early wait for the navigator. */
export class NavigationManager {
  static readonly navigationRef = createNavigationContainerRef<ParamListBase>();
  static sharedInstance: NavigationManager | null = null;

  pendingNavigations: { routeName: string; params?: Params }[] = [];

  static getInstance(): NavigationManager {
    NavigationManager.sharedInstance ??= new NavigationManager();
    return NavigationManager.sharedInstance;
  }

  /** Returns to the route when the stack holds it, closing what lies above; else opens it on top. */
  static navigate(routeName: string, params?: Params): void {
    const name = ALIASES[routeName] ?? routeName;
    if (NavigationManager.navigationRef.isReady()) send(name, params);
    else NavigationManager.getInstance().pendingNavigations.push({ routeName: name, params });
  }

  static onNavigationReady(): void {
    if (!NavigationManager.navigationRef.isReady()) return;
    const instance = NavigationManager.getInstance();
    for (const { routeName, params } of instance.pendingNavigations) send(routeName, params);
    instance.pendingNavigations = [];
  }
}

function send(name: string, params?: Params) {
  const { navigationRef } = NavigationManager;
  if (navigationRef.getRootState()?.routeNames.includes(name))
    navigationRef.dispatch(CommonActions.navigate(name, params, { pop: true }));
}
