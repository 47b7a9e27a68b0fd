import { useImperativeHandle, useRef, useState, type ReactElement } from 'react';
import { WebView as PhoneWebView, type WebViewProps as PhoneProps } from 'react-native-webview';
import { links } from '../links';
import type { WebSource, WebViewProps } from './types';

export type * from './types';

/** HTML from outside: it may run its scripts, and has nothing to remember and nothing to share. */
const forHtml: PhoneProps = {
  incognito: true,
  cacheEnabled: false,
  cacheMode: 'LOAD_NO_CACHE',
  sharedCookiesEnabled: false,
  thirdPartyCookiesEnabled: false,
};

const forPages: PhoneProps = {
  domStorageEnabled: true,
  javaScriptCanOpenWindowsAutomatically: true,
  sharedCookiesEnabled: true,
  thirdPartyCookiesEnabled: true,
  geolocationEnabled: true,
  pullToRefreshEnabled: true,
  allowsBackForwardNavigationGestures: false,
  allowsLinkPreview: true,
  saveFormDataDisabled: false,
  ignoreSilentHardwareSwitch: true,
};

/** What a web view shows by itself. Any other url, as of a wallet or a telephone, belongs to another app. */
const isPage = (url: string) => /^(https?|about|data|blob):/i.test(url);

function sourceOf(source: WebSource): NonNullable<PhoneProps['source']> {
  if ('html' in source) return source;
  const { url, ...request } = source;
  return { uri: url, ...request };
}

export function WebView(props: WebViewProps) {
  const { source, isPrivate = false, scrolls = true, capturable = false, ref, style } = props;
  const { onNavigation, onMessage, shouldLoad, renderFailure } = props;
  const view = useRef<PhoneWebView>(null);
  useImperativeHandle(ref, () => ({
    goBack: () => view.current?.goBack(),
    goForward: () => view.current?.goForward(),
    reload: () => view.current?.reload(),
  }));

  // The system may end a page's process to save memory. What is left of the view then shows nothing.
  const [life, setLife] = useState(0);
  const startAgain = () => setLife(life + 1);

  return (
    <PhoneWebView
      key={life}
      ref={view}
      source={sourceOf(source)}
      {...('html' in source ? forHtml : { ...forPages, incognito: isPrivate })}
      allowsInlineMediaPlayback
      allowsFullscreenVideo
      mediaPlaybackRequiresUserAction
      scalesPageToFit
      startInLoadingState
      scrollEnabled={scrolls}
      bounces={scrolls}
      androidLayerType={capturable ? 'software' : 'none'}
      // A window of its own would stay unseen: such links go on in this view.
      setSupportMultipleWindows={false}
      onNavigationStateChange={({ url, title, loading, canGoBack, canGoForward }) =>
        onNavigation?.({ url, title, loading, canGoBack, canGoForward })
      }
      {...(onMessage && {
        onMessage: ({ nativeEvent }) => onMessage({ text: nativeEvent.data, url: nativeEvent.url }),
      })}
      // Left to itself the library asks first whether an app is there, and phones answer that for few apps alone.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
        if (shouldLoad && !shouldLoad({ url, embedded: isTopFrame === false })) return false;
        if (!isPage(url)) void links.open(url).catch(() => undefined);
        return isPage(url);
      }}
      {...(renderFailure && { renderError: () => renderFailure() as ReactElement })}
      onContentProcessDidTerminate={() => ('html' in source ? startAgain() : view.current?.reload())}
      onRenderProcessGone={startAgain}
      style={style}
    />
  );
}
