import { useRef, type RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { rnLog } from '../../platform/log';
import type { WebNavigation, WebViewHandle, WebViewProps } from '../../platform/webView';
import { grey, IconButton, PageView, useTheme } from '../../ui';
import { pageTexts } from './texts';

interface WebPageProps extends Pick<WebViewProps, 'source' | 'isPrivate' | 'capturable' | 'onMessage'> {
  /** Where the web view can go, from its latest navigation event. */
  canGoBack: boolean;
  canGoForward: boolean;
  onNavigation: (navigation: WebNavigation) => void;
  /** Loads a page that failed once more, where a reload won't do: it repeats what a form has sent. */
  onTryAgain?: () => void;
  barHeight: number;
  /** Of a button that leads nowhere. */
  idleColor: string;
  /** The area of the page alone, for a picture of it. */
  area?: RefObject<View | null>;
}

/** A page of the web above a bar that leads back and forward through its history. */
export function WebPage(props: WebPageProps) {
  const { canGoBack, canGoForward, onNavigation, barHeight, idleColor, area, ...page } = props;
  const { themeColor, language } = useTheme();
  const view = useRef<WebViewHandle>(null);
  const texts = pageTexts[language];
  const look = (active: boolean) => ({ size: 28, color: grey.white, disabled: !active, disabledColor: idleColor });
  return (
    <View style={styles.whole}>
      <View ref={area} collapsable={false} style={styles.page}>
        <PageView
          {...page}
          ref={view}
          opensApps
          onNavigation={(navigation) => {
            rnLog('state', navigation);
            onNavigation(navigation);
          }}
          shouldLoad={(request) => {
            rnLog('onShouldStartLoadWithRequest', request);
            return true;
          }}
          style={styles.page}
        />
      </View>
      <View style={[styles.bar, { height: barHeight, backgroundColor: themeColor }]}>
        <IconButton
          name="chevron-back"
          label={texts.previousPage}
          onPress={() => view.current?.goBack()}
          {...look(canGoBack)}
        />
        <IconButton
          name="chevron-forward"
          label={texts.nextPage}
          onPress={() => view.current?.goForward()}
          {...look(canGoForward)}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1, backgroundColor: grey.white },
  page: { flex: 1, backgroundColor: grey.white },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
});
