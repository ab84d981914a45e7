/*
 * Builds a loader class for hls.js, bound to one origin and its sign-in headers. A load reads the
 * whole body, notes the timings, then reports success, error or timeout through `#end`, which
 * hands out the callbacks once. Abort and destroy take them first, so the fetch they cancel
 * reports nothing.
 */
import type { Loader, LoaderCallbacks, LoaderConfiguration, LoaderContext } from "hls.js";
import { LoadStats } from "hls.js/light";
import { serverFetch } from "@/platform/net/http";

type Callbacks = LoaderCallbacks<LoaderContext>;

/**
 * Fetches playlists and their segments in the way in which the app reaches any server; the player's own loaders can't.
 * `signIn` is only sent to `origin`, whatever other servers a playlist names.
 */
export const hlsLoader = (origin: string, signIn: Record<string, string>): new () => Loader<LoaderContext> =>
  class implements Loader<LoaderContext> {
    context: LoaderContext | null = null;
    readonly stats = new LoadStats();
    /**
     * Stays aborted once used, so an instance can't load again after `abort` or `destroy`.
     */
    readonly #stop = new AbortController();
    #callbacks: Callbacks | undefined;

    load(context: LoaderContext, { loadPolicy }: LoaderConfiguration, callbacks: Callbacks) {
      this.context = context;
      this.#callbacks = callbacks;
      const late = AbortSignal.timeout(loadPolicy.maxLoadTimeMs);
      // `late` tells a timeout from other rejections, which have no status and report code 0.
      this.#fetch(context, AbortSignal.any([this.#stop.signal, late])).then(
        ({ status: code, url, data }) =>
          data === undefined
            ? this.#end()?.onError({ code, text: "Refused" }, context, null, this.stats)
            : this.#end()?.onSuccess({ code, url, data }, this.stats, context, null),
        () =>
          late.aborted
            ? this.#end()?.onTimeout(this.stats, context, null)
            : this.#end()?.onError({ code: 0, text: "No answer" }, context, null, this.stats),
      );
    }

    async #fetch({ url, responseType, rangeStart = 0, rangeEnd }: LoaderContext, signal: AbortSignal) {
      const { stats } = this;
      // `rangeEnd` is exclusive, but the header's end is inclusive: 0 and 1000 become bytes=0-999.
      const headers = {
        ...(new URL(url).origin === origin && signIn),
        ...(rangeEnd ? { range: `bytes=${rangeStart}-${rangeEnd - 1}` } : {}),
      };
      stats.loading.start = performance.now();
      const reply = await serverFetch(url, { headers, signal });
      stats.loading.first = performance.now();
      const bytes = await reply.arrayBuffer();
      stats.loading.end = performance.now();
      stats.loaded = stats.total = bytes.byteLength;
      const data = responseType === "arraybuffer" ? bytes : new TextDecoder().decode(bytes);
      // Without `data`, `load` reports an error with this status, even if the reply had a body.
      return { status: reply.status, url: reply.url, data: reply.ok ? data : undefined };
    }

    /** The player gets only one result. */
    #end() {
      const callbacks = this.#callbacks;
      this.#callbacks = undefined;
      return callbacks;
    }

    abort() {
      // Undefined if a result was already reported; then `onAbort` isn't called.
      const callbacks = this.#end();
      this.#stop.abort();
      if (!callbacks || !this.context) return;
      this.stats.aborted = true;
      callbacks.onAbort?.(this.stats, this.context, null);
    }

    destroy() {
      this.#end();
      this.#stop.abort();
    }
  };
