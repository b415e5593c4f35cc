import { type RefCallback, useCallback, useState } from 'react';

export interface Size {
  width: number;
  height: number;
}

/** The size of an element, or null before it exists. Pass the second value to the element as its `ref`. */
export function useComponentSize(): [size: Size | null, onLayout: RefCallback<HTMLElement>] {
  const [size, setSize] = useState<Size | null>(null);
  const onLayout = useCallback((view: HTMLElement | null) => {
    if (!view) return;
    const measure = () => {
      const { offsetWidth: width, offsetHeight: height } = view;
      setSize((last) => (last?.width === width && last.height === height ? last : { width, height }));
    };
    // Measures at once, so that nothing is laid out with an unknown size.
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(view);
    return () => observer.disconnect();
  }, []);
  return [size, onLayout];
}
