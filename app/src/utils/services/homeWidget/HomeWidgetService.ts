import type { HomeScreen } from "@/platform/homeScreen";
import { passedSince } from "@/utils/passedSince";
import { perStay, type OfStay } from "../account/perStay";
import type { FavouritesStore } from "../brand/FavouritesStore";
import type { OvLogger } from "../logger/OvLogger";
import type { WidgetDevice } from "./widgetContent";

interface Needs extends OfStay {
  readonly homeScreen: HomeScreen;
  readonly logger: OvLogger;
  readonly favourites: Pick<FavouritesStore, "load" | "refresh" | "deviceIds">;
  readonly fetchDevices: (ids: readonly string[]) => Promise<readonly WidgetDevice[]>;
  readonly openDevice: (id: string) => void;
}

interface Held {
  readonly known: Map<string, WidgetDevice>;
  /** When the devices were last loaded. */
  knownAt?: number;
  refreshedAt: number;
  refreshing?: Promise<void> | undefined;
}

const throttle = 60_000;

/** Keeps the favourites on the phone's home screen: its widget and the shortcuts of the app's icon. */
export class HomeWidgetService {
  readonly #needs: Needs;
  readonly #held = perStay((): Held => ({ known: new Map(), refreshedAt: -Infinity }));

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  async init() {
    const { homeScreen, openDevice, logger } = this.#needs;
    if (!homeScreen.isSupported) return;
    await homeScreen.onShortcut(openDevice).catch((error: unknown) => logger.error("home screen:", error));
  }

  /** At most once a minute. */
  async refresh() {
    if (passedSince(this.#held(this.#needs).refreshedAt) >= throttle) await this.#refresh();
  }

  /** The favourites have changed: shows them at once, without the throttle. */
  async updateFavorites(devices: readonly WidgetDevice[]) {
    for (const device of devices) this.#held(this.#needs).known.set(device.id, device);
    await this.#refresh();
  }

  /** Removes everything of the account from the home screen. */
  async clear() {
    if (this.#needs.homeScreen.isSupported) await this.#show([]);
  }

  #refresh() {
    if (!this.#needs.homeScreen.isSupported) return Promise.resolve();
    const held = this.#held(this.#needs);
    return (held.refreshing ??= this.#readAndShow(held)
      .catch((error: unknown) => this.#needs.logger.error("home screen: not refreshed:", error))
      .finally(() => (held.refreshing = undefined)));
  }

  async #readAndShow(held: Held) {
    const { client, favourites, fetchDevices } = this.#needs;
    const { stay } = client;
    // They may have been chosen on another phone. Offline, the stored copy is used.
    if (!(await favourites.refresh())) await favourites.load();
    const asked = favourites.deviceIds;
    // Offline, the last known state is better than nothing.
    const devices = await fetchDevices(asked).catch(() => undefined);
    // After the wait, in which people may have chosen others.
    const ids = favourites.deviceIds;
    if (stay.aborted) return;
    const { known } = held;
    if (devices) {
      held.knownAt = Date.now();
      // Devices that are missing in the answer were deleted.
      for (const id of asked) known.delete(id);
      for (const device of devices) known.set(device.id, device);
    }
    const shown = ids.flatMap((id) => known.get(id) ?? []);
    // After a start without the cloud, what an earlier run has shown stays.
    if (!devices && ids.length > 0 && shown.length === 0) return;
    await this.#show(shown, held.knownAt);
    held.refreshedAt = Date.now();
  }

  async #show(devices: readonly WidgetDevice[], knownAt?: number) {
    const { homeScreen } = this.#needs;
    const { mostOnHomeScreen, widgetContent } = await import("./widgetContent");
    await homeScreen.setShortcuts(
      devices.slice(0, mostOnHomeScreen).map(({ id, name }) => ({ id, label: name })),
    );
    await homeScreen.showWidget(JSON.stringify(widgetContent(devices, knownAt)));
  }
}
