import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { VideoView } from '../platform/videoView';
import { Glyph, grey } from '../ui';

interface VideoStillProps {
  /** Empty for a black tile without a player, as while another screen is in front. */
  source: string;
  /** How much the veil darkens it, from 0 to 1. */
  veil: number;
  glyphSize: number;
  style: StyleProp<ViewStyle>;
}

const ignore = () => undefined;
const events = { onLoadStart: ignore, onLoad: ignore, onBuffer: ignore, onProgress: ignore, onEnd: ignore };

/** A video's first frame under a play glyph. What stands around it takes the taps. */
export const VideoStill = ({ source, veil, glyphSize, style }: VideoStillProps) => (
  <View style={[styles.frame, style]}>
    {source !== '' && (
      <VideoView source={source} paused controls={false} inline {...events} style={StyleSheet.absoluteFill} />
    )}
    <View style={[styles.veil, { backgroundColor: `rgba(0, 0, 0, ${veil})` }]}>
      <Glyph name="play" size={glyphSize} color={grey.white} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', backgroundColor: '#000', pointerEvents: 'none' },
  veil: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
