import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { AppBinding } from "../../design/AppBinding";

/** A place on a plan or a map. */
export interface Pin {
  /** Its place in the list, because pins have no id. */
  readonly id: number;
  readonly label: string | undefined;
  readonly bind: AppBinding;
  /** The zone that it leads to. */
  readonly navTo: string | undefined;
  /** With its limits and its position. */
  readonly json: JsonObject;
}

export const readPins = (pins: unknown): Pin[] =>
  read.objects(pins).map((json, id) => ({
    id,
    label: read.text(json["label"]),
    bind: AppBinding.fromJson(json["bind"]),
    navTo: read.text(json["navTo"]),
    json,
  }));

export const placeBlue = "#2563eb";
