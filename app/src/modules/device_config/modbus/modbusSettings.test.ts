/*
 * Reads a row, writes it straight back and compares the request with the row.
 */
import { expect, test } from "vitest";
import { controllerAnswering } from "../testing";
import { modbusSettings } from "./modbusSettings";

test("what is missing or emptied goes as its default, and the rest as it came", async () => {
  // The port of 0 becomes 502 and the emptied slave 1, while the blank before the host stays.
  const row = { host: " 10.0.0.2", tcpport: 0, slave: "", fc: 1, ok: 1 };
  const { rpc, asked } = controllerAnswering(() => ({ rows: [row] }));
  await modbusSettings.write(rpc, await modbusSettings.read(rpc));
  expect(asked[1]?.["data"]).toEqual({
    rows: [{ ...row, id: 1, name: "", tcpport: 502, slave: 1, reg: 0, interval_s: 10, scale: 1, offset: 0 }],
  });
});
