export interface HardwareBack {
  /** The handler added last runs first; one that returns true consumes the press. */
  onPress(handler: () => boolean): () => void;
}
