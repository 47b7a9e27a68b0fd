export interface FutchOptions {
  method?: string;
  headers?: Record<string, string>;
  body?: string | FormData | Blob;
}

/**
 * A request that tells how far its upload has come. It resolves with the finished request whatever its status, and
 * rejects only when there was no answer.
 */
export function Futch(
  address: string,
  { method = 'GET', headers = {}, body }: FutchOptions = {},
  onProgress?: (progress: { loaded: number; total: number }) => void,
): Promise<XMLHttpRequest> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open(method, address);
    Object.entries(headers).forEach(([name, value]) => request.setRequestHeader(name, value));
    request.onload = () => resolve(request);
    request.onerror = () => reject(new Error('The request got no answer.'));
    request.ontimeout = request.onerror;
    if (onProgress) request.upload.onprogress = ({ loaded, total }) => onProgress({ loaded, total });
    request.send(body ?? null);
  });
}
