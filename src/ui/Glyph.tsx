import Ionicons from '@expo/vector-icons/Ionicons';
import { memo, type ComponentProps } from 'react';
import { grey } from './scale';

export type GlyphName = ComponentProps<typeof Ionicons>['name'];

interface GlyphProps {
  name: GlyphName;
  size?: number;
  color?: string;
}

/** An icon from the app's one icon family. It is silent to screen readers: what it stands in carries the name. */
export const Glyph = memo(function Glyph({ name, size = 24, color = grey.text }: GlyphProps) {
  return <Ionicons name={name} size={size} color={color} aria-hidden importantForAccessibility="no" />;
});
