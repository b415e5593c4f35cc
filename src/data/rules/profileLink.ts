/**
 * What happens to a cloud account that arrives with a profile from the backup. A profile keeps the account that it
 * has, and goes without one ("") if the player has signed out here; an account that another profile holds moves over
 * ("conflict").
 */
export function decideRemoteFirebaseUid(link: {
  incomingUid: string | null | undefined;
  localUid: string | null | undefined;
  holderUuid: string | null | undefined;
  targetUuid: string;
}): 'ignore' | 'conflict' | 'apply' {
  if (!link.incomingUid || typeof link.localUid === 'string') return 'ignore';
  return link.holderUuid && link.holderUuid !== link.targetUuid ? 'conflict' : 'apply';
}

/**
 * The stored accounts that a new installation may sign in to again: one of the device, or one of a profile, but none of
 * a test build.
 */
export function filterRecoveryServices(services: readonly string[], base: string): string[] {
  return services.filter((name) => {
    if (name === base) return true;
    const profile = name.startsWith(`${base}:`) ? name.slice(base.length + 1) : 'testing';
    return profile !== 'testing' && !profile.startsWith('testing:');
  });
}
