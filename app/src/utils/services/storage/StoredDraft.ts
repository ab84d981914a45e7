import { onBackground } from "@/platform/foreground";
import type { Unfinished } from "./Unfinished";

const aMoment = 1000;
/** Longer than a session lasts: whoever signs in again goes on. */
const month = 30 * 24 * 60 * 60_000;

/** What somebody is making on a page: the phone may end the app at any time, and the next opening finds it again. */
export class StoredDraft {
  readonly #unfinished: Unfinished;
  readonly #kind: string;
  /** Fixed, since its owner may be gone by the time it is written. */
  readonly #name: string;
  /** What ends with it, such as a session that expires, closes its views. What they kept waits for its owner. */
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
  }

  left() {
    return this.#unfinished.left(this.#kind);
  }

  /** Several changes together; also of who types without a pause, since a session may end any time. */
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

  /** What is kept waits for the next opening, which may come at once. */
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
    // On a full phone people go on without it.
    this.#unfinished.keep(this.#kind, work, month, this.#name).catch(console.error);
  }
}
