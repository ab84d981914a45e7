/*
 * Tests automations on a simulated world: what starts them, how their runs proceed, and how the
 * store edits, restores and limits them. Most tests create an automation with `make` or `byHand`,
 * move the world's clock and then look at the runs. Requests go over HTTP where the sign-in or the
 * status matters.
 */
import { describe, expect, it } from "vitest";
import type { JsonRecord } from "../../json";
import { simulatorForTests } from "../../testing";
import { DAY, HOUR, MINUTE } from "../device/signals";
import { accountOf } from "../people/people";
import { nextTimeOfDay, timeOfDay } from "./localTime";

const at = simulatorForTests();
/**
 * A function, like `device` and `author`, so that the world is looked up during a test and not
 * while the file loads.
 */
const world = () => at.simulator.world;
const device = (name: string) => world().devices.named(name)!;
const author = () => accountOf(world().people.demo.demo);
const pump = (value: number, name = "KS1-2001") => ({
  type: "device",
  deviceId: device(name).record.id,
  method: "setOutput",
  params: { index: 1, value },
});
const PLACE = { lat: 20.6, lng: 78.96 };

/**
 * `rest` is spread last, so it can replace the default action. `runs` reads the list anew at each
 * call, so it can be used before and after the clock moves.
 */
const make = (kind: string, trigger: JsonRecord, rest: JsonRecord = {}) => {
  const { automations } = world();
  const automation = automations.create(author(), {
    name: "Test",
    kind,
    trigger,
    actions: [pump(1)],
    ...rest,
  });
  const runs = () => automations.runs.of(automation.id);
  return { automation, runs, run: () => automations.runNow(automation, author()) };
};
/**
 * A presence trigger is valid without any fields, and these tests report no presence, so such an
 * automation runs only through `run`.
 */
const byHand = (rest: JsonRecord) => make("presence", {}, rest);

describe("what sets an automation off", () => {
  it("a schedule, in its own zone and on its own days", () => {
    const { runs } = make("schedule", { time: "06:30", days: [1, 3] }, { tz: "Asia/Kolkata" });
    world().clock.advance(7 * DAY);
    // Kolkata is 5:30 ahead of UTC, so 06:30 there is 01:00 UTC. Seven days contain each of the
    // two weekdays once.
    expect(runs().map(({ startedAt }) => timeOfDay(startedAt, "UTC"))).toEqual(["01:00", "01:00"]);
  });

  it("a schedule on the day when the clocks change", () => {
    // It is 13:00 in Berlin, so the next 08:00 is on the following day, when summer time begins.
    // That is 06:00 UTC; counting in whole days of 24 hours would give 07:00.
    const due = nextTimeOfDay(Date.parse("2026-03-28T12:00Z"), "08:00", [], "Europe/Berlin");
    expect(due).toBe(Date.parse("2026-03-29T06:00Z"));
  });

  it("a timer, once", () => {
    const { runs, automation } = make("timer", {
      fireAt: new Date(world().clock.now() + HOUR).toISOString(),
    });
    world().clock.advance(DAY);
    // `readDefinition` makes every timer a one-shot, so it has switched itself off by the end of
    // the day.
    expect([runs().length, automation.enabled]).toEqual([1, false]);
  });

  it("the sun, earlier by the offset", () => {
    const [exact, early] = [0, -30].map((offsetMin) => make("sun", { ...PLACE, event: "sunset", offsetMin }));
    world().clock.advance(2 * DAY);
    // The next runs may fall on different days. If the early one has already run today, the
    // difference is 30 minutes less a day; adding a day and taking the remainder gives 30 minutes
    // again.
    const gap = (exact!.automation.nextRunAt! - early!.automation.nextRunAt! + DAY) % DAY;
    // The tolerance allows for a sunset that shifts from one day to the next.
    expect(Math.abs(gap - 30 * MINUTE)).toBeLessThan(3 * MINUTE);
    expect(early!.runs().length).toBeGreaterThan(0);
  });

  it("a reading, and again only after the cooldown", () => {
    const trigger = { deviceId: device("KT1-4002").record.id, key: "temperature", op: ">", value: 40 };
    const { runs } = make("device", trigger, { cooldownSec: 300 });
    device("KT1-4002").measure("temperature", 41);
    world().clock.advance(4 * MINUTE);
    expect(runs()).toMatchObject([{ status: "ok", input: { kind: "reading", value: 41 } }]);
    // Six minutes have now passed, more than the cooldown of 300 seconds. The test sends no second
    // reading itself.
    world().clock.advance(2 * MINUTE);
    expect(runs()).toHaveLength(2);
  });

  it("the weather", () => {
    const { runs } = make("weather", { ...PLACE, key: "precipitation", op: ">", value: 20 });
    world().weather.set("precipitation", 25);
    world().clock.advance(HOUR);
    expect(runs()).toMatchObject([{ input: { kind: "weather", value: 25 } }]);
  });

  it("a phone that comes into the area, not one that stays there", async () => {
    const { runs } = make("geofence", { ...PLACE, radiusM: 150, on: "enter" });
    const { token } = (await at.signIn()).body;
    // In degrees of latitude: at the centre, about 1.1 km away, about 110 m away and at the centre
    // again. With a radius of 150 m, only the third report is an entry; the first has nothing
    // before it to enter from.
    for (const north of [0, 0.01, 0.001, 0])
      await at.post("/brand/api/presence/report", { ...PLACE, lat: PLACE.lat + north }, token);
    expect(runs()).toHaveLength(1);
  });
});

describe("a run", () => {
  it("is skipped when a condition doesn't hold, and says what it saw", () => {
    const condition = {
      type: "deviceState",
      deviceId: device("KS1-2001").record.id,
      key: "nothing",
      op: "==",
    };
    expect(byHand({ conditions: [condition] }).run()).toMatchObject({
      status: "skipped",
      trace: [{ kind: "trigger" }, { ok: false, checks: [{ missing: "no reading" }] }],
    });
  });

  it("is partial with a device that is offline, and says so in the feed", () => {
    // One of the two actions succeeds, which makes the run partial and not failed.
    const { id, status } = byHand({ actions: [pump(1, "KS1-2002"), pump(1)] }).run();
    expect(status).toBe("partial");
    const { items } = world().activity.page(author(), { kinds: ["automation"] });
    expect(items[0]).toMatchObject({ id: `run:${id}`, tone: "warn" });
  });

  it("repeats, waits and stops", () => {
    const round = [
      { type: "action", action: pump(1) },
      { type: "wait", seconds: 60 },
    ];
    const steps = [
      { type: "repeat", times: 2, steps: round },
      { type: "if", then: [{ type: "stop" }] },
      ...round,
    ];
    const run = byHand({ flow: { steps } }).run();
    // The run is returned at its first wait and the same object is updated later, so its status
    // can be read again after the clock has moved.
    expect(run.status).toBe("waiting");
    world().clock.advance(HOUR);
    expect(run.trace.map(({ kind }) => kind).join(" ")).toBe(
      "trigger repeat action wait repeat action wait if stop",
    );
    expect(run.status).toBe("stopped");
  });

  it("does nothing more once its automation is switched off", () => {
    const { automation, run } = byHand({ actions: [{ type: "delay", seconds: 60 }, pump(1)] });
    // The second run starts while the first is still in its delay, and is expected to be skipped.
    // Switching off then cancels the first before it reaches the pump, so the device receives
    // nothing.
    const [first, second] = [run(), run()];
    world().automations.setEnabled(automation, false, author());
    world().clock.advance(HOUR);
    expect([first.status, second.status, device("KS1-2001").received]).toEqual(["cancelled", "skipped", []]);
  });
});

describe("the store", () => {
  it("replaces all but the switch, and goes back to a version", async () => {
    const { automations, changeLog } = world();
    const automation = automations.named("Chill room too warm")!;
    // An edit puts a new definition in place of the old one and doesn't change it, so this
    // reference keeps the original for the comparison below.
    const before = automation.definition;
    automations.setEnabled(automation, false, author());
    const { token } = (await at.signIn()).body;
    await at.put(`/brand/api/automations/${automation.id}`, { ...before, conditions: undefined }, token);
    expect(automation).toMatchObject({ enabled: false, definition: { conditions: [] } });

    // The newest version comes first, so index 1 is the definition from before the edit.
    changeLog.revert(author(), changeLog.versions(author(), "automation", automation.id)[1]!.id);
    expect(automation.definition).toEqual(before);
  });

  it("refuses beyond the plan, and whoever may control nothing", async () => {
    const create = async (who?: "viewer") => {
      const sent = world().automations.named("Morning shift")?.definition;
      return (await at.post("/brand/api/automations", sent, (await at.signIn(who)).body.token)).status;
    };
    // Leaves room for exactly one more. The viewer's refusal doesn't use it up, the next request
    // takes it, and the last finds the plan full.
    world().plan.setLimit("automations", world().automations.all.size + 1);
    expect([await create("viewer"), await create(), await create()]).toEqual([403, 201, 402]);
  });
});
