// Runs a statement on this deployment's database: node --import tsx server/sql.ts "select count(*) from accounts"
import { openDatabase } from './database/database';
import { readSettings } from './settings';

try {
  // In development no other settings than the database's are needed.
  const { databaseUrl, dataFolder } = readSettings({ ...process.env, NODE_ENV: 'development' });
  const database = await openDatabase({ url: databaseUrl, folder: dataFolder });
  console.table(await database.query(process.argv[2]).finally(() => database.close()));
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
