/*
 * Supplies the building blocks of the quiz cards: a title, a text and a button, each of which sets
 * the look of a shared kit component.
 */
import type { CSSProperties, ReactNode } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Button } from '@/kit/Button';
import { StyledTextNew, type StyledTextNewProps } from '@/kit/StyledTextNew';

const { COLORS, PADDING } = StyleConstants;

export function CardTitle({ children }: { children: string }) {
  return (
    <StyledTextNew heading={2} size="xxl" bold center numberOfLines={3}>
      {children}
    </StyledTextNew>
  );
}

/** Keeps the content of a button away from its rounded ends. */
const wideFace: CSSProperties = { padding: `0 ${PADDING.STANDARD}px` };

/**
 * The props are spread last, so a caller can replace the size or the weight set here.
 */
export const CardText = (props: StyledTextNewProps) => <StyledTextNew size="m" bold {...props} />;

interface CardButtonProps {
  title?: string;
  onPress: () => void;
  /** Marks the button that most players want. */
  isMain?: boolean;
  isLarge?: boolean;
  testID?: string;
  children?: ReactNode;
}

/**
 * A main button is large unless `isLarge` says otherwise: `isMain` alone gives the primary colour
 * and the large size, while `isMain` with `isLarge={false}` keeps the colour at the default size.
 * What remains in `button` goes to `Button` unchanged.
 */
export function CardButton({ isMain = false, isLarge = isMain, ...button }: CardButtonProps) {
  return (
    <Button
      pill
      bold
      size={isLarge ? 'large' : 'default'}
      fontSize={isLarge ? 'l' : undefined}
      color={isMain ? COLORS.PRIMARY : COLORS.DARK_BUTTON}
      buttonStyle={wideFace}
      {...button}
    />
  );
}
