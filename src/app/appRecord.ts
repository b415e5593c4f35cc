/** The app's name. */
export const appRecord = { name: 'Orbisle', displayName: 'Orbisle' } as const;
