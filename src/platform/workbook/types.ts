export interface Sheet {
  name: string;
  /** From the top, the header first. A text stays a text, also one that reads like a number or a formula. */
  rows: readonly (readonly (string | number)[])[];
}

export interface Workbook {
  /** Writes an .xlsx file with this one sheet, in the place of an earlier file. Rejects when it can't. */
  write(file: string, sheet: Sheet): Promise<void>;
}
