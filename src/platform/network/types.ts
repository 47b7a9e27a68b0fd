export interface Network {
  /** The phone knows that it has no connection at all: what is sent now goes nowhere. */
  isOffline(): boolean;
}
