// Runs in the browser, for database.spec.ts.
import {
  type Database,
  DatabaseError,
  dataClass,
  indexedDb,
  int,
  openDatabase,
  text,
} from '@/platform/database';

class Answer extends dataClass({
  name: 'Answer',
  primaryKey: 'uuid',
  fields: { uuid: text(), points: int(), note: text() },
}) {}

let db: Database | null = null;
const reports: string[] = [];

/** Returns "open", or the reason why the database can't be opened. */
export async function open(takeOver = false): Promise<string> {
  try {
    const storage = await indexedDb('Answers', { takeOver, onLost: () => reports.push('lost') });
    const onError = (error: unknown) => reports.push(error instanceof Error ? error.name : 'unknown');
    db = await openDatabase({ classes: [Answer], schemaVersion: 1, storage, onError });
    return 'open';
  } catch (error) {
    return error instanceof DatabaseError ? error.reason : String(error);
  }
}

export const count = () => db?.all(Answer).length;
export const flush = () => db?.flush();
export const getReports = () => reports;

/** Stores each answer in a write of its own, without waiting for the disk. */
export function answer(from: number, to: number, noteSize = 0): void {
  for (let number = from; number < to; number++) {
    const note = Array.from({ length: noteSize }, () => Math.random().toString(36)[2]).join('');
    db?.write(() => db?.create(Answer, { uuid: `answer ${number}`, points: number, note }));
  }
}

export function answerAndLeave(from: number, to: number): void {
  answer(from, to);
  location.href = 'about:blank';
}

/** Blocks the page, as browsers do with a tab in the background. */
export function freeze(milliseconds: number): void {
  setTimeout(() => {
    const end = performance.now() + milliseconds;
    while (performance.now() < end);
  });
}
