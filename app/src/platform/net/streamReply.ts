import { splitSignIn } from "./addressSignIn";
import { serverFetch } from "./http";
import { isPhone } from "../phone";

const connectLimit = 10_000;

/**
 * The phone's HTTP returns a reply only when it is complete. Its proxy for the web view streams it; the package must
 * have `CapacitorHttp` enabled for that.
 */
const open = (address: string, signal: AbortSignal) => {
  const { url, headers } = splitSignIn(address);
  return isPhone
    ? fetch(`/_capacitor_http_interceptor_?u=${encodeURIComponent(url.href)}`, { signal, headers })
    : serverFetch(url, { signal, headers });
};

/**
 * The bytes of a reply that may never end, such as a camera's motion JPEG, as they arrive. Fails without a 200
 * within ten seconds. The connection closes with `signal`, or when the loop over it is left.
 */
export async function* streamReply(address: string, signal: AbortSignal): AsyncGenerator<Uint8Array> {
  if (!/^https?:$/.test(new URL(address).protocol)) throw new TypeError("Not a web address");
  const own = new AbortController();
  const clock = setTimeout(() => own.abort(new DOMException("No answer", "TimeoutError")), connectLimit);
  try {
    const reply = await open(address, AbortSignal.any([signal, own.signal]));
    clearTimeout(clock);
    if (reply.status !== 200 || !reply.body) throw new Error(`HTTP ${reply.status}`);
    const reader = reply.body.getReader();
    for (let read = await reader.read(); !read.done; read = await reader.read()) yield read.value;
  } finally {
    clearTimeout(clock);
    own.abort();
  }
}
