/*
 * Joins the stored sensors, their live readings, the check for wrong links and the scan into what
 * the water page shows. The sensor list feeds the other loads, and `shown` holds the last pair of
 * sensors and readings that was fit to display. A new pair replaces it only when `isRead` allows,
 * so the page never falls back to an empty state while a new sensor is read.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { fetchReadings, type Readings } from "./live/Readings";
import { findMislinked } from "./scan/sensorTable";
import { useScan } from "./scan/useScan";
import { hkey, type Sensor } from "./sensors/Sensor";
import { fetchSensors } from "./sensors/SensorApi";
import { waterKeys } from "./waterKeys";

export function useWater() {
  const queries = useQueryClient();
  const sensors = useLoad({ key: waterKeys.sensors, load: ({ client }) => fetchSensors(client) });
  const watched = sensors.data ?? [];
  const key = [...waterKeys.readings, watched.map(hkey)];
  const live = useLoad({
    key,
    // The readings cached under this key go in as well, so that a value that can't be read now
    // keeps its last state.
    load: ({ client }) => fetchReadings(client, watched, queries.getQueryData<Readings>(key)),
    enabled: watched.length > 0,
    every: 15_000,
  });
  const mislinked = useLoad({
    key: [...waterKeys.mislinked, watched.map(({ kind, label, ...sensor }) => [kind, label, hkey(sensor)])],
    // Kind and label are part of the key, so a renamed sensor is checked again before the ten
    // minutes are over.
    load: ({ client }) => findMislinked(client, watched),
    enabled: watched.length > 0,
    freshFor: 600_000,
  }).data;
  const scanning = useScan(sensors.data);

  const [shown, show] = useState<{ sensors?: Sensor[] | undefined; live?: Readings | undefined }>({});
  const newest = { sensors: sensors.data, live: live.data ?? shown.live };
  // A new sensor shows only after its first reading, because "No reading" would not be true before.
  const isShown = (sensor: Sensor) => shown.sensors?.some((one) => hkey(one) === hkey(sensor));
  // An error counts as read, or one failing load would hide the new list for good. A removed
  // sensor needs no wait, as those left are all shown already.
  const isRead = live.data !== undefined || live.error !== undefined || watched.every(isShown);
  // Sets state during the render. The comparison ends the loop, because the next pass finds both
  // parts equal.
  if (isRead && (shown.sensors !== newest.sensors || shown.live !== newest.live)) show(newest);
  const load: Load<Sensor[]> = {
    ...sensors,
    data: shown.sensors,
    reload: () => queries.invalidateQueries({ queryKey: waterKeys.site }),
  };
  const readings: Readings = {
    values: {},
    ...shown.live,
    mislinked,
    failure: live.error ?? shown.live?.failure,
  };
  return { load, readings, ...scanning };
}
