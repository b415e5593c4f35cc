/** Gives the fields of a slice that an action changes. */
type Change<State> = (state: State, ...details: never[]) => Partial<State>;

export type SliceAction = { type: string; payload: readonly unknown[] };

type ActionOf<C> = C extends (state: never, ...details: infer Details) => unknown
  ? (...details: Details) => SliceAction
  : never;

const toSnakeCase = (name: string) => name.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`);

/**
 * Makes the actions and the reducer of a slice from one table of changes. An action takes what its change needs besides
 * the state: `setOpen: (_, isOpen: boolean) => ({ isOpen })` gives the action `setOpen(true)`.
 */
export function defineSlice<State extends object, Changes extends Record<string, Change<State>>>(
  prefix: string,
  initialState: State,
  changes: Changes,
) {
  const byType = new Map<string, Change<State>>();
  const actions = Object.fromEntries(
    Object.entries(changes).map(([key, change]) => {
      const type = `${prefix}:${toSnakeCase(key)}`;
      byType.set(type, change);
      return [key, (...payload: unknown[]): SliceAction => ({ type, payload })];
    }),
  ) as { [Key in keyof Changes]: ActionOf<Changes[Key]> };

  const reducer = (state: State = initialState, action: SliceAction): State => {
    const change = byType.get(action.type);
    return change ? { ...state, ...change(state, ...(action.payload as never[])) } : state;
  };
  return { actions, reducer };
}
