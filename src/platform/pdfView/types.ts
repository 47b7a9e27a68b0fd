import type { StyleProp, ViewStyle } from 'react-native';

/** A PDF document, its pages below each other and as wide as the view. */
export interface PdfViewProps {
  /** A local or remote URI. */
  source: string;
  onProgress?: () => void;
  onLoad: (pages: number) => void;
  /** Another page is in front; the first one is 1. */
  onPage: (page: number) => void;
  onError: (message: string) => void;
  /** A link in the document was tapped; nothing happens by itself. */
  onLink: (url: string) => void;
  style?: StyleProp<ViewStyle>;
}
