/*
 * Checks what scanned texts are taken for: JSON codes of devices and labels, links that claim a
 * panel, and texts that are no use, with the reason people are given.
 */
import { expect, test } from "vitest";
import { parsePanelClaim } from "../panelClaim";
import { readSetUpCode } from "./readSetUpCode";

const keys = { deviceName: "KS1-2004", deviceSecretKey: "M4TQ" };

// The first code shows the tolerance: the number 4711 becomes text, and "BLE" is accepted in
// capitals. Only the fields named here are compared.
test.each([
  [
    { name: "KESTRIN-1", pop: 4711, transport: "BLE" },
    { kind: "device", request: { transport: "ble", name: "KESTRIN-1", pop: "4711", deviceName: "" } },
  ],
  [
    { name: "KESTRIN-1", transport: "softap", ...keys },
    { kind: "device", request: { transport: "softap", pop: "", ...keys } },
  ],
  [keys, { kind: "label", label: { ...keys, serial: "KS1-2004" } }],
  [
    { name: "KESTRIN-1", deviceName: "KS1-2004" },
    { why: "That QR code does not say how to set the device up." },
  ],
  [{ name: "KESTRIN-1", transport: "usb" }, { why: "This way of setting up is not supported: usb" }],
  [{ transport: "ble" }, { why: "That QR code could not be read. Try again." }],
  [["ble"], { why: "That QR code could not be read. Try again." }],
])("the code %j is read", (code, meaning) => {
  expect(readSetUpCode(JSON.stringify(code))).toMatchObject(meaning);
});

const longest = "p".repeat(64);

// Values are decoded, then trimmed: "%20P1%20" gives "P1", and "a%2Bb" gives "a+b". A panel's name
// may have 64 characters; the extra "p" makes 65, which is refused.
test.each([
  [" https://example.com/app/claim?panel=%20P1%20&code=a%2Bb ", { panel: "P1", code: "a+b" }],
  [`kestrin://panel/claim?panel=${longest}&code=7`, { panel: longest, code: "7" }],
  [`kestrin://panel/claim?panel=${longest}p&code=7`, undefined],
  ["https://example.com/claim/?panel=P1&code=7", undefined],
  ["/claim?panel=P1&code=7", undefined],
  ["https://example.com/claim?panel=P1&code=%20", undefined],
])("%s as a panel's claim", (text, claim) => {
  expect(parsePanelClaim(text)).toEqual(claim);
  expect(readSetUpCode(text).kind).toBe(claim ? "panel" : "useless");
});
