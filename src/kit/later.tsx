import { type ComponentType, type CSSProperties, useEffect, useState } from 'react';
import { runWhenIdle } from '@/platform/idle';
import { Logger } from '@/platform/logger';
import { LoadingView } from './LoadingView';

const wholeScreen: CSSProperties = { position: 'absolute', inset: 0 };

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
  const [error, setError] = useState<Error | null>(null);
  // After a failure a quiet component tries again with its next drawing, any other when asked to.
  useEffect(() => {
    if (Component || error) return;
    const load = () =>
      code.get().then(
        (component) => setComponent(() => component),
        (reason) => {
          Logger.error('[UI] later', reason);
          if (!isQuiet) setError(new Error());
        },
      );
    // What shows nothing yet mustn't hold up what does.
    if (isQuiet) runWhenIdle([load]);
    else load();
  });
  if (Component) return <Component {...props} />;
  return isQuiet ? null : (
    <LoadingView light style={wholeScreen} error={error} onRetry={() => setError(null)} />
  );
}
