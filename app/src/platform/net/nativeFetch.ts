import { CapacitorHttp, type HttpResponse } from "@capacitor/core";
import { fromBase64, toBase64 } from "../files/base64";
import { isLocalHost } from "./localNetwork";

/**
 * Without these the phone goes on alone after we have given up: a command that was told to have failed would switch
 * something as soon as its device is back, and calls that nobody answers would pile up. The longest answer that is
 * waited for is a panel's backup, of three minutes.
 */
const patienceWith = (isDevice: boolean) => ({
  connectTimeout: isDevice ? 3000 : 15_000,
  readTimeout: 240_000,
});

/** Headers travel under the names that the forwarder gives them in a browser. Without a new name one is dropped. */
const renamed = (headers: Iterable<[string, string]>, names: Readonly<Record<string, string | false>>) =>
  Array.from(headers).flatMap(([name, value]): [string, string][] => {
    const newName = names[name.toLowerCase()] ?? name;
    return newName ? [[newName, value]] : [];
  });

/** The phone doesn't pass on the words of the status line. They are shown where a failure has no others. */
const statusTexts: Readonly<Record<number, string>> = {
  200: "OK",
  301: "Moved Permanently",
  302: "Found",
  303: "See Other",
  307: "Temporary Redirect",
  308: "Permanent Redirect",
  400: "Bad Request",
  401: "Unauthorized",
  403: "Forbidden",
  404: "Not Found",
  405: "Method Not Allowed",
  408: "Request Timeout",
  409: "Conflict",
  413: "Payload Too Large",
  429: "Too Many Requests",
  500: "Internal Server Error",
  501: "Not Implemented",
  502: "Bad Gateway",
  503: "Service Unavailable",
  504: "Gateway Timeout",
};

const withoutBody = new Set([204, 205, 304]);

const isJson = (headers: Headers) => headers.get("content-type")?.includes("application/json") === true;

/** One exchange by the phone's own HTTP, which follows no redirect. Fails as `fetch` does. */
export const nativeFetch = async (
  request: Request,
  content: string | ArrayBuffer | null,
): Promise<Response> => {
  const { signal } = request;
  const body =
    typeof content === "string" ? new TextEncoder().encode(content) : new Uint8Array(content ?? []);
  const headers = new Headers(request.headers);
  // Without a type the phone sends no body at all.
  if (body.length > 0 && !headers.has("content-type"))
    headers.set("content-type", "application/octet-stream");

  // Only those of the local network keep a session by a cookie.
  const isDevice = isLocalHost(new URL(request.url).hostname);
  signal.throwIfAborted();
  const reply = await new Promise<HttpResponse>((resolve, reject) => {
    const stop = () => reject(signal.reason as Error);
    signal.addEventListener("abort", stop);
    void CapacitorHttp.request({
      url: request.url,
      method: request.method,
      headers: Object.fromEntries(
        renamed(headers, { "x-device-cookie": isDevice && "cookie", "x-user-agent": "user-agent" }),
      ),
      responseType: "arraybuffer",
      disableRedirects: true,
      ...patienceWith(isDevice),
      ...dataOf(body, headers),
    })
      .then(resolve, (cause: unknown) => reject(new TypeError("Failed to fetch", { cause })))
      .finally(() => signal.removeEventListener("abort", stop));
  });
  return responseOf(reply, isDevice);
};

const dataOf = (body: Uint8Array, headers: Headers) => {
  if (body.length === 0) return {};
  return isJson(headers)
    ? { data: new TextDecoder().decode(body) }
    : { data: toBase64(body), dataType: "file" as const };
};

/** The phone reads headers as UTF-8. The engine takes no others than these, and a file's name may hold any letter. */
const isPlain = ([, value]: readonly [string, string]) => /^[\0-\xff]*$/.test(value);

const responseOf = ({ status, data, headers: named }: HttpResponse, isDevice: boolean) => {
  const names = { "set-cookie": isDevice && "x-device-set-cookie", location: "x-forwarded-location" };
  const headers = new Headers(renamed(Object.entries(named), names).filter(isPlain));
  const content = withoutBody.has(status) ? null : contentOf(data, status, headers);
  return new Response(content, { status, statusText: statusTexts[status] ?? "", headers });
};

/** Whatever was asked for, JSON comes decoded and a failure as text; all else is base64. */
const contentOf = (data: unknown, status: number, headers: Headers) => {
  if (data === "" || data === undefined) return null;
  if (typeof data !== "string") return JSON.stringify(data);
  // Of a JSON text the phone takes the quotes off and leaves the escapes in.
  if (isJson(headers)) return `"${data}"`;
  return status >= 400 ? data : fromBase64(data);
};
