export interface DocumentViewer {
  /**
   * Shows a local document in what the phone has for its kind: the system's preview on iOS, another app on Android.
   * Rejects when nothing on the phone opens it.
   */
  open(file: string): Promise<void>;
}
