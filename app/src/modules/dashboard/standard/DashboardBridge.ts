/*
 * Links one iframe with the app from construction until `close`. Incoming messages are checked for
 * their window and origin, then either passed to the callbacks or run as tasks, one at a time.
 * Answers return through `postMessage`. The answer to a set-up is also kept in `visit`, which
 * outlasts the bridge, so that the bridge of a later frame can deliver it.
 */
import type { JsonObject } from "@kestrin/client";
import { saveWebFile } from "@/modules/connect_shared/useWebDownloads";
import * as read from "@/utils/read";
import { bridgeNames } from "@/utils/services/session/bridgeNames";
import { isInView, performAction, type Answer } from "./mobileActions";
import { UrlAction } from "./UrlAction";
import type { Visit } from "./visit";

interface Needs {
  readonly frame: HTMLIFrameElement;
  /** The platform's. */
  readonly origin: string;
  readonly visit: Visit;
  readonly onTitle: (title: string | undefined) => void;
  readonly onDepth: (depth: number) => void;
  readonly onExpired: () => void;
}

const { fromPage, toPage } = bridgeNames;
const notNow: Answer = { ok: false, error: "The app is busy, or the dashboard is not in view" };

/** Exchanges messages between the app and one dashboard page, and only while the frame shows a page of the platform. */
export class DashboardBridge {
  readonly #needs: Needs;
  #isActing = false;

  constructor(needs: Needs) {
    this.#needs = needs;
    window.addEventListener("message", this.#hear);
  }

  close() {
    window.removeEventListener("message", this.#hear);
  }

  back() {
    this.#say({ type: toPage.back });
  }

  /**
   * An arrow function in a field keeps `this` when the window calls it, and gives `close` the same
   * function to remove.
   */
  readonly #hear = ({ source, origin, data }: MessageEvent) => {
    const { frame, visit, onTitle, onDepth, onExpired } = this.#needs;
    // A message may have a null source, and `contentWindow` is null for a frame outside the
    // document. Without the first test, those two would match.
    if (!source || source !== frame.contentWindow || origin !== this.#needs.origin) return;
    const message = read.object(data);
    switch (message["type"]) {
      case fromPage.ready:
        onDepth(0);
        // A page that loads after a set-up gets the answer still owed, as soon as that has
        // settled.
        void visit.owed?.then((answer) => this.#settle(answer));
        break;
      case fromPage.expired:
        onExpired();
        break;
      case fromPage.title:
        onTitle(read.trimmed(message["title"]));
        break;
      case fromPage.state:
        visit.state = read.text(message["state"]);
        // A missing or unreadable depth counts as 0, so "back" then isn't held for the dashboard.
        onDepth(read.whole(message["depth"]) ?? 0);
        break;
      case fromPage.navigate:
        void this.#alone(() => UrlAction.follow(read.text(message["url"]) ?? ""));
        break;
      case fromPage.download:
        void this.#alone(() => saveWebFile(message["file"]));
        break;
      case fromPage.action:
        void this.#answer(message);
    }
  };

  /** Runs one task at a time, and only while the frame is in view. Undefined if it was not started. */
  #alone<T>(task: () => Promise<T>) {
    if (this.#isActing || !isInView(this.#needs.frame)) return undefined;
    this.#isActing = true;
    // Cleared after a failure too, or one failed task would block all later ones.
    return task().finally(() => (this.#isActing = false));
  }

  async #answer({ id, action, args }: JsonObject) {
    const { frame, visit } = this.#needs;
    // These fields come after the spread, so an answer can't overwrite them. The page gets back
    // the id and action it sent.
    const reply = (answer: Answer) => ({ ...answer, type: toPage.answer, id, action });
    const answering = this.#alone(() => performAction(action, args, frame))?.then(reply);
    if (!answering) return this.#say(reply(notNow));
    if (action !== bridgeNames.actions.setUp) return this.#say(await answering);
    // The set-up is a separate page, so its answer goes to the new frame that people return to.
    visit.owed = answering;
    // If the frame has stayed, it gets the answer here, without another "ready".
    this.#settle(await answering);
  }

  #settle(answer: object) {
    const { frame, visit } = this.#needs;
    // A frame that has gone leaves `owed` in place for the next one to collect.
    if (!frame.isConnected) return;
    visit.owed = undefined;
    this.#say(answer);
  }

  #say(message: object) {
    // With the origin as the target, the browser drops the message if the frame shows a page from
    // elsewhere.
    this.#needs.frame.contentWindow?.postMessage(message, this.#needs.origin);
  }
}
