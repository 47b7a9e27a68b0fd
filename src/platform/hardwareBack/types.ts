export interface HardwareBack {
  /** The handler added last is asked first; one that answers true consumes the key. */
  onPress(handler: () => boolean): () => void;
}
