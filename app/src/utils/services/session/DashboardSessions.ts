import { WebSession, type SessionClient } from "../brand/WebSession";
import { bridgeNames } from "./bridgeNames";

/** The prefix of a note, followed by the origin of a server whose dashboard page has a session. */
const note = "kestrin_dashboard_session ";

/** Signs the platform's dashboard pages in and out. After a change of server, the former one is still signed out. */
export class DashboardSessions {
  readonly #client: SessionClient;
  readonly #sessions = new Map<string, WebSession>();

  constructor(client: SessionClient) {
    this.#client = client;
  }

  at(origin: string): WebSession {
    const { path, fromPage, toPage } = bridgeNames;
    const names = { ...fromPage, ...toPage, note: note + origin };
    const session =
      this.#sessions.get(origin) ?? new WebSession({ client: this.#client, url: origin + path, names });
    this.#sessions.set(origin, session);
    return session;
  }

  end() {
    for (const session of this.#handedOver()) session.end();
  }

  catchUp() {
    for (const session of this.#handedOver()) session.catchUp();
  }

  #handedOver() {
    const keys = Array.from({ length: localStorage.length }, (_, place) => localStorage.key(place) ?? "");
    return keys.filter((key) => key.startsWith(note)).map((key) => this.at(key.slice(note.length)));
  }
}
