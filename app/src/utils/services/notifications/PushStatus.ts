export interface PushStatus {
  /** Undefined until it has been read, and if push messages aren't supported. */
  readonly allowed?: boolean;
  /** The platform and the brand backend both know this phone. */
  readonly registered: boolean;
  /** The brand backend can send messages. */
  readonly serverReady: boolean;
}

export const unregistered: PushStatus = { registered: false, serverReady: false };
