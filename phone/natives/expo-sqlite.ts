// Real SQLite, in memory: the WebAssembly build that the library brings for browsers.
import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { TextDecoder } from 'node:util';
import { home } from '../support/disk';
import { expoModule, inRealTime, isIos } from '../support/native';

// A development build would look for Expo's dev server.
jest.mock('../../node_modules/expo-sqlite/build/SQLiteDevToolsClient');

type Value = string | number | null;

interface Sqlite {
  open_v2(name: string): Promise<number>;
  exec(database: number, source: string): Promise<unknown>;
  statements(database: number, source: string): AsyncIterable<number>;
  bind_collection(statement: number, values: Value[] | Record<string, Value>): void;
  step(statement: number): Promise<number>;
  row(statement: number): Value[];
  column_names(statement: number): string[];
  changes(database: number): number;
  last_insert_rowid(database: number): number | bigint;
}

const hasRow = 100;
let loading: Promise<Sqlite> | undefined;

async function load(): Promise<Sqlite> {
  const folder = join(dirname(require.resolve('expo-sqlite/package.json')), 'web/wa-sqlite');
  // Its loader needs Node's TextDecoder: the phones' global one knows only UTF-8.
  const loader = `${readFileSync(`${folder}/wa-sqlite.js`, 'utf8')}; return Module;`;
  const instantiate = new Function('TextDecoder', loader)(TextDecoder);
  const wasm = await instantiate({ wasmBinary: readFileSync(`${folder}/wa-sqlite.wasm`) });
  return require(`${folder}/sqlite-api.js`).Factory(wasm);
}

class NativeDatabase {
  sqlite!: Sqlite;
  handle = 0;
  async initAsync() {
    this.sqlite = await inRealTime((loading ??= load()));
    this.handle = await this.sqlite.open_v2(':memory:');
  }
  async execAsync(source: string) {
    await this.sqlite.exec(this.handle, source);
  }
  async prepareAsync(statement: NativeStatement, source: string) {
    statement.source = source;
  }
}

/** Runs to its end at once, and hands the rows out afterwards. */
class NativeStatement {
  source = '';
  private columns: string[] = [];
  private rows: Value[][] = [];
  async runAsync({ sqlite, handle }: NativeDatabase, values: Record<string, Value>, _blobs: object, asArray: boolean) {
    this.rows = [];
    for await (const statement of sqlite.statements(handle, this.source)) {
      sqlite.bind_collection(statement, asArray ? Object.values(values) : values);
      this.columns = sqlite.column_names(statement);
      while ((await sqlite.step(statement)) === hasRow) this.rows.push(sqlite.row(statement));
    }
    const lastInsertRowId = Number(sqlite.last_insert_rowid(handle));
    return { lastInsertRowId, changes: sqlite.changes(handle), firstRowValues: this.rows.shift() ?? [] };
  }
  async getAllAsync() {
    return this.rows.splice(0);
  }
  async getColumnNamesAsync() {
    return this.columns;
  }
  async finalizeAsync() {}
}

export const sqlite = expoModule('ExpoSQLite', {
  NativeDatabase,
  NativeStatement,
  defaultDatabaseDirectory: `${home}/${isIos ? 'Documents' : 'files'}/SQLite`,
  ensureDatabasePathExistsAsync: jest.fn(async (_path: string) => undefined),
});
