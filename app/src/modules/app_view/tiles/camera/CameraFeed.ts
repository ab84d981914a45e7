import { createStore } from "zustand";
import { isOnScreen, onBackground, onForeground } from "@/platform/foreground";
import { fetchSnapshot } from "@/widgets/video/fetchSnapshot";
import { passedSince } from "@/utils/passedSince";
import type { Camera } from "./Camera";
import { streamPictures } from "./pictures";

interface FeedState {
  readonly failed: boolean;
  readonly paused: boolean;
  /** Valid until the next one arrives. */
  readonly picture?: ImageBitmap | undefined;
  readonly arrivedAt?: number | undefined;
}

/** The longest delay of a timer. With a longer one it would fire at once. */
const longestWait = 2 ** 31 - 1;

/**
 * The pictures of one camera, shared by its tile and its full screen, because many small cameras serve only one
 * viewer. Nothing is fetched while nobody watches, and after a failure nothing until `again`.
 */
export class CameraFeed {
  readonly state = createStore<FeedState>(() => ({ failed: false, paused: false }));
  readonly #camera: Pick<Camera, "mode" | "period"> & { address: string };
  #watchers = 0;
  #stopWaking: (() => void)[] = [];
  #loading: AbortController | undefined;
  #next: ReturnType<typeof setTimeout> | undefined;
  #askedAt = -Infinity;

  constructor(address: string, mode: Camera["mode"], period: number) {
    this.#camera = { address, mode, period };
  }

  /** Fetches pictures until the returned function is called. */
  watch(): () => void {
    if (this.#watchers++ === 0) {
      this.#stopWaking = [onForeground, onBackground].map((on) => on(() => this.#goOn()));
      this.#goOn();
    }
    return () => {
      if (--this.#watchers > 0) return;
      for (const stop of this.#stopWaking) stop();
      this.#rest();
    };
  }

  readonly fail = () => {
    this.#rest();
    this.state.getState().picture?.close();
    this.state.setState({ failed: true, picture: undefined, arrivedAt: undefined });
  };

  readonly again = () => {
    this.state.setState({ failed: false });
    this.#goOn();
  };

  readonly pause = (paused: boolean) => {
    this.state.setState({ paused });
    this.#goOn();
  };

  /** A snapshot now, also while paused. */
  readonly refresh = () => {
    this.#askedAt = Date.now();
    this.#load(async (signal) => {
      this.#show(await fetchSnapshot(this.#camera.address, signal), signal);
      this.#goOn();
    });
  };

  #goOn() {
    this.#rest();
    const { mode, period, address } = this.#camera;
    const { failed, paused, picture } = this.state.getState();
    if (failed || this.#watchers === 0 || !isOnScreen()) return;
    if (mode === "mjpeg")
      this.#load(async (signal) => {
        for await (const next of streamPictures(address, signal)) this.#show(next, signal);
        throw new Error("The stream has ended");
      });
    else if (!picture) this.refresh();
    else if (mode === "snapshot" && !paused)
      this.#next = setTimeout(this.refresh, Math.min(period - passedSince(this.#askedAt), longestWait));
  }

  #load(work: (signal: AbortSignal) => Promise<void>) {
    this.#rest();
    const { signal } = (this.#loading = new AbortController());
    work(signal).catch(() => signal.aborted || this.fail());
  }

  #show(picture: ImageBitmap, signal: AbortSignal) {
    if (signal.aborted) picture.close();
    signal.throwIfAborted();
    const former = this.state.getState().picture;
    this.state.setState({ picture, arrivedAt: Date.now() });
    former?.close();
  }

  #rest() {
    this.#loading?.abort();
    clearTimeout(this.#next);
  }
}
