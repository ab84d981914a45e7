import * as read from "@/utils/read";

/** The place, or the area of it, whose devices a dashboard offers. */
export interface AppScope {
  readonly siteId: string;
  readonly areaId: string | undefined;
}

export const AppScope = {
  fromJson(value: unknown): AppScope | undefined {
    const json = read.object(value);
    const siteId = read.text(json["siteId"]);
    return siteId === undefined ? undefined : { siteId, areaId: read.text(json["areaId"]) };
  },
};

/** Narrows the devices of a scope to some of them, and to those of some profiles. */
export interface AppAssigned {
  readonly devices: ReadonlySet<string>;
  readonly profiles: ReadonlySet<string>;
}

const setOf = (list: unknown) => new Set(read.list(list).flatMap((entry) => read.text(entry) ?? []));

export const AppAssigned = {
  fromJson(value: unknown): AppAssigned | undefined {
    const { devices, profiles } = read.object(value);
    const assigned = { devices: setOf(devices), profiles: setOf(profiles) };
    return AppAssigned.isEmpty(assigned) ? undefined : assigned;
  },

  toJson(assigned: AppAssigned): { devices?: string[]; profiles?: string[] } | undefined {
    if (AppAssigned.isEmpty(assigned)) return undefined;
    const { devices, profiles } = assigned;
    return {
      ...(devices.size > 0 && { devices: [...devices] }),
      ...(profiles.size > 0 && { profiles: [...profiles] }),
    };
  },

  isEmpty: ({ devices, profiles }: AppAssigned): boolean => devices.size === 0 && profiles.size === 0,
};
