import { StyleSheet, View } from 'react-native';
import type { RootState } from '../../shell';
import { Badge, Spinner } from '../../ui';
import { countChats } from '../members';
import type { TileName } from '../tiles';

interface TileBadgesProps {
  tile: TileName;
  root: Readonly<RootState>;
}

/** The parts of the shared state that a tile's badges show. */
export function shownByBadges(tile: TileName, root: Readonly<RootState>): readonly unknown[] {
  if (tile === 'notice') return [root.noticeBadge];
  if (tile === 'instant_message') return [root.messageBadge];
  if (tile !== 'chatting') return [];
  return [root.chatRoomAsyncStorage, root.groupChatBadgeResult, root.unreadMsgTotal, root.getGroupChatBadge];
}

/** What waits behind a tile. Staff see on the chat tile how many groups and how many messages, and that a count is running. */
export function TileBadges({ tile, root }: TileBadgesProps) {
  if (tile === 'notice') return <Badge count={root.noticeBadge} style={styles.right} />;
  if (tile === 'instant_message') return <Badge count={root.messageBadge} style={styles.right} />;
  if (tile !== 'chatting') return null;
  if (root.asyncStorage.user_type === 'STUDENT') {
    return <Badge count={countChats(root.chatRoomAsyncStorage, root.asyncStorage)} style={styles.right} />;
  }

  const { groupChatBadgeResult: groups, unreadMsgTotal: messages = 0, getGroupChatBadge: counting } = root;
  const shown = groups.length > 0 && messages > 0;
  return (
    <>
      {shown && <Badge count={groups.length} color="#318c07" style={styles.left} />}
      {shown && <Badge count={messages} style={styles.right} />}
      {counting && (
        <View style={styles.leftSpinner}>
          <Spinner size={20} color={shown ? '#b4ed9a' : '#318c07'} />
        </View>
      )}
      {counting && (
        <View style={styles.rightSpinner}>
          <Spinner size={20} color={shown ? '#ffbdbd' : '#F00'} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  left: { position: 'absolute', top: 18, left: 18 },
  right: { position: 'absolute', top: 18, right: 18 },
  leftSpinner: { position: 'absolute', top: 21, left: 21 },
  rightSpinner: { position: 'absolute', top: 21, right: 21 },
});
