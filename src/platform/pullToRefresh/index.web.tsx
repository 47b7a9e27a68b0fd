import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { fullPull, listenToPulls } from './listenToPulls';
import type { PullToRefreshProps } from './types';

export type * from './types';

/** A list's `refreshControl`: pulled down at its top, the list is fetched again. */
export function PullToRefresh({ refreshing, onRefresh, color, children, style }: PullToRefreshProps) {
  const frame = useRef<View>(null);
  const latest = useRef(onRefresh);
  const [pulled, setPulled] = useState(0);
  useEffect(() => {
    latest.current = onRefresh;
  });
  useEffect(() => listenToPulls(frame.current as unknown as HTMLElement, setPulled, () => latest.current()), []);
  const distance = refreshing ? fullPull : pulled;
  return (
    <View ref={frame} style={[style, styles.frame]}>
      {children}
      {distance > 0 && (
        <View
          role="progressbar"
          style={[styles.ring, { opacity: distance / fullPull, transform: [{ translateY: distance - ringSize }] }]}
        >
          <ActivityIndicator size={22} color={color} animating={refreshing} hidesWhenStopped={false} />
        </View>
      )}
    </View>
  );
}

const ringSize = 40;

// What moves in the list leaves the layout of the page around it alone.
const apart = { contain: 'strict' } as object;

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden', ...apart },
  ring: {
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    width: ringSize,
    height: ringSize,
    borderRadius: ringSize / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFF',
    boxShadow: '0px 1px 4px rgba(20, 20, 40, 0.25)',
    pointerEvents: 'none',
  },
});
