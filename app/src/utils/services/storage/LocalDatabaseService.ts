/*
 * Gives the stored server address, its region and the initial app link fixed keys in an OvStorage,
 * to which each call is passed on. Nothing is cached here, so callers depend on the storage for
 * order and failures.
 */
import type { OvStorage } from "@kestrin/client";
import type { PhoneKey } from "../account/storedKeys";

const endpointKey: PhoneKey = "orvantaApiEndpoint";
const regionKey: PhoneKey = "selectedRegion";

type Region = "northAmerica" | "europe" | "custom";

/** Named settings over the encrypted store. */
export class LocalDatabaseService {
  readonly #storage: OvStorage;

  constructor(storage: OvStorage) {
    this.#storage = storage;
  }

  saveSelectedRegion(region: Region) {
    return this.#storage.setItem(regionKey, region);
  }

  setSelectedEndpoint(address: string) {
    return this.#storage.setItem(endpointKey, address);
  }

  getSelectedEndpoint() {
    return this.#storage.getItem(endpointKey);
  }

  /** Links that sign somebody in are not stored: nobody needs them again. */
  async setInitialAppLink(link: string) {
    // A link with "secret" or "accessToken" in its query is skipped without an error, and a link
    // stored earlier stays as it was.
    const query = URL.parse(link)?.searchParams;
    if (!query?.has("secret") && !query?.has("accessToken"))
      await this.#storage.setItem("initialAppLink", link);
  }

  deleteInitialAppLink() {
    return this.#storage.deleteItem("initialAppLink");
  }
}
