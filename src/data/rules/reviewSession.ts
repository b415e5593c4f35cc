interface DueReview {
  categoryId: string;
  /** Unix seconds. */
  repetitionTimestamp: number;
}

/** The reviews that a round asks on the map of one category. */
interface SessionBucket<Review> {
  categoryId: string;
  tasks: Review[];
}

/** Groups due reviews by category, the longest due first. */
export function buildSession<Review extends DueReview>(reviews: readonly Review[]): SessionBucket<Review>[] {
  const buckets = new Map<string, Review[]>();
  for (const review of reviews.toSorted((a, b) => a.repetitionTimestamp - b.repetitionTimestamp)) {
    const bucket = buckets.get(review.categoryId);
    if (bucket) bucket.push(review);
    else buckets.set(review.categoryId, [review]);
  }
  return Array.from(buckets, ([categoryId, tasks]) => ({ categoryId, tasks }));
}
