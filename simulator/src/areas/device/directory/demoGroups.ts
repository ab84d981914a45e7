/*
 * Drafts the demo company's rooms and groups from the devices that are installed, without ids,
 * which the caller adds. Both go through `draftOf`, which takes the owner from the first member.
 */
import type { Ground } from "../../../ground";
import type { Device } from "../devices";

/** It belongs to the site of its first member. */
const draftOf = (name: string, kind: string, members: readonly Device[]) => {
  const owner = members[0]?.record;
  // An empty list instead of a draft, so that a room or group without members vanishes when the
  // results are flattened or spread.
  if (!owner) return [];
  const deviceIds = members.map(({ record }) => record.id);
  return [{ name, kind, deviceIds, tenantId: owner.tenantId, customerId: owner.customerId }];
};

/**
 * Each room's name with the device places it gathers; these must equal `place.room` exactly.
 */
const ROOMS = {
  "Boiler room": ["Boiler room"],
  "Cold store": ["Chill room", "Freezer room"],
  Offices: ["Offices"],
  "Packing hall": ["Line 1", "Packing hall"],
  Warehouse: ["Loading bay", "High rack"],
};

export const demoRooms = ({ devices }: Ground) =>
  Object.entries(ROOMS).flatMap(([name, areas]) =>
    draftOf(
      name,
      "switch",
      [...devices.all.values()].filter(({ place }) => place && areas.includes(place.room)),
    ),
  );

export const demoGroups = ({ devices }: Ground) => {
  // Names without a device are skipped.
  const named = (...names: string[]) => names.flatMap((name) => devices.named(name) ?? []);
  return [
    ...draftOf("Evening lights", "dimmer", named("KL1-3001", "KC8-1001")),
    ...draftOf("Pumps and fans", "switch", named("KS1-2001", "KS1-2002")),
    ...draftOf("Outdoor", "light", named("KS1-2003")),
  ];
};

export const DEMO_TAGS: Readonly<Record<string, readonly string[]>> = {
  "KC8-1001": ["production"],
  "KS1-2001": ["heating", "essential"],
  "KT1-4001": ["cooling", "essential"],
  "KS1-2002": ["cooling"],
  "KC8-1002": ["production"],
};
