/** A due review, as far as its grouping goes. */
export interface SessionTask {
  uuid: string;
  locationId: string;
  /** Unix seconds. */
  repetitionTimestamp: number;
  /** The category in which the location was last played. */
  lastCategoryId: string | null;
}

/** The reviews that a round asks on the map of one category. */
export interface SessionBucket {
  categoryId: string;
  tasks: SessionTask[];
}

interface Categories {
  /** The categories whose reviews are switched on. */
  activeCategoryIds: readonly string[];
  /** The categories that hold a location, by its id. */
  membership: Readonly<Record<string, readonly string[]>>;
  /** When a category was last played, in unix seconds. */
  lastPlayed: Readonly<Record<string, number>>;
}

/** Groups due reviews by category, the longest due first. */
export function buildSession({
  tasks,
  ...categories
}: Categories & { tasks: readonly SessionTask[] }): SessionBucket[] {
  const buckets: SessionBucket[] = [];
  for (const task of tasks) {
    const candidates = candidatesFor(task, categories);
    const categoryId =
      candidates.find((candidate) => candidate === task.lastCategoryId) ??
      mostRecentlyPlayed(candidates, categories);
    if (categoryId) addTo(buckets, categoryId, task);
  }
  return inDueOrder(buckets);
}

/** Takes a category out of the session; its reviews go to other active categories or are dropped. */
export function rebucketAfterRemoval({
  groups,
  removedCategoryId,
  ...categories
}: Categories & { groups: readonly SessionBucket[]; removedCategoryId: string }): SessionBucket[] {
  const removed = groups.find((group) => group.categoryId === removedCategoryId);
  const rest = groups.filter((group) => group !== removed);
  if (!removed) return rest;

  const buckets = rest.map((group) => ({ ...group, tasks: [...group.tasks] }));
  for (const task of removed.tasks) {
    const categoryId = mostRecentlyPlayed(candidatesFor(task, categories), categories);
    if (categoryId) addTo(buckets, categoryId, task);
  }
  return inDueOrder(buckets);
}

function candidatesFor(task: SessionTask, { membership, activeCategoryIds }: Categories): string[] {
  return (membership[task.locationId] ?? []).filter((categoryId) => activeCategoryIds.includes(categoryId));
}

function mostRecentlyPlayed(candidates: readonly string[], { lastPlayed }: Categories): string | undefined {
  const time = (categoryId: string) => lastPlayed[categoryId] ?? 0;
  return candidates.toSorted((a, b) => time(b) - time(a))[0];
}

function addTo(buckets: SessionBucket[], categoryId: string, task: SessionTask): void {
  const bucket = buckets.find((candidate) => candidate.categoryId === categoryId);
  if (bucket) bucket.tasks.push(task);
  else buckets.push({ categoryId, tasks: [task] });
}

function inDueOrder(buckets: readonly SessionBucket[]): SessionBucket[] {
  const due = (task: SessionTask | undefined) => task?.repetitionTimestamp ?? 0;
  return buckets
    .map(({ categoryId, tasks }) => ({ categoryId, tasks: tasks.toSorted((a, b) => due(a) - due(b)) }))
    .sort((a, b) => due(a.tasks[0]) - due(b.tasks[0]));
}
