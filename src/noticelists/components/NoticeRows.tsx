import { FlashList, type FlashListRef, type ListRenderItem } from '@shopify/flash-list';
import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { PullToRefresh } from '../../platform/pullToRefresh';
import { grey, space, useTheme } from '../../ui';
import type { ShownNotice } from '../notices';

export type NoticeRowsHandle = FlashListRef<ShownNotice>;

interface NoticeRowsProps {
  ref: Ref<NoticeRowsHandle>;
  notices: readonly ShownNotice[];
  renderRow: (notice: ShownNotice) => ReactNode;
  refreshing: boolean;
  onRefresh: () => void;
  onScroll: (offset: number) => void;
}

const Spacer = () => <View style={styles.spacer} />;

const keyOf = ({ notice_id }: ShownNotice) => String(notice_id);
/** Rows of the same build take each other's place while the list moves. */
const kindOf = ({ sign_result }: ShownNotice) => (sign_result === 'signed' ? 'ticket' : 'card');

/** The list itself. Of a thousand notices it draws those in sight. */
export function NoticeRows(props: NoticeRowsProps) {
  const { ref, notices, renderRow, refreshing, onRefresh, onScroll } = props;
  const { themeColor } = useTheme();
  const renderItem: ListRenderItem<ShownNotice> = ({ item }) => <>{renderRow(item)}</>;
  return (
    <View style={styles.list}>
      <FlashList
        ref={ref}
        data={notices}
        renderItem={renderItem}
        keyExtractor={keyOf}
        getItemType={kindOf}
        ListHeaderComponent={Spacer}
        ListFooterComponent={Spacer}
        showsVerticalScrollIndicator={false}
        onScroll={({ nativeEvent }) => onScroll(nativeEvent.contentOffset.y)}
        onMomentumScrollEnd={({ nativeEvent }) => onScroll(nativeEvent.contentOffset.y)}
        refreshControl={<PullToRefresh refreshing={refreshing} onRefresh={onRefresh} color={themeColor} />}
        // A reload puts a newly pinned notice first; the list must not run after the row that stood there.
        maintainVisibleContentPosition={{ disabled: true }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: grey.line },
  spacer: { height: space.s },
});
