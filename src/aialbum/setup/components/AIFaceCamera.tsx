import { memo, type Ref, useCallback, useImperativeHandle, useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import {
  type CameraPosition,
  type DetectedFace,
  FaceCamera,
  type FaceCameraHandle,
} from '../../../platform/faceCamera';
import { rnLog } from '../../../platform/log';
import { grey } from '../../../ui';

export interface FaceEvent {
  type: 'face';
  faces: DetectedFace[];
}

export interface AIFaceCameraHandle {
  /** Nothing while no camera shows, and when the capture fails. */
  takePhoto(): Promise<{ path: string } | undefined>;
}

interface AIFaceCameraProps {
  ref?: Ref<AIFaceCameraHandle>;
  width: number;
  height: number;
  device?: CameraPosition;
  onFacesDetected: (event: FaceEvent) => void;
  onRefused: () => void;
}

/** The live picture of the guided capture. It reports faces and takes photos; its owner does the judging. */
export const AIFaceCamera = memo(function AIFaceCamera({ ref, ...props }: AIFaceCameraProps) {
  const { width, height, device = 'front', onFacesDetected, onRefused } = props;
  const camera = useRef<FaceCameraHandle>(null);
  const onFaces = useCallback((faces: DetectedFace[]) => onFacesDetected({ type: 'face', faces }), [onFacesDetected]);
  useImperativeHandle(ref, () => ({
    async takePhoto() {
      const path = await camera.current?.capture().catch((error) => rnLog('TakePhotoError', error));
      return path ? { path } : undefined;
    },
  }));
  return (
    <View style={[styles.box, { width, height }]}>
      <FaceCamera
        key={device}
        ref={camera}
        position={device}
        askAfter={3000}
        onRefused={onRefused}
        onFaces={onFaces}
        fallback={<ActivityIndicator size="large" color={grey.white} />}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  box: { position: 'absolute', alignItems: 'center', justifyContent: 'center', backgroundColor: '#000' },
});
