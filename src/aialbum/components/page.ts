import { StyleSheet } from 'react-native';
import { grey } from '../../ui';
import { pageMargin } from './TopBar';

export const pageStyles = StyleSheet.create({
  white: { flex: 1, backgroundColor: grey.white },
  fill: { flex: 1 },
  row: { flexDirection: 'row' },
  /** The bar of buttons at the bottom; two of them `fill` it equally. */
  buttons: { flexDirection: 'row', gap: pageMargin, padding: pageMargin, borderTopWidth: 1, borderColor: grey.line },
  /** For a light glyph on any photo. */
  shadowed: { textShadowColor: 'rgba(0,0,0,0.9)', textShadowOffset: { width: 0, height: 1 }, textShadowRadius: 3 },
  emptyText: { color: '#000' },
});
