/** The address at which the app's own server forwards a call to `address`. */
export const forwardPath = (address: string) => {
  const { protocol, host, pathname, search } = new URL(address);
  return `/forward/${protocol.slice(0, -1)}/${host}${pathname}${search}`;
};

/**
 * One exchange in a browser, which can outlive its page. The forwarder renames `location`, so the browser follows no
 * redirect by itself.
 */
export const forwardedFetch = (
  { url, method, headers, signal }: Request,
  body: string | ArrayBuffer | null,
  keepalive: boolean,
): Promise<Response> => fetch(forwardPath(url), { method, headers, signal, body, keepalive });
