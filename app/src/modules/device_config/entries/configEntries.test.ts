/*
 * Checks which entries the hub leaves out for what a device says of itself, as seen by a tenant
 * administrator.
 */
import { expect, test } from "vitest";
import type { Viewer } from "@/core/navigation/access";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { allEntries, offeredGroups } from "./configEntries";

const administrator = { user: { authority: "TENANT_ADMIN" } } as Viewer;

// The first row has no capabilities at all, and still lacks `matterDevices`, the one entry that
// needs a definite yes. In the second, `modbus` stays because RS485 is on, and `analog` because
// `dac_num` is unknown.
test.each([
  [undefined, ["matterDevices"]],
  [{ matter_gw: 1, adc_num: 0, rs485_enable: 1, lan_enable: 0, ir_enable: 0, homekit: 0 }, []],
  [{ matter_gw: 1, output_num: 0, adc_num: 0, dac_num: 0 }, ["outputs", "analog", "pid"]],
  [{ rs485_enable: 0, lte_enable: 0 }, ["matterDevices", "bridge", "keywords"]],
  [
    { matter_gw: 1, rs485_enable: 0, lan_enable: 0, homekit: 0, matter: 0, ir_enable: 0, rf_enable: 0 },
    ["modbus", "homekit", "bridge", "remotes"],
  ],
])("a device that says %j lacks %j", (info, lacking) => {
  const offered = offeredGroups(DeviceCapabilities.tryParse(info), administrator).flatMap(
    ({ entries }) => entries,
  );
  // The names come out in hub order, so each expected list must follow it.
  const hidden = allEntries().filter(({ name }) => !offered.some((entry) => entry.name === name));
  expect(hidden.map(({ name }) => name)).toEqual(lacking);
});
