import StopIcon from "~icons/material-symbols/block-outline";
import AccidentIcon from "~icons/material-symbols/car-crash-outline-rounded";
import ReleaseIcon from "~icons/material-symbols/lock-open-outline-rounded";
import SosIcon from "~icons/material-symbols/sos-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { setCall } from "@/modules/device/setCommand";

const { danger, success, violet, accent } = Ks.palette;

/** Sounds the siren for `seconds`; 0 silences it. */
export const sirenFor = (seconds: number) => ({
  ...setCall("siren", 1, seconds > 0, undefined, seconds),
  stops: seconds === 0,
});

/** To release an engine counts as a stop too: a truck stuck on a crossing is in as much danger as a stolen one. */
export const trackerCommands = {
  immobilise: {
    method: "setCutoff",
    params: { on: 1 },
    stops: true,
    label: () => S.flImmobilise,
    icon: StopIcon,
    color: danger,
  },
  release: {
    method: "setCutoff",
    params: { on: 0 },
    stops: true,
    label: () => S.flRelease,
    icon: ReleaseIcon,
    color: success,
  },
  sosTest: { method: "sosTest", label: () => S.flSosTest, icon: SosIcon, color: violet },
  clearAccident: {
    method: "clearAccident",
    label: () => S.flClearAccident,
    icon: AccidentIcon,
    color: accent,
  },
} as const;
