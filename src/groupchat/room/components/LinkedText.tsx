import { Pressable, StyleSheet, type StyleProp, type TextStyle } from 'react-native';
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
  const runs = textRuns(text, keyword);
  const open = (url: string) => void (room.state.onScroll || links.open(url).catch(() => undefined));
  // Of a text that is a link as a whole, VoiceOver would not find the right place: see `heardInParts`.
  const wholeUrl = runs.every(({ url }) => url) ? runs[0]?.url : undefined;
  const content = (
    <Text style={style}>
      {runs.map(({ text: run, url, isMarked }, index) =>
        url || isMarked ? (
          <Text
            key={index}
            {...(url && !wholeUrl && { role: 'link', onPress: () => open(url) })}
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
  if (!wholeUrl) return content;
  return (
    <Pressable role="link" onPress={() => open(wholeUrl)} style={styles.whole}>
      {content}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  whole: { alignSelf: 'flex-start', maxWidth: '100%' },
  link: { color: '#0000FF', textDecorationLine: 'underline' },
  marked: { color: '#000', backgroundColor: '#bef74a' },
});
