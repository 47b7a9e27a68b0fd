import { StyleSheet } from 'react-native';
import { fillIn } from '../../../lib/languages';
import { grey, Text } from '../../../ui';
import { labels } from '../../texts/labels';
import { jumpToNewest, nearNewest } from '../scrolling';
import type { Room } from '../state';
import { RoundButton } from './RoundButton';

/** For a member who reads further back: how many messages have come meanwhile, and the way to the newest. */
export function JumpButtons({ room }: { room: Room }) {
  const { contentOffset, unreadMessageIds, folded } = room.state;
  const { newCount, toNewest } = labels[room.language];
  const unreadCount = String(unreadMessageIds.length);
  const jump = () => jumpToNewest(room);
  if (contentOffset <= 0 || folded.dataSource.length === 0) return null;
  return (
    <>
      {contentOffset > nearNewest && unreadMessageIds.length > 0 && (
        <RoundButton
          label={fillIn(newCount, { count: unreadCount })}
          size={26}
          color="#399c00"
          onPress={jump}
          style={styles.counter}
        >
          <Text style={styles.number}>{unreadCount}</Text>
        </RoundButton>
      )}
      <RoundButton label={toNewest} glyph="arrow-down" size={42} onPress={jump} style={styles.jump} />
    </>
  );
}

const styles = StyleSheet.create({
  counter: { position: 'absolute', left: 0, bottom: 0 },
  number: { fontSize: 13, color: grey.white },
  jump: { position: 'absolute', right: 7, bottom: 7 },
});
