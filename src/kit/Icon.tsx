import type { IconDefinition } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties } from 'react';
import classes from './Icon.module.css';

interface Props {
  /** An icon of `@fortawesome/free-solid-svg-icons`. The bundle only contains the icons that are used. */
  icon: IconDefinition;
  /** The height in points. The width is about the same. */
  size: number;
  /** By default the colour of the text around it. */
  color?: string;
  style?: CSSProperties;
}

/** Shows an icon. Screen readers ignore it, so its control needs a label. */
export function Icon({ icon, size, color = 'currentColor', style }: Props) {
  const [width, height, , , shape] = icon.icon;
  return (
    <svg
      className={classes.icon}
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
