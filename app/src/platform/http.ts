import { CapacitorHttp } from "@capacitor/core";
import { fromBase64 } from "./base64";
import { isPhone } from "./phone";

/**
 * A `fetch` that reaches every server. The platform, the brand backend and the devices send no CORS
 * headers: on the phone the call goes out natively, in a browser through the server that serves the app.
 */
export const serverFetch: typeof fetch = async (input, init) => {
  const request = new Request(input, { credentials: "omit", ...init });
  return isPhone ? nativeFetch(request) : forwardedFetch(request);
};

const forwardPath = (address: URL) =>
  `/forward/${address.protocol.slice(0, -1)}/${address.host}${address.pathname}${address.search}`;

const forwardedFetch = async (request: Request) => {
  const body =
    request.method === "GET" || request.method === "HEAD" ? undefined : await request.arrayBuffer();
  return fetch(forwardPath(new URL(request.url)), {
    method: request.method,
    headers: request.headers,
    signal: request.signal,
    redirect: request.redirect,
    ...(body?.byteLength ? { body } : {}),
  });
};

const withoutBody = new Set([204, 205, 304]);

/** Bytes come as base64, which costs more: only who accepts pictures, sound or files gets them. */
const bytesWanted = /^(image|audio|video|application\/octet-stream)\b/;

const nativeFetch = async (request: Request) => {
  const aborted = new Promise<never>((_, reject) => {
    const stop = () => reject(request.signal.reason as Error);
    if (request.signal.aborted) stop();
    else request.signal.addEventListener("abort", stop, { once: true });
  });
  const body = await request.text();
  const wantsBytes = bytesWanted.test(request.headers.get("accept") ?? "");
  const reply = await Promise.race([
    aborted,
    CapacitorHttp.request({
      url: request.url,
      method: request.method,
      headers: Object.fromEntries(request.headers),
      responseType: wantsBytes ? "arraybuffer" : "text",
      disableRedirects: request.redirect === "manual",
      ...(body ? { data: body } : {}),
    }),
  ]);
  const text = typeof reply.data === "string" ? reply.data : JSON.stringify(reply.data ?? "");
  // What a failure has to say is text all the same.
  const content = wantsBytes && reply.status < 400 ? fromBase64(text) : text;
  return new Response(withoutBody.has(reply.status) ? null : content, {
    status: reply.status,
    headers: reply.headers,
  });
};
