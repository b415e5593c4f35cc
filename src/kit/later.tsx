import { type ComponentType, useEffect, useState } from 'react';
import { beforeNextTry } from '@/platform/connectivity';
import { runWhenIdle } from '@/platform/idle';
import { Logger } from '@/platform/logger';
import { WaitingScreen } from './WaitingScreen';

/** How long to wait before loading code again after an error, unless the network is back earlier, ms. */
const RETRY = 5000;

/** Loads the code of a component. */
class LateCode<Props> {
  component: ComponentType<Props> | null = null;

  constructor(private readonly load: () => Promise<ComponentType<Props>>) {}

  async get(): Promise<ComponentType<Props>> {
    this.component ??= await this.load();
    return this.component;
  }
}

/**
 * A component whose code is loaded when it is first drawn, or earlier by `preload`. Once loaded it is drawn at once,
 * while React's `lazy` shows its placeholder for a third of a second. With `isQuiet` it shows nothing until then.
 */
export function later<Props extends object>(load: () => Promise<ComponentType<Props>>, isQuiet = false) {
  const code = new LateCode(load);
  return Object.assign((props: Props) => <Late code={code} isQuiet={isQuiet} props={props} />, {
    /** Errors are ignored here. The component tries again when it is needed. */
    preload: () => void code.get().catch(() => {}),
  });
}

interface LateProps<Props> {
  code: LateCode<Props>;
  isQuiet: boolean;
  props: Props;
}

function Late<Props extends object>({ code, isQuiet, props }: LateProps<Props>) {
  const [Component, setComponent] = useState(() => code.component);
  const [hasFailed, setHasFailed] = useState(false);
  useEffect(() => {
    if (Component) return;
    let isGone = false;
    const load = async () => {
      while (!isGone) {
        try {
          const component = await code.get();
          setComponent(() => component);
          return;
        } catch (error) {
          Logger.error('[UI] later', error);
          setHasFailed(true);
          await beforeNextTry(RETRY);
        }
      }
    };
    // Loading an invisible component mustn't delay visible ones.
    if (isQuiet) runWhenIdle([load]);
    else load();
    return () => {
      isGone = true;
    };
  }, [Component, code, isQuiet]);
  if (Component) return <Component {...props} />;
  return isQuiet ? null : <WaitingScreen hasFailed={hasFailed} />;
}
