import { StyleSheet } from 'react-native';
import type { PaneFrame } from './BusyOverlay';
import { TouchShield } from './TouchShield';

/** Takes every touch below the header while a wheel picker is open, and shows nothing. */
export function PickerShield({ frame }: { frame: PaneFrame }) {
  return <TouchShield style={[styles.shield, frame]} />;
}

const styles = StyleSheet.create({ shield: { position: 'absolute', left: 0 } });
