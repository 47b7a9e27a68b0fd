import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { settings } from '../../platform/settings';
import { system } from '../../platform/system';
import { PageView } from '../../ui';
import { playerSize, type Size } from './youtube';

interface YouTubeViewProps {
  videoId: string;
  /** Starts without a tap. */
  play: boolean;
  /** The player is as large as this allows. */
  area: Size;
}

/** YouTube's embedded player. */
export function YouTubeView({ videoId, play, area }: YouTubeViewProps) {
  const source = useMemo(
    () => ({
      url: `${settings.youtubeEmbedAddress}/${encodeURIComponent(videoId)}?playsinline=1&autoplay=${play ? 1 : 0}`,
      // The player refuses to work without a referrer; an app names itself by its identifier.
      headers: { Referer: `https://${system.bundleId.toLowerCase()}` },
    }),
    [videoId, play],
  );
  return (
    <View style={playerSize(area)}>
      <PageView dark source={source} autoplays={play} scrolls={false} style={styles.player} />
    </View>
  );
}

const styles = StyleSheet.create({ player: { backgroundColor: '#000' } });
