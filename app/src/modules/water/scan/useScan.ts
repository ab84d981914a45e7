/*
 * Searches for water sensors that are not set up yet and leads the chosen one into the editor.
 * `scan` starts `look` with an abort signal; `look` gathers the known sensors, scans, waits until
 * no layer is open and then offers the candidates. One ref holds the controller of the current
 * run, which blocks a second run and lets an unmount stop the first.
 */
import { pause } from "@kestrin/client";
import { useEffect, useRef, useState } from "react";
import { showSnack } from "@/config/themes";
import { overlayStore } from "@/config/themes/overlay/overlayStore";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { fetchSensors } from "../sensors/SensorApi";
import { openEditor } from "../sensors/SensorEditorSheet";
import type { Sensor } from "../sensors/Sensor";
import { pickCandidate } from "./pickCandidate";
import { scanForSensors, type LoosePump } from "./scanForSensors";

export const devicesOf = (...things: readonly { deviceId: string }[]) => [
  ...new Set(things.map(({ deviceId }) => deviceId)),
];

/** The scan, and the outputs that the last one met. It ends with the page. */
export function useScan(shown: readonly Sensor[] | undefined) {
  const { client } = useServices();
  const [outputs, setOutputs] = useState<readonly LoosePump[]>([]);
  const [isScanning, setScanning] = useState(false);
  const running = useRef<AbortController>(undefined);
  useEffect(() => () => running.current?.abort(), []);

  const look = async (signal: AbortSignal) => {
    // Needed first, or a tank that is set up would be offered as new, and overwritten.
    const sensors = shown ?? (await fetchSensors(client));
    const found = await scanForSensors(client, sensors, signal);
    // It takes long, and people may be filling in another sheet by now.
    while (overlayStore.getState().layers.some((layer) => layer.open) && !signal.aborted) await pause(500);
    // Checked after the last wait, so that a page that is gone gets no state change and opens no
    // picker.
    if (signal.aborted) return;
    setOutputs(found.outputs);
    const knownDevices = devicesOf(...sensors, ...found.outputs);
    // The failure is reported only if there is nothing to offer. With one candidate the picker
    // opens even when part of the scan failed.
    if (found.candidates.length === 0 && found.failure !== undefined) throw found.failure;
    if (found.candidates.length === 0) showSnack(S.wtNoneFound);
    else
      void pickCandidate(found.candidates).then(
        (sensor) => sensor && openEditor({ sensor, isNew: true, knownDevices }),
      );
  };

  const scan = async () => {
    // Asks the ref and not `isScanning`, which a quick second tap would still read as false until
    // the next render.
    if (running.current) return;
    const { signal } = (running.current = new AbortController());
    setScanning(true);
    await look(signal).catch((error: unknown) => {
      if (!signal.aborted) showSnack(S.wtScanFailed(whyNotDone(error)));
    });
    // Reached after a failure too, since the catch above absorbs it.
    running.current = undefined;
    setScanning(false);
  };
  return { scan, isScanning, outputs };
}
