const maxLabelLength = 20;

/** A label as a staff wheel shows it. */
export function shortened(label: string): string {
  const characters = [...label];
  return characters.length > maxLabelLength ? `${characters.slice(0, maxLabelLength - 1).join('')}…` : label;
}
