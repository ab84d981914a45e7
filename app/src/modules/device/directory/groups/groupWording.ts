/*
 * Supplies the words and icons for rooms and groups, so that the components needn't tell the two
 * families apart. `groupKinds` is the one table of kinds, and both the icon and the text of a
 * group are looked up in it. `whyNotAll` turns a failed command into a message about the members
 * that didn't react.
 */
import DimmerIcon from "~icons/material-symbols/brightness-6-outline-rounded";
import LightIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import RoomIcon from "~icons/material-symbols/meeting-room-outline-rounded";
import SwitchIcon from "~icons/material-symbols/toggle-on-outline-rounded";
import type { Icon } from "@/config/themes";
import { S } from "@/generated/S";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import type { Group } from "./Group";
import { MembersUnreached, type Family } from "./GroupApi";

/**
 * Both branches have the same keys, so a caller can use any of them without knowing the family.
 * The texts are read at the call, not when the module loads.
 */
export const wordsOf = (family: Family) =>
  family === "rooms"
    ? {
        create: S.dvNewRoom,
        name: S.dvRoomName,
        rename: S.dvRenameRoom,
        delete: S.dvDeleteRoom,
        none: S.dvNoRooms,
        notCreated: S.dvRoomCreateFailed,
        notChanged: S.dvRoomUpdateFailed,
        notSwitched: S.dvRoomControlFailed,
      }
    : {
        create: S.dvNewGroup,
        name: S.dvGroupName,
        rename: S.dvRenameGroup,
        delete: S.dvDeleteGroup,
        none: S.dvNoGroups,
        notCreated: S.dvGroupCreateFailed,
        notChanged: S.dvGroupUpdateFailed,
        notSwitched: S.dvGroupControlFailed,
      };

/**
 * The values are what is stored as a group's `kind`; "dimmer" is also compared literally in
 * `Group`.
 */
export const groupKinds = () => [
  { value: "switch", label: S.dvKindSwitch, icon: SwitchIcon },
  { value: "light", label: S.dvKindLight, icon: LightIcon },
  { value: "dimmer", label: S.dvKindDimmer, icon: DimmerIcon },
];

/**
 * Undefined for a kind that the table lacks, as the backend may store any text. The two functions
 * below each have a fallback for that.
 */
const kindOf = ({ kind }: Group) => groupKinds().find(({ value }) => value === kind);

export const kindText = (group: Group) => S.dvGroupType(kindOf(group)?.label ?? group.kind);

/**
 * A room has one icon whatever its `kind` says, since that is only a default where none is stored.
 */
export const groupIcon = (family: Family, group: Group): Icon =>
  family === "rooms" ? RoomIcon : (kindOf(group)?.icon ?? SwitchIcon);

/** "3 devices · 2 on". */
export const membersText = (members: number, on: number | undefined) =>
  on ? `${S.dvDeviceCount(members)} · ${S.dvRoomOn(on)}` : S.dvDeviceCount(members);

/** @public Names the device that didn't react, or counts several. `why` explains a failure that isn't a member's. */
export const whyNotAll = (
  error: unknown,
  members: readonly DeviceLite[],
  why: (error: unknown) => string,
) => {
  // Empty both for any other error and for a `MembersUnreached` that names no device; `why`
  // explains either.
  const ids = error instanceof MembersUnreached ? error.deviceIds : [];
  if (ids.length === 0) return why(error);
  // One failed id that is among the members gives its name. One that isn't gives a count of 1, and
  // three failed ids give a count of 3.
  const only = ids.length === 1 && members.find(({ id }) => id === ids[0]);
  return only ? S.dvCantReach(only.name) : S.vcSomeFailed(ids.length);
};
