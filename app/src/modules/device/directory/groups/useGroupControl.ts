import { replaceEqualDeep } from "@tanstack/react-query";
import { useCallback, useMemo, useState, useSyncExternalStore } from "react";
import { useServices } from "@/core/context/services";
import { devicesKey } from "@/core/data/devicesKey";
import { useCommanded } from "@/core/data/useCommanded";
import { useLoad } from "@/core/data/useLoad";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import * as read from "@/utils/read";
import { newer, type LiveKey } from "@/utils/services/live/LiveValues";
import { outputKeys } from "../../outputs";
import { fetchDescriptions } from "../descriptions";
import { describedAtOnce } from "../DirectoryApi";
import type { ListedDevice } from "../ListedDevice";
import { Group } from "./Group";
import type { Family } from "./GroupApi";
import { groupOrders, onlyMeasures } from "./groupOrders";

/** A room or a group with those of its devices that the user sees. */
export interface Entered {
  readonly family: Family;
  readonly group: Group;
  readonly members: readonly ListedDevice[];
}

/** The readings that tell whether a member is on. An output may report under a name of its own. */
const stateKeys = (member: ListedDevice, isDimmer: boolean) => {
  const { readings } = member;
  if (readings["light1"]) return ["light1"];
  if (isDimmer && readings["dac1"]) return ["dac1"];
  const keys = outputKeys(member);
  return keys.length === 0 && readings["do1"] ? ["do1"] : keys;
};

/**
 * @public How many members are on, and the highest of their levels. Both are undefined unless all members are
 * described.
 */
export const useMemberStates = (group: Group, members: readonly ListedDevice[]) => {
  const { live } = useServices();
  const isKnown = members.every(({ isDescribed }) => isDescribed);
  const isDimmer = Group.isDimmer(group);
  const sources = useMemo(
    () =>
      (isKnown ? members : []).flatMap((member) => {
        const { id: deviceId, active, readings } = member;
        const keys = active ? stateKeys(member, isDimmer) : [];
        return keys.map((key) => ({ deviceId, type: "TIMESERIES" as const, key, fetched: readings[key] }));
      }),
    [members, isKnown, isDimmer],
  );

  // Each load of the list creates new member objects. The same keys are kept, and with them the subscriptions.
  const [keys, keepKeys] = useState<readonly LiveKey[]>([]);
  const newKeys = useMemo(
    () => sources.map(({ deviceId, type, key }) => ({ deviceId, type, key })),
    [sources],
  );
  const sameKeys = replaceEqualDeep(keys, newKeys);
  if (sameKeys !== keys) keepKeys(sameKeys);
  const listen = useCallback(
    (listener: () => void) => {
      const stops = keys.map((key) => live.listen(key, listener));
      return () => stops.forEach((stop) => stop());
    },
    [live, keys],
  );
  const valueOf = (source: (typeof sources)[number]) => newer(live.read(source), source.fetched)?.value;
  const levelOf = (source: (typeof sources)[number]) =>
    /^(light|dac)1$/.test(source.key) ? (read.numeric(valueOf(source)) ?? 0) : 0;
  const isOn = (source: (typeof sources)[number]) => read.onOff(valueOf(source)) === true;
  const on = useSyncExternalStore(
    listen,
    () => new Set(sources.filter(isOn).map(({ deviceId }) => deviceId)).size,
  );
  const level = useSyncExternalStore(listen, () => Math.max(0, ...sources.map(levelOf)));
  return { on: isKnown ? on : undefined, level };
};

/**
 * Describes those far down a long list, which their rows describe only once they are in view. A large company's room
 * does without: its thousands of devices would make each tap on it slow.
 */
const useDescribedMembers = ({ family, members }: Entered) => {
  const isLarge = family === "rooms" && members.length > describedAtOnce;
  const ids = isLarge ? [] : members.filter(({ isDescribed }) => !isDescribed).map(({ id }) => id);
  const { data } = useLoad({
    key: [...devicesKey, "together", ...ids],
    load: async (services) => Object.fromEntries(await fetchDescriptions(services, ids)),
    enabled: ids.length > 0,
    every: false,
  });
  return useMemo(
    () => (data ? members.map((one) => ({ ...one, isDescribed: true, ...data[one.id] })) : members),
    [members, data],
  );
};

export const useGroupControl = (entered: Entered) => {
  const { family, group } = entered;
  const members = useDescribedMembers(entered);
  return {
    ...useMemberStates(group, members),
    canSwitch: whoMayControl(useViewer()) && !members.every(onlyMeasures),
    orders: groupOrders(useServices(), { family, group, members }),
  };
};

/**
 * @public A switch for all members. After the answer it shows what they report, because some outputs may have stayed
 * on.
 */
export const useGroupPower = (
  on: number | undefined,
  orders: Parameters<typeof useCommanded<boolean>>[1],
) => {
  const { value, state, set } = useCommanded<boolean>(Boolean(on), orders);
  // Unknown until the members have told: a tap on "off" would turn on what runs.
  const reported = on === undefined ? undefined : on > 0;
  return { isOn: state ? value : reported, state, set };
};

export type GroupControl = ReturnType<typeof useGroupControl>;
