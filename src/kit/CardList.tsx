import type { IconDefinition } from '@fortawesome/free-solid-svg-icons';
import type { ReactNode } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import classes from './CardList.module.css';
import { filledForIcon } from './filled';
import { Icon } from './Icon';
import { StyledTextNew } from './StyledTextNew';
import { Touchable } from './Touchable';

const { COLORS, CORNER_RADIUS_TILE, PADDING } = StyleConstants;

const styles = {
  group: { borderRadius: CORNER_RADIUS_TILE, backgroundColor: COLORS.WHITE },
  title: { padding: `0 ${PADDING.STANDARD}px ${PADDING.SMALL}px` },
  row: { '--line': COLORS.BACKGROUND, '--padding': `${PADDING.STANDARD}px` },
  button: { width: '100%' },
} as const;

/** A group of white rows with a title above them. */
export function CardGroup({ title, children }: { title?: string; children: ReactNode }) {
  return (
    <section>
      {title && (
        <StyledTextNew heading={2} color={COLORS.QUIET_TEXT} style={styles.title}>
          {title}
        </StyledTextNew>
      )}
      <div className={classes.group} style={styles.group}>
        {children}
      </div>
    </section>
  );
}

interface RowProps {
  title: string;
  titleColor?: string;
  subtitle?: string;
  /** Stands on a small tile of its colour. */
  icon?: IconDefinition;
  iconColor?: string;
  /** The width of that tile. */
  iconTile?: number;
  /** Replaces the icon. The title is then limited to one line. */
  leading?: ReactNode;
  /** Shown at the right end: a switch, an arrow or a tick. */
  accessory?: ReactNode;
  /** Shown below the texts, over the whole width of the row. */
  children?: ReactNode;
  /** Makes the whole row a button. */
  onPress?: () => void;
  /** For rows that can be switched on and off. */
  pressed?: boolean;
  testID?: string;
}

/** One row of a group. */
export function CardRow(props: RowProps) {
  const { title, subtitle, icon, iconColor = COLORS.PRIMARY, iconTile = 28, leading } = props;
  const { accessory, children, onPress, testID } = props;
  const content = (
    <span className={classes.row} style={styles.row}>
      {icon && (
        <span className={classes.icon} style={{ ...filledForIcon(iconColor), '--tile': `${iconTile}px` }}>
          <Icon icon={icon} size={iconTile / 2} />
        </span>
      )}
      {leading && <span className={classes.leading}>{leading}</span>}
      <span className={classes.body}>
        <span className={classes.line}>
          <span className={classes.texts}>
            <StyledTextNew
              color={props.titleColor ?? COLORS.DARK_TEXT}
              size="l"
              numberOfLines={leading ? 1 : undefined}
            >
              {title}
            </StyledTextNew>
            {subtitle && (
              <StyledTextNew size="m" fontWeight="light" color={COLORS.QUIET_TEXT}>
                {subtitle}
              </StyledTextNew>
            )}
          </span>
          {accessory}
        </span>
        {children}
      </span>
    </span>
  );
  return onPress ? (
    <Touchable style={styles.button} onPress={onPress} pressed={props.pressed} testID={testID}>
      {content}
    </Touchable>
  ) : (
    <div data-testid={testID}>{content}</div>
  );
}
