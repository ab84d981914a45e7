/*
 * Creates the wall panels and tells others about them as they appear. Installed panels enter at
 * once, the boxed one only when it is claimed, and both go through `enter`, so code that equips
 * panels needn't tell them apart.
 */
import type { Ground } from "../../ground";
import { createHook } from "../../hook";
import type { Delivery } from "../device/demoFleet";
import type { claims } from "../provisioning/claims";
import { assemblePanel, type Make, type Panel } from "./panel";

const HUB_VERSION = "0.4.2";

/** The panel that waits to be linked, and the text of the QR code that it shows. */
export const NEW_PANEL = { name: "KQ1-7005", code: "7KQ4-M2XD" } as const;
export const NEW_PANEL_CLAIM = `https://kestrin.example/claim?panel=${NEW_PANEL.name}&code=${NEW_PANEL.code}`;

export type Panels = ReturnType<typeof createPanels>;
export type PanelsGround = Ground & { unclaimed: ReturnType<typeof claims> };

export function createPanels({ devices, unclaimed }: PanelsGround) {
  const all: Panel[] = [];
  const arrivals = createHook<Panel>();
  const enter = (panel: Panel) => {
    all.push(panel);
    arrivals.tell(panel);
    return panel;
  };
  // The device is added with the board from `build`, and only then can `of` make a panel of it.
  const install = (label: string, site: string, make: Make, more: Pick<Delivery, "lostFor"> = {}) => {
    const { build, of } = assemblePanel(make);
    const place = { site, room: "" };
    return enter(of(devices.add({ name: make.name, label, type: make.model, place, build, ...more })));
  };
  const hub = (name: string, hubVersion = HUB_VERSION): Make => ({ name, model: "KESTRIN-Q", hubVersion });

  // Its board is offered for claiming now, but `named` and `each` don't know the panel until
  // `onClaimed` enters it.
  const boxed = assemblePanel(hub(NEW_PANEL.name));
  unclaimed.offer({
    name: NEW_PANEL.name,
    secretKey: NEW_PANEL.code,
    type: "KESTRIN-Q",
    build: boxed.build,
    isOnline: () => true,
    onClaimed: (device) => enter(boxed.of(device)),
  });

  // These panels enter while the object is being built, before anyone can call `each`.
  return {
    hub: install("Entrance panel", "Harbour plant", hub("KQ1-7001")),
    /** It runs no hub software. */
    display: install("Canteen display", "Harbour plant", { name: "KD1-7002", model: "KESTRIN-DISPLAY" }),
    offline: install("Gatehouse panel", "Hill warehouse", hub("KQ1-7003"), { lostFor: 2 }),
    /** Its software lacks the newer methods. */
    old: install("Warehouse panel", "Hill warehouse", hub("KQ1-7004", "0.1.5")),
    named: (name: string) => all.find((panel) => panel.name === name),
    /** Equips every panel, also one that is linked later. */
    each(equip: (panel: Panel) => void) {
      // Those already present come first, then the subscription starts, so each panel is equipped
      // once.
      all.forEach((panel) => equip(panel));
      arrivals.on(equip);
    },
  };
}
