import type * as v from 'valibot';
import type { DocumentPath } from '../../shared/records/common';
import type { FieldChange, Fields } from '../../shared/rules/changes';
import { CallError, check } from '../errors';

/** A signed-in player. */
export interface Player {
  uid: string;
}

/** A change that a player wants to make. */
export interface Change<R> {
  /** Null for a new document. */
  before: R | null;
  /** Null for a deleted one. */
  after: R | null;
  /** The changed fields, when the document existed before and still does. */
  changed: FieldChange[];
  /** As in `read`. */
  ids: string[];
  /** Gives another document as it will be after the same write. */
  get<O>(path: DocumentPath<O>): Promise<O | null>;
}

/** What players may do with the documents of a collection. Everything else is reserved for the server. */
export interface Collection<R> {
  /** Checks every record that a player writes. */
  record: v.GenericSchema<unknown, R>;
  /** `ids` are the variable parts of the path; the document's own id is the last. */
  read?(who: Player | null, record: R, ids: string[]): boolean;
  /** Instead of `read`: everybody who may read the document at this path may also read these. */
  readersOf?(ids: string[]): DocumentPath;
  write?(who: Player, change: Change<R>): boolean | Promise<boolean>;
  /** Whether players may search the collection. They only get the documents that they may read. */
  list?(who: Player, where: Record<string, unknown>, ids: string[]): boolean;
  /**
   * Whether signed-in players may ask if a document exists. Its id is a short code, so the number of tries is limited.
   */
  findable?: boolean;
  /** Everybody reads such documents, so nobody follows them. */
  isPublic?: boolean;
  /** Such documents are written faster, but a crash of the database loses them. */
  live?: boolean;
}

/** Collections by their paths, with "*" for any id. */
// biome-ignore lint/suspicious/noExplicitAny: each collection knows its own record.
export type Collections = Record<string, Collection<any>>;

/** Infers the record's type for the functions. */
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

  /** Gives the rights of a collection and the variable parts of its path. */
  find(path: string): { rights: Collection<unknown>; ids: string[] } {
    const parts = path.split('/');
    for (const { parts: pattern, rights } of this.collections) {
      const matches = (part: string, at: number) => pattern[at] === '*' || pattern[at] === part;
      if (pattern.length === parts.length && parts.every(matches) && parts.every((part) => PART.test(part)))
        return { rights, ids: parts.filter((_, at) => pattern[at] === '*') };
    }
    throw new CallError('invalid-argument', `There is no collection "${path.slice(0, 200)}".`);
  }

  /** Gives the rights of a document's collection. Its own id is the last of `ids`. */
  ofDocument(path: string): { rights: Collection<unknown>; ids: string[] } {
    const { collection, id } = splitPath(path);
    const { rights, ids } = this.find(collection);
    if (!PART.test(id)) throw new CallError('invalid-argument', 'This is no id of a document.');
    return { rights, ids: [...ids, id] };
  }

  /** The document whose readers may also read this one, if that decides about it. */
  findReaders(path: string): DocumentPath | undefined {
    const { rights, ids } = this.ofDocument(path);
    return rights.readersOf?.(ids);
  }

  /**
   * Everybody may learn that a document is missing. Where ids are short enough to guess, `admit` counts the tries. Where
   * the readers are those of another document, `Documents.mayOpen` has checked them before.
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

/** Checks a record by its schema and removes unknown fields. Throws when it is wrong. */
export const checkRecord = (rights: Collection<unknown>, record: Fields): Fields =>
  check(rights.record, record) as Fields;
