import { defaultDatabaseDirectory, openDatabaseAsync } from 'expo-sqlite';
import { Platform } from 'react-native';
import { serialQueue } from '../../lib/serialQueue';
import type { Database, Databases } from './types';

export type * from './types';

/** The system's own place for databases, where earlier installations have theirs; the library's lies beside it. */
const directory = () =>
  Platform.select({
    ios: String(defaultDatabaseDirectory).replace(/\/SQLite$/, ''),
    android: String(defaultDatabaseDirectory).replace(/\/files\/SQLite$/, '/databases'),
  });

const opened = new Map<string, Promise<Database>>();

async function connect(fileName: string): Promise<Database> {
  const connection = await openDatabaseAsync(fileName, {}, directory());
  const inTurn = serialQueue();
  return {
    runAll: (statements) =>
      inTurn(() =>
        connection.withTransactionAsync(async () => {
          for (const [statement, ...values] of statements) await connection.runAsync(statement, values);
        }),
      ),
    // In turn as well, or it would be undone with a transaction that fails meanwhile.
    run: (statement, values = []) => inTurn(async () => void (await connection.runAsync(statement, values))),
    all: (statement, values = []) => connection.getAllAsync(statement, values),
  };
}

export const databases: Databases = {
  open(fileName) {
    const database = opened.get(fileName) ?? connect(fileName);
    opened.set(fileName, database);
    // The next caller tries again.
    database.catch(() => opened.delete(fileName));
    return database;
  },
};
