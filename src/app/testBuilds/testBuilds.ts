/**
 * What test builds do differently at a start, by build variant: one row a variant. Release builds have
 * no row, and there is no test build yet.
 */

/** Run while the app manager starts. */
export const preparations: Record<number, (() => void) | undefined> = {};

/** Run before the first screen is chosen; "stop" means that the variant has chosen it. */
export const firstViews: Record<number, (() => 'stop' | 'go on') | undefined> = {};
