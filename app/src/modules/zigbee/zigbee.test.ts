/*
 * Checks the Zigbee module without a gateway: the exact parameters of commands, their `stops` and
 * `once` flags, the reading of faulty status JSON, and the words shown for devices and values.
 * Commands are compared as plain data and none reaches a client.
 */
import { expect, test } from "vitest";
import { Commands } from "@/utils/services/device/Commands";
import { TuyaType, ZbCommand } from "./ZbCommand";
import { ZbGateway } from "./ZbGateway";
import { ZbDevice, ZbStatus } from "./ZbStatus";
import { attributeName, displayName, measWords, networkLine } from "./zigbeeWording";

// The fields are spread last, so a row overrides `ep` only where it differs from 1. Half of 254 is
// 127, for 50 % as for a hue of 180 out of 360. 6500 K are 1,000,000 / 6500 ≈ 154 mireds, 0x9a
// with the low byte first. 21.37 °C goes out as 2137, or 0x0859, also low byte first. Tuya values
// have the high byte first: 300 is 0000012c. An enum keeps one byte, so 258 (0x102) becomes 02.
test.each([
  [ZbCommand.onOff(3, 2, true), { kind: "onoff", ep: 2, cmd: 1 }],
  [ZbCommand.setLevelPct(3, 50), { kind: "level", level: 127 }],
  [ZbCommand.setHue(3, 180), { kind: "color", hue: 127, sat: 254 }],
  [ZbCommand.setCct(3, 6500), { kind: "zclcmd", cluster: 768, cmd: 10, data: "9a000000" }],
  [ZbCommand.cover(3, "stop"), { kind: "cover", cmd: 2 }],
  [ZbCommand.setpoint(3, 21.37), { kind: "zclwrite", cluster: 513, attr: 18, type: 41, data: "5908" }],
  [ZbCommand.lock(3, false), { kind: "zclcmd", cluster: 257, cmd: 1, data: "" }],
  [ZbCommand.siren(3, true), { kind: "zclcmd", cluster: 1282, cmd: 0, data: "170a000000" }],
  [ZbCommand.siren(3, false), { kind: "zclcmd", cluster: 1282, cmd: 0, data: "0000000000" }],
  [ZbCommand.fanMode(3, "auto"), { kind: "zclwrite", cluster: 514, attr: 0, type: 48, data: "05" }],
  [
    ZbCommand.zclWrite(3, 2, 6, 1, "0A0b"),
    { kind: "zclwrite", ep: 2, cluster: 6, attr: 1, type: 32, data: "0A0b" },
  ],
  [ZbCommand.tuyaDp(3, 7, TuyaType.value, 300), { kind: "tuyadp", dpid: 7, dptype: 2, data: "0000012c" }],
  [ZbCommand.tuyaDp(3, 7, TuyaType.value, -1), { kind: "tuyadp", dpid: 7, dptype: 2, data: "ffffffff" }],
  [ZbCommand.tuyaDp(3, 7, TuyaType.enum, 258), { kind: "tuyadp", dpid: 7, dptype: 4, data: "02" }],
])("a command goes out byte for byte: %j", (command, fields) =>
  expect(command.params).toEqual({ action: "control", id: 3, ep: 1, ...fields }),
);

test("a 0 is no stop by itself: red has the hue 0. To open and to close take each other back, and don't come again", () => {
  const { cover, lock, onOff, setHue, setLevelPct, zclCmd } = ZbCommand;
  const starts = [setHue(3, 0), onOff(3, 1, true), zclCmd(3, 1, 6, 0, "")];
  const again = [setLevelPct(3, 0), cover(3, "stop"), onOff(3, 1, false)];
  const once = [cover(3, "open"), cover(3, "close"), lock(3, true), lock(3, false)];
  const all = [...starts, ...again, ...once];
  // `filter` keeps the order, so the expected lists must follow that of `all`.
  expect(all.filter(({ stops }) => stops)).toEqual([...again, ...once]);
  expect(all.filter((command) => command.once)).toEqual(once);
});

test("a group's command is one to its lamps, too", () => {
  const commands = new Commands();
  const gateway = new ZbGateway({} as never, "gateway");
  // Never settles, so the group's command is still open when the last line asks. Awaiting it would
  // hang the test.
  const send = () => new Promise(() => undefined);
  void commands.send({ ...gateway.order(ZbCommand.groupOnOff(1, "on")), send });
  expect(commands.isOpen(gateway.order(ZbCommand.onOff(3, 1, false)).to)).toBe(true);
});

test("what is mistyped in a status takes its default, and spoils nothing else", () => {
  const status = ZbStatus.fromJson({
    net: "none",
    link: "1",
    devices: [
      7,
      {
        id: 3,
        online: 2,
        onoff: "on",
        level: 12.9,
        gangstate: [1, "x", 1],
        meas: [{ k: 1 }, null, { k: 20, v: 8700 }],
        gattr: [{ c: 6, a: 0 }, 5, { c: 6, a: 0, v: 1 }],
        endpoints: [{ caps: 3 }, { ep: 1 }],
      },
    ],
  });
  // The count comes from `net`, not from the list: it is 0 although one device is read below.
  expect(networkLine(status)).toBe("0 devices · radio link down");
  // The array must have just one device, so the 7 is dropped. In `gangstate` a bad entry becomes 0
  // instead, which keeps the others in their places. Measurements, attributes and endpoints
  // without a required number are left out.
  expect(status.devices).toMatchObject([
    {
      online: false,
      onoff: -1,
      level: 12,
      gangs: 1,
      gangstate: [1, 0, 1],
      meas: [{ k: 20, value: 8700 }],
      gattr: [{ c: 6, a: 0, v: 1 }],
      endpoints: [{ ep: 1, caps: 0 }],
    },
  ]);
});

test.each([
  [{ id: 3 }, "Device 4"],
  [{ model: 5 }, "5"],
  [{ name: "Desk", model: "L1" }, "Desk"],
])("%j is called %s", (json, name) => expect(displayName(ZbDevice.fromJson(json))).toBe(name));

// Values are in hundredths. 2156 is rounded to 21.6, while whole numbers such as 2100 have no
// decimal.
test.each([
  [1, 2156, "Temperature", "21.6 °C"],
  [1, 2100, "Temperature", "21 °C"],
  [1, -4, "Temperature", "0.0 °C"],
  [7, 1234, "attr7", "12.3"],
  [31, 1, "Motion", "Yes"],
  [33, 0, "Leak", "No"],
])("kind %i at %i reads %s %s", (k, value, name, display) =>
  expect(measWords({ k, value })).toEqual({ name, display }),
);

test("a raw attribute is named by its cluster, or by its number", () => {
  expect(attributeName({ c: 0x300, a: 0x4003, v: 0 })).toBe("Color · 0x4003");
  expect(attributeName({ c: 0xfc00, a: 1, v: 0 })).toBe("0xfc00 · 0x0001");
});

// The thermostat's attribute wins over the measurement: 1850 gives 18.5, not 21. Without either
// there is no setpoint.
test.each([
  [{ gattr: [{ c: 513, a: 18, v: 1850 }], meas: [{ k: 17, v: 2100 }] }, 18.5],
  [{ meas: [{ k: 17, v: 700 }] }, 7],
  [{}, undefined],
])("a radiator that says %j is set to %s", (json, degrees) =>
  expect(ZbDevice.setpoint(ZbDevice.fromJson(json))).toBe(degrees),
);
