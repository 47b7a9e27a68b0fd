import type { ImageProps } from 'expo-image';

export interface TileImageProps {
  uri: string;
  /** Of the tile inside its border, where that is known. */
  width?: number | '100%';
  height?: number | '100%';
  fit?: 'cover' | 'contain';
  /** What it shows, for screen readers; nothing for mere decoration. */
  label?: string | undefined;
  /** On a phone it fades in. */
  fades?: boolean;
  onLoad?: () => void;
}

/** A photo that is fitted into a size, inside something that can draw it larger. */
export interface FittedPhotoProps {
  source: ImageProps['source'];
  size: { width: number; height: number };
  /** It is drawn larger than its size, and needs the pixels for that. */
  enlarged: boolean;
  onLoad: () => void;
  /** It, or more pixels of it, couldn't be had. */
  onError: () => void;
}
