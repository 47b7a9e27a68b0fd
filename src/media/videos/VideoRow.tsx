import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { Id } from '../../api';
import type { LanguageCode } from '../../lib/languages';
import { Glyph, type GlyphName, grey, IconButton, radius, RemoteImage, space, Text } from '../../ui';
import { touchSize, typography } from '../../ui';
import { type SchoolVideo, videoType } from './schoolVideo';
import { langPack } from './texts';

interface VideoRowProps {
  video: SchoolVideo;
  /** In the list as it is shown, from 0. */
  position: number;
  isBookmarked: boolean;
  screenWidth: number;
  language: LanguageCode;
  onOpen: (video: SchoolVideo) => void;
  onBookmark: (id: Id) => void;
}

const badges: Record<number, { color: string; glyph: GlyphName }> = {
  [videoType.youtube]: { color: '#eb2828', glyph: 'logo-youtube' },
  [videoType.file]: { color: '#51b500', glyph: 'videocam' },
};
const otherBadge = { color: '#0475cc', glyph: 'link' } as const;

const shareLevels = ['school', 'grade', 'class', 'student'] as const;

export const VideoRow = memo(function VideoRow(props: VideoRowProps) {
  const { video, position, isBookmarked, screenWidth, language, onOpen, onBookmark } = props;
  const texts = langPack[language];
  const badge = badges[video.video_type] ?? otherBadge;
  const level = shareLevels.find((name) => name === video.share_type.toLowerCase());
  const title = `${position + 1}. ${video.video_name}`;
  return (
    <View testID="video">
      <Pressable role="button" onPress={() => onOpen(video)}>
        <View>
          <RemoteImage
            uri={video.thumbnail}
            fit="contain"
            style={[styles.picture, { height: (screenWidth * 9) / 16 }]}
          />
          {level && <Text style={[styles.label, styles.left]}>{texts[`${level}Album`]}</Text>}
          {video.create_time !== '' && <Text style={[styles.label, styles.right]}>{video.create_time}</Text>}
        </View>
        <View style={styles.line}>
          <View style={[styles.badge, { backgroundColor: badge.color }]}>
            <Glyph name={badge.glyph} size={20} color={grey.white} />
          </View>
          <Text numberOfLines={2} style={styles.title}>
            {title}
          </Text>
        </View>
      </Pressable>
      {/* Beside the row's button, not in it, where a screen reader wouldn't reach it. */}
      <View style={styles.bookmark}>
        <IconButton
          name={isBookmarked ? 'bookmark' : 'bookmark-outline'}
          label={`${isBookmarked ? texts.removeBookmark : texts.addBookmark}: ${title}`}
          color={isBookmarked ? '#f59dbc' : grey.white}
          onPress={() => onBookmark(video.id)}
        />
      </View>
    </View>
  );
});

const lineHeight = 64;

const styles = StyleSheet.create({
  picture: { backgroundColor: '#141416' },
  label: {
    ...typography.tiny,
    position: 'absolute',
    bottom: space.s,
    paddingVertical: 2,
    paddingHorizontal: 6,
    overflow: 'hidden',
    borderRadius: 4,
    fontWeight: '700',
    color: grey.white,
    backgroundColor: 'rgba(20, 20, 22, 0.88)',
  },
  left: { left: space.s },
  right: { right: space.s },
  line: {
    height: lineHeight,
    marginBottom: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingLeft: space.m,
    paddingRight: touchSize + space.s,
  },
  badge: { width: 38, height: 38, alignItems: 'center', justifyContent: 'center', borderRadius: radius.round },
  title: { ...typography.body, flex: 1, lineHeight: 20, fontWeight: '700', color: grey.white },
  bookmark: { position: 'absolute', right: space.xs, bottom: space.s + (lineHeight - touchSize) / 2 },
});
