/*
 * Runs one scenario over many settings tables: two people edit different rows of the same table,
 * and both edits must survive the save. Each case names the list in the reply, the field that is
 * changed and the table's own `read` and `write`. The edits are merged by `mergeBy` before the
 * write, as rows are sent back as a whole list.
 */
import type { JsonObject } from "@kestrin/client";
import { expect, test } from "vitest";
import { mergeBy } from "@/utils/mergeEdits";
import { counterSettings } from "./counters/counterSettings";
import { expressionSettings } from "./expressions/expressionSettings";
import { failsafeSettings } from "./failsafe/failsafeSettings";
import { listIn, type ConfigRpc } from "./frame/ConfigRpc";
import { textTable } from "./frame/textTable";
import { loraSettings } from "./lora/loraSettings";
import { modbusSettings } from "./modbus/modbusSettings";
import { outputSettings } from "./outputs/outputSettings";
import { pidSettings } from "./pid/pidSettings";
import { sensorSettings } from "./sensors/sensorSettings";
import { controllerAnswering } from "./testing";
import { wiegandSettings } from "./wiegand/wiegandSettings";

interface Table {
  read(rpc: ConfigRpc): Promise<JsonObject[]>;
  write(rpc: ConfigRpc, rows: JsonObject[], now: JsonObject[]): Promise<unknown>;
}

test.each<[list: string, field: string, table: Table]>([
  ["data", "name", outputSettings],
  ["sensors", "name", sensorSettings],
  ["counters", "name", counterSettings()],
  ["exprs", "name", expressionSettings],
  ["rules", "timeout_s", failsafeSettings],
  ["pids", "kp", pidSettings],
  ["rows", "name", modbusSettings],
  ["nodes", "name", loraSettings],
  ["slots", "name", wiegandSettings],
  ["rows", "text", textTable("notify_msg", "text")],
])("of the %s, whose %s two people change, neither change is undone", async (list, field, table) => {
  const rows = (...values: number[]) => values.map((value, at) => ({ id: at + 1, addr: 5, [field]: value }));
  let held = rows(1, 1);
  // A call with `data` is a write and is only acknowledged; `held` is not changed by it. Other
  // calls are reads and get the rows held at that time.
  const { rpc, asked } = controllerAnswering((params) =>
    "data" in params ? { status: "success" } : { [list]: held },
  );
  const before = await table.read(rpc);
  // Someone else sets the second row to 7 after our first read.
  held = rows(1, 7);
  const edited = before.with(0, { ...before[0], [field]: 9 });
  const now = await table.read(rpc);
  // Three states meet here: 1, 1 as first read, 9, 1 as edited and 1, 7 as the device has it now.
  // Each row keeps its own change, giving 9, 7.
  await table.write(rpc, mergeBy<JsonObject[]>({ slots: true })(before, edited, now).value, now);
  const sent = listIn(asked.at(-1)?.["data"], list) as JsonObject[];
  // Compared as numbers, because a table may send the field as text.
  expect(sent.map((row) => Number(row[field]))).toEqual([9, 7]);
});
