import type { HomeScreen } from "@/platform/homeScreen";
import { passedSince } from "@/utils/passedSince";
import type { OvLogger } from "../logger/OvLogger";
import type { WidgetDevice } from "./widgetContent";

interface Needs {
  readonly homeScreen: HomeScreen;
  readonly logger: OvLogger;
  readonly favouriteIds: () => Promise<readonly string[]>;
  readonly fetchDevices: (ids: readonly string[]) => Promise<readonly WidgetDevice[]>;
  readonly openDevice: (id: string) => void;
}

const throttle = 60_000;

/** Keeps the favourites on the phone's home screen: its widget and the shortcuts of the app's icon. */
export class HomeWidgetService {
  readonly #needs: Needs;
  readonly #known = new Map<string, WidgetDevice>();
  #refreshedAt = -Infinity;
  /** When the devices were last heard of. */
  #knownAt: number | undefined;
  #refreshing: Promise<void> | undefined;
  #account = {};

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
    if (passedSince(this.#refreshedAt) >= throttle) await this.#refresh();
  }

  /** The favourites have changed: shown at once, whatever was shown a moment ago. */
  async updateFavorites(devices: readonly WidgetDevice[]) {
    for (const device of devices) this.#known.set(device.id, device);
    await this.#refresh();
  }

  /** Nothing of the account stays on the home screen. */
  async clear() {
    this.#account = {};
    this.#known.clear();
    this.#knownAt = undefined;
    // The next account must not wait for a refresh that will show nothing.
    this.#refreshing = undefined;
    this.#refreshedAt = -Infinity;
    if (this.#needs.homeScreen.isSupported) await this.#show([]);
  }

  #refresh() {
    if (!this.#needs.homeScreen.isSupported) return Promise.resolve();
    return (this.#refreshing ??= this.#readAndShow()
      .catch((error: unknown) => this.#needs.logger.error("home screen: not refreshed:", error))
      .finally(() => (this.#refreshing = undefined)));
  }

  async #readAndShow() {
    const account = this.#account;
    const { favouriteIds, fetchDevices } = this.#needs;
    // Offline, what was known before is better than nothing.
    const devices = await fetchDevices(await favouriteIds()).catch(() => undefined);
    // After the wait, in which people may have chosen others.
    const ids = await favouriteIds();
    if (account !== this.#account) return;
    if (devices) this.#knownAt = Date.now();
    for (const device of devices ?? [])
      this.#known.set(device.id, { ...this.#known.get(device.id), ...device });
    await this.#show(ids.flatMap((id) => this.#known.get(id) ?? []));
    this.#refreshedAt = Date.now();
  }

  async #show(devices: readonly WidgetDevice[]) {
    const { homeScreen } = this.#needs;
    const { mostOnHomeScreen, widgetContent } = await import("./widgetContent");
    await homeScreen.setShortcuts(
      devices.slice(0, mostOnHomeScreen).map(({ id, name }) => ({ id, label: name })),
    );
    await homeScreen.showWidget(JSON.stringify(widgetContent(devices, this.#knownAt)));
  }
}
