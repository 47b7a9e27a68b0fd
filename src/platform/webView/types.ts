import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** A page to open, by GET unless it says otherwise; or HTML that is shown as it is. */
export type WebSource =
  { url: string; method?: 'POST'; headers?: Record<string, string>; body?: string } | { html: string };

/** Where the web view is, each time a load begins or ends. */
export interface WebNavigation {
  url: string;
  title: string;
  loading: boolean;
  canGoBack: boolean;
  canGoForward: boolean;
}

/** The page wants to go somewhere. */
export interface WebRequest {
  url: string;
  /** Only a frame inside the page goes there, such as a video's. */
  embedded: boolean;
}

/** What a page said by `window.ReactNativeWebView.postMessage(text)`. */
export interface WebMessage {
  text: string;
  /** The url of the page that said it, on some phones without its path; no web url for plain HTML. */
  url: string;
}

export interface WebViewHandle {
  goBack(): void;
  goForward(): void;
  reload(): void;
}

/**
 * Shows a page of the web, or HTML that came from outside. Neither reaches anything of the app: what they have to say
 * arrives as a message. HTML leaves nothing behind on the phone.
 */
export interface WebViewProps {
  source: WebSource;
  /** Nothing that the page stores outlives the view. */
  isPrivate?: boolean;
  /** Off for a view that is as high as its content, inside something that scrolls. */
  scrolls?: boolean;
  /** The view can be captured as a picture, on Android at the price of slower drawing. */
  capturable?: boolean;
  onNavigation?: (navigation: WebNavigation) => void;
  onMessage?: (message: WebMessage) => void;
  /** Answers whether the web view goes where the page wants; it does when this is absent. */
  shouldLoad?: (request: WebRequest) => boolean;
  /** Stands in the place of a page that can't be loaded. */
  renderFailure?: () => ReactNode;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<WebViewHandle>;
}
