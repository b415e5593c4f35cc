import type { CSSProperties } from 'react';
import type { FontSizeName } from '@/core/look/StyleConstants';
import { Button } from '@/kit/Button';

interface Props {
  title: string;
  onPress: () => void;
  size?: 'default' | 'large';
  textSize?: FontSizeName;
  color?: string;
  buttonStyle?: CSSProperties;
  isLoading?: boolean;
  disabled?: boolean;
  testID?: string;
}

/** The large round button of the account screens. */
export function AuthButton({ size = 'default', textSize, isLoading, ...button }: Props) {
  return (
    <Button
      {...button}
      pill
      bold
      size={size === 'large' ? 'xlarge' : 'large'}
      fontSize={textSize}
      showLoading={isLoading}
    />
  );
}
