import { useEffect, useRef, useState } from 'react';
import { newestOnly } from '../../lib/newestOnly';
import { links } from '../links';
import { fetchPage, framed, type FramePage, type FrameEvent } from './framePage';
import type { WebSource, WebViewProps } from './types';

interface Shown {
  /** Null when it can't be loaded. */
  page: FramePage | null;
  /** A new one for each load. */
  load: number;
}

const isWebUrl = (url: string) => /^https?:/i.test(url);

const pageOf = async (source: WebSource): Promise<FramePage | null> =>
  'html' in source ? { url: 'about:blank', title: '', document: framed(source.html) } : fetchPage(source);

/** The pages that a web view has been on, and the one that it is on now. */
export function usePages(
  source: WebSource,
  { onNavigation, shouldLoad, opensApps }: Pick<WebViewProps, 'onNavigation' | 'shouldLoad' | 'opensApps'>,
) {
  const [shown, setShown] = useState<Shown>();
  const [loading, setLoading] = useState(true);
  const [loads] = useState(newestOnly);
  const visited = useRef({ pages: [] as WebSource[], at: 0 });

  const reportNavigation = (url: string, title: string, isLoading: boolean) => {
    const { pages, at } = visited.current;
    onNavigation?.({ url, title, loading: isLoading, canGoBack: at > 0, canGoForward: at < pages.length - 1 });
  };

  const openVisited = async (at: number) => {
    const { pages } = visited.current;
    const wanted = pages[at];
    if (!wanted) return;
    visited.current.at = at;
    const isNewest = loads.begin();
    setLoading(true);
    if ('url' in wanted) reportNavigation(wanted.url, '', true);
    const page = await pageOf(wanted);
    if (!isNewest()) return;
    if (page && 'url' in wanted && page.url !== wanted.url) pages[at] = { url: page.url };
    if (!page) setLoading(false);
    setShown((before) => ({ page, load: (before?.load ?? 0) + 1 }));
  };

  const first = 'html' in source ? source.html : JSON.stringify(source);
  useEffect(() => {
    visited.current = { pages: [source], at: 0 };
    void openVisited(0);
    return () => loads.dropAll();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- another source starts anew, another handler doesn't
  }, [first]);

  return {
    shown,
    loading,
    /** The iframe's load event. */
    finish(page: FramePage) {
      setLoading(false);
      if ('url' in (visited.current.pages[visited.current.at] ?? {})) reportNavigation(page.url, page.title, false);
    },
    /** Back by -1, forward by 1; 0 loads the page again. */
    move: (steps: number) => void openVisited(visited.current.at + steps),
    /** A link or a form of the page leads somewhere: another page, or another app. */
    navigate(request: Extract<FrameEvent, { url: string }>) {
      if (shouldLoad && !shouldLoad({ url: request.url, embedded: false })) return;
      if (!isWebUrl(request.url)) {
        if (opensApps) void links.open(request.url).catch(() => undefined);
        return;
      }
      const { pages, at } = visited.current;
      pages.splice(at + 1, pages.length, request);
      void openVisited(at + 1);
    },
  };
}
