import { inTime, isTimeout } from "@kestrin/client";
import { serverFetch } from "@/platform/net/http";
import { isOnMobileData } from "@/platform/net/network";
import { sendBytes, UploadError } from "@/platform/net/sendBytes";
import { S } from "@/generated/S";
import type { Bytes } from "../image/FirmwareImage";
import {
  readInstall,
  readOtaState,
  readPending,
  readSignIn,
  readStatus,
  replyOf,
  tokenIn,
  type InstallResult,
  type Reply,
} from "./deviceReplies";

export interface Http {
  readonly send: typeof fetch;
  readonly upload: typeof sendBytes;
}

/** Milliseconds for the reply to begin, and again for its body. */
const limit = 8000;

/** An administrator's session with one device in the local network. Nothing here throws: each failure is a result. */
export class DeviceSession {
  /** The one that answered last stands first. */
  #addresses: readonly string[];
  readonly #http: Http;
  #token = "";

  constructor(addresses: readonly string[], http: Http = { send: serverFetch, upload: sendBytes }) {
    this.#addresses = addresses;
    this.#http = http;
  }

  get signedIn(): boolean {
    return this.#token !== "";
  }

  async signIn(username: string, password: string) {
    return readSignIn(await this.#askForToken("/api/auth/login", { username, password }));
  }

  /** Checks a sign-in that waits for approval, confirms it with a code, or cancels it. */
  async poll(id: string, { code = "", cancel = false } = {}) {
    const body = { pending: id, ...(code && { code }), ...(cancel && { cancel: 1 }) };
    return readPending(await this.#askForToken("/api/auth/pending", body));
  }

  async status() {
    return readStatus(await this.#ask("/api/status", this.#authorization()));
  }

  async otaState() {
    return readOtaState(await this.#ask("/ota/status", this.#authorization(), {}));
  }

  /** To one address only, without a retry: the device may still be writing the first upload. */
  async install(bytes: Bytes, onProgress: (share: number) => void): Promise<InstallResult> {
    const [address] = this.#addresses;
    if (!address) return { outcome: "failed", message: "" };
    if (isOnMobileData()) return { outcome: "failed", message: S.lupUnreachable };
    try {
      const { status, text } = await this.#http.upload(`${address}/ota/upload`, bytes, {
        headers: this.#authorization(),
        onProgress: (sent) => onProgress(bytes.length > 0 ? sent / bytes.length : 1),
      });
      return readInstall(replyOf(status, text));
    } catch (error) {
      if (!(error instanceof UploadError)) return { outcome: "failed", message: S.cmSomethingWrong };
      if (error.mayHaveArrived) return { outcome: "noAnswer" };
      return { outcome: "failed", message: isTimeout(error.cause) ? S.cmTimeout : S.cmOffline };
    }
  }

  async signOut(): Promise<void> {
    if (!this.signedIn) return;
    const authorization = this.#authorization();
    // Before the request: a slow reply must not end the next session.
    this.#token = "";
    await this.#ask("/api/auth/logout", authorization);
  }

  #authorization() {
    return { Authorization: `Bearer ${this.#token}` };
  }

  async #askForToken(path: string, body: object) {
    const reply = await this.#ask(path, {}, body);
    this.#token = tokenIn(reply) || this.#token;
    return reply;
  }

  async #ask(path: string, headers: Record<string, string>, body?: object): Promise<Reply | undefined> {
    // On mobile data a private address belongs to a stranger, who would get the password.
    if (isOnMobileData()) return undefined;
    const { send } = this.#http;
    const request = body
      ? {
          method: "POST",
          headers: { ...headers, "Content-Type": "application/json" },
          body: JSON.stringify(body),
        }
      : { method: "GET", headers };
    for (const address of this.#addresses) {
      const stop = new AbortController();
      try {
        const sent = send(address + path, {
          ...request,
          redirect: "manual",
          cache: "no-store",
          signal: stop.signal,
        });
        const response = await inTime(sent, limit);
        const reply = replyOf(response.status, await inTime(response.text(), limit));
        this.#addresses = [address, ...this.#addresses.filter((other) => other !== address)];
        // The device has ended this session, or has forgotten it in a restart.
        if (reply.status === 401 && headers["Authorization"] === this.#authorization().Authorization)
          this.#token = "";
        return reply;
      } catch (error) {
        console.debug(`lan: ${request.method} ${path} at ${address}: ${String(error)}`);
      } finally {
        // A device accepts few connections, so free this one.
        stop.abort();
      }
    }
    return undefined;
  }
}
