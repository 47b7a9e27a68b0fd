export interface TileImageProps {
  uri: string;
  /** Of the tile inside its border, where that is known. */
  width?: number | '100%';
  height?: number | '100%';
}
