import { forwardedFetch } from "./forwardedFetch";
import { nativeFetch } from "./nativeFetch";
import { isPhone } from "../phone";

const redirects = new Set([301, 302, 303, 307, 308]);
const mostRedirects = 5;

let isClosing = false;
globalThis.addEventListener?.("pagehide", () => (isClosing = true));
globalThis.addEventListener?.("pageshow", () => (isClosing = false));

/** A browser cuts the calls of a page that closes, such as the release of a held button. It spares a few short ones. */
const isParting = (body: unknown): boolean =>
  typeof body === "string" && body.length < 500 && (isClosing || globalThis.document?.hidden);

/**
 * A `fetch` that reaches every server. The platform, the brand backend and the devices send no CORS headers: on the
 * phone the call is sent natively, in a browser through the app's own server.
 *
 * Scripts have no access to cookies, so a device's cookie arrives as `x-device-set-cookie` and is sent as
 * `x-device-cookie`; `x-user-agent` likewise sets the user agent on the phone. With `redirect: "manual"` a redirect is
 * a reply like any other, with its status.
 */
export const serverFetch: typeof fetch = async (input, init) => {
  // If a server's address isn't configured, only a path is left: it would send the token to the app's own server.
  if (typeof input === "string" && !URL.canParse(input)) throw new TypeError(`No server is named: ${input}`);
  let request = new Request(input, { credentials: "omit", ...init });
  for (let followed = 0; ; followed++) {
    // Reading the text from the request is asynchronous, and would wait until the page has drawn the tap.
    const text = followed === 0 && typeof init?.body === "string" ? init.body : undefined;
    const body = text ?? (request.body ? await request.clone().arrayBuffer() : null);
    const reply = await (isPhone
      ? nativeFetch(request, body)
      : forwardedFetch(request, body, isParting(text)));
    const location = redirects.has(reply.status) ? reply.headers.get("x-forwarded-location") : null;
    // The reply has the address of its server, not of the forwarder: the relative addresses in a playlist depend on it.
    if (location === null || request.redirect === "manual")
      return Object.defineProperty(reply, "url", { value: request.url });
    if (request.redirect === "error" || followed === mostRedirects) throw new TypeError("Redirect refused");
    request = await redirected(request, reply.status, new URL(location, request.url));
  }
};

const redirected = async (request: Request, status: number, target: URL) => {
  const isSameServer = target.origin === new URL(request.url).origin;
  const keepsBody = status >= 307 && request.body !== null;
  // Passwords and tokens are for the server that they were sent to.
  if (!/^https?:$/.test(target.protocol) || (keepsBody && !isSameServer))
    throw new TypeError("Redirect refused");
  return new Request(target, {
    method: status >= 307 || request.method === "HEAD" ? request.method : "GET",
    headers: isSameServer ? request.headers : { accept: request.headers.get("accept") ?? "*/*" },
    signal: request.signal,
    ...(keepsBody ? { body: await request.arrayBuffer() } : {}),
  });
};
