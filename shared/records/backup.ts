/** The kinds of records that a backup contains for each profile. */
export type BackupKind = 'user' | 'categories' | 'locations' | 'scores';

/** All stored fields of a record, by name. */
export type BackupRecord = Record<string, unknown>;

export interface BackupProfile {
  user?: BackupRecord;
  /** By the keys of the records. */
  categories?: Record<string, BackupRecord>;
  locations?: Record<string, BackupRecord>;
  scores?: Record<string, BackupRecord>;
}

/** By the ids of the profiles. */
export type BackupData = Record<string, BackupProfile>;

export interface BackupCredentials {
  username: string;
  password: string;
}

export interface SyncReply {
  /** What the device doesn't know yet, to be taken before it uploads anything. Empty when its upload was stored. */
  userdata: BackupData;
  /** The time of the last change that the device knows then. An earlier one than it knew: it has to begin anew. */
  lastUpdate: number;
}

/** The code of the refusal when the account doesn't exist. */
export const NO_BACKUP = 'no-backup';
