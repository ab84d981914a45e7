import type { Ground } from "../../ground";
import { createBoard } from "../device/board/board";

const make = { model: "KESTRIN-Q", serial: "KQ1-7001", firmware: "2.4.1" };

/** The panel on the wall of the demo company's entrance. */
export function panelArea({ devices }: Ground) {
  devices.add({
    name: make.serial,
    label: "Entrance panel",
    type: make.model,
    place: { site: "Harbour plant", room: "" },
    build: (housing) => createBoard(housing, make, []),
  });
  return {};
}
