import type { PDFPageProxy } from 'pdfjs-dist';
import { useEffect, useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import { openPdf } from './openPdf';
import { PdfPage } from './PdfPage';
import type { PdfViewProps } from './types';

export type * from './types';

/** Between two pages. */
const gap = 10;

export function PdfView({ source, onLink, style, ...events }: PdfViewProps) {
  const [pages, setPages] = useState<PDFPageProxy[]>([]);
  const [width, setWidth] = useState(0);
  const latest = useRef({ ...events, page: 0 });
  useEffect(() => {
    latest.current = { ...events, page: latest.current.page };
  });

  useEffect(() => {
    const document = openPdf(source, () => latest.current.onProgress?.());
    document.pages.then(
      (loaded) => {
        setPages(loaded);
        latest.current.onLoad(loaded.length);
      },
      (error) => latest.current.onError(String(error)),
    );
    return document.close;
  }, [source]);

  const heightOf = (page: PDFPageProxy) => {
    const { width: pageWidth, height } = page.getViewport({ scale: 1 });
    return (width * height) / pageWidth;
  };

  /** The page in front is the one in the middle of the view. */
  const trackPage = (middle: number) => {
    let bottom = 0;
    const index = pages.findIndex((page) => (bottom += heightOf(page) + gap) > middle);
    const page = (index < 0 ? pages.length - 1 : index) + 1;
    if (page === latest.current.page) return;
    latest.current.page = page;
    latest.current.onPage(page);
  };

  return (
    <ScrollView
      style={style}
      contentContainerStyle={{ gap }}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      scrollEventThrottle={50}
      onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) =>
        trackPage(contentOffset.y + layoutMeasurement.height / 2)
      }
    >
      {width > 0 &&
        pages.map((page) => (
          <PdfPage key={page.pageNumber} page={page} width={width} height={heightOf(page)} onLink={onLink} />
        ))}
    </ScrollView>
  );
}
