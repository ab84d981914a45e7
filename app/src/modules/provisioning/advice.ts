/*
 * Turns the result of a fruitless search, or an obstacle in a set-up, into the words and buttons
 * to show. `obstacleAdvice` hands the cases that both share to `searchAdvice`, which leaves a
 * switched-off radio to `switchedOff`. Both switch without a default, so a new value that has no
 * advice shows up as a missing return when types are checked.
 */
import { S } from "@/generated/S";
import { openPhoneSettings, type SettingsPage } from "@/platform/systemSettings";
import type { Obstacle } from "./flow/Step";
import type { Search } from "./landing/useNearby";
import type { SetUpRequest, Transport } from "./SetUpRequest";

/** What stands in the way, and what people can do about it. */
export interface Advice {
  /**
   * Left out rather than set to undefined where there is none, because `obstacleAdvice` spreads a
   * search's advice over its own title.
   */
  readonly title?: string;
  readonly text: string;
  /** The page of the phone's settings that helps. */
  readonly settings?: { readonly label: string; readonly open: () => Promise<void> };
  /** The label of the button that tries again. Undefined if that can't help. */
  readonly again?: string;
}

/**
 * The default label depends on the page: `Wifi` has its own, and the others share a general one.
 */
const settingsOf = (page: SettingsPage, label = page === "Wifi" ? S.openWifiSettings : S.pvOpenSettings) => ({
  label,
  open: () => openPhoneSettings(page),
});

const switchedOff = (transport: Transport): Advice =>
  transport === "ble"
    ? { text: S.pvBtOff, settings: settingsOf("Bluetooth"), again: S.tryAgain }
    : { text: S.pvWifiOff, settings: settingsOf("Wifi"), again: S.tryAgain };

/** For a search that found no device. */
export const searchAdvice = (search: Exclude<Search, "looking">, transport: Transport): Advice => {
  const isBle = transport === "ble";
  const again = S.refresh;
  const title = S.permissions;
  switch (search) {
    case "over":
      return { title: S.pvNoneNearby, text: isBle ? S.pvBleNone : S.pvHotspotsNone, again };
    case "failed":
      return { text: isBle ? S.pvScanFailed : `${S.pvNoWifiScan}\n${S.pvNeedSoftAp}`, again };
    case "refused":
      // `again` is the button that allows access here, so no settings are offered, unlike in
      // `blocked`.
      return { title, text: isBle ? S.pvBtNeeded : S.pvNeedLocation, again: S.pvAllow };
    case "blocked":
      return {
        title,
        text: isBle ? S.pvBtBlocked : S.pvLocBlocked,
        settings: settingsOf("ApplicationDetails"),
        again,
      };
    case "approximate":
      return { title, text: S.pvPrecise, settings: settingsOf("ApplicationDetails"), again };
    case "locationOff":
      return { text: isBle ? S.pvBtLocationOff : S.pvGpsOff, settings: settingsOf("Location"), again };
    case "off":
      return switchedOff(transport);
    case "unsupported":
      // Neither settings nor `again`: nothing on this phone would change the result.
      return { text: S.pvNoRadio };
  }
};

/** For a set-up that doesn't get as far as the list of networks. */
export const obstacleAdvice = (obstacle: Obstacle, { transport, name, isNearby }: SetUpRequest): Advice => {
  const again = S.tryAgain;
  const settings = settingsOf("ApplicationDetails", S.openAppSettings);
  const title = S.unableConnectToDevice;
  switch (obstacle) {
    case "refused":
    case "approximate":
      return { title: S.permissions, text: S.permissionsNotEnoughMessage(S.pvBtRights), again };
    case "blocked":
      return {
        title: S.permissions,
        text: S.openAppSettingsToGrantPermissionMessage(S.pvBtRights),
        settings,
        again,
      };
    case "locationOff":
    case "off":
    case "unsupported":
      // These cases of `searchAdvice` have no title, so the one given first stays. For `off` over
      // `softap`, that is `unableConnectToDevice` above the text `pvWifiOff`, with the Wi-Fi
      // settings.
      return { title, ...searchAdvice(obstacle, transport) };
    case "outOfReach":
      if (transport === "ble") return { title, text: S.deviceNotFoundMessage, again };
      // Must come after the check for `ble`, as it sends people to the Wi-Fi settings.
      if (isNearby) return { title, text: S.pvNoConnect(name), settings: settingsOf("Wifi"), again };
      return { title, text: S.connectionToTheWifiNetworkFailednpleaseEnsureThatYour(name), settings, again };
    case "noSession":
      return { title: S.somethingWentWrong, text: S.cannotEstablishSession(name), again };
    case "notEncrypted":
      return { title, text: S.pvNotEncrypted(name) };
    case "noNetworks":
      // Only `softap` adds the settings; for `ble` the spread of `false` adds nothing.
      return {
        title: S.deviceNotAbleToFindWifiNearby,
        text: S.unableConnectToWifiBecauseNetworksWasntFoundByDevice(name),
        ...(transport === "softap" && { settings }),
        again,
      };
  }
};
