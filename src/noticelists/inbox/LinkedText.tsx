/*
 * Splits a text into runs and nests those with an address as pressable texts, so they flow with
 * the words around them.
 */
import { StyleSheet } from 'react-native';
import { textRuns } from '../../lib/textRuns';
import { links } from '../../platform/links';
import { Text, type TextProps, tone } from '../../ui';

/** A text whose web addresses are links, which open outside the app. */
export function LinkedText({ text, ...props }: Omit<TextProps, 'children'> & { text: string }) {
  // A run without an address stays a bare string and takes the outer style. A link that fails to
  // open does so silently.
  return (
    <Text {...props}>
      {textRuns(text).map(({ text: piece, url }, index) =>
        url === undefined ? (
          piece
        ) : (
          <Text key={index} role="link" onPress={() => void links.open(url).catch(() => undefined)} style={styles.link}>
            {piece}
          </Text>
        ),
      )}
    </Text>
  );
}

const styles = StyleSheet.create({ link: { color: tone.info, textDecorationLine: 'underline' } });
