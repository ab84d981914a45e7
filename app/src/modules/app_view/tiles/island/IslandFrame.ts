import { createStore } from "zustand";
import { isPageThere, onPageBack } from "@/modules/connect_shared/useWebFrame";
import type { WebSession } from "@/utils/services/brand/WebSession";

export type IslandState = "waiting" | "loading" | "ready" | "failed";

const longestTurn = 12_000;

/** The queue of pages to load. They are heavy, so the whole app loads one at a time. */
let line: Promise<void> = Promise.resolve();

/** Without `moveBefore`, which Chromium has from version 133 on, moving a frame loads its page again. */
const move = (frame: Element, into: Element) => {
  if (frame.isConnected && into.isConnected && "moveBefore" in Element.prototype)
    into.moveBefore(frame, null);
  else into.append(frame);
};

/** One page of the web application in a frame that outlives the views that show it. */
export class IslandFrame {
  readonly state = createStore<IslandState>(() => "waiting");
  readonly #url: string;
  readonly #session: Pick<WebSession, "serve">;
  /** The frame is in the last of these. The first is hidden, and has it while no view shows it. */
  #places: Element[];
  #frame: HTMLIFrameElement | undefined;
  #life: AbortController | undefined;

  constructor(url: string, session: Pick<WebSession, "serve">, store: Element) {
    this.#url = url;
    this.#session = session;
    this.#places = [store];
  }

  get isShown() {
    return this.#places.length > 1;
  }

  /** Until the returned function is called, which must be before `place` leaves the document. */
  showIn(place: Element): () => void {
    this.#standIn([...this.#places, place]);
    return () => {
      this.#standIn(this.#places.filter((other) => other !== place));
      if (!this.isShown && this.state.getState() !== "ready") this.release();
    };
  }

  /** Joins the queue, unless it is in it already. */
  start(title: string) {
    if (this.#life) return;
    const { signal } = (this.#life = new AbortController());
    line = line.then(() => (signal.aborted ? undefined : this.#load(title, signal)));
  }

  release() {
    this.#life?.abort();
    this.#frame?.remove();
    this.#life = this.#frame = undefined;
    this.state.setState("waiting");
  }

  #standIn(places: Element[]) {
    this.#places = places;
    const place = places.at(-1);
    if (this.#frame && place && this.#frame.parentElement !== place) move(this.#frame, place);
  }

  /** Resolves when the next page may load. */
  #load(title: string, signal: AbortSignal) {
    const turn = Promise.withResolvers<void>();
    const frame = (this.#frame = Object.assign(document.createElement("iframe"), { src: this.#url, title }));
    // Its origin isn't the app's, so the sandbox still keeps it from navigating the app.
    frame.sandbox.add("allow-scripts", "allow-same-origin");

    let stopLooking = () => {};
    const giveUp = async () => {
      turn.resolve();
      const isThere = await isPageThere(this.#url);
      if (signal.aborted || this.state.getState() !== "loading") return;
      this.state.setState(isThere ? "ready" : "failed");
      // A slow one may still come by itself.
      const retry = () => this.state.getState() === "failed" && this.release();
      if (!isThere) stopLooking = onPageBack(this.#url, retry);
    };
    const clock = setTimeout(() => void giveUp(), longestTurn);
    const stopServing = this.#session.serve(frame, () => {
      stopLooking();
      this.state.setState("ready");
      turn.resolve();
    });
    signal.addEventListener("abort", () => {
      stopServing();
      stopLooking();
      turn.resolve();
    });

    this.state.setState("loading");
    this.#standIn(this.#places);
    return turn.promise.then(() => clearTimeout(clock));
  }
}
