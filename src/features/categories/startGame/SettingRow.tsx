/*
 * Gives the settings of the sheet a common row and label style, with the control passed in as
 * children.
 */
import type { ReactNode } from 'react';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { startGameStyles as styles } from './startGameStyles';

/** A label above its control. */
export function SettingRow({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div style={styles.row}>
      <StyledTextNew dark size="l">
        {label}
      </StyledTextNew>
      {children}
    </div>
  );
}
