/*
 * Joins the four groups of the hub and narrows them to one device and one viewer, dropping a group
 * that ends up empty.
 */
import { whoMaySetUp, type Viewer } from "@/core/navigation/access";
import type { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { automation } from "./automation";
import { channels } from "./channels";
import { connectivity } from "./connectivity";
import { system } from "./system";

const groups = [channels, automation, connectivity, system];

/**
 * No capabilities are passed and `isThere` isn't looked at, so this includes entries that a given
 * device may lack.
 */
export const allEntries = () => groups.flatMap((group) => group(undefined).entries);

/** What the device has and the viewer may open, in the order of the hub. */
export const offeredGroups = (can: DeviceCapabilities | undefined, viewer: Viewer) =>
  groups
    .map((group) => group(can))
    .map(({ title, entries }) => ({
      title,
      entries: entries.filter(({ isThere = true, rights }) => isThere && whoMaySetUp(...rights)(viewer)),
    }))
    .filter(({ entries }) => entries.length > 0);
