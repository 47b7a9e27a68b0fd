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
