/** A PDF of one small page. Its font has only Latin letters: others are left out. */
export function pdfOf(lines: string[]): Buffer {
  // Anything outside printable ASCII goes first, so the string's length is also its length in
  // bytes. Backslashes and parentheses are escaped because parentheses delimit a PDF string.
  const literal = (line: string) =>
    line
      .replace(/[^ -~]/g, '')
      .replace(/[\\()]/g, '\\$&')
      .trim();
  const text = `BT /F1 14 Tf 24 TL 40 560 Td ${lines.map((line) => `(${literal(line)}) '`).join(' ')} ET`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 420 595] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ];
  let file = '%PDF-1.4\n';
  let table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n`;
  objects.forEach((object, index) => {
    // The offset is noted before the object is appended, so it points at the object's first byte:
    // the header has 9 characters, hence 0000000009 for object 1.
    table += `${String(file.length).padStart(10, '0')} 00000 n \n`;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
  });
  const trailer = `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`;
  return Buffer.from(file + table + trailer);
}
