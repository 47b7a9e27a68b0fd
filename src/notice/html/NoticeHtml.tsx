import { useMemo } from 'react';
import { rnLog } from '../../platform/log';
import { WebView, type WebMessage, type WebRequest } from '../../platform/webView';
import type { RootAccess } from '../../shell';
import { askToContact } from '../../viewers';
import { noticeDocument, type NoticeContent } from './noticeDocument';
import { openLink, openOutside } from './openLink';
import { readContentMessage } from './readContentMessage';

interface NoticeHtmlProps extends NoticeContent {
  app: RootAccess;
  /** For screen readers. */
  label: string;
  /** How high the content is, in points. Together with `onPicture` it makes this a part of a page that scrolls. */
  onHeight?: (height: number) => void;
  /** A picture was tapped. */
  onPicture?: (url: string) => void;
}

/**
 * A notice's content as a web page: as high as its parent makes it, or over the whole screen. It reaches the app through
 * the few messages below and through nothing else. Its web links open in the browser, its telephone numbers and mail
 * addresses after a question, and no other app opens.
 */
export function NoticeHtml({ app, label, title, content, fontSize, onHeight, onPicture }: NoticeHtmlProps) {
  const place = onHeight ? 'page' : 'fullScreen';
  const { screenWidth } = app.state;
  const html = useMemo(
    () => noticeDocument(place, { title, content, fontSize }, screenWidth),
    [place, title, content, fontSize, screenWidth],
  );

  const onMessage = ({ text }: WebMessage) => {
    const { url, height, src } = readContentMessage(text);
    if (url !== undefined) void openLink(app, url);
    else if (height !== undefined) {
      rnLog('AdjustWebViewHeight', height);
      onHeight?.(height);
    } else if (src !== undefined) onPicture?.(src);
  };

  const shouldLoad = ({ url, embedded }: WebRequest) => {
    if (embedded) return true;
    askToContact(url, app.state.language);
    if (!/^https?:\/\//.test(url)) return true;
    openOutside(url);
    return false;
  };

  return (
    <WebView
      source={{ html }}
      label={label}
      scrolls={place === 'fullScreen'}
      onMessage={onMessage}
      shouldLoad={shouldLoad}
      style={{ flex: 1, backgroundColor: 'transparent' }}
    />
  );
}
