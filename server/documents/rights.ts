import * as v from 'valibot';
import type { DocumentPath } from '../../shared/records/common';
import type { FieldChange, Fields } from '../../shared/rules/changes';
import { CallError } from '../errors';

/** A signed-in player. */
export interface Player {
  uid: string;
}

/** What a player wants to change. */
export interface Change<R> {
  /** Null for a new document. */
  before: R | null;
  /** Null for a deleted one. */
  after: R | null;
  /** The changed fields of a document that stood before and stands after. */
  changed: FieldChange[];
  /** As in `read`. */
  ids: string[];
  /** Another document as it would stand after the same write. */
  get<O>(path: DocumentPath<O>): Promise<O | null>;
}

/** What players may do with the documents of a collection. What isn't named here, only the server may do. */
export interface Collection<R> {
  /** Every record that a player writes must pass this. */
  record: v.GenericSchema<unknown, R>;
  /** `ids` are the parts of the path that the collection's name leaves open, the document's own id last. */
  read?(who: Player | null, record: R, ids: string[]): boolean;
  /** Instead of `read`: who may read the document of this path may read these too. */
  readersOf?(ids: string[]): DocumentPath;
  write?(who: Player, change: Change<R>): boolean | Promise<boolean>;
  /** Whether players may ask for all documents that match. Of the answer they get what they may read. */
  list?(who: Player, where: Record<string, unknown>, ids: string[]): boolean;
  /** Whether signed-in players may ask if a document exists. Its id is a short code, so tries are limited. */
  findable?: boolean;
  /** Written faster, but lost when the database crashes. */
  live?: boolean;
}

/** Collections by their paths, with "*" for any id. */
// biome-ignore lint/suspicious/noExplicitAny: each collection knows its own record.
export type Collections = Record<string, Collection<any>>;

/** Keeps the type of the record for the functions. */
export const collection = <R>(rights: Collection<R>): Collection<R> => rights;

const PART = /^[\w@.:+-]{1,200}$/;

export class Rights {
  private readonly collections: { parts: string[]; rights: Collection<unknown> }[];

  constructor(collections: Collections) {
    this.collections = Object.entries(collections).map(([name, rights]) => ({
      parts: name.split('/'),
      rights,
    }));
  }

  /** The rights of a collection and the open parts of its path. */
  find(path: string): { rights: Collection<unknown>; ids: string[] } {
    const parts = path.split('/');
    for (const { parts: pattern, rights } of this.collections) {
      const matches = (part: string, at: number) => pattern[at] === '*' || pattern[at] === part;
      if (pattern.length === parts.length && parts.every(matches) && parts.every((part) => PART.test(part)))
        return { rights, ids: parts.filter((_, at) => pattern[at] === '*') };
    }
    throw new CallError('invalid-argument', `There is no collection "${path.slice(0, 200)}".`);
  }

  /** The same for a document, whose own id comes last. */
  ofDocument(path: string): { rights: Collection<unknown>; ids: string[] } {
    const { collection, id } = splitPath(path);
    const { rights, ids } = this.find(collection);
    if (!PART.test(id)) throw new CallError('invalid-argument', 'This is no id of a document.');
    return { rights, ids: [...ids, id] };
  }

  /**
   * Missing documents may be read by all who may ask whether they exist, and by those who follow their own. Where the
   * readers are those of another document, `Documents.mayOpen` has asked for them before.
   */
  mayRead(who: Player | null, path: string, record: Fields | null): boolean {
    const { rights, ids } = this.ofDocument(path);
    return record === null || rights.readersOf !== undefined || (rights.read?.(who, record, ids) ?? false);
  }
}

export function splitPath(path: string): { collection: string; id: string } {
  const at = path.lastIndexOf('/');
  return { collection: path.slice(0, Math.max(at, 0)), id: path.slice(at + 1) };
}

export const denied = () => new CallError('permission-denied', 'You may not do this.');

/** The record as its schema has it, without unknown fields; a wrong one is refused. */
export function checkRecord(rights: Collection<unknown>, record: Fields): Fields {
  const result = v.safeParse(rights.record, record);
  if (result.success) return result.output as Fields;
  const [issue] = result.issues;
  throw new CallError('invalid-argument', `${v.getDotPath(issue) ?? 'The record'}: ${issue.message}`);
}
