/** Why a database can't be used. The message is written to be shown. */
export class DatabaseError extends Error {
  override readonly name = 'DatabaseError';

  constructor(
    readonly reason: 'openElsewhere' | 'takenOver' | 'newerVersion' | 'upgradeFailed' | 'damaged',
    message: string,
    cause?: unknown,
  ) {
    super(message, { cause });
  }
}
