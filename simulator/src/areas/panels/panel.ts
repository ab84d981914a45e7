import { createHook } from "../../hook";
import { lazy } from "../../lazy";
import { type Board, createBoard, type Housing } from "../device/board/board";
import type { Params } from "../device/board/part";
import type { Device } from "../device/device";
import { envelope, type Methods, PanelRefusal } from "./envelope";

export interface Make {
  /** Its name on the platform. */
  readonly name: string;
  readonly model: "KESTRIN-Q" | "KESTRIN-DISPLAY";
  /** Absent where it runs no hub software. */
  readonly hubVersion?: string;
}

export interface Panel extends Make {
  readonly id: string;
  readonly device: Device;
  readonly housing: Housing;
  /** Adds methods. They are created at the first request for an unknown one. */
  readonly learn: (make: () => Methods) => void;
  /** Called for shared attributes, including those from while it was offline. */
  readonly onShared: (hear: (values: Params) => void) => void;
}

/** A panel is created in two steps: its board is built into a device, and then it gets that device. */
export function assemblePanel(make: Make) {
  const { name, model, hubVersion } = make;
  const lessons: (() => Methods)[] = [];
  const shares = createHook<Params>();
  let housing: Housing;

  const find = (method: string) => lessons.find((lesson) => Object.hasOwn(lesson(), method))?.()[method];
  const unknown = () => {
    throw new PanelRefusal(hubVersion ? "hub.unknownMethod" : "panel.unknownMethod");
  };

  const build = (given: Housing): Board => {
    housing = given;
    const info = hubVersion ? { panel: 1, hub: 1, hub_version: hubVersion } : {};
    const board = createBoard(housing, { model, serial: name, firmware: "2.4.1" }, [{ info }]);
    return {
      ...board,
      // Methods that every device of the brand has, such as its diagnostics, have no dot in their names.
      answer(method, params) {
        const known = find(method);
        if (!known && !method.includes(".")) return board.answer(method, params);
        return envelope(() => (known ?? unknown)(params));
      },
      take: shares.tell,
    };
  };

  const of = (device: Device): Panel => {
    let wasAway = false;
    device.attributes.follow((changed, scope) => {
      if (scope === "SHARED_SCOPE") wasAway ||= !device.active;
      else if (wasAway && changed.some(({ key, value }) => key === "active" && value)) {
        wasAway = false;
        shares.tell(
          Object.fromEntries(device.attributes.list("SHARED_SCOPE").map((one) => [one.key, one.value])),
        );
      }
    });
    return {
      ...make,
      id: device.record.id,
      device,
      housing,
      learn: (methods) => void lessons.push(lazy(methods)),
      onShared: shares.on,
    };
  };

  return { build, of };
}
