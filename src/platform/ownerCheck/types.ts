/** How the phone can recognise its owner, beside the passcode. */
export type BiometryKind = 'face' | 'fingerprint';

/** What stopped the owner's proof, by the names under which the app keeps a text for each. */
export type OwnerCheckError =
  | 'NOT_AVAILABLE'
  | 'NOT_ENROLLED'
  | 'AUTHENTICATION_FAILED'
  | 'AUTHENTICATION_CANCELED'
  | 'FINGERPRINT_ERROR_LOCKOUT'
  | 'FINGERPRINT_ERROR_UNABLE_TO_PROCESS'
  | 'FINGERPRINT_ERROR_TIMEOUT';

export interface OwnerCheck {
  /** The kind of biometry that is set up on the phone; null when there is none. */
  biometry(): Promise<BiometryKind | null>;
  /**
   * Asks the person in front of the phone to prove that it is theirs: by biometry or by the phone's passcode, whichever
   * they like. The system's prompt shows the reason and, on iOS, the label of its cancel button. It never rejects.
   */
  confirm(reason: string, cancelLabel: string): Promise<'passed' | OwnerCheckError>;
}
