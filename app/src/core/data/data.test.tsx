import { OrvantaError } from "@kestrin/client";
import { useState, type ReactNode } from "react";
import { afterEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { createStore } from "zustand/vanilla";
import { showWith } from "@/core/context/testing";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { OfflineCache } from "@/utils/services/cloud/OfflineCache";
import { thing } from "@/utils/services/device/thing";
import { inMemory } from "@/utils/services/storage/OvSecureStorage";
import { Loaded } from "@/widgets/page/Loaded";
import { MorePages } from "@/widgets/page/MorePages";
import { rarely } from "./Load";
import { useAction } from "./useAction";
import { useCommanded } from "./useCommanded";
import { useLoad } from "./useLoad";
import { usePages, type ListPage } from "./usePages";
import { useReturns } from "./useReturns";

afterEach(() => {
  // Done here rather than at the end of a test, so that a test that fails halfway doesn't leave a
  // faked clock to the next one.
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const broken = new KestrinBackendException(500, "");

/** A server whose calls wait until the test answers them. */
const server = <Answer,>() => {
  // Calls stay in this list after they are answered, so a position counts from the start of the
  // test.
  const calls: ({ asked: unknown } & PromiseWithResolvers<Answer>)[] = [];
  return {
    // `push` returns the new length, so the first call gives 1 - 1 = 0, its own place in the list.
    ask: (asked?: unknown) => calls[calls.push({ asked, ...Promise.withResolvers<Answer>() }) - 1]!.promise,
    asked: () => calls.map(({ asked }) => asked),
    // Waits until the call exists, since a component may send it only after a render or an earlier
    // answer. `nth` counts from 0 among calls with the same argument, answered ones included:
    // `call("a", 1)` is the second "a".
    call: (asked: unknown, nth = 0) => vi.waitUntil(() => calls.filter((call) => call.asked === asked)[nth]),
  };
};

/**
 * The box is made once, outside the function that hands it out, so what a test puts in is there
 * when a load looks for its copy.
 */
const emptyCache = () => {
  const box = { ...inMemory(), clear: async () => undefined };
  return new OfflineCache(async () => box);
};

/**
 * The default `stay` belongs to a controller that nobody keeps, so it is never aborted. A test
 * that signs out passes its own signal, with `undefined` before it to get the usual empty cache.
 */
const open = (view: ReactNode, offlineCache = emptyCache(), stay = new AbortController().signal) => {
  const services = {
    client: { stay },
    offlineCache,
    login: { state: createStore(() => ({})) },
    cloudStatus: { reportFailure() {} },
  };
  showWith(services, view);
};

/**
 * Without `exact`, a wait for "0" would already be met by a slider that still shows "10".
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Reads the rows as they are now, without waiting. Use it with `expect.poll` while a change is
 * still due, and directly once another awaited element proves that the render has happened.
 */
const rows = () =>
  page
    .getByRole("listitem")
    .elements()
    .map((row) => row.textContent);

const Pumps = ({
  load,
  remove,
}: {
  load: (site: string) => Promise<string[]>;
  remove?: (pump: string) => Promise<void>;
}) => {
  const [site, setSite] = useState("north");
  // The site is part of the key and names the copy, so each site has its own data and its own
  // stored list.
  const pumps = useLoad({
    key: ["pumps", site],
    load: () => load(site),
    copy: { name: site, read: read.texts },
  });
  const removing = useAction({
    run: async (pump: string) => remove?.(pump),
    idOf: (pump) => pump,
    // A function of the list rather than a finished list, so it can be laid over later answers
    // too. On a list that lacks the pump it changes nothing, which is how `isThere` in loading.ts
    // recognises that a removal has been made.
    atOnce: (pump) => pumps.showAtOnce((all) => all.filter((one) => one !== pump)),
    done: (_, pump) => `${pump} removed`,
    failed: "Not removed",
  });
  return (
    <>
      <button onClick={() => setSite("south")}>south</button>
      <button onClick={pumps.reload}>reload</button>
      <button onClick={() => ["a", "a", "b"].forEach((pump) => void removing.run(pump))}>remove</button>
      <Loaded load={pumps} empty="All quiet">
        {(all) => all.map((pump) => <li key={pump}>{pump}</li>)}
      </Loaded>
    </>
  );
};

test("a failure never reads as calm, what was loaded stays with its age, and rows belong to what was asked", async () => {
  const load = vi.fn<(site: string) => Promise<string[]>>().mockResolvedValue([]);
  open(<Pumps load={load} />);
  await expect.element(page.getByText("All quiet")).toBeVisible();
  // The list loaded before was empty, so a failure that merely kept the old data would go on
  // saying that all is quiet.
  load.mockRejectedValue(broken);
  await button("reload").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent(S.cmServerProblem);

  load.mockResolvedValue(["a"]);
  await button(S.tryAgain).click();
  await expect.poll(rows).toEqual(["a"]);
  // This time there is a row to keep: `heldWith` holds on to data after a failure that doesn't
  // mean the thing is missing, and its age shows with it.
  load.mockRejectedValue(broken);
  await button("reload").click();
  await expect.element(page.getByText(/^Last known at/)).toBeVisible();
  expect(rows()).toEqual(["a"]);

  // South has no data of its own yet and its load fails too, so a row here could only be north's.
  await button("south").click();
  await expect.element(page.getByText(S.cmLoadFailed)).toBeVisible();
  expect(rows()).toEqual([]);
});

test("what is gone meanwhile no longer shows as it was", async () => {
  const load = vi.fn<(site: string) => Promise<string[]>>().mockResolvedValue(["a"]);
  open(<Pumps load={load} />);
  await expect.poll(rows).toEqual(["a"]);
  for (const status of [404, 410]) {
    load.mockRejectedValue(new KestrinBackendException(status, ""));
    await button("reload").click();
    await expect.poll(rows).toEqual([]);
    // Gives the next status a row to take away. Without it the list would still be empty in the
    // second round, and the check for 410 would pass before anything had happened.
    load.mockResolvedValue(["b"]);
    await button("reload").click();
    await expect.poll(rows).toEqual(["b"]);
  }
});

test("a load without an answer says so after 30 seconds, over the copy of the last time", async () => {
  const cache = emptyCache();
  // "north" is both the site shown first and the name under which its copy is looked up.
  await cache.put("north", ["kept"]);
  // Only timeouts are faked, and they keep moving with the real clock, so whatever else waits on
  // one doesn't stand still between the jumps.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"], shouldAdvanceTime: true });
  const { ask, call } = server<string[]>();
  open(<Pumps load={ask} />, cache);
  // The clock may jump only after the request has begun, as the 30 seconds count from there.
  await call("north");
  await vi.advanceTimersByTimeAsync(30_000);
  await expect.element(page.getByText(/^Last known at/)).toBeVisible();
  expect(rows()).toEqual(["kept"]);
});

test("an action shows at once and is sent once; a failed one comes back, unless it was done all the same", async () => {
  const { ask, asked, call } = server<void>();
  let stored = ["a", "b", "c"];
  const load = vi.fn(async () => stored);
  open(<Pumps load={load} remove={ask} />);
  await expect.poll(rows).toEqual(["a", "b", "c"]);
  await button("remove").click();
  // The button asks for a, a and b in one go. Both rows go before any answer, and the second "a"
  // isn't sent, as the first is still under way.
  await expect.poll(rows).toEqual(["c"]);
  expect(asked()).toEqual(["a", "b"]);
  // Matches part of a text, so it covers the message of either pump. `query` gives null where
  // nothing is found.
  expect(page.getByText("removed").query()).toBeNull();

  // b is answered first, though a was laid before it. In `useProvisional` the agreed b waits
  // behind a. When a fails, its change is taken out and b is written, which turns a, b, c into a,
  // c.
  stored = ["a", "c"];
  (await call("b")).resolve();
  await expect.element(page.getByText("b removed")).toBeVisible();
  (await call("a")).reject(broken);
  await expect.poll(rows).toEqual(["a", "c"]);
  await expect.element(page.getByText(S.cmServerProblem)).toBeVisible();

  await button("remove").click();
  // The server has removed a although its answer will be an error, so the row must not come back.
  stored = ["c"];
  (await call("a", 1)).reject(broken);
  // The row is hidden from the click on, so the rows would read ["c"] even before the failure.
  // Only after the third load do they show what the server holds: one load at the start, and one
  // after each failed removal.
  await vi.waitUntil(() => load.mock.calls.length === 3);
  await expect.poll(rows).toEqual(["c"]);
});

test("what was just done isn't done again by the second half of a double tap, unless it is meant to repeat", async () => {
  const sent: string[] = [];
  const Remote = () => {
    const [name, setName] = useState("a");
    const [on, setOn] = useState(false);
    // `run` gets no argument here, so what it sends differs only through the `name` of the render
    // it belongs to.
    const save = useAction({ run: async () => sent.push(name), failed: "" });
    const flip = useAction({ run: async (to: { on: boolean }) => sent.push(`${to.on}`), failed: "" });
    // Each click passes a new function, so two taps can't be matched by the identity of what they
    // pass, and still one mail may go out.
    const mail = useAction({ run: async ({ send }: { send: () => void }) => send(), failed: "" });
    const volume = useAction({ run: async () => sent.push("louder"), failed: "", repeats: true });
    return (
      <>
        <input aria-label="name" value={name} onChange={({ target }) => setName(target.value)} />
        <button onClick={() => void save.run()}>save</button>
        <button
          onClick={() => {
            // The state turns with the first tap, so the second one passes the opposite value.
            // Those are two different wishes, and both are sent: true, then false.
            setOn(!on);
            void flip.run({ on: !on });
          }}
        >
          flip
        </button>
        <button onClick={() => void flip.run({ on: true })}>all on</button>
        <button onClick={() => void flip.run({ on: false })}>all off</button>
        <button onClick={() => void mail.run({ send: () => sent.push("mail") })}>mail</button>
        <button onClick={() => void volume.run()}>louder</button>
      </>
    );
  };
  open(<Remote />);
  await button("save").dblClick();
  // A save follows closely on the last one, but the name has changed, so it must be sent.
  await page.getByLabelText("name").fill("b");
  await button("save").click();
  await button("flip").dblClick();
  await button("mail").dblClick();
  await button("louder").dblClick();
  // `splice(0)` empties the list as it returns it, so the next expectation sees just the clicks
  // that follow.
  expect(sent.splice(0)).toEqual(["a", "b", "true", "false", "mail", "louder", "louder"]);
  // The second "all off" equals the first, but "all on" came between them, so it isn't a
  // repetition of what was done last.
  for (const name of ["all off", "all on", "all off"]) await button(name).click();
  expect(sent).toEqual(["false", "true", "false"]);
});

const itself = (item: string) => item;

const Feed = ({ load }: { load: (page: number) => Promise<ListPage<string, number>> }) => {
  const pages = usePages({ key: ["feed"], first: 0, load, idOf: itself });
  return (
    <>
      <button onClick={pages.reload}>reload</button>
      <Loaded load={pages}>{(all) => all.map((item) => <li key={item}>{item}</li>)}</Loaded>
      <MorePages pages={pages} />
      {pages.data && !pages.hasMore && <p>end</p>}
    </>
  );
};

test("a short list reads on by itself, stops at a page that fails, and a reload keeps the pages", async () => {
  // Page 1 repeats the row of page 0 and page 2 fails. So the list reads on past a page that adds
  // nothing, shows "a" once, and stops at the failure with its row still there.
  let pages: (string[] | undefined)[] = [["a"], ["a"], undefined];
  const load = async (number: number) => ({
    items: pages[number] ?? (await Promise.reject<string[]>(broken)),
    next: number < 2 ? number + 1 : undefined,
  });
  open(<Feed load={load} />);
  await expect.element(page.getByRole("alert")).toBeVisible();
  expect(rows()).toEqual(["a"]);
  pages = [["a"], ["a"], ["b"]];
  await button(S.tryAgain).click();
  await expect.poll(rows).toEqual(["a", "b"]);
  // All three pages must be there after the reload; a list that began anew would have to show
  // "new" alone first.
  pages = [["new"], ["a"], ["b"]];
  await button("reload").click();
  await expect.poll(rows).toEqual(["new", "a", "b"]);
});

// The servers lead 0, 1, 2, 2 and 0, 1, 2, 0, and the third goes on to 3, 4 and so forth with the
// same row. That one ends by `isStuck`, which needs three equal pages, so 0, 1 and 2 are asked for
// and 3 is not.
test.each<[string, (number: number) => ListPage<string, number>]>([
  ["names its last page as the next", (number) => ({ items: [`${number}`], next: Math.min(number + 1, 2) })],
  ["leads back to an earlier page", (number) => ({ items: [`${number}`], next: (number + 1) % 3 })],
  ["gives one page under every number", (number) => ({ items: ["0"], next: number + 1 })],
])("a list ends where the server %s", async (_, answer) => {
  const asked: number[] = [];
  // `push` returns the new length, so the tenth request fails. A list that finds no end then fails
  // its test instead of asking for ever.
  const load = async (number: number) => (asked.push(number) > 9 ? Promise.reject(broken) : answer(number));
  open(<Feed load={load} />);
  await expect.element(page.getByText("end")).toBeVisible();
  // Compared as sets, because how often a page is asked for doesn't matter here, only which ones.
  expect(new Set(asked)).toEqual(new Set([0, 1, 2]));
});

test("each minute a list asks for its first page, and for the others where that tells of a change", async () => {
  // `setTimeout` stays real, so the pause of 100 ms below really passes. `Date` moves with the
  // intervals, so the data also ages.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval", "Date"] });
  const asked: number[] = [];
  let last = "c";
  const load = async (number: number) => {
    asked.push(number);
    const items = [["a", "b", last][number]!];
    // The summary comes with page 0 alone. When `last` changes, the row of page 0 is still "a",
    // and the summary is the one thing in its answer that tells of the change on page 2.
    return { items, next: number < 2 ? number + 1 : undefined, ...(number === 0 && { summary: { last } }) };
  };
  open(<Feed load={load} />);
  await expect.poll(rows).toEqual(["a", "b", "c"]);
  asked.length = 0;
  vi.advanceTimersByTime(61_000);
  // Time enough for requests for the other pages.
  await new Promise((over) => setTimeout(over, 100));
  expect(asked).toEqual([0]);
  last = "done";
  vi.advanceTimersByTime(61_000);
  await expect.poll(rows).toEqual(["a", "b", "done"]);
  // The first 0 is from the quiet minute before. The second one brought the new summary, and pages
  // 1 and 2 followed.
  expect(asked).toEqual([0, 0, 1, 2]);
});

const FilteredFeed = () => {
  const [filter, setFilter] = useState("a");
  // There is a next page after every one, so the list never ends by itself and "more" has
  // something to load.
  const load = async (number: number) => ({ items: [`${filter}${number}`], next: number + 1 });
  const pages = usePages({ key: ["feed", filter], first: 0, load, idOf: itself });
  return (
    <>
      <button onClick={() => setFilter(filter === "a" ? "b" : "a")}>filter</button>
      <button onClick={pages.loadMore}>more</button>
      <Loaded load={pages}>{(all) => all.map((item) => <li key={item}>{item}</li>)}</Loaded>
    </>
  );
};

test("a list that was left for another filter comes back as its first page", async () => {
  open(<FilteredFeed />);
  await expect.poll(rows).toEqual(["a0"]);
  await button("more").click();
  await expect.poll(rows).toEqual(["a0", "a1"]);
  await button("filter").click();
  await expect.poll(rows).toEqual(["b0"]);
  // The rows of "a" had grown to two pages. Coming back must show a0 without a1.
  await button("filter").click();
  await expect.poll(rows).toEqual(["a0"]);
});

const Visit = ({ load }: { load: () => Promise<string> }) => (
  <li>{useLoad({ key: ["visits"], load }).data}</li>
);

const Visits = ({ load }: { load: () => Promise<string> }) => {
  const [isOpen, setOpen] = useState(true);
  return (
    <>
      <button onClick={() => setOpen(!isOpen)}>turn</button>
      {isOpen && <Visit load={load} />}
    </>
  );
};

test("what was loaded before the phone's clock was set back is loaded anew for whoever returns to it", async () => {
  let visits = 0;
  open(<Visits load={async () => `visit ${++visits}`} />);
  await expect.poll(rows).toEqual([expect.stringContaining("visit")]);
  const before = rows();
  await button("turn").click();
  // Taken before the spy is set, as a mock that called `Date.now` would call itself.
  const { now } = Date;
  // The data now seems to be from an hour ahead. `isAhead` in loading.ts makes such data stale, so
  // the return loads it again.
  vi.spyOn(Date, "now").mockImplementation(() => now() - 3_600_000);
  await button("turn").click();
  await expect.poll(rows).not.toEqual(before);
});

const Lamp = ({ send }: { send: (on: string) => Promise<void> }) => {
  const lamp = useLoad({ key: ["lamp"], load: async () => "off" });
  const [answers, setAnswers] = useState(0);
  const turn = async (on: string) => {
    // Laid before the request is sent, so changes lie in the order of the presses, whatever the
    // order of the answers.
    const shown = lamp.showAtOnce(() => on);
    await send(on).then(shown.confirm, shown.undo);
    // The count is part of the button's name, so a test can wait for an answer even where the lamp
    // looks the same.
    setAnswers((count) => count + 1);
  };
  return (
    <button onClick={() => ["on", "off"].forEach((on) => void turn(on))}>
      {lamp.data} {answers}
    </button>
  );
};

test.each([true, false])(
  "the last of two changes shows, however the answers come (first done: %s)",
  async (isDone) => {
    const { ask, call } = server<void>();
    open(<Lamp send={ask} />);
    await button("off 0").click();
    // The later change is answered first and has to wait for "on". If "on" is done, it is written
    // first and "off" after it; if it fails, it is taken out. The lamp reads "off" both ways,
    // where writing in order of arrival would end with "on".
    (await call("off")).resolve();
    await expect.element(button("off 1")).toBeVisible();
    const first = await call("on");
    if (isDone) first.resolve();
    else first.reject(new Error("no"));
    await expect.element(button("off 2")).toBeVisible();
  },
);

interface Machine {
  name?: string;
  send: (level: number) => Promise<void>;
  last: number;
}

const Dimmer = ({ name = "Lamp", send, last }: Machine) => {
  // Zero is the value that stops: 0 gives `stops: true`, 40 gives false.
  const command = (value: number) => ({ to: thing(name), stops: !value, name });
  const level = useCommanded<number>(10, { command, run: send, failed: "Not dimmed" });
  // Three values in one click stand for a finger that moves on before the first answer.
  return <button onClick={() => [20, 30, last].forEach((value) => level.set(value))}>{level.value}</button>;
};

test("a slider sends its first and its last value, and goes back to what was done when that fails", async () => {
  const { ask, asked, call } = server<void>();
  open(<Dimmer send={ask} last={40} />);
  await button("10").click();
  await expect.element(button("40")).toBeVisible();
  // 40 is sent once 20 has been answered, and 30 is skipped, as a newer value had replaced it by
  // then.
  (await call(20)).resolve();
  (await call(40)).reject(new Error("no"));
  // Back to 20, the last value the machine took, and not to the 10 from before the click.
  await expect.element(button("20")).toBeVisible();
  await expect.element(page.getByText("Not dimmed")).toBeVisible();
  expect(asked()).toEqual([20, 40]);
});

test("a slider that is drawn to 0 stops its machine at once, and for good", async () => {
  const { ask, asked, call } = server<void>();
  open(<Dimmer send={ask} last={0} />);
  await button("10").click();
  await expect.element(button("0")).toBeVisible();
  // Unlike 40 in the test before, 0 doesn't wait for the answer to 20.
  expect(asked()).toEqual([20, 0]);
  (await call(0)).resolve();
  // 20 is done after 0, so it may have set the machine going again. That is why 0 is sent a second
  // time.
  (await call(20)).resolve();
  await expect.poll(asked).toEqual([20, 0, 0]);
});

test("a machine that was stopped once more is no longer named when another one doesn't answer", async () => {
  const lost = new OrvantaError("Unable to connect", { errorCode: "general" });
  const [lamp, fan] = [server<void>(), server<void>()];
  open(
    <>
      <Dimmer send={lamp.ask} last={0} />
      <Dimmer name="Fan" send={fan.ask} last={0} />
    </>,
  );
  await button("10").first().click();
  (await lamp.call(0)).resolve();
  (await lamp.call(20)).resolve();
  (await lamp.call(0, 1)).reject(lost);
  await expect.element(page.getByText(S.cmSentAgain("Lamp"))).toBeVisible();
  // Needs no `first()`, as Lamp reads 0 by now and Fan is the one button still named "10".
  await button("10").click();
  // An overloaded server refuses, and the command is sent again all the same.
  (await fan.call(0)).reject(new OrvantaError("Too many requests", { status: 429 }));
  await expect.element(page.getByText(S.cmSentAgain("Fan"))).toBeVisible();
});

test("who signs out before a machine has answered hears that it may not have stopped", async () => {
  const { ask, call } = server<void>();
  const visit = new AbortController();
  open(<Dimmer send={ask} last={0} />, undefined, visit.signal);
  await button("10").click();
  const off = await call(0);
  // The abort comes before the rejection and gives its reason, as when signing out cuts off a
  // call. The warning must show all the same.
  visit.abort();
  off.reject(visit.signal.reason);
  await expect.element(page.getByText(S.cmNoAnswer("Lamp"))).toBeVisible();
});

const Meter = ({ load }: { load: () => Promise<string> }) => (
  <Loaded load={useLoad({ key: ["meter"], every: 300, load })}>{(text) => <p>{text}</p>}</Loaded>
);

test("a server that has too much to do is left alone for as long as it says, and then asked again", async () => {
  let refusedAt = 0;
  const begun = performance.now();
  const load = async () => {
    // Refuses for the first 800 ms. A next try after the usual 300 ms would be refused again,
    // while one after the 900 ms asked for gets its answer.
    if (performance.now() - begun > 800) return "12 kWh";
    refusedAt = performance.now();
    throw new KestrinBackendException(429, "", 900);
  };
  open(<Meter load={load} />);
  await expect.element(page.getByText("12 kWh")).toBeVisible();
  // `pace` takes the larger of 900 and 300. The bound of 850 leaves some room for inexact timers.
  expect(performance.now() - refusedAt).toBeGreaterThan(850);
});

test("what people look at loads again by itself each minute, and a form never does", async () => {
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval", "Date"] });
  const asked = { shown: 0, form: 0 };
  const ask = (name: keyof typeof asked) => async () => String(++asked[name]);
  const Both = () => {
    const shown = useLoad({ key: ["shown"], load: ask("shown") });
    const form = useLoad({ key: ["form"], load: ask("form"), once: true });
    return <p>{`${shown.data} ${form.data}`}</p>;
  };
  open(<Both />);
  await expect.poll(() => page.getByRole("paragraph").element().textContent).toMatch(/^\d \d$/);
  // Later counts are compared with these, so it doesn't matter how many loads the start took.
  const before = { ...asked };
  vi.advanceTimersByTime(61_000);
  await expect.poll(() => asked).toEqual({ shown: before.shown + 1, form: before.form });
});

test("what is summed up rarely is loaded again once a device is back, but not as one falls silent", async () => {
  let asked = 0;
  const Today = () => {
    // Starts at 1, so that one device can fall silent and come back without the count going below
    // zero.
    const [away, setAway] = useState(1);
    const used = useLoad({ key: ["used"], load: async () => ++asked, every: rarely });
    useReturns(away, ["used"]);
    return (
      <>
        <p>{used.data}</p>
        <button onClick={() => setAway(away + 1)}>goes</button>
        <button onClick={() => setAway(away - 1)}>comes</button>
      </>
    );
  };
  open(<Today />);
  await expect.poll(() => page.getByRole("paragraph").element().textContent).toMatch(/\d/);
  const before = asked;
  // Intervals aren't faked, so the jumps below don't set off polling, and a further load can be
  // put down to the device's return.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"], shouldAdvanceTime: true });
  await button("goes").click();
  vi.advanceTimersByTime(61_000);
  expect(asked).toBe(before);
  await button("comes").click();
  vi.advanceTimersByTime(61_000);
  await expect.poll(() => asked).toBe(before + 1);
});
