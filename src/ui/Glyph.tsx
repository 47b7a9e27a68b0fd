import Ionicons from '@expo/vector-icons/Ionicons';
import { memo, type ComponentProps } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { grey } from './scale';

export type GlyphName = ComponentProps<typeof Ionicons>['name'];

interface GlyphProps {
  name: GlyphName;
  size?: number;
  color?: string;
  style?: StyleProp<TextStyle>;
}

/** An icon from the app's one icon family. It is silent to screen readers: what it stands in carries the name. */
export const Glyph = memo(function Glyph({ name, size = 24, color = grey.text, style }: GlyphProps) {
  return <Ionicons name={name} size={size} color={color} style={style} aria-hidden importantForAccessibility="no" />;
});
