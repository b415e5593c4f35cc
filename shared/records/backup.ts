/** The kinds of records that a backup contains for each profile. */
export const BACKUP_KINDS = ['user', 'categories', 'locations', 'scores'] as const;
export type BackupKind = (typeof BACKUP_KINDS)[number];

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

export interface SyncRequest extends BackupCredentials {
  userdata: BackupData;
  /** The time of the last reply that the device has stored; 0 asks for everything. */
  lastUpdate: number;
  /** Identifies the device among those of the account. */
  device?: string;
  /** Keys of records of that reply which the device didn't store, because the player had changed them meanwhile. */
  missed?: string[];
  /** Profiles that were deleted on the device since then. */
  deleted?: string[];
  hash: string;
}

export interface SyncReply {
  userdata: BackupData;
  lastUpdate: number;
  /** Profiles that another device has deleted. If they are still played on this one, it uploads them completely. */
  incomplete?: string[];
}
