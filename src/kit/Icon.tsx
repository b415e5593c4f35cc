import type { IconDefinition } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties } from 'react';

interface Props {
  /** From `@fortawesome/free-solid-svg-icons`; only the icons that are named get into the bundle. */
  icon: IconDefinition;
  /** Height in points; icons are about as wide. */
  size: number;
  /** The colour of the text around it when none is given. */
  color?: string;
  style?: CSSProperties;
}

/** One icon of the solid set. It says nothing to a screen reader: its control carries the label. */
export function Icon({ icon, size, color = 'currentColor', style }: Props) {
  const [width, height, , , shape] = icon.icon;
  return (
    <svg
      viewBox={`0 0 ${width} ${height}`}
      width={(size * width) / height}
      height={size}
      fill={color}
      style={{ display: 'block', flexShrink: 0, ...style }}
      aria-hidden="true"
    >
      {[shape].flat().map((path) => (
        <path key={path} d={path} />
      ))}
    </svg>
  );
}
