/*
 * Fills the change log with finished work orders and expired overrides, and the activity feed with
 * the start and end of each order. All times are counted back in hours from the simulator's clock.
 * None of the entries has a snapshot, so they are listed as changes but cannot be reverted.
 */
import type { Ground } from "../../ground";
import { HOUR } from "../device/signals";
import { accountOf } from "../people/people";

/** Work orders and overrides of the last two weeks. All are over, so no other list needs to hold them. */
export function demoUpkeep({ changeLog, activity, devices, people, clock }: Ground) {
  const [dana, lena] = [accountOf(people.demo.demo), accountOf(people.demo.shiftLead)];
  const ago = (hours: number) => clock.now() - Math.round(hours * HOUR);

  const orders = [
    { title: "Replace the fan belt", on: "KS1-2002", raised: 52.4, took: 47.1 },
    { title: "Bleed the boiler pump", on: "KS1-2001", raised: 171.7, took: 22.6 },
    { title: "Clean the light barriers", on: "KC8-1001", raised: 290.2, took: 5.3 },
  ];
  for (const [place, { title, on, raised, took }] of orders.entries()) {
    const order = { entity: "workOrder", entityId: `past-order-${place}`, entityName: title };
    // Work begins 1.2 hours before it is done, so took must be more than 1.2 and less than raised.
    // The fan belt was raised 52.4 hours ago, begun 6.5 and done 5.3 hours ago.
    const [opened, begun, done] = [ago(raised), ago(raised - took + 1.2), ago(raised - took)];
    changeLog.record({ ...order, action: "create", summary: "Raised work order", by: lena, at: opened });
    changeLog.record({ ...order, action: "update", summary: "Status → in_progress", by: dana, at: begun });
    changeLog.record({ ...order, action: "complete", summary: "Status → done", by: dana, at: done });

    // The name must belong to a device that exists, since its record is read without a check.
    const event = { kind: "maintenance", detail: title, device: devices.named(on)!.record } as const;
    activity.record({ ...event, text: "Work order opened", say: { key: "woOpened" }, by: lena, at: opened });
    activity.record({
      ...event,
      text: "Work order done",
      say: { key: "woDone" },
      tone: "ok",
      by: dana,
      at: done,
    });
  }

  const overrides = [
    { name: "Freezer fan", minutes: 60, began: 6.5 },
    { name: "Boiler pump", minutes: 30, began: 149.8 },
  ];
  for (const [place, { name, minutes, began }] of overrides.entries()) {
    const override = { entity: "override", entityId: `past-override-${place}`, entityName: name };
    const summary = `Manual override (${name}) for ${minutes} min`;
    changeLog.record({ ...override, action: "override", summary, by: dana, at: ago(began) });
    // No person is given, so the release counts as the system's. The boiler pump's 30 minutes
    // began 149.8 hours ago and end 149.3 hours ago.
    changeLog.record({
      ...override,
      action: "release",
      summary: "Auto-reverted on expiry",
      at: ago(began - minutes / 60),
    });
  }
}
