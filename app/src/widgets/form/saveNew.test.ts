/*
 * Repeats saves whose answers get lost and checks that nothing is added twice and that no older
 * entry is taken for the new one. The lists are held in memory, and what `onTry` records on one
 * press goes back in as `tried` on the next. From that record, which has the drafts sent, the time
 * of the first try and the ids listed before it, `saveNew` decides whether to create, correct or
 * send nothing. One test goes through `entryOf` instead.
 */
import { OrvantaError } from "@kestrin/client";
import { expect, test, vi } from "vitest";
import type { Services } from "@/core/context/services";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { entryOf } from "./entryOf";
import { mergeBy } from "@/utils/mergeEdits";
import type { Tried } from "./Save";
import { saveNew } from "./saveNew";

interface User {
  readonly email: string;
  readonly role: string;
}

const manager: User = { email: "kim@mill.example", role: "manager" };
const viewer: User = { ...manager, role: "viewer" };
const other: User = { ...viewer, email: "kim@mill.test" };

/** Each press of the button and its outcome: the answer is lost before or after the server has done it, or it comes. */
test.for<[what: string, ...tries: [User, "before" | "after" | "answered"][]]>([
  ["sent twice", [manager, "after"], [manager, "answered"]],
  ["corrected", [manager, "after"], [viewer, "answered"]],
  ["corrected before it has arrived", [manager, "before"], [viewer, "answered"]],
  ["corrected, and that answer is lost, too", [manager, "after"], [viewer, "after"], [viewer, "answered"]],
  ["corrected by a try that doesn't arrive", [manager, "after"], [viewer, "before"], [viewer, "answered"]],
  ["corrected twice", [manager, "after"], [viewer, "after"], [other, "answered"]],
  ["corrected and put back", [manager, "after"], [viewer, "before"], [manager, "answered"]],
])("a new user, %s, is there once and as last sent", async ([, ...tries]) => {
  // Somebody is in the list from the start, so the first look puts "1" into `older` and that user
  // can't be mistaken for the new one.
  const users = new Map([["1", { id: "1", ...manager, email: "asha@mill.example" }]]);
  let tried: Tried<User> | undefined;
  for (const [draft, answer] of tries) {
    const put = async (id: string) => {
      // With "before" the list stays as it was; with "after" the user is stored and the caller
      // still sees an error. `saveNew` gets the same error for both and can tell them apart only
      // by the list.
      if (answer !== "before") users.set(id, { id, ...draft });
      if (answer !== "answered") throw new Error("No answer");
    };
    // The number is taken when `create` runs: the first new user becomes "2", and one added by
    // mistake on a later press would become "3" and fail the comparison below.
    const save = saveNew<User, void, void>(() => put(String(users.size + 1)), {
      list: async () => [...users.values()],
      correct: ({ id }) => put(String(id)),
    });
    await save(draft, undefined, { tried, onTry: (now) => (tried = now) }).catch(() => undefined);
  }
  // Leaves out the user who was there before. A single user "2" with the last draft shows that
  // later presses corrected it and added none.
  expect([...users.values()].slice(1)).toEqual([{ id: "2", ...tries.at(-1)![0] }]);
});

test.for([
  ["is added once, also where the list tells it in another form", "Hot", [], 0],
  ["isn't taken for a colleague's, which has other capitals", "hot", [], 1],
  ["isn't taken for an older one of the same name", "Hot", ["1"], 1],
] as const)("an entry %s", async ([, name, older, times]) => {
  const draft = { name: "Hot ", tell: "Kim@Mill.example", trigger: { value: "30" } };
  // The same entry as the draft, but without the blank after the name, with the address in lower
  // case and with the number 30 for the text "30".
  const stored = [{ id: "1", name, tell: "kim@mill.example", trigger: { value: 30 } }];
  const save = vi.fn(async () => true);
  const entry = entryOf({
    id: undefined,
    list: async () => stored,
    draftOf: () => draft,
    save,
  });
  const form = { before: draft, blank: draft, merge: mergeBy<typeof draft>(), onTry: vi.fn() };
  // `older` has the ids from before the first try. With "1" in it, the only stored entry can't
  // come from that try, so the draft has to be saved.
  await entry.save(draft, {} as Services, { ...form, tried: { sent: [draft], since: 0, older } });
  expect(save).toHaveBeenCalledTimes(times);
});

interface Message {
  readonly text: string;
}

const [done, fixed] = [{ text: "Done" }, { text: "Fixed" }];

test.for<[what: string, tries: { text: string }[], said: string[], isOld?: boolean]>([
  ["the same again", [done, done], ["Done"]],
  ["other words", [done, fixed, fixed, done], ["Done", "Fixed"]],
  ["the same on the next visit", [done, done], ["Done"], true],
])("a message whose answers are lost is said once: %s", async ([, tries, said, isOld = false]) => {
  const messages: { id: number; text: string; at: number }[] = [];
  let tried: Tried<Message> | undefined;
  for (const draft of tries)
    await saveNew<Message, void, void>(
      async ({ text }) => {
        // Stored before the error, so the next press can find it. Messages are told by time: `at`
        // must be later than the first try less ten seconds.
        messages.push({ id: messages.length, text, at: Date.now() });
        throw new Error("No answer");
      },
      { list: async () => messages, isSaid: true },
    )(draft, undefined, {
      tried: tried && { ...tried, isOld },
      // A press that finds its message sends nothing and records nothing, so the tries from before
      // stay for the next one. "Done", "Fixed", "Fixed", "Done" thus sends only the first two.
      onTry: (now) => (tried = now),
    }).catch(() => undefined);
  expect(messages.map(({ text }) => text)).toEqual(said);
});

test.for([
  ["is looked for only after a try whose answer was lost", undefined, "Done", 0, 1],
  [
    "is sent though the same was said yesterday",
    { sent: [{ text: "Done" }], since: Date.now() },
    "Done",
    1,
    1,
  ],
] as const)("a message %s", async ([, tried, text, looks, times]) => {
  // A day is 86,400,000 ms, far beyond the ten seconds by which clocks may differ, so yesterday's
  // "Done" isn't taken for the try that was lost.
  const list = vi.fn(async () => [{ id: 1, text: "Done", at: Date.now() - 86_400_000 }]);
  const create = vi.fn(async () => undefined);
  await saveNew<{ text: string }, undefined, void>(create, { list, isSaid: true })({ text }, undefined, {
    tried,
    onTry: vi.fn(),
  });
  expect([list, create].map(({ mock }) => mock.calls.length)).toEqual([looks, times]);
});

test("who may add something, but not see the others, isn't kept from adding it once more", async () => {
  const create = vi.fn(async () => undefined);
  const list = async () => {
    // `saveNew` treats a refused look as one that found nothing and goes on to `create`. Other
    // errors from that look would end the save.
    throw new KestrinBackendException(403, "{}");
  };
  const tried = { sent: [{ text: "Done" }], since: 0 };
  await saveNew<{ text: string }, undefined, void>(create, { list })({ text: "Done" }, undefined, {
    tried,
    onTry: vi.fn(),
  });
  expect(create).toHaveBeenCalledOnce();
});

test.for([
  ["that was there before", vi.fn()],
  [
    "that was made earlier, where the list couldn't be read before,",
    vi.fn().mockRejectedValueOnce(new KestrinBackendException(500, "{}")),
  ],
] as const)("an entry %s isn't taken for a new one whose request was lost", async ([, list]) => {
  // Answers every look except the one that the second case rejects first. There `older` becomes
  // null for want of ids, and the `createdAt` of 0 is what shows the entry to be an old one.
  list.mockResolvedValue([{ id: 1, text: "Done", createdAt: 0 }]);
  const create = vi.fn(async () => undefined).mockRejectedValueOnce(new Error("Lost"));
  const save = saveNew<Message, undefined, void>(create, { list });
  let tried: Tried<Message> | undefined;
  const press = () => save(done, undefined, { tried, onTry: (now) => (tried = now) });
  await expect(press()).rejects.toThrow("Lost");
  await press();
  expect(create).toHaveBeenCalledTimes(2);
});

test("what a phone without a network couldn't send isn't looked for among older entries", async () => {
  // Has to be in place before the first press, since `saveNew` asks for the network before it
  // sends, not once the request has failed.
  vi.stubGlobal("navigator", { onLine: false });
  const list = vi.fn(async () => [{ id: 1, text: "Done" }]);
  const create = vi.fn(async () => undefined).mockRejectedValueOnce(new Error("No network"));
  const save = saveNew<Message, undefined, void>(create, { list });
  let tried: Tried<Message> | undefined;
  const press = () => save(done, undefined, { tried, onTry: (now) => (tried = now) });
  await expect(press()).rejects.toThrow("No network");
  vi.unstubAllGlobals();
  await press();
  // The failed try is taken back, because it can't have arrived. The second press therefore starts
  // anew and reads the ids once more before it sends, which makes two looks.
  expect([list, create].map(({ mock }) => mock.calls.length)).toEqual([2, 2]);
});

test.for([
  ["is sent, since its answer might be lost, too", {}, 0],
  ["is kept back where times tell what is new", { isDated: true }, 1],
] as const)("without a connection to its list nothing %s", async ([, how, times]) => {
  const create = vi.fn(async () => undefined);
  const list = () => Promise.reject(new OrvantaError("Unable to connect", { errorCode: "general" }));
  // With `isDated` the ids aren't read before the first try, so the failing list is never asked.
  // Without it, the connection error ends the save before `create`.
  const save = saveNew<Message, undefined, void>(create, { list, ...how });
  await save(done, undefined, { tried: undefined, onTry: vi.fn() }).catch(() => undefined);
  expect(create).toHaveBeenCalledTimes(times);
});

test("a correction touches none of two that look the same, since one of them was there before", async () => {
  // Serves as `create`, `correct` and `remove` alike, so one check covers all three.
  const write = vi.fn(async () => undefined);
  const list = async () => [
    { id: 1, text: "Done" },
    { id: 2, text: "Done" },
  ];
  // Without times, and with no ids in `older`, both entries count as new and match the sent
  // "Done". `saveNew` can't be sure which is its own and leaves both as they are.
  const form = { tried: { sent: [done], since: 0 }, onTry: vi.fn() };
  await saveNew<Message, undefined, void>(write, { list, correct: write })(fixed, undefined, form);
  await saveNew<Message, undefined, void>(write, { list, remove: write })(fixed, undefined, form);
  expect(write).not.toHaveBeenCalled();
});
