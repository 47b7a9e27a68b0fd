import { Pressable, StyleSheet, View } from 'react-native';
import { Glyph, grey, useTheme, type GlyphName } from '../../ui';
import { buttonTexts } from '../texts';

interface ControlLayerProps {
  /** While it isn't, the first tap on a button only shows the controls. */
  visible: boolean;
  paused: boolean;
  /** The player waits for data: nothing can be controlled. */
  buffering: boolean;
  hasPrevious: boolean;
  hasNext: boolean;
  onShow: () => void;
  /** A tap on a button that has nothing to do. */
  onIdle: () => void;
  onPrevious: () => void;
  onToggle: () => void;
  onNext: () => void;
}

/** The controls in the middle of the picture. A tap beside them goes to what lies beneath. */
export function ControlLayer(props: ControlLayerProps) {
  const { visible, paused, buffering, hasPrevious, hasNext, onShow, onIdle } = props;
  const texts = buttonTexts[useTheme().language];
  const button = (name: GlyphName, label: string, size: number, action: false | (() => void), otherwise = onIdle) => {
    const onPress = !buffering && action;
    return (
      <Pressable
        role="button"
        aria-label={label}
        aria-disabled={!onPress}
        onPress={visible ? onPress || otherwise : onShow}
        style={({ pressed }) => ({ opacity: !onPress ? 0.3 : pressed ? 0.6 : 1 })}
      >
        <Glyph name={name} size={size} color={visible ? grey.white : 'transparent'} />
      </Pressable>
    );
  };
  // Hidden by its colours: on iOS a view without opacity takes no taps.
  return (
    <View style={[styles.layer, visible && styles.dimmed]}>
      {button('play-skip-back', texts.previous, 38, hasPrevious && props.onPrevious)}
      {button(paused ? 'play' : 'pause', paused ? texts.play : texts.pause, 55, props.onToggle)}
      {button('play-skip-forward', texts.next, 38, hasNext && props.onNext, buffering ? onShow : onIdle)}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 50,
    pointerEvents: 'box-none',
  },
  dimmed: { backgroundColor: 'rgba(0, 0, 0, 0.35)' },
});
