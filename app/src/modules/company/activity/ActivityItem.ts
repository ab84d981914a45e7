import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { serverNow } from "@/utils/serverTime";

/** An entry of the company's log of who changed what. */
export type ActivityItem = Readonly<ReturnType<typeof ActivityItem.fromJson>>;

export const ActivityItem = {
  fromJson(json: JsonObject, place: string) {
    const actor = read.object(json["actor"]);
    return {
      /** The key in a list: the backend's id if it has one. */
      id: read.asText(json["id"]) ?? place,
      at: read.time(json["at"]) ?? serverNow(),
      category: read.text(json["category"]) ?? "other",
      actorName: read.text(actor["name"]) ?? S.cmSomebody,
      /** The signed-in user did it. */
      you: actor["you"] === true,
      summary: read.text(json["summary"]) ?? "",
      details: read.texts(json["details"]),
      reason: read.text(json["reason"]),
    };
  },
};
