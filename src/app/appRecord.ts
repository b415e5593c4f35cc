/** The name under which the app is known to the device. */
export const appRecord = { name: 'Orbisle', displayName: 'Orbisle' } as const;
