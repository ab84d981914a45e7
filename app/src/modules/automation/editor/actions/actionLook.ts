/*
 * Decides how an action appears in the editor: its icon, tint, title and subtitle. The chips for
 * choosing a kind use the two tables alone, while actionLook starts from the same icons and then
 * takes the action's state into account. Outputs go through outputLook, which needs the device's
 * capabilities to tell a plain switch from another stored command.
 */
import SceneIcon from "~icons/material-symbols/auto-awesome-motion-outline-rounded";
import SirenIcon from "~icons/material-symbols/campaign-outline-rounded";
import LoweredFlagIcon from "~icons/material-symbols/flag-outline-rounded";
import FlagIcon from "~icons/material-symbols/flag-rounded";
import WaitIcon from "~icons/material-symbols/hourglass-empty-rounded";
import BellIcon from "~icons/material-symbols/notifications-outline-rounded";
import OffIcon from "~icons/material-symbols/toggle-off-outline";
import OnIcon from "~icons/material-symbols/toggle-on";
import AnalogIcon from "~icons/material-symbols/tune-rounded";
import { S } from "@/generated/S";
import type { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { otherMethodOf } from "../../Automation";
import { channelOf, type ActionKind, type OutputAction, type ShownAction } from "../action";

/**
 * Icons for the kind itself. For a flag or an output that is off, the code below puts another icon
 * in place of this one.
 */
export const kindIcons = {
  output: OnIcon,
  dac: AnalogIcon,
  flag: FlagIcon,
  siren: SirenIcon,
  delay: WaitIcon,
  notify: BellIcon,
  scene: SceneIcon,
};

/**
 * The table is built on each call, so the texts are read from S at that time and not once when the
 * module loads. Its keys have to cover ActionKind, or the lookup does not compile.
 */
export const kindLabel = (kind: ActionKind) =>
  ({
    output: S.aeKindOutput,
    dac: S.aeKindAnalog,
    flag: S.aeKindFlag,
    siren: S.aeKindSiren,
    delay: S.aeKindWait,
    notify: S.aeKindNotify,
    scene: S.aeKindScene,
  })[kind];

const stateWord = (on: boolean) => (on ? S.lnOn : S.lnOff);
/**
 * The tint counts only while the state is on. Off has the same muted colour for all kinds.
 */
const stateTint = (on: boolean, tint = "var(--ks-success)") => (on ? tint : "var(--ks-text-lo)");

const outputLook = (action: OutputAction & ShownAction, capabilities: DeviceCapabilities | undefined) => {
  // A command that the editor doesn't know must not pass for a switch.
  const method = capabilities && otherMethodOf(action.stored, capabilities);
  // Such a command shows its method as the subtitle, with the muted tint, because on or off says
  // nothing about it. While the capabilities are undefined no method can be found, and the action
  // is shown as a switch.
  if (method) return { icon: AnalogIcon, tint: stateTint(false), subtitle: method };
  const subtitle = S.aeOutputTo(channelOf(action, capabilities), stateWord(action.on));
  return { icon: action.on ? OnIcon : OffIcon, tint: stateTint(action.on), subtitle };
};

/** The tile of an action. `name` is that of its device or its scene. */
export const actionLook = (action: ShownAction, name: string, capabilities?: DeviceCapabilities) => {
  const icon = kindIcons[action.kind];
  switch (action.kind) {
    case "dac":
      return {
        icon,
        tint: "var(--ks-violet)",
        title: name,
        subtitle: S.aeAnalogTo(action.index, action.value),
      };
    case "flag": {
      const subtitle = S.aeFlagTo(action.index, stateWord(action.on));
      // The icon differs as well as the colour, so the state can be read without telling colours
      // apart.
      return { icon: action.on ? icon : LoweredFlagIcon, tint: stateTint(action.on), title: name, subtitle };
    }
    case "siren": {
      const subtitle = action.on ? S.aeSirenFor(action.seconds) : S.aeSirenStop;
      // A sounding siren is tinted as danger and not with the default success colour. When it
      // stops, the subtitle leaves out the seconds that the action still carries.
      return { icon, tint: stateTint(action.on, "var(--ks-danger)"), title: name, subtitle };
    }
    case "delay":
      return { icon, tint: "var(--ks-warning)", title: S.aeKindWait, subtitle: S.aeSeconds(action.seconds) };
    case "notify":
      // A notification may have an empty body. The name of the kind then fills the subtitle, so
      // the tile doesn't lose its second line.
      return { icon, tint: "var(--ks-accent)", title: action.title, subtitle: action.body || S.aeKindNotify };
    case "scene":
      // Here `name` is the scene's and goes below, while the title names the kind. The device
      // actions have it the other way round.
      return { icon, tint: "var(--ks-violet)", title: S.aeKindScene, subtitle: name };
    default:
      // Only "output" gets here, and the default branch narrows the action to the type that
      // outputLook takes.
      return { title: name, ...outputLook(action, capabilities) };
  }
};
