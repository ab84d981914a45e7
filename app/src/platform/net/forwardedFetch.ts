/** Where the server that serves the app passes a call on to `address`. */
export const forwardPath = (address: string) => {
  const { protocol, host, pathname, search } = new URL(address);
  return `/forward/${protocol.slice(0, -1)}/${host}${pathname}${search}`;
};

/** One exchange in a browser. The forwarder renames `location`, so the browser follows no redirect by itself. */
export const forwardedFetch = async (request: Request, signal: AbortSignal): Promise<Response> => {
  const body = await request.arrayBuffer();
  return fetch(forwardPath(request.url), {
    method: request.method,
    headers: request.headers,
    signal,
    ...(body.byteLength > 0 ? { body } : {}),
  });
};

/** A short text from a page that may be closing: it goes out without waiting for anything, and outlives the page. */
export const partingFetch = ({ url, method, headers, signal }: Request, body: string): Promise<Response> =>
  fetch(forwardPath(url), { method, headers, signal, body, keepalive: true });
