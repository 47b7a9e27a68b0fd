import { StyleSheet } from 'react-native';
import { fillIn } from '../../../lib/languages';
import { grey, Text } from '../../../ui';
import { labels } from '../../texts/labels';
import { jumpToNewest, showUnread, unseenIn } from '../scrolling';
import type { Room } from '../state';
import { RoundButton } from './RoundButton';

/** How many messages have come that the member doesn't see, and the way to the newest. */
export function JumpButtons({ room }: { room: Room }) {
  const { contentOffset, folded } = room.state;
  const { newCount, toNewest } = labels[room.language];
  const unseen = unseenIn(room).length;
  if (folded.dataSource.length === 0) return null;
  return (
    <>
      {unseen > 0 && (
        <RoundButton
          label={fillIn(newCount, { count: unseen })}
          size={26}
          color="#399c00"
          onPress={() => showUnread(room)}
          style={styles.counter}
        >
          <Text style={styles.number}>{unseen}</Text>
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
