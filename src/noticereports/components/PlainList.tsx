import { Fragment, type ReactNode, type Ref, useEffect, useState } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

interface PlainListProps<Row> extends ScrollViewProps {
  ref: Ref<ScrollView>;
  rows: readonly Row[];
  /** Gives a memoised component: each batch renders the list again. */
  renderRow: (row: Row) => ReactNode;
}

const firstBatch = 30;
const batch = 100;

/**
 * A list that keeps all its rows mounted, so that scrolling renders nothing: with rows as low as these, `ListFrame` would
 * recycle one in nearly every frame of a fling. The first screenful comes at once, the rest in batches.
 */
export function PlainList<Row>({ rows, renderRow, ...scroll }: PlainListProps<Row>) {
  const [count, setCount] = useState(firstBatch);
  const isWhole = count >= rows.length;
  useEffect(() => {
    if (isWhole) return;
    const timer = setTimeout(() => setCount(count + batch));
    return () => clearTimeout(timer);
  }, [count, isWhole]);
  return (
    <ScrollView {...scroll}>
      {rows.slice(0, count).map((row, index) => (
        <Fragment key={index}>{renderRow(row)}</Fragment>
      ))}
    </ScrollView>
  );
}
