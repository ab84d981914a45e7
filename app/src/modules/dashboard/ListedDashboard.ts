import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";

/** @public A dashboard as lists know it: without what is on it. */
export interface ListedDashboard {
  readonly id: string;
  /** Its title. People may have given it a name of their own. */
  readonly name: string;
  /** For `OvImage`. */
  readonly image: string | undefined;
  /** While it is public: the customer that stands for everybody. */
  readonly publicId: string | undefined;
}

const idIn = (reference: unknown) => read.text(read.object(reference)["id"]);

const fromStored = (json: JsonObject): ListedDashboard | undefined => {
  const id = read.text(json["id"]);
  const name = read.trimmed(json["name"]) ?? S.cmDashboard;
  return id
    ? { id, name, image: read.text(json["image"]), publicId: read.text(json["publicId"]) }
    : undefined;
};

export const ListedDashboard = {
  fromStored,

  /** Undefined without an id. */
  fromJson: ({ id, title, image, assignedCustomers }: JsonObject): ListedDashboard | undefined => {
    const everybody = read.objects(assignedCustomers).find((customer) => customer["isPublic"] === true);
    return fromStored({ id: idIn(id), name: title, image, publicId: idIn(everybody?.["customerId"]) });
  },
};
