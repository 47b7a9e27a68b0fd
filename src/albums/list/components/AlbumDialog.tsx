import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { KeyboardRoom } from '../../../platform/keyboard';
import {
  Button,
  grey,
  radius,
  space,
  Switch,
  Text,
  TextInput,
  touchSize,
  typography,
  useIsSending,
  useTheme,
} from '../../../ui';
import type { AlbumForm } from '../../records';
import { langPackExt } from '../texts';

interface AlbumDialogProps {
  kind: 'addAlbum' | 'editAlbum';
  form: AlbumForm;
  onChange: (change: Partial<AlbumForm>) => void;
  onConfirm: () => void;
  onCancel: () => void;
}

/** An album's name and its two switches. */
export function AlbumDialog({ kind, form, onChange, onConfirm, onCancel }: AlbumDialogProps) {
  const { alertTitle, alertMessage, alertButton } = langPackExt[useTheme().language];
  const { height } = useWindowDimensions();
  return (
    <KeyboardRoom style={styles.layer}>
      <View role="dialog" aria-modal aria-label={alertTitle[kind]} style={[styles.box, { height: height * 0.6 }]}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
          <Text style={styles.title}>{alertTitle[kind]}</Text>
          <Text style={styles.prompt}>{alertMessage.albumName}</Text>
          <TextInput
            aria-label={alertMessage.albumName}
            value={form.album_nameValue}
            onChangeText={(album_nameValue) => onChange({ album_nameValue })}
            returnKeyType="done"
            style={styles.input}
          />
          <SwitchRow
            label={alertMessage.canDownload}
            value={form.switch_downloadOnOff}
            onChange={(switch_downloadOnOff) => onChange({ switch_downloadOnOff })}
          />
          <SwitchRow
            label={alertMessage.canPublish}
            value={form.switch_publishOnOff}
            onChange={(switch_publishOnOff) => onChange({ switch_publishOnOff })}
          />
        </ScrollView>
        <View style={styles.buttons}>
          <Button kind="quiet" label={alertButton.confirm} onPress={onConfirm} />
          <Button kind="quiet" label={alertButton.cancel} color={grey.soft} onPress={onCancel} />
        </View>
      </View>
    </KeyboardRoom>
  );
}

const SwitchRow = (props: { label: string; value: boolean; onChange: (value: boolean) => void }) => (
  <View style={styles.row}>
    <Text style={styles.label}>{props.label}</Text>
    <Switch {...props} disabled={useIsSending()} />
  </View>
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.3)' },
  box: {
    flexShrink: 1,
    margin: 10,
    borderWidth: 3,
    borderColor: '#000',
    borderRadius: radius.m,
    backgroundColor: grey.white,
  },
  form: { gap: space.s, padding: space.l },
  title: { fontSize: 18, lineHeight: 26, fontWeight: '700', color: grey.text },
  prompt: { ...typography.body, color: grey.soft },
  input: {
    height: touchSize,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: grey.faint,
    borderRadius: radius.s,
    fontSize: 16,
    color: grey.text,
  },
  row: { minHeight: touchSize, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  label: { fontSize: 16, color: grey.text },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', padding: space.s },
});
