import type { OrvantaClient } from "@kestrin/client";
import { localeTag } from "@/utils/locale/locale";
import { passedSince } from "@/utils/passedSince";

const webApplication = {
  // Messages between the app and the page that it shows in a frame.
  ready: "kestrin:ready",
  session: "kestrin:session",
  signOut: "kestrin:signOut",
  /** Stored, because the page may have a session in its own storage after a restart. */
  note: "kestrin_web_session",
};

/** The value of the note once that session is over, until the web application has been told. */
const owed = "to end";

const hiddenFor = 20_000;
const tryAgainAfter = 60_000;
const renewAtMostEvery = 10_000;

export type SessionClient = Pick<OrvantaClient, "getAccessToken" | "isJwtTokenValid" | "refreshJwtToken">;

interface Needs {
  readonly client: SessionClient;
  /** Address of the web application; empty when there is none. */
  readonly url: string;
  /** For a page that has other names than the web application. */
  readonly names?: typeof webApplication;
}

const isDark = () => {
  const { colorScheme } = getComputedStyle(document.documentElement);
  return (
    colorScheme === "dark" || (colorScheme !== "light" && matchMedia("(prefers-color-scheme: dark)").matches)
  );
};

/** Signs the embedded web application in and out. Messages only reach pages of its origin. */
export class WebSession {
  readonly #needs: Needs;
  readonly #origin: string | undefined;
  readonly #names: typeof webApplication;
  #renewedAt = -Infinity;
  #nextTry: ReturnType<typeof setTimeout> | undefined;

  constructor(needs: Needs) {
    this.#needs = needs;
    this.#names = needs.names ?? webApplication;
    this.#origin = URL.parse(needs.url)?.origin;
  }

  /** Sends the session to a frame each time its page asks for it. Returns a function that stops this. */
  serve(frame: HTMLIFrameElement, onReady?: () => void): () => void {
    return this.#onReady(frame, () => {
      onReady?.();
      void this.#handOver(frame);
    });
  }

  /** Opens a page for a while, signed in and out of sight. */
  visitUnseen(url: string) {
    this.#openHidden(url, (frame) => void this.#handOver(frame));
  }

  /**
   * For a page whose token was refused. Throttled, because a page that refuses every token would keep the server busy.
   */
  async renew(frame: HTMLIFrameElement) {
    if (passedSince(this.#renewedAt) < renewAtMostEvery) return;
    this.#renewedAt = Date.now();
    await this.#needs.client.refreshJwtToken().catch(() => undefined);
    await this.#handOver(frame);
  }

  #onReady(frame: HTMLIFrameElement, listener: () => void) {
    const hear = ({ source, origin, data }: MessageEvent) => {
      if (source !== frame.contentWindow || origin !== this.#origin) return;
      if ((data as { type?: unknown } | null)?.type === this.#names.ready) listener();
    };
    window.addEventListener("message", hear);
    return () => window.removeEventListener("message", hear);
  }

  async #handOver(frame: HTMLIFrameElement) {
    const { client } = this.#needs;
    this.#tellOfEnd(frame);
    // Without a session the page shows its own sign-in.
    if (!client.isJwtTokenValid()) await client.refreshJwtToken().catch(() => undefined);
    if (!client.isJwtTokenValid()) return;
    localStorage.setItem(this.#names.note, "yes");
    this.#say(frame, {
      type: this.#names.session,
      token: client.getAccessToken(),
      theme: isDark() ? "dark" : "light",
      language: localeTag(),
    });
  }

  #say(frame: HTMLIFrameElement, message: object) {
    if (this.#origin) frame.contentWindow?.postMessage(message, this.#origin);
  }

  /** The next user of this phone must not find the former one's session in there. */
  end() {
    if (localStorage.getItem(this.#names.note) !== null) localStorage.setItem(this.#names.note, owed);
    this.catchUp();
  }

  /** Without a network the web application can't be told that a session has ended. This tries again. */
  catchUp() {
    clearTimeout(this.#nextTry);
    if (!this.#origin || localStorage.getItem(this.#names.note) !== owed) return;
    this.#openHidden(this.#needs.url, (frame) => this.#tellOfEnd(frame));
    this.#nextTry = setTimeout(() => this.catchUp(), tryAgainAfter);
  }

  /** Only once: a frame that loads late must not end the session of somebody who has signed in since. */
  #tellOfEnd(frame: HTMLIFrameElement) {
    if (localStorage.getItem(this.#names.note) !== owed) return;
    this.#say(frame, { type: this.#names.signOut });
    localStorage.removeItem(this.#names.note);
  }

  #openHidden(url: string, onReady: (frame: HTMLIFrameElement) => void) {
    const frame = document.createElement("iframe");
    frame.src = url;
    frame.hidden = true;
    frame.sandbox.add("allow-scripts", "allow-same-origin");
    document.body.append(frame);
    const stop = this.#onReady(frame, () => onReady(frame));
    setTimeout(() => {
      stop();
      frame.remove();
    }, hiddenFor);
  }
}
