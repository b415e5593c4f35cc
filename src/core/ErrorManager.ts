/** Would handle uncaught errors. There is nothing to do, because `Root` catches the errors of screens. */
export const ErrorManager = {
  initialize(): void {},
};
