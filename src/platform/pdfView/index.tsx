import Pdf from 'react-native-pdf';
import type { PdfViewProps } from './types';

export type * from './types';

const fitWidth = 0;

export function PdfView({ source, onProgress, onLoad, onPage, onError, onLink, style }: PdfViewProps) {
  return (
    <Pdf
      source={{ uri: source }}
      fitPolicy={fitWidth}
      trustAllCerts={false}
      onLoadProgress={() => onProgress?.()}
      onLoadComplete={(pages) => onLoad(pages)}
      onPageChanged={(page) => onPage(page)}
      onError={(error) => onError(String(error))}
      onPressLink={onLink}
      style={style}
    />
  );
}
