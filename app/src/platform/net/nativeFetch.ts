import { CapacitorHttp, type HttpResponse } from "@capacitor/core";
import { fromBase64, toBase64 } from "../files/base64";
import { isLocalHost } from "./localNetwork";

/**
 * Without these limits the phone would go on after we have given up: a command that was reported as failed would switch
 * something as soon as its device is back, and unanswered calls would pile up. The longest wait is for a panel's
 * backup, of three minutes.
 */
const patienceWith = (isDevice: boolean) => ({
  connectTimeout: isDevice ? 3000 : 15_000,
  readTimeout: 240_000,
});

/** Gives headers the names that the forwarder uses in a browser. One with `false` is dropped. */
const renamed = (headers: Iterable<[string, string]>, names: Readonly<Record<string, string | false>>) =>
  Array.from(headers).flatMap(([name, value]): [string, string][] => {
    const newName = names[name.toLowerCase()] ?? name;
    return newName ? [[newName, value]] : [];
  });

/** The phone doesn't provide the text of the status line, which is shown for a failure without any other text. */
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

/** One exchange by the phone's own HTTP, which follows no redirects. Rejects like `fetch`. */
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

/**
 * The phone reads headers as UTF-8, and a file name may contain any letter, but the engine accepts only these
 * characters.
 */
const isPlain = ([, value]: readonly [string, string]) => /^[\0-\xff]*$/.test(value);

const responseOf = ({ status, data, headers: named }: HttpResponse, isDevice: boolean) => {
  const names = { "set-cookie": isDevice && "x-device-set-cookie", location: "x-forwarded-location" };
  const headers = new Headers(renamed(Object.entries(named), names).filter(isPlain));
  const content = withoutBody.has(status) ? null : contentOf(data, status, headers);
  return new Response(content, { status, statusText: statusTexts[status] ?? "", headers });
};

/** Whatever the request asked for, JSON arrives decoded and a failure as text; everything else is base64. */
const contentOf = (data: unknown, status: number, headers: Headers) => {
  if (data === "" || data === undefined) return null;
  if (typeof data !== "string") return JSON.stringify(data);
  // From a JSON text the phone removes the quotes, but not the escapes.
  if (isJson(headers)) return `"${data}"`;
  return status >= 400 ? data : fromBase64(data);
};
