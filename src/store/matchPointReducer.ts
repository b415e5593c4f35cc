/** Match Point rounds aren't built yet; their slice holds nothing until then. */
export const matchPoint = (state: Record<string, never> = {}): Record<string, never> => state;
