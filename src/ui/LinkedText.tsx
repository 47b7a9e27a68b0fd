import { StyleSheet } from 'react-native';
import { splitLinks } from '../lib/splitLinks';
import { links } from '../platform/links';
import { tone } from './scale';
import { Text, type TextProps } from './Text';

/** A text whose web addresses are links, which open outside the app. */
export function LinkedText({ text, ...props }: Omit<TextProps, 'children'> & { text: string }) {
  return (
    <Text {...props}>
      {splitLinks(text).map(({ text: piece, url }, index) =>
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
