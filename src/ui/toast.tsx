import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { AccessibilityInfo, StyleSheet, View, type ViewProps } from 'react-native';
import { listeners } from '../lib/listeners';
import { Glyph, type GlyphName } from './Glyph';
import { openLayer } from './layers';
import { useInsets } from './Portal';
import { grey, radius, shadow, space, typography } from './scale';
import { Text } from './Text';

export type ToastKind = 'success' | 'error' | 'info';

export interface ToastOptions {
  kind: ToastKind;
  /** A line above the text. */
  title?: string;
  text: string;
  /** How long it stays, in milliseconds. */
  duration?: number;
  onShow?: () => void;
  /** Runs when it has gone, also when a newer toast has taken its place. */
  onHide?: () => void;
}

let hideCurrent: () => void = () => undefined;

/** A short notice at the bottom that asks for nothing, from anywhere in the code. A newer one takes its place. */
export function showToast({ kind, title, text, duration = 2500, onShow, onHide }: ToastOptions): void {
  hideCurrent();
  const hide = () => {
    clearTimeout(timer);
    layer.close();
    if (hideCurrent === hide) hideCurrent = () => undefined;
  };
  const layer = openLayer(
    { level: 'toast', place: 'bottom', ...(onShow && { onShown: onShow }), ...(onHide && { onGone: onHide }) },
    <Toast kind={kind} title={title} text={text} />,
  );
  const timer = setTimeout(hide, duration);
  hideCurrent = hide;
  AccessibilityInfo.announceForAccessibility(title ? `${title}. ${text}` : text);
}

let floor: View | null = null;
const floorMoves = listeners<void>();

interface ToastFloorProps extends ViewProps {
  /** No other screen covers the view's own. */
  isOnTop: boolean;
}

/** What a screen keeps along its lower edge: toasts stand above it, wherever it moves. */
export function ToastFloor({ isOnTop, ...props }: ToastFloorProps) {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    if (!isOnTop) return undefined;
    floor = view.current;
    return () => {
      floor = null;
      floorMoves.emit();
    };
  }, [isOnTop]);
  // A browser reports no layout that only moves a view.
  useEffect(() => floorMoves.emit());
  return <View ref={view} collapsable={false} {...props} onLayout={() => floorMoves.emit()} />;
}

/** How far the floor reaches up in a view that fills the window; 0 without one. */
function useFloorHeight() {
  const window = useRef<View>(null);
  const [height, setHeight] = useState(0);
  useLayoutEffect(() => {
    const measure = () => {
      const measured = floor;
      if (!measured) return setHeight(0);
      measured.measureInWindow((_x, top) =>
        window.current?.measureInWindow((_left, y, _width, full) => floor === measured && setHeight(y + full - top)),
      );
    };
    measure();
    return floorMoves.add(measure);
  }, []);
  return { window, height };
}

const look: Record<ToastKind, { glyph: GlyphName; color: string }> = {
  success: { glyph: 'checkmark-circle', color: '#7bdc8a' },
  error: { glyph: 'alert-circle', color: '#ff9a94' },
  info: { glyph: 'information-circle', color: '#9cc5ff' },
};

function Toast({ kind, title, text }: { kind: ToastKind; title: string | undefined; text: string }) {
  const { bottom } = useInsets();
  const { window, height } = useFloorHeight();
  return (
    <View ref={window} collapsable={false} style={styles.window}>
      <View role="status" style={[styles.toast, { marginBottom: height > 0 ? height + space.s : bottom + space.xxl }]}>
        <Glyph name={look[kind].glyph} size={22} color={look[kind].color} />
        <View style={styles.lines}>
          {title && <Text style={styles.title}>{title}</Text>}
          <Text style={styles.text}>{text}</Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'none' },
  toast: {
    alignSelf: 'center',
    maxWidth: 420,
    marginHorizontal: space.l,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingVertical: space.m,
    paddingHorizontal: space.l,
    borderRadius: radius.m,
    backgroundColor: 'rgba(38, 38, 44, 0.95)',
    ...shadow.floating,
  },
  lines: { flexShrink: 1 },
  title: { ...typography.body, fontWeight: '700', color: grey.white },
  text: { ...typography.body, color: grey.white },
});
