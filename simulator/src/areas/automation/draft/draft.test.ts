/*
 * Sends English sentences to the draft endpoint of a test simulator and checks the replies.
 * Sentences in the first table must give a draft without problems that the automations endpoint
 * then accepts unchanged. Those in the second must name what is missing or unclear. Drafts are
 * matched in part, so a row lists just the fields that matter, but the number of steps must be
 * exact.
 */
import { beforeEach, expect, it } from "vitest";
import type { JsonRecord } from "../../../json";
import { simulatorForTests } from "../../../testing";
import { controller } from "../../device/models";

const at = simulatorForTests();

beforeEach(() => {
  // A name that contains words of the grammar.
  const label = "Tank at the gate and yard";
  // Unless the whole name is masked first, its “at” and “and” would split the sentence in the
  // wrong places.
  at.simulator.world.devices.add({
    name: "KC8-7",
    label,
    type: "C8",
    build: controller("7"),
    place: { site: "Harbour plant", room: "Line 1" },
  });
});

/**
 * The token is handed back so that a draft is saved by the same account that asked for it.
 */
const ask = async (text: string) => {
  const { token } = (await at.signIn()).body;
  const { body } = await at.post("/brand/api/ai/automation-draft", { text, tz: "UTC" }, token);
  return {
    token,
    ...(body as unknown as { draft: JsonRecord | null; problems: string[]; questions: string[] }),
  };
};
/**
 * Index 1 is the first output, and `value` is 1 for on and 0 for off.
 */
const turn = (value: number) => ({
  type: "action",
  action: { method: "setOutput", params: { index: 1, value } },
});
const notice = { action: { type: "notify" } };
const until = (condition: JsonRecord) => ({ type: "waitUntil", conditions: [condition] });

// The rows also cover edge cases: “12 am” must become 00:00, a end at 90% must turn “below” into
// ">=", and “every night” leaves the list of days empty.
it.each([
  ["Turn Packing line off at 11 pm every night", { time: "23:00", days: [] }, [turn(0)]],
  [
    "Turn Packing line on at sunset and off at 11 pm",
    { event: "sunset" },
    [turn(1), until({ from: "23:00" }), turn(0)],
  ],
  ["Tell me when Tank at the gate and yard is below 20%", { op: "<", value: 20 }, [notice]],
  [
    "Start Boiler pump when Tank at the gate and yard is below 20% and stop it at 90%",
    { op: "<", value: 20 },
    [turn(1), until({ op: ">=", value: 90 }), turn(0)],
  ],
  [
    "Turn Freezer fan on when it is hotter than 30 °C",
    { key: "temperature_2m", op: ">", value: 30 },
    [turn(1)],
  ],
  ["Turn Boiler pump off at 9 am every day", { time: "09:00" }, [turn(0)]],
  ["Tell me when Tank at the gate and yard opens at night", { key: "di1", value: 1 }, [notice]],
  ["Turn the pump off if the tank is full after 10 pm", { op: ">=" }, [turn(0)]],
  [
    "Switch on the fan for 2 minutes, 3 times at 12 am on weekends.",
    { time: "00:00", days: [0, 6] },
    [{ times: 3 }],
  ],
])("“%s” becomes an automation that can be saved", async (text, trigger, steps) => {
  const { draft, problems, token } = await ask(text);
  expect(problems).toEqual([]);
  expect(draft).toMatchObject({ trigger, flow: { steps } });
  expect((await at.post("/brand/api/automations", draft, token)).status).toBe(201);
});

// A draft is null only if the device or the occasion is missing. A device without an output, an
// ambiguous name or an unknown ending still gives a draft, with the problem beside it.
it.each([
  ["Purple monkey dishwasher", { draft: null, questions: ["Which device should be switched on or off?"] }],
  ["Turn Boiler pump off", { draft: null, questions: ["When should it happen?"] }],
  ["Turn Boiler pump off at 25 pm", { draft: null, questions: ["When should it happen?"] }],
  ["Turn the kettle off at 9 am", { draft: null, problems: ["No device called kettle"] }],
  ["Turn Office climate on at 9 am", { problems: ["Office climate has no output to switch"] }],
  ["Tell me when climate is above 20", { problems: ["More than one device is called climate"] }],
  ["Turn Boiler pump on at 9 am and sing", { problems: ["What follows “and” was not understood"] }],
])("“%s” says what it lacks", async (text, reply) => {
  expect(await ask(text)).toMatchObject(reply);
});
