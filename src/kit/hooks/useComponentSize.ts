import { type RefCallback, useCallback, useState } from 'react';

export interface Size {
  width: number;
  height: number;
}

/** The size of a view, null until it has been laid out; hand the second value to the view as its `ref`. */
export function useComponentSize(): [size: Size | null, onLayout: RefCallback<HTMLElement>] {
  const [size, setSize] = useState<Size | null>(null);
  const onLayout = useCallback((view: HTMLElement | null) => {
    if (!view) return;
    const observer = new ResizeObserver(() =>
      setSize({ width: view.offsetWidth, height: view.offsetHeight }),
    );
    observer.observe(view);
    return () => observer.disconnect();
  }, []);
  return [size, onLayout];
}
