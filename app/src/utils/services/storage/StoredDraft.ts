import { onBackground } from "@/platform/foreground";
import type { Unfinished } from "./Unfinished";

const aMoment = 1000;
/** Longer than a session lasts, so that people can go on after a new sign-in. */
const month = 30 * 24 * 60 * 60_000;

/**
 * What people are working on in a page. The phone may end the app at any time, and the page restores it when it is
 * opened again.
 */
export class StoredDraft {
  readonly #unfinished: Unfinished;
  readonly #kind: string;
  /** Fixed, because its owner may have signed out by the time it is written. */
  readonly #name: string;
  /**
   * When the stay ends, for instance with an expired session, its views close. The stored draft waits for its owner.
   */
  readonly #stay: AbortSignal;
  readonly #closed = new AbortController();
  #unwritten: { readonly work: unknown } | undefined;
  #timer: ReturnType<typeof setTimeout> | undefined;

  constructor(unfinished: Unfinished, kind: string) {
    this.#unfinished = unfinished;
    this.#kind = kind;
    this.#name = unfinished.nameOf(kind);
    this.#stay = unfinished.stay;
    const write = () => this.#write();
    this.#closed.signal.addEventListener("abort", onBackground(write));
    this.#stay.addEventListener("abort", write, this.#closed);
    // As a browser's page is reloaded, "hidden" comes too late to store anything.
    globalThis.window?.addEventListener("beforeunload", write, this.#closed);
  }

  left() {
    return this.#unfinished.left(this.#kind);
  }

  /** Writes several changes together, but doesn't wait for a pause in typing: a session may end at any time. */
  keep(work: unknown) {
    this.#unwritten = { work };
    // The page stays for a moment after its session has ended, and closes its views then.
    if (this.#stay.aborted) this.#write();
    else this.#timer ??= setTimeout(() => this.#write(), aMoment);
  }

  /** It is saved, or people don't want it any more. */
  drop() {
    this.#forget();
    if (!this.#stay.aborted) this.#unfinished.done(this.#kind).catch(console.error);
  }

  /** Written now, because the page may be opened again at once. */
  close() {
    this.#write();
    this.#closed.abort();
  }

  #forget() {
    clearTimeout(this.#timer);
    this.#timer = undefined;
    this.#unwritten = undefined;
  }

  #write() {
    if (!this.#unwritten) return;
    const { work } = this.#unwritten;
    this.#forget();
    // On a full phone, people go on without a stored draft.
    this.#unfinished.keep(this.#kind, work, month, this.#name).catch(console.error);
  }
}
