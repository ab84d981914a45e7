import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { serverNow } from "@/utils/serverTime";

/** An entry of the company's log of who changed what. */
export interface ActivityItem {
  /** Tells entries apart in a list; the backend's own where it gives one. */
  readonly id: string;
  readonly at: number;
  readonly category: string;
  readonly actorName: string;
  /** The signed-in user did it. */
  readonly you: boolean;
  readonly summary: string;
  readonly details: readonly string[];
  readonly reason: string | undefined;
}

export const ActivityItem = {
  fromJson(json: JsonObject, place: string): ActivityItem {
    const actor = read.object(json["actor"]);
    return {
      id: read.asText(json["id"]) ?? place,
      at: read.time(json["at"]) ?? serverNow(),
      category: read.text(json["category"]) ?? "other",
      actorName: read.text(actor["name"]) ?? S.cmSomebody,
      you: actor["you"] === true,
      summary: read.text(json["summary"]) ?? "",
      details: read.texts(json["details"]),
      reason: read.text(json["reason"]),
    };
  },
};
