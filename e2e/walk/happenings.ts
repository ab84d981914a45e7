/*
 * Puts the simulator's world through one round of changes: devices first, then alarms, homes and a
 * truck, and last what a colleague does. Whether `turn` is odd sets the direction, and its number
 * goes into new names, so callers should count up by one: turn 1 takes CO₂ to 2400, turn 2 back to
 * 500.
 */
import { ACCOUNTS, type World } from "@kestrin/simulator";

/** Changes made while a page stays open. Each turn undoes the one before, so that every page sees a change. */
export const moveOn = (world: World, turn: number) => {
  const { alarms, automations, devices, fleet, homes, people, recipes, security, tickets, workOrders } =
    world;
  const isOdd = turn % 2 === 1;
  // The calls below want the person's id as `userId`, so it is taken out and put back under that
  // name.
  const { id: userId, ...admin } = people.byEmail(ACCOUNTS.admin.email)!;
  const colleague = { ...admin, userId };
  const controller = devices.named("KC8-1001")!;

  for (const index of [0, 1, 2, 3]) controller.callLocally("setOutput", { index, value: Number(isOdd) });
  for (const device of devices.all.values())
    if (device.signals.has("co2")) device.measure("co2", isOdd ? 2400 : 500);
  for (const name of ["KT1-4001", "KS1-2001"]) devices.named(name)![isOdd ? "disconnect" : "connect"]();

  // Leaks of earlier turns subside before the next is raised: turn 2 ends "Leak 1" and raises
  // "Leak 2".
  for (const alarm of alarms.all.values()) if (alarm.type.startsWith("Leak")) alarms.subside(alarm);
  alarms.raise("DEVICE", controller.record, { type: `Leak ${turn}`, severity: isOdd ? "CRITICAL" : "MINOR" });
  for (const home of homes.all.values()) {
    const guard = security.guardOf(home);
    for (const { name } of guard.setup.sensors) guard.trip(name, isOdd);
  }

  const truck = fleet.trackers.named("Truck 1 Chilled").device;
  truck.callLocally("sosTest", {});
  truck.callLocally("setCutoff", { on: Number(isOdd) });

  // Changes by a colleague.
  world.trouble.rename(` ${isOdd ? "old" : "new"}`);
  // Needs a colleague with at least one recipe.
  recipes.start(recipes.of(colleague)[0]!, colleague);
  for (const automation of automations.of(colleague)) automations.setEnabled(automation, isOdd, colleague);
  automations.runNow(automations.of(colleague)[0]!, colleague);
  const order = { title: `Check ${turn}`, priority: "high", dueAt: null };
  workOrders.raise(controller.record, order, colleague);
  people.add({ email: `new${turn}@harbour.example`, firstName: `New ${turn}` });
  const [ticket] = tickets.of(people.demo.demo);
  tickets.answer(ticket!.id, `We have looked at it ${turn} times.`, { solved: isOdd });
};
