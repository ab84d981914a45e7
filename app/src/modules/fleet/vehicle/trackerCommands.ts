import StopIcon from "~icons/material-symbols/block-outline";
import AccidentIcon from "~icons/material-symbols/car-crash-outline-rounded";
import ReleaseIcon from "~icons/material-symbols/lock-open-outline-rounded";
import SosIcon from "~icons/material-symbols/sos-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";

const { danger, success, violet, accent } = Ks.palette;

/** What a tracker does at once. The siren has a call of its own. */
export const trackerCommands = {
  immobilise: {
    method: "setCutoff",
    params: { on: 1 },
    label: () => S.flImmobilise,
    icon: StopIcon,
    color: danger,
  },
  release: {
    method: "setCutoff",
    params: { on: 0 },
    label: () => S.flRelease,
    icon: ReleaseIcon,
    color: success,
  },
  sosTest: { method: "sosTest", params: {}, label: () => S.flSosTest, icon: SosIcon, color: violet },
  clearAccident: {
    method: "clearAccident",
    params: {},
    label: () => S.flClearAccident,
    icon: AccidentIcon,
    color: accent,
  },
} as const;

export type TrackerCommand = (typeof trackerCommands)[keyof typeof trackerCommands];
