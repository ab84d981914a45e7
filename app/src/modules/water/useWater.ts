import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { useServices } from "@/core/context/services";
import type { Load } from "@/core/data/Load";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { fetchReadings, switchPump, type Readings } from "./live/Readings";
import { findMislinked } from "./scan/sensorTable";
import { useScan } from "./scan/useScan";
import { hkey, pumpKey, pumpOf, type Pump, type Sensor } from "./sensors/Sensor";
import { fetchSensors } from "./sensors/SensorApi";
import { waterKeys } from "./waterKeys";

export interface Switching {
  readonly mayControl: boolean;
  readonly isBusy: (pump: Pump) => boolean;
  /** The pump of a tank or a flow meter. A failure is told under its `name`. */
  readonly turn: (pump: Pump, on: boolean, name: string) => void;
  /** Fails when it doesn't switch. */
  readonly switchLoose: (pump: Pump, on: boolean) => Promise<void>;
}

/** The sensors that are set up, what they read, and the ways to find more and to switch pumps. */
export function useWater() {
  const services = useServices();
  const queries = useQueryClient();
  const devices = { client: services.client, caps: DeviceCapsStore.instance(services) };
  const sensors = useLoad({ key: waterKeys.sensors, load: () => fetchSensors(services.client) });
  const watched = sensors.data ?? [];
  const key = [...waterKeys.readings, watched.map((sensor) => [hkey(sensor), pumpOf(sensor)])];
  const live = useLoad({
    key,
    load: () => fetchReadings(devices, watched, queries.getQueryData<Readings>(key)),
    enabled: watched.length > 0,
    every: 15_000,
  });
  const mislinked = useLoad({
    key: [...waterKeys.mislinked, watched.map(({ kind, label, ...sensor }) => [kind, label, hkey(sensor)])],
    load: () => findMislinked(services.client, watched),
    enabled: watched.length > 0,
    freshFor: 600_000,
  }).data;
  const { setOutputs, ...scanning } = useScan(sensors.data);

  const action = useAction<{ pump: Pump; on: boolean; name: string }>({
    run: ({ pump, on }) => switchPump(devices, pump, on),
    idOf: ({ pump }) => pumpKey(pump),
    atOnce: ({ pump, on }) =>
      live.showAtOnce((now) => ({ ...now, pumps: { ...now.pumps, [pumpKey(pump)]: on } })),
    failed: (error, { name }) => whyNotSwitched(error, name, S.wtPumpFailed),
  });
  const switching: Switching = {
    mayControl: whoMayControl(useViewer()),
    isBusy: (pump) => action.isBusy(pumpKey(pump)),
    turn: (pump, on, name) => void action.run({ pump, on, name }),
    async switchLoose(pump, on) {
      await switchPump(devices, pump, on);
      setOutputs((all) => all.map((one) => (pumpKey(one) === pumpKey(pump) ? { ...one, on } : one)));
    },
  };

  // A sensor shows once it was read: before, "No reading" would not be true. Until then the others stay as they were.
  const isRead = watched.length === 0 || live.data !== undefined || live.error !== undefined;
  const newest = { sensors: sensors.data, live: live.data };
  const [shown, show] = useState<Partial<typeof newest>>({});
  if (isRead && (shown.sensors !== newest.sensors || shown.live !== newest.live)) show(newest);
  const load: Load<Sensor[]> = {
    ...sensors,
    data: shown.sensors,
    reload: () => queries.invalidateQueries({ queryKey: waterKeys.site }),
  };
  const readings: Readings = {
    values: {},
    pumps: {},
    ...shown.live,
    mislinked,
    failure: live.error ?? shown.live?.failure,
  };
  return { load, readings, switching, ...scanning };
}
