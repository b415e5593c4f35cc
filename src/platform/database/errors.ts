/** The reason why a database can't be used. The message can be shown to players. */
export class DatabaseError extends Error {
  override readonly name = 'DatabaseError';

  constructor(
    readonly reason: 'openElsewhere' | 'takenOver' | 'newerVersion' | 'damaged',
    message: string,
    cause?: unknown,
  ) {
    super(message, { cause });
  }
}
