/** App-wide events. They contain no secrets: any code may listen. */
export interface CommunicationEvents {
  /** The platform session changed: somebody signed in, or out. */
  readonly userLoaded: undefined;
  /** The server no longer takes the session: the user has to sign in again. */
  readonly sessionExpired: undefined;
  /** A server refused a call for lack of a right. */
  readonly accessDenied: undefined;
  readonly deviceProvisioningStatusChanged: {
    readonly status: "wifi" | "confirmation" | "success" | "fail" | "done";
  };
}

type Listener<K extends keyof CommunicationEvents> = (event: CommunicationEvents[K]) => void;

/** The in-process event bus. Events are delivered asynchronously, and not stored for later listeners. */
export class CommunicationService {
  readonly #target = new EventTarget();

  fire<K extends keyof CommunicationEvents>(
    type: K,
    ...[detail]: CommunicationEvents[K] extends undefined ? [] : [CommunicationEvents[K]]
  ) {
    setTimeout(() => this.#target.dispatchEvent(new CustomEvent(type, { detail })));
  }

  on<K extends keyof CommunicationEvents>(type: K, listener: Listener<K>) {
    const hear = (event: Event) => listener((event as CustomEvent<CommunicationEvents[K]>).detail);
    this.#target.addEventListener(type, hear);
    return () => this.#target.removeEventListener(type, hear);
  }
}
