import type { CSSProperties, ReactNode } from 'react';
import styles from './Text.module.css';
import { textSize } from './textSize';

/** What both text components take. */
export interface TextProps {
  children?: ReactNode;
  /** Wins over `dark`; without both the text is white. */
  color?: string;
  dark?: boolean;
  /** Wins over `justified`. */
  center?: boolean;
  justified?: boolean;
  underlined?: boolean;
  transparent?: boolean;
  /** The most lines shown; none or 0 shows them all. */
  numberOfLines?: number;
  onPress?: () => void;
  /** Applied after everything that the flags set. */
  style?: CSSProperties;
  testID?: string;
}

interface Props extends Pick<TextProps, 'children' | 'numberOfLines' | 'onPress' | 'testID'> {
  style: CSSProperties;
}

/** A text as the browser draws it: sizes follow the system's font size, lines are limited. */
export function Text({ children, numberOfLines = 0, onPress, style, testID }: Props) {
  const { fontSize, lineHeight } = style;
  const shown: CSSProperties = {
    ...style,
    ...(typeof fontSize === 'number' && { fontSize: textSize(fontSize) }),
    ...(typeof lineHeight === 'number' && { lineHeight: textSize(lineHeight) }),
    ...(numberOfLines > 1 && { WebkitLineClamp: numberOfLines }),
  };
  const limit = numberOfLines === 1 ? styles.oneLine : numberOfLines > 1 ? styles.fewLines : '';
  const className = `${styles.text} ${limit}`;
  if (onPress) {
    return (
      <button type="button" className={className} style={shown} data-testid={testID} onClick={onPress}>
        {children}
      </button>
    );
  }
  return (
    <span className={className} style={shown} data-testid={testID}>
      {children}
    </span>
  );
}
