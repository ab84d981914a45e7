/*
 * Plays out races between commands to the same things: what starts something waits its turn, while
 * what stops it goes out at once and is repeated where an older command may have arrived after it.
 * The helper `line` makes a queue whose sends stay open until the test answers them, so a test can
 * choose the order of answers, lose one, or let time pass in between. The assertions compare the
 * order in which commands went out and how each caller's promise ended. Time is faked, so pauses,
 * repeats and time limits run without real waiting.
 */
import { OrvantaError, type Hold } from "@kestrin/client";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { DeviceRefusal } from "./callDevice";
import { Commands, TakenBack, type Command } from "./Commands";
import { thing } from "./thing";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Three ways to fail: no answer came, so the command may have been done or not; the server asked
 * for fewer requests; the thing itself said no.
 */
const lost = new OrvantaError("Unable to connect", { errorCode: "general" });
const hurried = new OrvantaError("Too many requests", { status: 429 });
const refused = new DeviceRefusal({ status: "error" });

/** A queue that records what is sent, while the test gives the answers. */
const line = () => {
  const commands = new Commands();
  const sent: { what: string; answer: (failure?: Error) => void }[] = [];
  const give = (what: string, more: Partial<Command> = {}) => {
    // The promise stays open until the test calls `answer`. A second `answer` for the same send
    // has no effect, since a promise settles once.
    const send = () =>
      new Promise<string>((resolve, reject) => {
        sent.push({ what, answer: (failure) => (failure ? reject(failure) : resolve(what)) });
      });
    // A command counts as stopping by its text "off" alone, unless `more` says otherwise.
    const command = { to: thing("gate do1"), stops: what === "off", send, ...more };
    // A failure becomes the error's name, so outcomes compare as plain strings, and a promise that
    // a test ignores causes no unhandled rejection.
    return commands.send(command).catch((error: Error) => error.name);
  };
  // Even 0 ms is of use: it lets waiting promise callbacks run, so that what follows from an
  // answer has gone out before the test looks.
  const pass = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds);
  return { commands, sent, give, pass, whats: () => sent.map(({ what }) => what) };
};

test.each([undefined, lost])(
  "what stops waits for nothing, and goes out again after what it may have overtaken (answer lost: %s)",
  async (failure) => {
    const { sent, give, pass, whats } = line();
    const [on, off] = [give("on"), give("off")];
    await pass();
    expect(whats()).toEqual(["on", "off"]);
    // The "off" is answered first although it was sent second. The "on" may thus have taken effect
    // after it, which is why a second "off" is expected.
    sent[1]!.answer();
    expect(await off).toBe("off");
    sent[0]!.answer(failure);
    expect(await on).toBe(failure ? "TakenBack" : "on");
    await pass();
    expect(whats()).toEqual(["on", "off", "off"]);
    sent[2]!.answer();
    await pass(6000);
    // The command whose answer was lost may still have been under way.
    expect(whats()).toEqual(failure ? ["on", "off", "off", "off"] : ["on", "off", "off"]);
  },
);

test("what others may still do, though their answer is lost, is stopped once more when it may have come", async () => {
  const { commands, sent, give, pass, whats } = line();
  commands.follow(thing("gate"), Promise.reject(lost)).catch(() => undefined);
  await pass(4000);
  void give("off");
  // By 4 seconds after the first "off" one repeat has gone out, and by 6 seconds another, because
  // the followed call may still take effect late.
  for (const time of [0, 4000]) {
    sent.at(-1)!.answer();
    await pass(time);
  }
  expect(whats()).toEqual(["off", "off"]);
  await pass(2000);
  expect(whats()).toEqual(["off", "off", "off"]);
});

test("what starts waits also for what goes out again to stop it", async () => {
  const { sent, give, pass, whats } = line();
  for (const what of ["on", "off"]) void give(what);
  // Both are in `sent` without a `pass`, because a command that needn't wait is sent within the
  // call of `give`.
  for (const { answer } of sent) answer();
  await pass();
  void give("on");
  await pass();
  expect(whats()).toEqual(["on", "off", "off"]);
  sent[2]!.answer();
  await pass();
  expect(whats()).toEqual(["on", "off", "off", "on"]);
});

// In the second row the start fails with an OrvantaError although it was not sent itself: 9
// seconds after the tap, nobody expects the thing to move.
test.each([
  [1000, ["off", "on"], "on"],
  [9000, ["off"], "OrvantaError"],
])(
  "after a stop that nobody has answered for %i ms, a start goes out only while people look: %j",
  async (time, expected, outcome) => {
    const { sent, give, pass, whats } = line();
    void give("off");
    const on = give("on");
    await pass(time);
    sent[0]!.answer(lost);
    await pass();
    expect(whats()).toEqual(expected);
    sent[1]?.answer();
    expect(await on).toBe(outcome);
  },
);

// `send` is handed a function that tells whether another way may still be tried; the result
// "again" would show that it was. With `isThere` the lost answer doesn't matter and the command
// resolves with undefined, whereas with `each` the error reaches the caller.
test.each([
  ["what has started, and may have been stopped there since,", { isThere: () => true }, undefined],
  ["a push that may have been done", { each: true }, "OrvantaError"],
])("%s goes no second way, though no answer came", async (_, more, expected) => {
  const send = async (isWished: () => boolean) => {
    if (isWished()) return "again";
    throw lost;
  };
  const sent = new Commands().send({ to: thing("gate do1"), stops: false, send, ...more });
  expect(await sent.catch((error: Error) => error.name)).toBe(expected);
});

test("of what waits for its turn only the newest goes out, and none that was stopped meanwhile", async () => {
  const { sent, give, pass, whats } = line();
  const [, second] = [give("20"), give("30"), give("40")];
  await pass();
  expect(whats()).toEqual(["20"]);
  sent[0]!.answer();
  await pass();
  expect([await second, whats()]).toEqual(["TakenBack", ["20", "40"]]);
  const last = give("50");
  void give("off");
  for (const { answer } of sent) answer();
  await pass();
  // "50" was waiting behind "40" when "off" came, so it is taken back unsent. A set is compared
  // because "off" may go out more than once.
  expect([await last, new Set(whats())]).toEqual(["TakenBack", new Set(["20", "40", "off"])]);
});

test("what waits while the phone sleeps starts nothing an hour later", async () => {
  const { sent, give, pass, whats } = line();
  const [, later] = [give("20"), give("30")];
  await pass();
  // This moves the clock but runs no timers, much like a phone that sleeps. "30" then fails with a
  // plain Error instead of taking its turn.
  vi.setSystemTime(Date.now() + 3_600_000);
  sent[0]!.answer(lost);
  expect([await later, whats()]).toEqual(["Error", ["20"]]);
});

test("what was stopped before the phone slept isn't stopped again an hour later", async () => {
  const { sent, give, pass, whats } = line();
  for (const what of ["on", "off"]) void give(what);
  await pass();
  sent[1]!.answer();
  await pass();
  vi.setSystemTime(Date.now() + 3_600_000);
  // Without the hour in between, this lost answer would bring further "off"s, as in the first
  // test; 6 seconds are enough for them to show.
  sent[0]!.answer(lost);
  await pass(6000);
  expect(whats()).toEqual(["on", "off"]);
});

test("while a finger looks for the right value nothing goes out, but for what stops", async () => {
  const { give, pass, whats } = line();
  for (const level of ["20", "30", "40"]) {
    void give(level, { pause: 110 });
    await pass(100);
  }
  // Each value restarts the pause of 110 ms. "40" was given at 200 ms, so it is still held back at
  // 300 and goes out at 310.
  expect(whats()).toEqual([]);
  await pass(10);
  void give("50", { pause: 110 });
  void give("off", { pause: 110 });
  await pass(500);
  expect(whats()).toEqual(["40", "off"]);
});

test("what stops is sent for a minute while nobody answers; what starts goes out once", async () => {
  const { sent, give, pass, whats } = line();
  const onSilence = vi.fn();
  const off = give("off", { onSilence });
  for (let passed = 0; passed < 70; passed++) {
    // An answer comes every second, but repeats may be further apart. In a round without a new
    // send this answers a settled promise, which does nothing.
    sent.at(-1)!.answer(passed % 4 ? lost : hurried);
    await pass(1000);
  }
  expect(await off).toBe("OrvantaError");
  expect(whats().length).toBeGreaterThan(20);
  expect(onSilence).toHaveBeenCalledOnce();

  const before = sent.length;
  const on = give("on");
  await pass();
  sent.at(-1)!.answer(lost);
  await pass(70_000);
  expect([await on, sent.length]).toEqual(["OrvantaError", before + 1]);
});

test("what may be undone unseen by somebody else is sent once, and again only after what it has overtaken", async () => {
  const { sent, give, pass, whats } = line();
  const free = give("free", { stops: true, once: true });
  const stop = give("stop", { stops: true, once: true });
  // With `once` a lost answer is reported to the caller instead of being repeated. "stop" goes out
  // again only when "free", which it overtook, has ended too, since that may have come last.
  sent[1]!.answer(lost);
  expect(await stop).toBe("OrvantaError");
  await pass(50_000);
  expect(whats()).toEqual(["free", "stop"]);
  sent[0]!.answer(lost);
  expect(await free).toBe("TakenBack");
  await pass(70_000);
  expect(whats()).toEqual(["free", "stop", "stop"]);
});

test.each<[string, (all: ReturnType<typeof line>) => unknown]>([
  ["the thing has said no", ({ sent }) => sent.at(-1)!.answer(refused)],
  ["somebody has switched it on", ({ give }) => give("on")],
  [
    "somebody has switched on all of its room",
    ({ give }) => give("on", { to: [thing("lamp"), thing("gate")] }),
  ],
  [
    "a scene with it has run",
    ({ give }) => give("scene", { to: [thing("lamp"), thing("gate")], each: true }),
  ],
  ["the backend has told whom it didn't reach", ({ sent }) => sent.at(-1)!.answer(new Error("Not all"))],
  ["somebody has signed out", ({ commands }) => commands.clear()],
])("what stops isn't sent again once %s", async (_, happen) => {
  const all = line();
  void all.give("off");
  all.sent[0]!.answer(lost);
  await all.pass(2500);
  happen(all);
  // Where `happen` has already answered the second "off", this changes nothing. In the other rows
  // it is the loss that would bring a third one.
  all.sent[1]!.answer(lost);
  await all.pass(70_000);
  expect(all.whats().filter((what) => what === "off")).toHaveLength(2);
});

test("scenes go out at once, all of them; what waits still does, and what is stopped meanwhile stays so", async () => {
  const { sent, give, pass, whats } = line();
  for (const what of ["20", "30"]) void give(what);
  for (const what of ["dinner", "film", "night"]) void give(what, { to: thing("gate"), each: true });
  await pass();
  expect(whats()).toEqual(["20", "dinner", "film", "night"]);
  sent[0]!.answer();
  await pass();
  void give("off");
  sent[5]!.answer();
  await pass();
  for (const { answer } of sent) answer();
  await pass();
  // Index 4 is "30", which followed "20" without waiting for the scenes. The "off" at index 5
  // overtook four open commands, "30" and three scenes, and one repeat serves for them together.
  expect(whats().slice(4)).toEqual(["30", "off", "off"]);
});

test("a room is switched on while one of its lamps doesn't answer", async () => {
  const { give, pass, whats } = line();
  void give("off");
  void give("on", { to: [thing("lamp"), thing("gate")] });
  void give("on", { to: thing("lamp do1") });
  await pass();
  // The room's "on" doesn't wait for the gate's open "off", or one silent lamp would hold up the
  // whole room.
  expect(whats()).toEqual(["off", "on", "on"]);
});

test("a room that is switched on again stays so when one of its lamps is switched meanwhile", async () => {
  const room = { to: [thing("lamp"), thing("gate")] };
  const { sent, give, pass, whats } = line();
  void give("off", room);
  const on = give("on", room);
  void give("off");
  sent[0]!.answer();
  await pass();
  // The room's "on" waited for the "off" to the same room, which has been answered, but not for
  // the one to the gate, which is still open.
  expect(whats()).toEqual(["off", "off", "on"]);
  for (const { answer } of sent) answer();
  await pass();
  // The lamp's "off" was sent before the room's "on", so it is repeated.
  expect([await on, whats()]).toEqual(["on", ["off", "off", "on", "off"]]);
});

test('a room that doesn\'t hear its "off" is sent it again, also when one of its lamps is switched off meanwhile', async () => {
  const { sent, give, pass, whats } = line();
  void give("off", { to: [thing("lamp"), thing("gate")] });
  void give("off");
  sent[1]!.answer();
  sent[0]!.answer(lost);
  await pass(2500);
  // The newer "off" reached the gate alone. The lamp may have missed the room's, so that one is
  // still repeated.
  expect(whats()).toEqual(["off", "off", "off"]);
});

test("a command to a room and one to its lamp know of each other, and those to another don't", async () => {
  const { sent, give, pass, whats } = line();
  void give("on", { to: [thing("lamp"), thing("gate")] });
  void give("off");
  void give("on", { to: thing("fan do1") });
  await pass();
  expect(whats()).toEqual(["on", "off", "on"]);
  sent[1]!.answer();
  await pass();
  sent[0]!.answer();
  await pass();
  // The last "off" repeats the gate's, which had overtaken the room's "on". The fan's "on" is
  // still unanswered and plays no part.
  expect(whats()).toEqual(["on", "off", "on", "off"]);
});

test("what is held is held once, however often it goes out", async () => {
  const hold = vi.fn<(send: () => Promise<unknown>) => Promise<unknown>>((send) => send());
  const commands = new Commands(hold as Hold, ({ name }) => name === "Gate lock");
  // The first try is lost and the second succeeds. `hold` wraps the command as a whole, so two
  // sends make one hold; the pump isn't matched by the second argument and goes out without it.
  const send = vi.fn<() => Promise<string>>(async () => "open").mockRejectedValueOnce(lost);
  const unlock = commands.send({ to: thing("gate do1"), name: "Gate lock", stops: true, send });
  await vi.advanceTimersByTimeAsync(3000);
  expect([await unlock, send.mock.calls.length, hold.mock.calls.length]).toEqual(["open", 2, 1]);
  await commands.send({ to: thing("pump do1"), name: "Pump", stops: false, send });
  expect(hold).toHaveBeenCalledOnce();
});

test("what is stopped before anybody knows whether to hold it never goes out", async () => {
  // For a start the answer whether to hold it takes 500 ms; for a stop it is false at once. That
  // leaves a gap in which "off" can overtake an "on" that hasn't been sent yet.
  const commands = new Commands(
    undefined,
    ({ stops }) => !stops && new Promise((known) => setTimeout(known, 500, false)),
  );
  const sent: string[] = [];
  const give = (what: string) =>
    commands.send({ to: thing("saw do1"), stops: what === "off", send: async () => void sent.push(what) });
  const on = give("on").catch((error: unknown) => error);
  await give("off");
  await vi.advanceTimersByTimeAsync(500);
  expect([await on, sent]).toEqual([expect.any(TakenBack), ["off"]]);
});
