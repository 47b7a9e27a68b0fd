import { Pressable, StyleSheet, View } from 'react-native';
import { Glyph, type GlyphName, grey, IconButton, shadow, Text, tone, useTheme } from '../../../ui';
import type { AlbumListParams } from '../../params';
import { buttonTexts, langPackExt } from '../texts';

const modes = ['showCreateDialog', 'editAlbumMode', 'removeAlbumMode', 'showEditDialog'] as const;

interface StaffActionsProps {
  params: AlbumListParams;
  onChange: (change: Partial<AlbumListParams>) => void;
}

/** The header's create, edit and remove. Each does nothing while another one's mode is on. */
export function StaffActions({ params, onChange }: StaffActionsProps) {
  const { language } = useTheme();
  const { addAlbum, editAlbum } = langPackExt[language].alertTitle;
  const action = (mode: (typeof modes)[number], glyph: GlyphName, label: string) => {
    const isBlocked = params.showCreateDialog || modes.some((other) => other !== mode && params[other]);
    const color = params[mode] ? 'rgba(245,245,240,0.5)' : grey.white;
    const toggle = () => isBlocked || onChange({ [mode]: !params[mode] });
    return <IconButton name={glyph} label={label} color={color} onPress={toggle} />;
  };
  return (
    <>
      {params.showCreateAlbumFilter && action('showCreateDialog', 'add-circle-outline', addAlbum)}
      {action('editAlbumMode', 'create-outline', editAlbum)}
      <View>
        {action('removeAlbumMode', 'trash-outline', buttonTexts[language].removeMode)}
        {params.removeAlbumMode && (
          <View role="status" style={styles.badge}>
            <Text style={styles.count}>{params.removeAlbumIdArr?.length ?? 0}</Text>
          </View>
        )}
      </View>
    </>
  );
}

/** Floats above the list while albums are chosen for removal. */
export function RemoveButton({ onPress }: { onPress: () => void }) {
  return (
    <Pressable
      role="button"
      aria-label={buttonTexts[useTheme().language].removeChosen}
      onPress={onPress}
      style={({ pressed }) => [styles.remove, pressed && styles.pressed]}
    >
      <Glyph name="trash-outline" color={grey.white} />
    </Pressable>
  );
}

const floating = { position: 'absolute', alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  badge: {
    ...floating,
    top: 2,
    right: 2,
    minWidth: 18,
    height: 18,
    paddingHorizontal: 3,
    borderRadius: 9,
    backgroundColor: tone.success,
    pointerEvents: 'none',
  },
  count: { fontSize: 11, fontWeight: '700', color: grey.white },
  remove: {
    ...floating,
    ...shadow.floating,
    right: 20,
    bottom: 20,
    width: 50,
    height: 50,
    borderRadius: 25,
    backgroundColor: 'deepskyblue',
  },
  pressed: { opacity: 0.7 },
});
