import silhouette from '@/assets/userIconHeader.svg';
import { StyleConstants } from '@/core/look/StyleConstants';
import { getInitials } from './initials';
import { StyledTextNew } from './StyledTextNew';
import classes from './UserAvatarCircle.module.css';

const { COLORS, scaleFactor } = StyleConstants;

interface Props {
  /** The diameter in points. */
  size: number;
  /** Used instead of the user name if it isn't empty. */
  displayName?: string | null;
  username?: string | null;
  color?: string;
  /** Makes the circle visible on a light background. */
  onLight?: boolean;
  testID?: string;
}

/** A circle with a player's initials, or a silhouette when the player has no name. */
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
