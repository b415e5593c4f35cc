import silhouette from '@/assets/userIconHeader.svg';
import { StyleConstants } from '@/core/look/StyleConstants';
import { getInitials } from './initials';
import { StyledTextNew } from './StyledTextNew';
import classes from './UserAvatarCircle.module.css';

const { COLORS, scaleFactor } = StyleConstants;

interface Props {
  /** Diameter in points. */
  size: number;
  /** Preferred to the user name. */
  displayName?: string | null;
  username?: string | null;
  color?: string;
  /** Stands out from a light background. */
  onLight?: boolean;
  testID?: string;
}

/** A player as a circle with initials; a silhouette while there is no name. */
export function UserAvatarCircle({ size, displayName, username, onLight, testID, ...props }: Props) {
  const initials = getInitials(displayName, username);
  const look = {
    width: size,
    height: size,
    borderColor: onLight ? COLORS.WHITE : 'rgba(255, 255, 255, 0.15)',
    backgroundColor: initials ? (props.color ?? COLORS.ONLINE) : 'rgba(255, 255, 255, 0.08)',
  };
  const picture = Math.round(size * 0.6);
  return (
    <span className={classes.circle} style={look} data-testid={testID} aria-hidden="true">
      {initials ? (
        <StyledTextNew fontSize={Math.round(size * 0.5) / scaleFactor} fontWeight="light" numberOfLines={1}>
          {initials}
        </StyledTextNew>
      ) : (
        <span
          className={classes.silhouette}
          style={{
            '--picture': `url("${silhouette}")`,
            width: picture,
            height: picture,
            backgroundColor: 'rgba(255, 255, 255, 0.7)',
          }}
        />
      )}
    </span>
  );
}
