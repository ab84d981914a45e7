import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";

/** @public A dashboard as lists know it: without what is on it. */
export interface ListedDashboard {
  readonly id: string;
  /** Its own title, not the name that a person may have given it. */
  readonly name: string;
  /** For `OvImage`. */
  readonly image: string | undefined;
  /** Set while the dashboard is public: the platform's customer that stands for everybody. */
  readonly publicId: string | undefined;
  /** The names of the sites that share this one dashboard. */
  readonly sites: readonly string[];
}

const idIn = (reference: unknown) => read.text(read.object(reference)["id"]);

const fromStored = (json: JsonObject): ListedDashboard | undefined => {
  const id = read.text(json["id"]);
  const name = read.trimmed(json["name"]) ?? S.cmDashboard;
  if (!id) return undefined;
  const sites = read.texts(json["sites"]);
  return { id, name, image: read.text(json["image"]), publicId: read.text(json["publicId"]), sites };
};

export const ListedDashboard = {
  fromStored,

  /** Undefined without an id. */
  fromJson: ({ id, title, image, assignedCustomers }: JsonObject): ListedDashboard | undefined => {
    const isPublic = (customer: JsonObject) => customer["isPublic"] === true;
    const customers = read.objects(assignedCustomers);
    const publicId = idIn(customers.find(isPublic)?.["customerId"]);
    const sites = customers.flatMap((one) => (isPublic(one) ? [] : (read.trimmed(one["title"]) ?? [])));
    return fromStored({ id: idIn(id), name: title, image, publicId, sites });
  },
};
