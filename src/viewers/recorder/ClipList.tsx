import { memo } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { twoDigits } from '../../lib/dates';
import { grey, IconButton, space, Text, useTheme } from '../../ui';
import { buttonTexts } from '../texts';
import { langPack } from './texts';
import type { VoiceRecord } from './voiceRecords';

interface ClipListProps {
  clips: VoiceRecord[];
  /** The selected clip's. */
  path: string;
  recordingMode: boolean;
  onPlay: (path: string) => void;
  onRemove: (path: string) => void;
  onShare: (path: string) => void;
}

export const ClipList = memo(function ClipList({ clips, path, recordingMode, ...taps }: ClipListProps) {
  const { language } = useTheme();
  const texts = { ...buttonTexts[language], ...langPack[language] };

  function row(clip: VoiceRecord, index: number) {
    const color = (selected: string) => (clip.path === path ? selected : '#999');
    const text = [styles.text, { color: color('#000') }];
    const play = () => taps.onPlay(clip.path);
    return (
      <View role="listitem" style={styles.row}>
        <Pressable role="button" onPress={play} style={styles.clip}>
          <Text style={text}>{`${twoDigits(index + 1)}. `}</Text>
          <View style={styles.title}>
            {(recordingMode ? [clip.createTime] : [clip.resourceTitle, clip.createTime]).map((line, at) => (
              <Text key={at} numberOfLines={1} ellipsizeMode="middle" style={text}>
                {line}
              </Text>
            ))}
          </View>
          <Text style={[styles.text, { color: color('darkorange') }]}>{clip.duration.slice(3, 8)}</Text>
        </Pressable>
        <IconButton
          name="trash-outline"
          label={texts.remove}
          size={20}
          color={color('#d62f2f')}
          onPress={() => taps.onRemove(clip.path)}
        />
        <IconButton name="play" label={texts.play} size={20} color={color('#5ba133')} onPress={play} />
        <IconButton
          name="share-outline"
          label={texts.share}
          size={20}
          color={color('#3d6bf5')}
          onPress={() => taps.onShare(clip.path)}
        />
      </View>
    );
  }

  return (
    <View style={[styles.area, { flex: recordingMode ? 1 : 2 }]}>
      {recordingMode && <Text style={styles.label}>{texts.history}</Text>}
      <FlatList role="list" data={clips} renderItem={({ item, index }) => row(item, index)} />
    </View>
  );
});

const styles = StyleSheet.create({
  area: { backgroundColor: '#EEE' },
  label: { fontSize: 12, color: '#5377a6', padding: space.s },
  row: { flexDirection: 'row', marginTop: 1, backgroundColor: grey.white },
  clip: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingLeft: space.s, paddingVertical: space.xs },
  text: { fontSize: 12, lineHeight: 18, fontVariant: ['tabular-nums'] },
  title: { flex: 1 },
});
