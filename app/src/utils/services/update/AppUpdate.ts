import { versionString, type LoginMobileInfo, type OvStorage } from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import { passedSince } from "@/utils/passedSince";
import { updateNeed, type Release, type UpdateNeed } from "./updateNeed";
import type { PhoneKey } from "../account/storedKeys";

const key: PhoneKey = "ks_app_update";
const day = 24 * 60 * 60 * 1000;

interface Needs {
  readonly storage: OvStorage;
  /** Of this app. */
  readonly version: string;
  readonly server: () => string;
  readonly load: () => Promise<LoginMobileInfo | null>;
}

interface Answer {
  readonly server: string;
  readonly at: number;
  readonly release: Release;
  /** The version that people have postponed. */
  readonly postponed?: string | undefined;
}

interface UpdateState {
  readonly need: UpdateNeed;
  readonly release: Release;
  readonly postponed?: string | undefined;
}

/** Whether the server still accepts this version of the app, and whether there is a newer one. */
export class AppUpdate {
  readonly state = createStore<UpdateState>(() => ({ need: "none", release: {} }));
  readonly #needs: Needs;
  #answer: Answer | undefined;
  #running: Promise<boolean> | undefined;

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  /** Loads the last answer, so that a version that is no longer accepted stays blocked without a network. */
  async init() {
    try {
      const text = await this.#needs.storage.getItem(key);
      const answer = text === undefined ? undefined : (JSON.parse(text) as Answer);
      if (answer?.server === this.#needs.server()) this.#show(answer);
    } catch (error) {
      console.debug("app update: not started:", error);
    }
  }

  /** Asks the server once a day, or now with `force`. False when it could not be asked. */
  check({ force = false } = {}): Promise<boolean> {
    const { server, at = 0 } = this.#answer ?? {};
    if (!force && server === this.#needs.server() && passedSince(at) < day) return Promise.resolve(true);
    return (this.#running ??= this.read()
      .then(
        () => true,
        () => false,
      )
      .finally(() => (this.#running = undefined)));
  }

  /** The server's public information about the app and the ways to sign in. Each answer counts as a check. */
  async read() {
    const server = this.#needs.server();
    // The requirements of another server say nothing about this one.
    if (this.#answer && this.#answer.server !== server) this.#show({ server, at: 0, release: {} });
    const info = await this.#needs.load();
    if (server === this.#needs.server())
      await this.#keep({
        server,
        at: Date.now(),
        release: releaseOf(info),
        postponed: this.#answer?.postponed,
      });
    return info;
  }

  /** Hides the notice about the newest version, until there is another one. */
  async later() {
    const { latest } = this.state.getState().release;
    if (this.#answer) await this.#keep({ ...this.#answer, postponed: latest });
  }

  #show(answer: Answer) {
    this.#answer = answer;
    const { release, postponed } = answer;
    this.state.setState({ need: updateNeed(this.#needs.version, release), release, postponed }, true);
  }

  async #keep(answer: Answer) {
    this.#show(answer);
    // On a full phone, the ways to sign in are shown all the same.
    await this.#needs.storage.setItem(key, JSON.stringify(answer)).catch(console.error);
  }
}

const releaseOf = (info: LoginMobileInfo | null): Release => {
  const { minVersion, latestVersion, latestVersionReleaseNotes, minVersionReleaseNotes } =
    info?.versionInfo ?? {};
  return {
    minimum: minVersion && versionString(minVersion),
    latest: latestVersion && versionString(latestVersion),
    notes: latestVersionReleaseNotes || minVersionReleaseNotes,
    storeLink: info?.storeInfo?.storeLink || undefined,
  };
};
