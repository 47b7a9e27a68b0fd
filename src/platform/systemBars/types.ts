export interface SystemBarsReport {
  statusBar: boolean;
  navigationBar: boolean;
}

/** Android's status and navigation bars; on iOS nothing is reported and nothing changes. */
export interface SystemBars {
  onChange(listener: (shown: SystemBarsReport) => void): () => void;
  setMode(mode: 'Normal' | 'FullSticky'): void;
}
