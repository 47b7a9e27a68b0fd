import { openDatabaseAsync } from 'expo-sqlite';
import type { Database, Databases } from './types';

export type * from './types';

const opened = new Map<string, Promise<Database>>();

async function connect(fileName: string): Promise<Database> {
  const connection = await openDatabaseAsync(fileName);
  return {
    async run(statement, values = []) {
      await connection.runAsync(statement, values);
    },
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
