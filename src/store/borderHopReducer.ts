/** Border Hop rounds aren't built yet; their slice holds nothing until then. */
export const borderHop = (state: Record<string, never> = {}): Record<string, never> => state;
