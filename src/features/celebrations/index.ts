/** Shows what the player has earned. */
export const CelebrationHost = () => null;
