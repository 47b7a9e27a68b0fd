import { useEffect, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { FrameWord } from './framePage';
import type { WebViewProps } from './types';
import { usePages } from './usePages';

export type * from './types';

/**
 * A frame without access to the app around it. The app in turn can look into no frame: it fetches the pages that its own
 * url serves, so that they can be followed and heard like those of a phone's web view. Others only show.
 */
export function WebView(props: WebViewProps) {
  const { source, scrolls = true, onMessage, renderFailure, ref, style } = props;
  const { shown, loading, finish, move, follow } = usePages(source, props);
  const page = shown?.page;
  const frame = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(ref, () => ({ goBack: () => move(-1), goForward: () => move(1), reload: () => move(0) }));

  const hear = useRef<(word: FrameWord) => void>(undefined);
  useEffect(() => {
    hear.current = (word) => {
      if ('text' in word) onMessage?.({ text: word.text, url: page?.url ?? '' });
      else follow(word);
    };
  });
  useLayoutEffect(() => {
    // A page connects before it can load anything else into its frame; nobody after it is let in.
    const connect = ({ source: sender, data, ports: [port] }: MessageEvent) => {
      if (!port || data !== 'connect' || sender !== frame.current?.contentWindow) return;
      window.removeEventListener('message', connect);
      port.onmessage = ({ data: word }: MessageEvent<FrameWord>) => hear.current?.(word);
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
          title={page.title}
          sandbox={'html' in source ? 'allow-scripts' : 'allow-scripts allow-forms allow-popups'}
          {...(page.document === undefined ? { src: page.url } : { srcDoc: page.document })}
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
