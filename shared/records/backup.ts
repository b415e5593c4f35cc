/** What a backup holds of a profile. */
export const BACKUP_KINDS = ['user', 'categories', 'locations', 'scores'] as const;
export type BackupKind = (typeof BACKUP_KINDS)[number];

/** Every stored field of a record under its name. */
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
  /** The time of the last reply that the device has taken in; 0 asks for everything. */
  lastUpdate: number;
  /** Tells the devices of an account apart. */
  device?: string;
  /** Keys of records that it didn't take from that reply, as the player had changed them meanwhile. */
  missed?: string[];
  /** Profiles that were deleted on it since then. */
  deleted?: string[];
  hash: string;
}

export interface SyncReply {
  userdata: BackupData;
  lastUpdate: number;
  /** Profiles that another device has deleted. Whoever goes on playing them sends them whole. */
  incomplete?: string[];
}
