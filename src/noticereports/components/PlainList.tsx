import { Fragment, memo, type ReactNode, type Ref, useEffect, useState } from 'react';
import { ScrollView, type ScrollViewProps, View } from 'react-native';
import { system } from '../../platform/system';

interface Rows<Row> {
  rows: readonly Row[];
  /** Gives a memoised component: each render of the screen calls it for every mounted row. */
  renderRow: (row: Row) => ReactNode;
}

interface PlainListProps<Row> extends Rows<Row>, ScrollViewProps {
  ref: Ref<ScrollView>;
}

/** A phone lays a batch out and mounts it in one go, and takes no touch meanwhile: so it is about one screenful. */
const batchSize = 25;
/** A frame between two batches, for touches and animations. */
const pause = 16;

function BatchView<Row>({ rows, renderRow, start }: Rows<Row> & { start: number }) {
  return (
    <View collapsable={false}>
      {rows.slice(start, start + batchSize).map((row, index) => (
        <Fragment key={index}>{renderRow(row)}</Fragment>
      ))}
    </View>
  );
}

/** A native view of its own: later batches leave it untouched, and Android detaches it as a whole while out of sight. */
const Batch = memo(BatchView) as typeof BatchView;

/**
 * A list that keeps all its rows mounted, so that scrolling renders nothing: with rows as low as these, `ListFrame` would
 * recycle one in nearly every frame of a fling. The first screenful comes at once, the rest batch by batch.
 */
export function PlainList<Row>({ rows, renderRow, ...scroll }: PlainListProps<Row>) {
  const [mounted, setMounted] = useState(1);
  const needed = Math.ceil(rows.length / batchSize);
  useEffect(() => {
    if (mounted >= needed) return;
    const timer = setTimeout(() => setMounted(mounted + 1), pause);
    return () => clearTimeout(timer);
  }, [mounted, needed]);
  return (
    <ScrollView removeClippedSubviews={system.os === 'android'} {...scroll}>
      {Array.from({ length: Math.min(mounted, needed) }, (_, index) => (
        <Batch key={index} rows={rows} renderRow={renderRow} start={index * batchSize} />
      ))}
    </ScrollView>
  );
}
