import type { PDFPageProxy } from 'pdfjs-dist';
import { useEffect, useRef, useState } from 'react';
import { Pressable, View } from 'react-native';

interface Link {
  url: string;
  left: number;
  top: number;
  width: number;
  height: number;
}

interface PdfPageProps {
  page: PDFPageProxy;
  width: number;
  height: number;
  onLink: (url: string) => void;
}

/** One page, rendered at the display's pixel ratio, with tappable links. */
export function PdfPage({ page, width, height, onLink }: PdfPageProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const [links, setLinks] = useState<Link[]>([]);

  useEffect(() => {
    const scale = width / page.getViewport({ scale: 1 }).width;
    const sharp = page.getViewport({ scale: scale * window.devicePixelRatio });
    Object.assign(canvas.current!, { width: sharp.width, height: sharp.height });
    const task = page.render({ canvasContext: canvas.current!.getContext('2d')!, viewport: sharp });
    task.promise.catch(() => undefined); // a page that closes cancels its render
    return () => task.cancel();
  }, [page, width]);

  useEffect(() => {
    let shown = true;
    const viewport = page.getViewport({ scale: width / page.getViewport({ scale: 1 }).width });
    void page.getAnnotations().then((annotations) => {
      if (shown) setLinks(annotations.filter(({ url }) => url).map(({ url, rect }) => linkAt(url, rect)));
    });
    const linkAt = (url: string, rect: number[]): Link => {
      const [x1, y1, x2, y2] = viewport.convertToViewportRectangle(rect) as [number, number, number, number];
      return {
        url,
        left: Math.min(x1, x2),
        top: Math.min(y1, y2),
        width: Math.abs(x2 - x1),
        height: Math.abs(y2 - y1),
      };
    };
    return () => {
      shown = false;
    };
  }, [page, width]);

  return (
    <View style={{ width, height }}>
      <canvas ref={canvas} style={{ width, height }} />
      {links.map(({ url, ...place }, index) => (
        <Pressable
          key={index}
          role="link"
          aria-label={url}
          onPress={() => onLink(url)}
          style={[{ position: 'absolute' }, place]}
        />
      ))}
    </View>
  );
}
