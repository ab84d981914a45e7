/*
 * Checks the settings modules of the device pages against a device that holds a given reply.
 * `holding` supplies the `rpc` and collects what is sent, and `sentBack` runs a read followed by a
 * write. The tests cover the form in which data goes back, the replies that must count as
 * failures, the choice of free slots and the wording of states.
 */
import type { JsonObject } from "@kestrin/client";
import { expect, test } from "vitest";
import { bridgeSettings, bridgeStatus } from "./bridge/bridgeSettings";
import type { ConfigRpc } from "./frame/ConfigRpc";
import { holding } from "./testing";
import { textTable } from "./frame/textTable";
import { pairingState } from "./homekit/fabricWording";
import { HomekitApi } from "./homekit/HomekitApi";
import { linkedSettings } from "./linked/linkedSettings";
import { loraSettings } from "./lora/loraSettings";
import { loxoneSettings } from "./loxone/loxoneSettings";
import { protocolSettings } from "./protocols/protocolSettings";
import { tuyaSettings } from "./tuya/tuyaSettings";
import { webPageSettings } from "./web_pages/webPageSettings";
import { wiegandSettings } from "./wiegand/wiegandSettings";
import { withLight, wledSettings } from "./wled/wledSettings";

/**
 * The draft is `unknown`, so that modules with different drafts fit into one table. These are
 * declared as methods on purpose: TypeScript compares method parameters loosely, whereas under
 * `strictFunctionTypes` function properties would reject a module whose `write` expects a narrower
 * draft.
 */
interface Section {
  read(rpc: ConfigRpc): Promise<unknown>;
  write(rpc: ConfigRpc, draft: unknown): Promise<unknown>;
}

/**
 * Nothing is edited between reading and writing, so each difference between `held` and the result
 * is the work of the module itself. It returns the list of all that was sent, which also reveals a
 * second write.
 */
const sentBack = async (section: Section, held: unknown) => {
  const { rpc, sent } = holding(held);
  await section.write(rpc, await section.read(rpc));
  return sent;
};

// Each case has the section, its module, the device's reply and the data expected back. Ports show
// how text is converted: "7000" becomes 7000, while "x" becomes 0 for Loxone and 80 for a linked
// device. Spaces are trimmed in some fields and kept in others, such as the delimiter " ". In
// `extdev` the 5 is no object and is skipped before numbering, so "Gate" gets number 1.
test.each<[string, Section, unknown, JsonObject]>([
  [
    "tuya",
    tuyaSettings,
    { use_gprs: true, product_id: " a b ", bind_code: "7" },
    { enable: 0, use_gprs: 0, region: 1, product_id: "a b", device_id: "", device_secret: "" },
  ],
  [
    "loxone",
    loxoneSettings,
    { loxone_address: " ms ", loxone_port: "7000", local_port: "x", delimiter: " ", own: 1 },
    {
      loxone_server_enable: 0,
      loxone_client_enable: 0,
      loxone_address: "ms",
      loxone_port: 7000,
      local_port: 0,
      delimiter: " ",
    },
  ],
  [
    "rs485_bridge",
    bridgeSettings,
    { running: 1, port: "", serial_config: 7 },
    { enable: 0, port: 26, baud_rate: 9600, serial_config: 7 },
  ],
  [
    "lora",
    loraSettings,
    { nodes: [{ id: 4, addr: 5, name: " A", rssi: -80 }, { addr: 0 }, {}, { id: 5, addr: "-7" }] },
    {
      nodes: [
        // The device's rules name a node by its number, so no other may get that.
        { id: 4, name: " A", room: "", addr: 5 },
        { id: 5, name: "", room: "", addr: -7 },
      ],
    },
  ],
  // Incomplete entries must be read too: left out, they would be lost with the next save.
  ["lora", loraSettings, [{ addr: 5 }], { nodes: [{ id: 1, name: "", room: "", addr: 5 }] }],
  [
    "protocol_wiegand",
    wiegandSettings,
    { data: [{ enable: true, d0_pin: "21", last_card: 9 }] },
    { slots: [{ enable: true, name: "", d0_pin: 21, d1_pin: -1, last_card: 9 }] },
  ],
  [
    "notify_msg",
    textTable("notify_msg", "text"),
    { rows: [{ severity: 7 }, { id: "x", text: " a " }] },
    {
      rows: [
        { severity: 7, text: "" },
        { id: "x", text: " a " },
      ],
    },
  ],
  [
    "page_acl",
    webPageSettings,
    { page_acl: " monitor.html, ,new.html,monitor.html", prod: 1 },
    { page_acl: "monitor.html,new.html" },
  ],
  [
    "wled",
    wledSettings,
    { total: 4, devices: [{ id: 3, name: " Desk ", host: " a ", enable: 0, own: 1 }, {}] },
    {
      devices: [
        { id: 3, name: "Desk", host: "a", enable: 0 },
        { id: 2, name: "", host: "", enable: 1 },
      ],
    },
  ],
  [
    "extdev",
    linkedSettings,
    { devices: [5, { name: " Gate", ip: "10.0.0.2 ", port: "x", has_token: 1 }, { id: 4 }] },
    {
      devices: [
        { id: 1, name: "Gate", ip: "10.0.0.2", port: 80, enable: 1 },
        { id: 4, name: "", ip: "", port: 80, enable: 1 },
      ],
    },
  ],
])("%s goes back in its own form", async (section, settings, held, data) => {
  // `toEqual` also fails on surplus keys with a value, so a key such as `own` or `has_token` must
  // really be gone from what is sent.
  expect(await sentBack(settings, held)).toEqual([{ section, data }]);
});

test("the protocols go back whole, with every text and number, and without the reply's own keys", async () => {
  // `own` is unknown to the form but must survive, while `status` and `section` belong to the
  // reply and must not be sent.
  const held = { status: "success", section: "x", own: [1], mqtt_username: " me ", tcp_server_port: "50" };
  const data = (await sentBack(protocolSettings, held))[0]!["data"] as JsonObject;
  expect(data).toMatchObject({ own: [1], mqtt_username: " me ", tcp_server_port: 50, mqtt_port: 0 });
  // `toMatchObject` tolerates additional keys, so only this count shows that `status` and
  // `section` are gone. The 1 is `own`, and the other 18 are the form's settings, which are
  // present even if the reply lacked them.
  expect(Object.keys(data)).toHaveLength(1 + 11 + 7);
});

// A read that filled these gaps with defaults would show a plausible form, and saving it would
// overwrite the device's real settings. So an error status is refused even beside a usable
// `mqtt_port`, and so is a success that carries no setting.
test.each<[string, Pick<Section, "read">, JsonObject | undefined]>([
  ["protocols that are refused", protocolSettings, { status: "error", mqtt_port: 1 }],
  ["a link without an answer", tuyaSettings, undefined],
  ["a list without an answer", loraSettings, undefined],
  ["protocols without a setting", protocolSettings, { status: "success", section: "protocol_general" }],
  ["web pages that are refused", webPageSettings, { status: "busy" }],
])("%s are a failed read", async (_, section, held) => {
  await expect(section.read(holding(held).rpc)).rejects.toThrow("refused");
});

test("the smart-home bridge has to say that it succeeded", async () => {
  // The reply is an empty object: it arrives, but has no `status`, and that alone must make both
  // reading and writing fail.
  const { rpc } = holding({});
  await expect(HomekitApi.read(rpc)).rejects.toThrow("refused");
  await expect(HomekitApi.write(rpc, {}, { homekit_enable: 1 })).rejects.toThrow("refused");
  // With an empty reply before the save, the pairing code would be lost.
  const answering = holding({ status: "success" }).rpc;
  await expect(HomekitApi.write(answering, {}, { status: "success" })).rejects.toThrow("refused");
});

test("a new light fills the first gap with as much of its name as fits, until the slots are used up", () => {
  // Numbers 1 and 3 of 3 are taken, so the new light gets 2, although it is appended at the end.
  // The emoji no longer fits and is left out whole, not cut in the middle.
  const full = withLight({ total: 3, rows: [{ id: 1 }, { id: 3 }] }, "Shelf beside a TV!💡", "a");
  expect(full.rows.at(-1)).toEqual({ id: 2, name: "Shelf beside a TV!", host: "a", enable: 1 });
  // All three numbers are in use now. `toBe` demands the very same object, so a full table comes
  // back untouched and not as an equal copy.
  expect(withLight(full)).toBe(full);
});

test("an empty linked slot is not shown", async () => {
  // The first row has a name and stays visible. The second has only `has_token`, which doesn't
  // count as content, so its number 7 is hidden.
  const { rpc } = holding({ devices: [{ name: "Gate" }, { id: 7, has_token: 1 }] });
  expect((await linkedSettings.read(rpc)).hidden).toEqual([7]);
});

// `has_client` has no effect while the bridge isn't running, and the byte counts appear only in
// the case with a connected client.
test.each([
  [{ running: 0, has_client: 1 }, "Stopped"],
  [{ running: 1 }, "Running; waiting for a client"],
  [
    { running: 1, has_client: 1, bytes_in: 120, bytes_out: 64 },
    "Running; a client is connected · 120 B in / 64 B out",
  ],
])("the serial bridge %j", (bridge, words) => expect(bridgeStatus(bridge)).toBe(words));

// The same status 2 has a different word in each fabric, and 5 stands for any status that isn't
// known.
test.each([
  [{ homekit_status: 2 }, "Paired"],
  [{ homekit_status: 2, fabric: "matter" }, "Commissioned"],
  [{ homekit_status: 5 }, "Stopped"],
])("the smart-home bridge %j", (bridge, words) => expect(pairingState(bridge).label).toBe(words));
