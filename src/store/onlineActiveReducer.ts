export interface OnlineActiveSlice {
  /** The code of the online game that is open. */
  activeGameId: string | null;
}

/** Online games aren't built yet: none is ever open. */
export const reducer = (state: OnlineActiveSlice = { activeGameId: null }): OnlineActiveSlice => state;
