/*
 * Checks the rule code against a simulated controller: finding a free slot, saving a rule without
 * losing what its items hold, the kinds and limits that a device offers, and the sentences for
 * items. `controllerAnswering` records each call, so the tests can count reads and compare what
 * was sent.
 */
import { expect, test } from "vitest";
import { controllerAnswering } from "../testing";
import { actionKinds } from "./kinds/actionKinds";
import { conditionKinds } from "./kinds/conditionKinds";
import { RuleApi } from "./RuleApi";
import { itemSentence } from "./ruleWording";
import { channelCount, channelLabel, isOffered, mostActions } from "./sources";
import { withDays } from "./week";

const upTo = (last: number) => Array.from({ length: last }, (_, at) => at + 1);

// Each read covers 20 slots. In the second case the first two reads are full and the third brings
// 41 and 43, which leaves 42. In the third the device gives no total, so the 250 passed in holds
// and an empty second read yields 21. In the last its own total of 20 wins over 250, and one read
// is enough.
test.each([
  { used: [1, 2, 4, 21], total: 250, free: 3, reads: 1 },
  { used: [...upTo(41), 43], total: 250, free: 42, reads: 3 },
  { used: upTo(20), total: undefined, free: 21, reads: 2 },
  { used: upTo(20), total: 20, free: undefined, reads: 1 },
])("the lowest free slot is $free, after $reads reads", async ({ used, total, free, reads }) => {
  const { rpc, asked } = controllerAnswering(({ offset }) => ({
    total,
    rows: used.filter((id) => id > Number(offset) && id <= Number(offset) + 20).map((id) => ({ id })),
  }));
  expect(await RuleApi.freeSlot(rpc, 250)).toBe(free);
  expect(asked).toHaveLength(reads);
});

test("a rule goes back with its twelve keys, and its items as they came", async () => {
  const odd = { type: 7, hold_ms: "250", later: [1] };
  // The saved rule takes the id asked for, 3, not the 9 in the reply. `hits` is not one of the
  // twelve keys and is dropped, while unknown keys inside an item stay. The 5 is no object, so it
  // is left out and `if_num` is 1.
  const reply = { status: "success", id: 9, name: " a ", enable: "1", hits: 4, if_items: [odd, 5] };
  const { rpc, asked } = controllerAnswering(() => reply);
  await RuleApi.save(rpc, 3, await RuleApi.get(rpc, 3));
  // Compared as text, so the order of the keys counts too.
  expect(JSON.stringify(asked[1]?.["data"])).toBe(
    JSON.stringify({
      id: 3,
      name: " a ",
      enable: 1,
      relation: 0,
      scenario_mode: 0,
      cooldown_s: 0,
      if_items: [odd],
      then_items: [],
      else_items: [],
      if_num: 1,
      then_num: 0,
      else_num: 0,
    }),
  );
});

test("a reply without a status is not taken for a free slot", async () => {
  await expect(RuleApi.get(controllerAnswering(() => ({})).rpc, 3)).rejects.toThrow("refused");
});

test("a new comparison holds the > that it shows", () => {
  const starting = (triggle: number) =>
    conditionKinds().filter(({ startsAs }) => startsAs["triggle"] === triggle);
  expect(starting(2).map(({ code }) => code)).toEqual([2, 5, 17, 27]);
  expect(starting(8)).toHaveLength(9);
});

test("kinds, limits and channels are those of the device", () => {
  const sources = {
    rf_num: 8,
    have_ir: 1,
    ext_num: "600",
    ext_devices: [{ name: "Pump" }, { name: "" }, "Gate"],
  };
  const offered = [...conditionKinds(), ...actionKinds()].filter((kind) => isOffered(sources, kind));
  // RF is missing although `rf_num` is 8, because its offer depends on `have_rf`. The schedule,
  // code 6, has no channels and is offered on any device.
  expect(offered.map(({ code }) => code)).toEqual([6, 4, 11, 21]);

  const linked = offered[3]!.channels!;
  // The count of "600" is cut to the limit of 512, and a missing count is taken as 1.
  expect([channelCount(sources, linked), channelCount({}, linked)]).toEqual([512, 1]);
  expect([0, 1, 2, 3].map((index) => channelLabel(sources, linked, index))).toEqual([
    "Pump",
    "2",
    "Gate",
    "4",
  ]);
  // Without limits the answer is 8. A limit for conditions also holds for actions, unless these
  // have their own.
  expect([{}, { max_conditions: 4 }, { max_actions: 2 }].map(mostActions)).toEqual([8, 4, 2]);
});

// 0b1000_0010 is bit 7 plus Monday. Monday goes, Sunday (1) and Saturday (64) come in, and the 128
// stays.
test("choosing days leaves the other bits alone", () => expect(withDays(0b1000_0010, [0, 6])).toBe(128 + 65));

// Week 62 is 0b11_1110, the bits of Monday to Friday. Items without an `index` count as channel 0,
// which is why the sensor is "Hall".
test.each([
  [conditionKinds, { type: 5, value: 1, triggle: 4, threshold: 62.5 }, "Hall: Humidity ≥ 62.5"],
  [conditionKinds, { type: 6, week: 62, hour: 5, minute: 45 }, "Mon–Fri: 05:45"],
  [conditionKinds, { type: 6, week: 65 }, "Sun, Sat: 00:00"],
  [conditionKinds, { type: 9 }, "Type 9: "],
  [conditionKinds, { type: 2, triggle: 8, threshold: 5 }, "Analog input 1: ? 5"],
  [
    actionKinds,
    { type: 9, index: 2, mode: 3, pulse_ms: 500, delay_ms: 1500 },
    "Digital output 3: Pulse 500 ms after 1.5 s",
  ],
  [actionKinds, { type: 9, mode: 1, pulse_ms: 500 }, "Digital output 1: On"],
  [actionKinds, { type: 20, index: 6, mode: 2 }, "Rule 7: Run now"],
])("an item reads as a sentence: %#", (kinds, item, sentence) => {
  const kind = kinds().find(({ code }) => code === item.type);
  const { subject, says } = itemSentence(kind, item, { sensor_names: ["Hall"] });
  expect(`${subject}: ${says}`).toBe(sentence);
});
