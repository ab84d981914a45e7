import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

/** @public Devices that are switched or dimmed together. A room has the same form. */
export interface Group {
  readonly id: string;
  readonly name: string;
  /** "switch", "light" or "dimmer". */
  readonly kind: string;
  readonly deviceIds: readonly string[];
  /** The stored devices can't be read. A change would save others in their place. */
  readonly isBroken?: boolean;
}

/** @public */
export const Group = {
  /** Undefined without an id. */
  fromJson(this: void, json: JsonObject): Group | undefined {
    const id = read.asText(json["id"]);
    if (id === undefined) return undefined;
    const deviceIds = read.asTexts(json["deviceIds"]);
    return {
      id,
      name: read.asText(json["name"]) ?? "Group",
      kind: read.asText(json["kind"]) ?? "switch",
      deviceIds: deviceIds ?? [],
      ...(!deviceIds && { isBroken: true }),
    };
  },

  isDimmer: ({ kind }: Pick<Group, "kind">) => kind === "dimmer",

  /** The value to send. A dimmer gets 100 for "on", because 1 would be one per cent. */
  valueFor: ({ kind }: Pick<Group, "kind">, wish: boolean | number) =>
    wish === true && kind === "dimmer" ? 100 : Number(wish),
};
