import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';
import { textRuns } from '../../../lib/textRuns';
import { links } from '../../../platform/links';
import { Text } from '../../../ui';
import type { Room } from '../state';

interface LinkedTextProps {
  room: Room;
  text: string;
  /** Its first occurrence is marked. */
  keyword?: string;
  style: StyleProp<TextStyle>;
}

/** A message's text, in which web addresses open. */
export function LinkedText({ room, text, keyword, style }: LinkedTextProps) {
  if (text === '') return null;
  const open = (url: string) => void (room.state.onScroll || links.open(url).catch(() => undefined));
  return (
    <Text style={style}>
      {textRuns(text, keyword).map(({ text: run, url, isMarked }, index) =>
        url || isMarked ? (
          <Text
            key={index}
            {...(url && { role: 'link', onPress: () => open(url) })}
            style={[url !== undefined && styles.link, isMarked && styles.marked]}
          >
            {run}
          </Text>
        ) : (
          run
        ),
      )}
    </Text>
  );
}

const styles = StyleSheet.create({
  link: { color: '#0000FF', textDecorationLine: 'underline' },
  marked: { color: '#000', backgroundColor: '#bef74a' },
});
