/** Online games aren't built yet; their slice holds nothing until then. */
export const reducer = (state: Record<string, never> = {}): Record<string, never> => state;
