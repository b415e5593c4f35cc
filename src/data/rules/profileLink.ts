/**
 * What happens to a cloud account that arrives with a profile from the backup. A profile keeps the account that it
 * has; an account that another profile holds moves over ("conflict").
 */
export function decideRemoteFirebaseUid(link: {
  incomingUid: string | null | undefined;
  localUid: string | null | undefined;
  holderUuid: string | null | undefined;
  targetUuid: string;
}): 'ignore' | 'conflict' | 'apply' {
  if (!link.incomingUid || link.localUid) return 'ignore';
  return link.holderUuid && link.holderUuid !== link.targetUuid ? 'conflict' : 'apply';
}
