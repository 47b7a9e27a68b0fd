const longestLabel = 20;

/** A label as a staff wheel shows it. */
export function shortened(label: string): string {
  const characters = [...label];
  return characters.length > longestLabel ? `${characters.slice(0, longestLabel - 1).join('')}…` : label;
}
