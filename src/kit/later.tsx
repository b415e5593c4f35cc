import { type ComponentType, useEffect, useState } from 'react';
import { beforeNextTry } from '@/platform/connectivity';
import { runWhenIdle } from '@/platform/idle';
import { Logger } from '@/platform/logger';
import { WaitingScreen } from './WaitingScreen';

/** When code that didn't come is asked for again, unless the network is back earlier, in ms. */
const RETRY = 5000;

/** The code of a component, once it is here. */
class LateCode<Props> {
  component: ComponentType<Props> | null = null;

  constructor(private readonly load: () => Promise<ComponentType<Props>>) {}

  async get(): Promise<ComponentType<Props>> {
    this.component ??= await this.load();
    return this.component;
  }
}

/**
 * A component whose code loads when it is first drawn, or earlier by `preload`. Once loaded it draws at once, while
 * React's own `lazy` would keep its place holder for a third of a second. A quiet one shows nothing in the meantime.
 */
export function later<Props extends object>(load: () => Promise<ComponentType<Props>>, isQuiet = false) {
  const code = new LateCode(load);
  return Object.assign((props: Props) => <Late code={code} isQuiet={isQuiet} props={props} />, {
    /** A failure waits for the time when the component is needed. */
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
    // What shows nothing yet mustn't hold up what does.
    if (isQuiet) runWhenIdle([load]);
    else load();
    return () => {
      isGone = true;
    };
  }, [Component, code, isQuiet]);
  if (Component) return <Component {...props} />;
  return isQuiet ? null : <WaitingScreen hasFailed={hasFailed} />;
}
