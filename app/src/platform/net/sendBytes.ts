import { sendingTime } from "@kestrin/client";
import { forwardPath } from "./forwardedFetch";
import { serverFetch } from "./http";
import { isPhone } from "../phone";

const stallLimit = 30_000;
const replyLimit = 60_000;

interface Upload {
  readonly headers?: Readonly<Record<string, string>>;
  /** How many bytes have been sent. The phone's HTTP reports no progress: there it is called once, at the end. */
  readonly onProgress?: (sent: number) => void;
}

interface Reply {
  readonly status: number;
  readonly text: string;
}

/** No reply came. Its `cause` is the error that `fetch` would give: a `TypeError`, or a "TimeoutError". */
export class UploadError extends Error {
  override name = "UploadError";
  /** As far as we know, everything was sent: a device may restart before it answers. */
  readonly mayHaveArrived: boolean;

  constructor(mayHaveArrived: boolean, cause: unknown) {
    super("The upload got no reply", { cause });
    this.mayHaveArrived = mayHaveArrived;
  }
}

/** Posts a file, such as a firmware image. Gives the reply whatever its status; without one, an `UploadError`. */
export const sendBytes = (address: string, bytes: Uint8Array<ArrayBuffer>, upload: Upload = {}) => {
  const headers = new Headers(upload.headers);
  if (!headers.has("content-type")) headers.set("content-type", "application/octet-stream");
  return (isPhone ? sendNatively : sendForwarded)(address, bytes, headers, upload.onProgress);
};

type Send = (
  address: string,
  bytes: Uint8Array<ArrayBuffer>,
  headers: Headers,
  onProgress: Upload["onProgress"],
) => Promise<Reply>;

/** The phone's words for it. A time-out has one name, whether the connection or the reply was late. */
const neverConnected = /^(Connect|UnknownHost|NoRouteToHost)Exception|: failed to connect/i;

const sendNatively: Send = async (address, body, headers, onProgress) => {
  const signal = AbortSignal.timeout(replyLimit + sendingTime(body.length));
  try {
    const reply = await serverFetch(address, { method: "POST", headers, body, signal, redirect: "manual" });
    onProgress?.(body.length);
    return { status: reply.status, text: await reply.text() };
  } catch (failure) {
    const { code = "", message = "" } = ((failure as Error).cause ?? {}) as {
      code?: string;
      message?: string;
    };
    throw new UploadError(!neverConnected.test(`${code}: ${message}`), failure);
  }
};

/** `fetch` doesn't report how much has been sent. */
const sendForwarded: Send = (address, bytes, headers, onProgress) =>
  new Promise((resolve, reject) => {
    const call = new XMLHttpRequest();
    let sent = 0;
    let clock = setTimeout(() => call.abort(), stallLimit);
    const fail = (cause: Error) => reject(new UploadError(sent > 0 && sent === bytes.length, cause));

    call.upload.addEventListener("progress", ({ loaded }) => {
      if (loaded <= sent) return;
      sent = loaded;
      clearTimeout(clock);
      clock = setTimeout(() => call.abort(), sent < bytes.length ? stallLimit : replyLimit);
      onProgress?.(sent);
    });
    call.addEventListener("load", () => {
      // The forwarder may have received everything, but only it knows how much has reached the device.
      const unanswered = call.getResponseHeader("x-forwarded-unanswered");
      if (unanswered) reject(new UploadError(unanswered === "whole", new TypeError("Failed to fetch")));
      else resolve({ status: call.status, text: call.responseText });
    });
    call.addEventListener("error", () => fail(new TypeError("Failed to fetch")));
    call.addEventListener("abort", () => fail(new DOMException("No answer", "TimeoutError")));
    call.addEventListener("loadend", () => clearTimeout(clock));
    call.open("POST", forwardPath(address));
    for (const [name, value] of headers) call.setRequestHeader(name, value);
    call.send(bytes);
  });
