/** The place for a handler of uncaught errors. There is none: `Root` catches those of the screens. */
export const ErrorManager = {
  initialize(): void {},
};
