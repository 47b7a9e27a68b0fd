import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card, grey, RemoteImage, space, Text, typography } from '../../ui';
import { pictures } from '../../ui/pictures';
import type { SchoolVideo } from '../videos/schoolVideo';

interface VideoCardProps {
  video: SchoolVideo;
  /** Names the type of the list. */
  label: string;
  cellWidth: number;
  onOpen: (video: SchoolVideo) => void;
}

export const VideoCard = memo(function VideoCard({ video, label, cellWidth, onOpen }: VideoCardProps) {
  const width = cellWidth - 40;
  const box = { width, height: (width * 9) / 16 };
  return (
    <Card onPress={() => onOpen(video)} style={styles.card}>
      {video.thumbnail ? (
        <RemoteImage uri={video.thumbnail} standIn={pictures.tempIcon} style={box} />
      ) : (
        <View style={box} />
      )}
      <Text style={styles.name}>{video.video_name}</Text>
      <Text numberOfLines={1} style={styles.line}>{`${video.create_time} ${label}`}</Text>
    </Card>
  );
});

const styles = StyleSheet.create({
  card: { flexGrow: 1, margin: 10, padding: 9, borderWidth: 1, borderColor: grey.line },
  name: { marginTop: space.s, fontSize: 16, lineHeight: 22, color: grey.text },
  line: { ...typography.small, color: grey.soft },
});
