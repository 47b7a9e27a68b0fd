import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Image } from '../../../platform/image';
import { grey, radius, shadow, space, Text, typography } from '../../../ui';
import { pageMargin } from '../../components/TopBar';

/** One reference photo in a white frame, which takes the photo's shape once that is known. */
export function FaceTile({ uri, label }: { uri: string; label: string }) {
  const [ratio, setRatio] = useState(0);
  const width = useWindowDimensions().width - 2 * pageMargin;
  return (
    <View
      accessible
      role="img"
      aria-label={label}
      style={[styles.frame, ratio > 0 ? { width, height: width * ratio - 30 } : styles.loading]}
    >
      <Image
        source={{ uri }}
        alt=""
        contentFit="contain"
        // A face that the parent withdraws must not live on in the phone's cache.
        cachePolicy="none"
        onLoad={({ source }) => setRatio(source.height / source.width)}
        style={styles.photo}
      />
      {ratio > 0 && <Text style={styles.label}>{label}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { borderWidth: 6, borderColor: grey.white, backgroundColor: '#CCC', ...shadow.floating },
  loading: { width: 100, height: 100 },
  photo: { flex: 1 },
  label: {
    ...typography.heading,
    position: 'absolute',
    bottom: space.l,
    alignSelf: 'center',
    overflow: 'hidden',
    paddingVertical: space.xs,
    paddingHorizontal: space.xl,
    borderRadius: radius.l,
    color: grey.white,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
});
