import { useEffect, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { FrameEvent } from './framePage';
import type { WebViewProps } from './types';
import { usePages } from './usePages';

export type * from './types';

/**
 * A sandboxed iframe. The app can't look into it either, so it fetches same-origin pages itself and injects the script
 * that reports navigation and messages as a native web view does. Other pages are only displayed.
 */
export function WebView(props: WebViewProps) {
  const { source, label, scrolls = true, onMessage, onScroll, renderFailure, ref, style } = props;
  const { shown, loading, finish, move, navigate } = usePages(source, props);
  const page = shown?.page;
  const frame = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(ref, () => ({ goBack: () => move(-1), goForward: () => move(1), reload: () => move(0) }));

  const onFrameEvent = useRef<(event: FrameEvent) => void>(undefined);
  useEffect(() => {
    onFrameEvent.current = (event) => {
      if ('text' in event) onMessage?.({ text: event.text, url: page?.url ?? '' });
      else if ('url' in event) navigate(event);
      else onScroll?.(event);
    };
  });
  useLayoutEffect(() => {
    // A page connects before it can load anything else into its frame; nobody after it is let in.
    const connect = ({ source: sender, data, ports: [port] }: MessageEvent) => {
      if (!port || data !== 'connect' || sender !== frame.current?.contentWindow) return;
      window.removeEventListener('message', connect);
      port.onmessage = ({ data: event }: MessageEvent<FrameEvent>) => onFrameEvent.current?.(event);
    };
    window.addEventListener('message', connect);
    return () => window.removeEventListener('message', connect);
  }, [shown?.load]);

  return (
    <View style={[styles.view, style]}>
      {page && (
        <iframe
          key={shown.load}
          ref={frame}
          title={label || page.title || page.url}
          sandbox={'html' in source ? 'allow-scripts' : 'allow-scripts allow-forms allow-popups'}
          {...(page.document === undefined ? { src: page.url } : { srcDoc: page.document })}
          allow={props.autoplays ? 'autoplay' : undefined}
          scrolling={scrolls ? 'auto' : 'no'}
          onLoad={() => finish(page)}
          style={{ flexGrow: 1, border: 0 }}
        />
      )}
      {page === null && renderFailure?.()}
      {loading && (
        <View style={styles.loading}>
          <ActivityIndicator color="#a3a3a9" />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flexGrow: 1 },
  loading: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
});
