/*
 * Runs the setup of the device features one after another on the same world, which must already
 * hold `alarms`. Only the results of `channelNames` and `roomsAndGroups` are handed back to the
 * caller.
 */
import type { Ground } from "../../ground";
import type { Alarms } from "../alarm";
import { deviceControls } from "./controls";
import { channelNames } from "./directory/channelNames";
import { deviceLookups } from "./directory/deviceLookups";
import { roomsAndGroups } from "./directory/groups";
import { deviceLabel } from "./directory/label";
import { deviceSignIn } from "./local/deviceSignIn";
import { deviceHistory } from "./record/deviceHistory";
import { keptChanges } from "./record/keptChanges";
import { remotePage } from "./record/remotePage";

/** The brand backend's additions to the devices. The devices themselves are created earlier: see `devices.ts`. */
export function deviceArea(world: Ground & { alarms: Alarms }) {
  deviceLookups(world);
  deviceLabel(world);
  deviceHistory(world);
  keptChanges(world);
  remotePage(world);
  deviceSignIn(world);
  deviceControls(world);
  // The members of `roomsAndGroups` are spread into the result, so callers see them beside
  // `channelNames`.
  return { channelNames: channelNames(world), ...roomsAndGroups(world) };
}
