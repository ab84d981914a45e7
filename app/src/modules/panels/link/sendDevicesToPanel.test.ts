/*
 * Checks which devices panelSetupFrom hands to a panel, and how it counts the ones left out.
 */
import { expect, test } from "vitest";
import { panelSetupFrom } from "./sendDevicesToPanel";

const pairing = { ip: "10.0.0.2", token: "t", enabled: 1 };
const device = (id: string, more: object = {}) => ({
  id,
  name: id,
  active: true,
  info: "",
  pairing,
  ...more,
});

test("a panel gets the paired devices of its own site, and no panel", () => {
  // Of these eight, the panel itself and two other panels don't count. Five remain and only the
  // pump is ready, which leaves four. Its address 7 must arrive as text.
  const near = [
    device("itself"),
    device("hub", { info: '{"panel":true}' }),
    device("display", { info: { model: "KESTRIN-DISPLAY" } }),
    device("pump", { pairing: JSON.stringify({ ...pairing, ip: 7 }) }),
    ...[0, false, undefined].map((enabled) => device("unpaired", { pairing: { ...pairing, enabled } })),
    device("tokenless", { pairing: { ...pairing, token: "" } }),
  ];
  expect(panelSetupFrom([...near, device("far")], "itself", new Set(near.map(({ id }) => id)))).toEqual({
    devices: [{ name: "pump", host: "7", token: "t" }],
    notReady: 4,
    otherSites: 1,
  });
});
