/** The path of a document, "Users/abc": its collection and its id. The type knows which record it leads to. */
export type DocumentPath<Record = unknown> = string & { readonly record?: Record };
/** The path of a collection, "OnlineGames/ABCDE/Rounds". */
export type CollectionPath<Record = unknown> = string & { readonly records?: Record };
