import { type CSSProperties, type ReactNode, useCallback, useLayoutEffect, useRef } from 'react';
import { appStyles } from './appStyles';
import { fitText, forgetText, type TextLine } from './fitText';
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
  /** The most lines shown; the text shrinks to fit them. None or 0 shows every line. */
  numberOfLines?: number;
  onPress?: () => void;
  /** Receives the width of each line, once the fonts are here and again after changes. */
  onTextLayout?: (lines: TextLine[]) => void;
  /** Applied after everything that the flags set. */
  style?: CSSProperties;
  /** Read as a heading of this level. */
  heading?: 1 | 2 | 3;
  id?: string;
  testID?: string;
}

/** What the shared flags set. */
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

interface Props
  extends Pick<
    TextProps,
    'children' | 'numberOfLines' | 'onPress' | 'onTextLayout' | 'heading' | 'id' | 'testID'
  > {
  style: CSSProperties;
  shrink: boolean;
}

/** A text as the browser draws it: it follows the system's font size and shrinks to fit its lines. */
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
      fontSize: typeof fontSize === 'number' ? `calc(${textSize(fontSize)} * var(--fit, 1))` : fontSize,
      lineHeight: typeof lineHeight === 'number' ? textSize(lineHeight) : lineHeight,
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
