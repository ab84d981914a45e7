import { isObject, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import type { AppBox } from "../layout/AppBox";
import { AppBinding } from "./AppBinding";
import { anyText } from "./fields";

export type AppUnits = "metric" | "imperial";

/** One tile of a design. Its own box is the one for desktops. */
export interface AppWidget extends AppBox {
  readonly id: string;
  /** The key of its kind. */
  readonly type: string;
  /** Its box on phones. */
  readonly m: AppBox | undefined;
  readonly z: number;
  readonly bind: AppBinding;
  readonly style: {
    /** An empty label is a label. */
    readonly label: string | undefined;
    readonly color: string | undefined;
    readonly icon: string | undefined;
  };
  /** Each kind reads its own. */
  readonly opts: JsonObject;
  /** The units of the design that it belongs to. */
  readonly units: AppUnits;
  /** As it is stored, with all that the app doesn't know. */
  readonly json: JsonObject;
}

const readBox = ({ x, y, w, h }: JsonObject): AppBox => ({
  x: read.integer(x) ?? 0,
  y: read.integer(y) ?? 0,
  w: read.integer(w) ?? 1,
  h: read.integer(h) ?? 1,
});

export const AppWidget = {
  fromJson(json: JsonObject, units: AppUnits = "metric"): AppWidget {
    const { label, color, icon } = read.object(json["style"]);
    return {
      id: read.asText(json["id"]) ?? "",
      type: anyText(json["type"]) ?? "",
      ...readBox(json),
      m: isObject(json["m"]) ? readBox(json["m"]) : undefined,
      z: read.integer(json["z"]) ?? 0,
      bind: AppBinding.fromJson(json["bind"]),
      style: { label: anyText(label), color: read.text(color), icon: read.text(icon) },
      opts: read.object(json["opts"]),
      units,
      json,
    };
  },
};
