/** What the content of a notice may say to the app: one of these. */
export interface ContentMessage {
  /** A url that the app is to open. */
  url?: string;
  /** How high the content is. */
  height?: number;
  /** The picture that was tapped. */
  src?: string;
}

/** Reads a message of a notice's content: the first thing that it says, or nothing. Anybody's script may have sent it. */
export function readContentMessage(text: string): ContentMessage {
  let message: Record<string, unknown>;
  try {
    message = Object(JSON.parse(text)) as Record<string, unknown>;
  } catch {
    return {};
  }
  if ('url' in message) return typeof message['url'] === 'string' ? { url: message['url'] } : {};
  if ('height' in message) {
    const height = Number(message['height']);
    return Number.isFinite(height) && height > 0 ? { height } : {};
  }
  // Any other url could name a file of the app's own.
  const { src } = message;
  return typeof src === 'string' && /^(https?:\/\/|data:image\/)/.test(src) ? { src } : {};
}
