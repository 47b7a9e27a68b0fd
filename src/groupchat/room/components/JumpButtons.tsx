import { StyleSheet } from 'react-native';
import { fillIn } from '../../../lib/languages';
import { grey, Text } from '../../../ui';
import { labels } from '../../texts/labels';
import { hiddenUnread, jumpToNewest, nearNewest, showUnread } from '../scrolling';
import type { Room } from '../state';
import { RoundButton } from './RoundButton';

/**
 * How many messages have come that the member doesn't see, further back or behind a filter, and the way to them and to the
 * newest.
 */
export function JumpButtons({ room }: { room: Room }) {
  const { contentOffset, unreadMessageIds, folded } = room.state;
  const { newCount, toNewest } = labels[room.language];
  const unread = contentOffset > nearNewest ? unreadMessageIds : hiddenUnread(room);
  const count = String(unread.length);
  if (folded.dataSource.length === 0) return null;
  return (
    <>
      {unread.length > 0 && (
        <RoundButton
          label={fillIn(newCount, { count })}
          size={26}
          color="#399c00"
          onPress={() => showUnread(room)}
          style={styles.counter}
        >
          <Text style={styles.number}>{count}</Text>
        </RoundButton>
      )}
      {contentOffset > 0 && (
        <RoundButton
          label={toNewest}
          glyph="arrow-down"
          size={42}
          onPress={() => jumpToNewest(room)}
          style={styles.jump}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  counter: { position: 'absolute', left: 0, bottom: 0 },
  number: { fontSize: 13, color: grey.white },
  jump: { position: 'absolute', right: 7, bottom: 7 },
});
