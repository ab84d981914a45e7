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
 * A `fetch` that reaches every server. The platform, the brand backend and the devices send no CORS
 * headers: on the phone the call goes out natively, in a browser through the server that serves the app.
 *
 * A page may not touch cookies, so a device's own comes as `x-device-set-cookie` and goes back as
 * `x-device-cookie`; `x-user-agent` likewise names the caller on the phone.
 * With `redirect: "manual"` a redirect is a reply like any other, with its status.
 */
export const serverFetch: typeof fetch = async (input, init) => {
  // An address that nobody has set leaves a bare path: it would lead to the app's own server, with the token.
  if (typeof input === "string" && !URL.canParse(input)) throw new TypeError(`No server is named: ${input}`);
  let request = new Request(input, { credentials: "omit", ...init });
  for (let followed = 0; ; followed++) {
    // Read from the request, a text would wait until the page has drawn the tap that sends it.
    const text = followed === 0 && typeof init?.body === "string" ? init.body : undefined;
    const body = text ?? (request.body ? await request.clone().arrayBuffer() : null);
    const reply = await (isPhone
      ? nativeFetch(request, body)
      : forwardedFetch(request, body, isParting(text)));
    const location = redirects.has(reply.status) ? reply.headers.get("x-forwarded-location") : null;
    // The reply names the server that gave it, not the detour: a playlist's addresses count from there.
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
