import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Glyph, space, Text, useTheme } from '../../../ui';
import { Pulse } from '../../components/Pulse';
import { type Pose, poses } from '../../records';
import { poseTexts } from '../texts';

const acrossTheScreen: Pose[] = ['left', 'front', 'right'];

/** Which poses are taken, which one is due and which are still to come. */
export const PoseMarkers = memo(function PoseMarkers({ takenCount }: { takenCount: number }) {
  const texts = poseTexts[useTheme().language];
  return (
    <View style={styles.row}>
      {acrossTheScreen.map((pose) => {
        const isTaken = poses.indexOf(pose) < takenCount;
        const isDue = pose === poses[takenCount];
        const color = isTaken ? '#34dbeb' : isDue ? '#fa4182' : '#cccccc';
        return (
          <Pulse key={pose} still={!isDue} style={styles.marker}>
            <Glyph name={isTaken ? 'checkmark' : 'close'} size={32} color={color} />
            <Text style={[styles.label, { color }]}>{pose === 'front' ? texts.front : texts.side}</Text>
          </Pulse>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.s,
  },
  marker: { width: 56, alignItems: 'center' },
  label: { fontSize: 15, fontWeight: '700' },
});
