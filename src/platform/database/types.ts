export type SqlValue = string | number | null;

/** One SQLite file on the device. Values go in as parameters, never as part of the statement. */
export interface Database {
  run(statement: string, values?: SqlValue[]): Promise<void>;
  /** In one transaction: if one of them fails, none has happened. */
  runAll(statements: [statement: string, ...values: SqlValue[]][]): Promise<void>;
  all<Row>(statement: string, values?: SqlValue[]): Promise<Row[]>;
}

export interface Databases {
  /** Opens the file, creating it when it is missing; every caller shares one connection to a file. */
  open(fileName: string): Promise<Database>;
}
