import { StyleSheet, View } from 'react-native';
import { fillIn, type LanguageCode } from '../../lib/languages';
import { countChats, type RootState } from '../../shell';
import { Badge, Spinner } from '../../ui';
import { badgeTexts } from '../texts';
import type { TileName } from '../tiles';

/** What waits behind a tile. Staff also see on the chat tile in how many groups, and that a count is running. */
interface Badges {
  count: number;
  groups: number;
  counting: boolean;
}

export function badgesOf(tile: TileName, root: Readonly<RootState>): Badges {
  const only = (count: number) => ({ count, groups: 0, counting: false });
  if (tile === 'notice') return only(root.noticeBadge);
  if (tile === 'instant_message') return only(root.messageBadge);
  if (tile !== 'chatting') return only(0);
  if (root.asyncStorage.user_type === 'STUDENT') return only(countChats(root.chatRoomAsyncStorage, root.asyncStorage));

  const { groupChatBadgeResult: groups, unreadMsgTotal: count = 0, getGroupChatBadge: counting } = root;
  return groups.length > 0 && count > 0 ? { count, groups: groups.length, counting } : { ...only(0), counting };
}

/** A tile's name for screen readers: its title, then what its badges show. */
export function tileLabel(title: string, { count, groups }: Badges, language: LanguageCode): string {
  if (count <= 0) return title;
  const text = badgeTexts[language][groups > 0 ? 'inGroups' : 'count'];
  return `${title}, ${fillIn(text, { count, groups })}`;
}

export function TileBadges({ count, groups, counting }: Badges) {
  return (
    <>
      <Badge count={groups} color="#318c07" style={styles.left} />
      <Badge count={count} style={styles.right} />
      {counting && (
        <>
          <View aria-hidden style={styles.leftSpinner}>
            <Spinner size={20} color={count > 0 ? '#b4ed9a' : '#318c07'} />
          </View>
          <View aria-hidden style={styles.rightSpinner}>
            <Spinner size={20} color={count > 0 ? '#ffbdbd' : '#F00'} />
          </View>
        </>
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
