import { StyleSheet } from 'react-native';
import { Glyph, Text, typography } from '../../ui';
import { circleIn, Tile } from './Tile';

interface AddTileProps {
  label: string;
  width: number;
  tablet: boolean;
  color: string;
  onPress: () => void;
}

/** Leads to adding another account. */
export function AddTile({ label, width, tablet, color, onPress }: AddTileProps) {
  const plus = <Glyph name="add" size={circleIn(width) / 2} color={color} />;
  return (
    <Tile width={width} ring={color} onPress={onPress} picture={plus}>
      <Text style={[styles.label, tablet && typography.body, { color }]}>{label}</Text>
    </Tile>
  );
}

const styles = StyleSheet.create({ label: { ...typography.small, fontWeight: '700', textAlign: 'center' } });
