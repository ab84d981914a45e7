/*
 * Searches for new devices over Bluetooth or Wi-Fi and gives a component the growing list with the
 * state of the search. The two radios share one shape: ask for access, then report devices one by
 * one. A new round or another transport reruns the effect, which aborts the search before it and
 * starts the next.
 */
import { useEffect, useState } from "react";
import { settings } from "@/config/settings";
import { askForBluetooth, scanBluetooth } from "@/platform/radios/bluetooth";
import type { RadioAccess } from "@/platform/radios/radio";
import { askForWifiScan, scanWifi } from "@/platform/radios/wifi";
import type { Transport } from "../SetUpRequest";

export interface NearbyDevice {
  readonly name: string;
  readonly rssi: number;
}

/** The state of a search, or why it can't run. */
export type Search = "looking" | "over" | "failed" | Exclude<RadioAccess, "granted">;

type Look = (found: (device: NearbyDevice) => void, signal: AbortSignal) => Promise<void>;

const radios: Record<Transport, { ask: () => Promise<RadioAccess>; look: Look }> = {
  ble: {
    ask: askForBluetooth,
    look: (found, signal) =>
      scanBluetooth(settings.newDevicePrefix, found, AbortSignal.any([signal, AbortSignal.timeout(10_000)])),
  },
  softap: {
    ask: askForWifiScan,
    async look(found) {
      // The scan gives its whole list at once and takes no signal, so results that come after the
      // page is left are dropped in `change`.
      for (const { ssid, rssi } of await scanWifi())
        if (ssid.startsWith(settings.newDevicePrefix)) found({ name: ssid, rssi });
    },
  },
};

const fresh = () => ({ search: "looking" as Search, devices: [] as readonly NearbyDevice[] });

/** The new devices nearby, in the order in which they were found, so that no row moves under a finger. */
export const useNearby = (transport: Transport) => {
  const [round, setRound] = useState(fresh);
  const [state, setState] = useState(round);

  useEffect(() => {
    const { ask, look } = radios[transport];
    const left = new AbortController();
    // Holds the newest value outside React's state. Two devices found before the next render would
    // otherwise both extend the same old list, and the first would be lost.
    let now = round;
    const change = (changed: Partial<typeof round>) => {
      if (!left.signal.aborted) setState((now = { ...now, ...changed }));
    };
    const found = (device: NearbyDevice) => {
      // A name found again is ignored, so its row keeps the place and the signal strength of the
      // first find.
      if (!now.devices.some(({ name }) => name === device.name))
        change({ devices: [...now.devices, device] });
    };
    const run = async (): Promise<Search> => {
      const access = await ask();
      if (access !== "granted") return access;
      await look(found, left.signal);
      return "over";
    };
    run().then(
      (search) => change({ search }),
      () => change({ search: "failed" }),
    );
    return () => left.abort();
  }, [transport, round]);

  const lookAgain = () => {
    const next = fresh();
    // The new object is what makes the effect run again.
    setRound(next);
    setState(next);
  };
  return { ...state, lookAgain };
};
