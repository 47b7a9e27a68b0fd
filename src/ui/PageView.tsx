import { type RefObject, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { WebView, type WebViewHandle, type WebViewProps } from '../platform/webView';
import { LoadFailure } from './LoadFailure';
import { grey } from './scale';

interface PageViewProps extends Omit<WebViewProps, 'renderFailure' | 'ref'> {
  /** Loads a page that failed once more, where a reload won't do: it repeats what a form has sent. */
  onTryAgain?: () => void;
  /** The page stands on black. */
  dark?: boolean;
  /** Where the failure stands, when not all of the view can be seen. */
  failureStyle?: StyleProp<ViewStyle>;
  ref?: RefObject<WebViewHandle | null>;
}

/** A page of the web. One that can't be loaded says so, and can be tried again. */
export function PageView({ onTryAgain, dark = false, failureStyle, ref, ...page }: PageViewProps) {
  const own = useRef<WebViewHandle>(null);
  const view = ref ?? own;
  return (
    <WebView
      {...page}
      ref={view}
      renderFailure={() => (
        <View style={[styles.failure, dark && styles.dark, failureStyle]}>
          <LoadFailure what="page" dark={dark} onRetry={onTryAgain ?? (() => view.current?.reload())} />
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  failure: { ...StyleSheet.absoluteFill, backgroundColor: grey.white },
  dark: { backgroundColor: '#000' },
});
