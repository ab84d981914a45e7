import { expect, test, vi } from "vitest";
import { entryOf } from "./entryOf";
import { removeLate, saveNew, type Tried } from "./saveNew";

interface User {
  readonly email: string;
  readonly role: string;
}

const manager: User = { email: "kim@mill.example", role: "manager" };
const viewer: User = { ...manager, role: "viewer" };
const other: User = { ...viewer, email: "kim@mill.test" };

/** Each press of the button, and what becomes of it: its answer is lost before or after it was done, or it comes. */
test.for<[what: string, ...tries: [User, "before" | "after" | "answered"][]]>([
  ["sent twice", [manager, "after"], [manager, "answered"]],
  ["corrected", [manager, "after"], [viewer, "answered"]],
  ["corrected before it has arrived", [manager, "before"], [viewer, "answered"]],
  ["corrected, and that answer is lost, too", [manager, "after"], [viewer, "after"], [viewer, "answered"]],
  ["corrected by a try that doesn't arrive", [manager, "after"], [viewer, "before"], [viewer, "answered"]],
  ["corrected twice", [manager, "after"], [viewer, "after"], [other, "answered"]],
  ["corrected and put back", [manager, "after"], [viewer, "before"], [manager, "answered"]],
])("a new user, %s, is there once and as last sent", async ([, ...tries]) => {
  const users = new Map([["1", { id: "1", ...manager, email: "asha@mill.example" }]]);
  let tried: Tried<User> | undefined;
  for (const [draft, answer] of tries) {
    const put = async (id: string) => {
      if (answer !== "before") users.set(id, { id, ...draft });
      if (answer !== "answered") throw new Error("No answer");
    };
    await saveNew({
      draft,
      tried,
      onTry: (now) => (tried = now),
      list: async () => [...users.values()],
      create: () => put(String(users.size + 1)),
      correct: ({ id }) => put(String(id)),
      onFirstStands: () => users.clear(),
    }).catch(() => undefined);
  }
  expect([...users.values()].slice(1)).toEqual([{ id: "2", ...tries.at(-1)![0] }]);
});

test.for([
  ["is added once, also where the list tells it in another form", "Hot", 0],
  ["isn't taken for a colleague's, which has other capitals", "hot", 1],
] as const)("an entry %s", async ([, name, times]) => {
  const draft = { name: "Hot ", tell: "Kim@Mill.example", trigger: { value: "30" } };
  const stored = [{ id: "1", name, tell: "kim@mill.example", trigger: { value: 30 } }];
  const save = vi.fn(async () => true);
  const { adds } = entryOf({
    id: undefined,
    list: async () => stored,
    draftOf: () => draft,
    save,
    remove: save,
  });
  const tried = { sent: draft, known: [] };
  await saveNew({ ...adds, draft, tried, onTry: vi.fn(), create: save, onFirstStands: vi.fn() });
  expect(save).toHaveBeenCalledTimes(times);
});

const [done, fixed] = [{ text: "Done" }, { text: "Fixed" }];

test.for<[what: string, tries: { text: string }[], said: string[], isOld?: boolean]>([
  ["the same again", [done, done], ["Done"]],
  ["other words", [done, fixed, fixed, done], ["Done", "Fixed"]],
  ["the same on the next visit", [done, done], ["Done"], true],
])("a message whose answers are lost is said once: %s", async ([, tries, said, isOld = false]) => {
  const messages: { id: number; text: string }[] = [];
  let tried: Tried<{ text: string }> | undefined;
  for (const draft of tries)
    await saveNew({
      draft,
      tried: tried && { ...tried, isOld },
      onTry: (now) => (tried = now),
      list: async () => messages,
      isSaid: true,
      async create({ text }) {
        messages.push({ id: messages.length, text });
        throw new Error("No answer");
      },
      onFirstStands: () => messages.splice(0),
    }).catch(() => undefined);
  expect(messages.map(({ text }) => text)).toEqual(said);
});

test("a try that arrives after its correction is taken away again, and nothing else is", async () => {
  const users = [
    { id: "1", ...manager },
    { id: "2", ...viewer },
  ];
  const arrive = async () => {
    users.push({ id: "3", ...manager }, { id: "4", ...other });
    return true;
  };
  const list = async () => [...users];
  const remove = async (id: string) =>
    void users.splice(
      users.findIndex((user) => user.id === id),
      1,
    );
  await removeLate({ list, remove }, { sent: manager }, viewer, Promise.resolve().then(arrive));
  expect(users.map(({ id }) => id)).toEqual(["1", "2", "4"]);
});
