/** Settings of a deployment, all from the environment. */
export function readSettings(env: Record<string, string | undefined>) {
  return {
    /** Port to listen on; without one 8080, or any free one. */
    port: env.PORT ? Number(env.PORT) : undefined,
    /** The built app. */
    appFolder: env.APP_FOLDER || './dist',
    /** A PostgreSQL server: "postgres://user:password@host/database". Without one the data folder holds everything. */
    databaseUrl: env.DATABASE_URL || undefined,
    /** Files of the embedded database. ":memory:" keeps nothing. */
    dataFolder: env.DATA_FOLDER || './data/orbisle',
    /** Ends the addresses of accounts that the app makes by itself; the same as in the app's build. */
    syntheticEmailDomain: env.SYNTHETIC_EMAIL_DOMAIN || '@players.orbisle.invalid',
  };
}

export type Settings = ReturnType<typeof readSettings>;
