/** The address of a document, "Users/abc": its collection, then its id. It knows the type of what lies there. */
export type DocumentPath<Record = unknown> = string & { readonly record?: Record };
/** The address of a collection, "OnlineGames/ABCDE/Rounds". */
export type CollectionPath<Record = unknown> = string & { readonly records?: Record };
