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
  onPressBeside: () => void;
  onShow: () => void;
  /** A tap on a button that has nothing to do. */
  onIdle: () => void;
  onPrevious: () => void;
  onToggle: () => void;
  onNext: () => void;
}

/** The controls in the middle of the picture. */
export function ControlLayer(props: ControlLayerProps) {
  const { visible, paused, buffering, hasPrevious, hasNext, onShow, onIdle } = props;
  const texts = buttonTexts[useTheme().language];
  const button = (name: GlyphName, label: string, size: number, available: boolean, onPress: () => void) => (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={!available}
      onPress={visible ? (available ? onPress : onIdle) : onShow}
      style={({ pressed }) => ({ opacity: !available || buffering ? 0.3 : pressed ? 0.6 : 1 })}
    >
      <Glyph name={name} size={size} color={grey.white} />
    </Pressable>
  );
  return (
    <Pressable onPress={props.onPressBeside} focusable={false} style={StyleSheet.absoluteFill}>
      <View style={[styles.layer, { opacity: visible ? 1 : 0 }]}>
        {button('play-skip-back', texts.previous, 38, hasPrevious, props.onPrevious)}
        {button(paused ? 'play' : 'pause', paused ? texts.play : texts.pause, 55, true, props.onToggle)}
        {button('play-skip-forward', texts.next, 38, hasNext, props.onNext)}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  layer: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 50,
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
});
