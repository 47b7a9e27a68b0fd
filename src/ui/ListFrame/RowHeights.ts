import type { View } from 'react-native';
import { heightOf } from '../../platform/listScroll';

const firstEstimate = 80;
/** Rows without a height must not make the list mount all others. */
const minEstimate = 20;

/** The heights of a list's rows by their keys: as last measured, or else the average of those. */
export class RowHeights {
  private readonly known = new Map<string, number>();
  private readonly mounted = new Map<string, View>();
  private readonly unmeasured = new Set<string>();
  private sum = 0;
  private estimate = firstEstimate;

  of(key: string): number {
    return this.known.get(key) ?? this.estimate;
  }

  /** A row's ref. */
  attach(key: string, view: View | null): void {
    if (!view) return void this.mounted.delete(key);
    this.mounted.set(key, view);
    this.unmeasured.add(key);
  }

  measureAll(): void {
    this.measure(this.mounted.keys());
  }

  measureNew(): void {
    this.measure(this.unmeasured);
  }

  private measure(keys: Iterable<string>): void {
    for (const key of keys) {
      const view = this.mounted.get(key);
      if (!view) continue;
      const height = heightOf(view);
      const before = this.known.get(key);
      // A phone rounds a row to pixels by where it stands. Summed up that would be a drift.
      if (before !== undefined && Math.abs(height - before) < 1) continue;
      this.sum += height - (before ?? 0);
      this.known.set(key, height);
    }
    this.unmeasured.clear();
    // Every new estimate moves the end of the list, so a small change is not worth it.
    const average = Math.max(this.sum / this.known.size, minEstimate);
    if (Math.abs(average - this.estimate) > this.estimate / 20) this.estimate = average;
  }
}
