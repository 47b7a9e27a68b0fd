/**
 * Reads a list anew, page by page, until as many rows are there as it shows. `getPage` gives nothing without a response;
 * neither does this then.
 */
export async function readPages<Row>(
  shown: number,
  getPage: (offset: number) => Promise<readonly Row[] | undefined>,
): Promise<Row[] | undefined> {
  const rows: Row[] = [];
  for (;;) {
    const page = await getPage(rows.length);
    if (!page) return undefined;
    rows.push(...page);
    if (page.length === 0 || rows.length >= shown) return rows;
  }
}
