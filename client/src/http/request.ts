/** What is to be sent: a request, or a command with the name that people know its thing by. */
export interface Wish {
  readonly method?: string;
  readonly path?: string;
  readonly body?: unknown;
  readonly name?: string | undefined;
}

/** Sends a change once the app permits it. Fails if the app doesn't. */
export type Hold = <Reply>(send: () => Promise<Reply>, wish?: Wish) => Promise<Reply>;

/** What a caller may ask of one request; every flag is off unless set here or in the client's `requestDefaults`. */
export interface RequestConfig {
  /** The request does not move the loading counter. */
  readonly ignoreLoading?: boolean;
  /** A failure reaches the caller only, not the app's error callback. */
  readonly ignoreErrors?: boolean;
  /** A 429 is sent again once, after 1 to 4 seconds. */
  readonly resendRequest?: boolean;
  /** Sent without asking the client's `hold`. Requests that only read never ask it. */
  readonly free?: boolean;
  /** Milliseconds until it fails without an answer, counted from when it is sent. Not for a stream. */
  readonly answerWithin?: number;
  /**
   * Aborts the request when nobody waits for it any more: a command that is stuck in a dead network would start
   * something once the network is back.
   */
  readonly signal?: AbortSignal;
}

export interface RequestOptions {
  /** Sent in this order. `null` sends the bare key, without "=". */
  readonly query?: Readonly<Record<string, string | null>>;
  /** Encoded as JSON. */
  readonly body?: unknown;
  readonly headers?: Readonly<Record<string, string>>;
  readonly config?: RequestConfig;
  /** Give the reply as text instead of decoded JSON. */
  readonly asText?: boolean;
  /** Changes the reply's JSON text before it is decoded. */
  readonly beforeDecoding?: (json: string) => string;
  /** Give the reply's bytes as they arrive, a `ReadableStream<Uint8Array>`, for files too large for the memory. */
  readonly asStream?: boolean;
}

/** What the service of a REST area needs of the client. A reply without a body gives `undefined`. */
export interface Requests {
  get(path: string, options?: RequestOptions): Promise<unknown>;
  post(path: string, options?: RequestOptions): Promise<unknown>;
  put(path: string, options?: RequestOptions): Promise<unknown>;
  delete(path: string, options?: RequestOptions): Promise<unknown>;
}
