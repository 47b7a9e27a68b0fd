import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { playedSystem } from '../browserSetup';
import { fullPull, listenToPulls } from './listenToPulls';
import type { PullLook, PullToRefreshProps } from './types';

export type * from './types';

/** A list's `refreshControl`: pulled down at its top, the list is fetched again. */
export function PullToRefresh({ refreshing, onRefresh, color, children, style, ...look }: PullToRefreshProps) {
  const frame = useRef<View>(null);
  const latest = useRef(onRefresh);
  const [pulled, setPulled] = useState(0);
  useEffect(() => {
    latest.current = onRefresh;
  });
  useEffect(() => listenToPulls(frame.current as unknown as HTMLElement, setPulled, () => latest.current()), []);
  const distance = refreshing ? fullPull : pulled;
  const { title, titleColor = color }: PullLook = playedSystem === 'ios' ? look : {};
  const { colors, progressBackgroundColor = '#FFF' }: PullLook = playedSystem === 'android' ? look : {};
  return (
    <View ref={frame} style={[style, styles.frame]}>
      {children}
      {distance > 0 && (
        <View
          role="progressbar"
          style={[styles.indicator, { opacity: distance / fullPull, transform: [{ translateY: distance - ringSize }] }]}
        >
          <View style={[styles.ring, { backgroundColor: progressBackgroundColor }]}>
            <ActivityIndicator size={22} color={colors?.[0] ?? color} animating={refreshing} hidesWhenStopped={false} />
          </View>
          {title ? <Text style={[styles.title, { color: titleColor }]}>{title}</Text> : null}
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
  indicator: { position: 'absolute', top: 0, alignSelf: 'center', alignItems: 'center', gap: 4, pointerEvents: 'none' },
  title: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 8, fontSize: 12, backgroundColor: '#FFF' },
  ring: {
    width: ringSize,
    height: ringSize,
    borderRadius: ringSize / 2,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0px 1px 4px rgba(20, 20, 40, 0.25)',
  },
});
