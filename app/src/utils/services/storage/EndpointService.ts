/*
 * Keeps the address of the server in memory and in the local database. The first getEndpoint loads
 * the stored address and replaces one of the vendor's cloud; after that, endpoint gives it without
 * waiting. setEndpoint changes the memory first and the database last.
 */
import type { LocalDatabaseService } from "./LocalDatabaseService";

const hostOf = (address: string) => URL.parse(address)?.hostname ?? "";

/** Which platform server the app talks to. */
export class EndpointService {
  readonly defaultEndpoint: string;
  readonly #vendorCloudHost: string;
  readonly #database: LocalDatabaseService;
  readonly #listeners = new Set<() => void>();
  #cached: string | undefined;

  constructor(database: LocalDatabaseService, defaults: { platformUrl: string; vendorCloudHost: string }) {
    this.#database = database;
    this.defaultEndpoint = defaults.platformUrl;
    this.#vendorCloudHost = defaults.vendorCloudHost;
  }

  /** The current address, synchronously; the default one until the stored one is loaded. */
  get endpoint() {
    return this.#cached ?? this.defaultEndpoint;
  }

  async getEndpoint() {
    // With nothing stored this stays undefined, and the next call reads the database again.
    this.#cached ??= await this.#stored();
    return this.endpoint;
  }

  async setEndpoint(address: string) {
    // Set before the listeners run, so that one that reads endpoint gets the new address. They
    // don't wait for the database.
    this.#cached = address;
    for (const tell of this.#listeners) tell();
    await Promise.all([
      this.#database.saveSelectedRegion(address === this.defaultEndpoint ? "northAmerica" : "custom"),
      this.#database.setSelectedEndpoint(address),
    ]);
  }

  async isCustomEndpoint() {
    return hostOf(await this.getEndpoint()) !== hostOf(this.defaultEndpoint);
  }

  onChange(listener: () => void) {
    this.#listeners.add(listener);
    // The caller ends its subscription with the returned function.
    return () => void this.#listeners.delete(listener);
  }

  /** Accounts of the vendor's public cloud have moved to the brand's own server. */
  async #stored() {
    const address = await this.#database.getSelectedEndpoint();
    if (!address) return undefined;
    const host = hostOf(address);
    // The leading dot limits the match to real subdomains.
    if (host !== this.#vendorCloudHost && !host.endsWith(`.${this.#vendorCloudHost}`)) return address;
    await this.#database.setSelectedEndpoint(this.defaultEndpoint);
    await this.#database.saveSelectedRegion("northAmerica");
    return this.defaultEndpoint;
  }
}
