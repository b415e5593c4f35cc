import { type CSSProperties, type ReactNode, useCallback, useLayoutEffect, useRef } from 'react';
import { appStyles } from './appStyles';
import { fitText, forgetText, type TextLine } from './fitText';
import styles from './Text.module.css';
import { textSize } from './textSize';

/** The properties that both text components have. */
export interface TextProps {
  children?: ReactNode;
  /** Has priority over `dark`. Without both the text is white. */
  color?: string;
  dark?: boolean;
  /** Has priority over `justified`. */
  center?: boolean;
  justified?: boolean;
  underlined?: boolean;
  transparent?: boolean;
  /** The most lines. The text shrinks to fit into them. Without it, or with 0, there is no limit. */
  numberOfLines?: number;
  onPress?: () => void;
  /** Receives the width of each line once the fonts have loaded, and after changes. */
  onTextLayout?: (lines: TextLine[]) => void;
  /** Has priority over all other properties. */
  style?: CSSProperties;
  /** Makes the text a heading of this level for screen readers. */
  heading?: 1 | 2 | 3;
  id?: string;
  testID?: string;
}

/** The style that results from the common properties. */
export function getTextLook(props: TextProps): CSSProperties {
  const { color, dark, center, justified, underlined, transparent } = props;
  return {
    ...(dark ? appStyles.darkText : appStyles.lightText),
    ...(color && { color, textDecorationColor: color }),
    ...(center ? appStyles.textCenter : justified && appStyles.textJustified),
    ...(underlined && appStyles.textUnderlined),
    ...(transparent && appStyles.transparentBackground),
  };
}

/** A length that follows the system's font size, and shrinks with the text. */
const fitted = (points: number) => `calc(${textSize(points)} * var(--fit, 1))`;

interface Props
  extends Pick<
    TextProps,
    'children' | 'numberOfLines' | 'onPress' | 'onTextLayout' | 'heading' | 'id' | 'testID'
  > {
  style: CSSProperties;
  shrink: boolean;
}

/** Draws a text. Its size follows the system's font size and shrinks to fit into the lines. */
export function Text({ children, numberOfLines = 0, onPress, onTextLayout, style, shrink, ...props }: Props) {
  const element = useRef<HTMLElement>(null);
  const isLimited = numberOfLines > 0;
  const { fontSize, lineHeight } = style;
  useLayoutEffect(() => {
    if (!element.current) return;
    if (isLimited || onTextLayout) {
      fitText(element.current, { shrink: shrink && isLimited, onLayout: onTextLayout });
    }
  });
  const ref = useCallback((drawn: HTMLElement | null) => {
    element.current = drawn;
    return () => {
      if (drawn) forgetText(drawn);
    };
  }, []);

  const shared = {
    ref,
    id: props.id,
    'data-testid': props.testID,
    className: `${styles.text} ${numberOfLines === 1 ? styles.oneLine : isLimited ? styles.fewLines : ''}`,
    style: {
      ...style,
      fontSize: typeof fontSize === 'number' ? fitted(fontSize) : fontSize,
      lineHeight: typeof lineHeight === 'number' ? fitted(lineHeight) : lineHeight,
      ...(numberOfLines > 1 && { WebkitLineClamp: numberOfLines }),
    },
  };
  if (onPress) {
    return (
      <button type="button" onClick={onPress} {...shared}>
        {children}
      </button>
    );
  }
  const Tag = props.heading ? (`h${props.heading}` as const) : 'span';
  return <Tag {...shared}>{children}</Tag>;
}
