import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

/** @public Devices that are switched or dimmed together. A room has the same form. */
export interface Group {
  readonly id: string;
  readonly name: string;
  /** "switch", "light" or "dimmer". */
  readonly kind: string;
  readonly deviceIds: readonly string[];
}

/** @public */
export const Group = {
  /** Undefined without an id. */
  fromJson(this: void, json: JsonObject): Group | undefined {
    const id = read.asText(json["id"]);
    if (id === undefined) return undefined;
    return {
      id,
      name: read.asText(json["name"]) ?? "Group",
      kind: read.asText(json["kind"]) ?? "switch",
      deviceIds: read.list(read.json(json["deviceIds"])).flatMap((member) => read.asText(member) ?? []),
    };
  },

  isDimmer: ({ kind }: Pick<Group, "kind">) => kind === "dimmer",

  /** What switches it. To a dimmer, 1 would be one per cent. */
  valueFor: ({ kind }: Pick<Group, "kind">, on: boolean) => (!on ? 0 : kind === "dimmer" ? 100 : 1),
};
