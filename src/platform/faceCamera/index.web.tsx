import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { keepFile } from '../browserFiles';
import { phone, signals } from '../browserPhone';
import { useCameraAccess } from '../cameraAccess';
import type { FaceCameraProps } from './types';

export type * from './types';

let taken = 0;

/** A face that is turned by so many degrees, as large as a phone's photo. */
function drawPhoto(yaw: number): Promise<Blob> {
  const canvas = new OffscreenCanvas(1800, 2400);
  const context = canvas.getContext('2d')!;
  const disc = (color: string, x: number, y: number, radius: number, end = 2 * Math.PI) => {
    context.fillStyle = color;
    context.beginPath();
    context.arc(x, y, radius, 0, end);
    context.fill();
  };
  const middle = 900 + yaw * 5;
  disc('#d9eeec', 900, 1200, 1600);
  disc('#f2994a', 900, 2400, 800);
  disc('#3b2a26', 900, 1020, 560);
  disc('#f8d2b3', 900 + yaw, 1160, 500);
  disc('#33262a', middle - 170, 1120, 45);
  disc('#33262a', middle + 170, 1120, 45);
  disc('#a8483f', middle, 1320, 120, Math.PI);
  return canvas.convertToBlob({ type: 'image/jpeg' });
}

/** A grey picture that says what it is. It reports what `phone.showFaces` hands it, and takes drawn photos. */
export function FaceCamera({ ref, position, askAfter, onRefused, onFaces, fallback }: FaceCameraProps) {
  const allowed = useCameraAccess(askAfter, onRefused);
  const exists = phone.cameras.includes(position);
  const runs = allowed && exists;
  const yaw = useRef(0);

  useEffect(() => {
    if (!runs) return undefined;
    return signals.faces.add((faces) => {
      yaw.current = faces[0]?.yawAngle ?? 0;
      onFaces(faces);
    });
  }, [runs, onFaces]);
  useImperativeHandle(ref, () => ({
    async capture() {
      if (!runs) return undefined;
      if (phone.failsCapture) throw new Error('The camera took no photo.');
      const path = `/tmp/camera-${++taken}.jpg`;
      keepFile(path, await drawPhoto(yaw.current));
      return path;
    },
  }));

  if (!exists) return fallback;
  if (!allowed) return null;
  return (
    <View testID={`${position}-camera`} style={styles.picture}>
      <Text style={styles.note}>{`Stand-in for the ${position} camera\nphone.showFaces([{}])`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { ...StyleSheet.absoluteFill, justifyContent: 'center', backgroundColor: '#55555c' },
  note: { marginBottom: 130, fontSize: 11, color: '#fff', textAlign: 'center' },
});
