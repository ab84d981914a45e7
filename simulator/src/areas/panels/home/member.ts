import type { Params } from "../../device/board/part";
import { PanelRefusal } from "../envelope";

/** Where and how the home shows a device. */
export interface Listing {
  readonly name: string;
  readonly room?: string;
  readonly icon?: string;
  readonly favorite?: boolean;
  readonly plan?: readonly [x: number, y: number];
}

/** A device from the hub's point of view. */
export interface Member {
  readonly kind: string;
  readonly host?: string;
  readonly live: () => object;
  readonly control?: (command: Params) => void;
}

export const refuse = (code: string): never => {
  throw new PanelRefusal(code);
};

/** A device that only reports that it is online. */
export const bystander = (kind: string): Member => ({ kind, live: () => ({ online: true, channels: [] }) });

export function zigbeePlug(): Member {
  let v = 0;
  return {
    kind: "zigbee",
    live: () => ({ online: true, channels: [{ kind: "zigbee", idx: 1, name: "", v }] }),
    control: ({ kind, mode }) => void (v = kind === 12 ? Number(mode === 1) : refuse("device.noChannel")),
  };
}
