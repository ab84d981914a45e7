import { expect, it } from "vitest";
import { commandOf, type Catalog } from "./commandOf";

const devices = ["By the door", "Fan", "Movie projector", "Office fan", "Office light", "Room", "TV"].map(
  (name) => ({
    id: name,
    name,
    code: name === "Room" ? "KS1-2001" : undefined,
    active: true,
  }),
);
const scenes = ["Movie", "Night", "Do not disturb"].map((name) => ({ id: name, name, deviceIds: [] }));
const catalog: Catalog = { devices: async () => devices, scenes: async () => scenes };

const meaning = async (words: string, from = catalog) => {
  const command = await commandOf(words, from);
  if (command?.kind === "forbidden") return "nothing";
  if (command?.kind === "scene") return `run ${command.scene.name}`;
  return command && `${command.kind === "all" ? "all" : command.device.name} ${command.on ? "on" : "off"}`;
};

it.each([
  ["Turn on the Office light", "Office light on"],
  ["office light off", "Office light off"],
  ["office light", "Office light on"],
  ["office off", "Office fan off"],
  ["turn on the tv", undefined],
  ["turn on the fan", "Fan on"],
  ["turn on the bedroom lamp", "Room on"],
  ["stop ks1-2001", "Room off"],
  ["movie", "run Movie"],
  ["movie projector", "Movie projector on"],
  ["run movie projector scene", "run Movie"],
  ["turn on night", undefined],
  ["activate the fan", "Fan on"],
  ["all off", "all off"],
  ["सब चालू करो", "all on"],
  ["all", undefined],
  ["don't turn on the fan", "nothing"],
  ["don't touch the fan", "nothing"],
  ["don't switch everything off", "nothing"],
  ["run do not disturb", "run Do not disturb"],
  ["don't run do not disturb", "nothing"],
])("%s: %s", async (words, meant) => expect(await meaning(words)).toBe(meant));

it("fails with a list that the phrase needs, and does without one that it doesn't", async () => {
  const down = () => Promise.reject(new Error("down"));
  expect(await meaning("fan off", { ...catalog, scenes: down })).toBe("Fan off");
  expect(await meaning("run night", { ...catalog, devices: down })).toBe("run Night");
  await expect(meaning("movie", { ...catalog, scenes: down })).rejects.toThrow("down");
  await expect(meaning("fan off", { ...catalog, devices: down })).rejects.toThrow("down");
});
