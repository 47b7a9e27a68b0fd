import { useEffect, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button, grey, IconButton, radius, RemoteImage, space, Text, useTheme } from '../../../ui';
import { buttonTexts } from '../texts';

interface PreviewPanelProps {
  uris: string[];
  onRemove: (position: number) => void;
  onDone: () => void;
  onPhoto: () => void;
  onCancel: () => void;
}

/** The photos that wait for their upload. */
export function PreviewPanel({ uris, onRemove, onDone, onPhoto, onCancel }: PreviewPanelProps) {
  const { remove } = buttonTexts[useTheme().language];
  const width = useWindowDimensions().width - 60;
  const column = useRef<ScrollView>(null);
  useEffect(() => {
    const timer = setTimeout(() => column.current?.scrollToEnd(), 550);
    return () => clearTimeout(timer);
  }, []);

  const _renderPreviewPhotos = () =>
    uris.map((uri, position) => (
      <View key={position} style={[styles.box, { width: width - 16, height: width - 16 }]}>
        <RemoteImage uri={uri} fit="contain" style={styles.photo} />
        <View style={styles.remove}>
          <IconButton
            name="close-circle"
            label={`${remove} ${position + 1}`}
            size={32}
            color="orange"
            onPress={() => onRemove(position)}
          />
        </View>
      </View>
    ));

  return (
    <View style={styles.layer}>
      <View role="dialog" aria-modal style={styles.card}>
        <ScrollView ref={column} style={{ width, height: width * 1.25 }} contentContainerStyle={styles.column}>
          {_renderPreviewPhotos()}
        </ScrollView>
        <View style={styles.buttons}>
          <Button kind="quiet" label="Done" onPress={onDone} style={styles.button} />
          <Pressable
            role="button"
            onPress={onPhoto}
            style={({ pressed }) => [styles.camera, pressed && styles.pressed]}
          >
            <Text style={styles.cameraText}>{'Photo'}</Text>
          </Pressable>
          <Button kind="quiet" label="Cancel" color={grey.soft} onPress={onCancel} style={styles.button} />
        </View>
      </View>
    </View>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, ...centred, padding: space.s, backgroundColor: 'rgba(0,0,0,0.35)' },
  card: { flexShrink: 1, padding: space.s, borderRadius: radius.l, backgroundColor: grey.white },
  column: { gap: space.s, padding: space.s },
  box: { borderWidth: 1, borderColor: '#000' },
  photo: { flex: 1 },
  remove: { position: 'absolute', top: 0, right: 0 },
  buttons: { flexDirection: 'row', alignItems: 'center', paddingTop: space.s },
  button: { flex: 1 },
  camera: { ...centred, width: 64, height: 64, borderRadius: 32, backgroundColor: 'darkorange' },
  cameraText: { fontSize: 15, fontWeight: '700', color: grey.white },
  pressed: { opacity: 0.7 },
});
