/*
 * Keeps the automations in memory and connects their triggers to their runs. A trigger armed by
 * `listen` calls `fire`, which starts a run; `happened` does the same for events reported from
 * outside. Every change to a definition or to the switch has to be followed by `listen`, so that
 * the armed trigger matches the automation. Edits are written to the change log, which can also
 * put an earlier definition back.
 */
import type { Account } from "../../area";
import { reach, sees } from "../../entities";
import type { JsonRecord } from "../../json";
import { type Automation, type Definition, readDefinition, type World } from "./automation";
import type { Extensions } from "./conditions";
import type { Positions } from "./positions";
import { createRuns } from "./runs";
import type { Weather } from "./sky";
import { arm } from "./triggers";

export type Automations = ReturnType<typeof createAutomations>;

export interface Edit {
  /** The text for the change log. */
  readonly summary?: string;
  /** For an automation from before the simulator's start. */
  readonly at?: number;
}

/** The company's automations. Active ones listen for their triggers; every edit creates a version. */
export function createAutomations(world: World & { weather: Weather; positions: Positions }) {
  const { changeLog, plan, random } = world;
  const all = new Map<string, Automation>();
  // What `arm` returned for each enabled automation: the function that stops its trigger, if there
  // is one.
  const listening = new Map<string, (() => void) | undefined>();
  // The runs and the callers share these maps, so conditions and actions can still be added after
  // the store is created.
  const extensions: Extensions = { conditions: new Map(), actions: new Map() };
  const runs = createRuns(world, extensions);
  const quota = plan.quota("automations", 25, (isOwn) => [...all.values()].filter(isOwn).length);

  const listen = (automation: Automation) => {
    // The old trigger is stopped first; otherwise an edited automation would also go off at its
    // former trigger.
    listening.get(automation.id)?.();
    listening.delete(automation.id);
    if (automation.enabled)
      listening.set(
        automation.id,
        arm(world, automation, (input) => fire(automation, input)),
      );
  };

  const fire = (automation: Automation, input: JsonRecord) => {
    // Switched off before the run starts, so that no second trigger gets in. `turn` isn't used
    // because it would also cancel runs that are still in progress.
    if (automation.definition.oneShot) {
      automation.enabled = false;
      listen(automation);
    }
    runs.start(automation, input);
  };

  const log = (automation: Automation, action: string, summary: string, by: Account, at?: number) => {
    const { id, definition } = automation;
    // Only these two actions carry a definition to go back to. It needs no copy, since `replace`
    // puts in a new object and leaves the old one as it was.
    const snapshot = action === "create" || action === "update" ? definition : undefined;
    const about = { entity: "automation", entityId: id, entityName: definition.name, owner: automation };
    changeLog.record({ ...about, action, summary, by, at, snapshot });
  };

  const turn = (automation: Automation, enabled: boolean) => {
    automation.enabled = enabled;
    listen(automation);
    if (!enabled) runs.cancelAll(automation.id, "the automation was turned off");
  };

  const replace = (automation: Automation, definition: Definition) => {
    automation.definition = definition;
    listen(automation);
  };

  /** The automation, or a refusal if the caller has no access. */
  const get = (account: Account, id: string) => reach(account, all.get(id));

  // Going back demands the right to control devices as well as access to the automation. Like an
  // edit, it leaves the on/off state alone.
  changeLog.restores<Definition>("automation", (version, id, account) =>
    replace(get(world.entitlements.demand(account, "device.control"), id), version),
  );

  return {
    all,
    get,
    runs,
    quota,
    extensions,
    of: (account: Account) => [...all.values()].filter((automation) => sees(account, automation)),
    named: (name: string) => [...all.values()].find(({ definition }) => definition.name === name),

    create(
      author: Account,
      sent: JsonRecord,
      { enabled = true, at }: { enabled?: boolean; at?: number } = {},
    ) {
      const definition = readDefinition(sent);
      // Both checks come before anything is stored, so a refused request leaves no trace. The new
      // automation isn't in `all` yet, so the quota doesn't count it.
      quota.demandRoom(author);
      const { tenantId, customerId } = author;
      const automation: Automation = { id: random.uuid(), tenantId, customerId, author, definition, enabled };
      all.set(automation.id, automation);
      listen(automation);
      log(automation, "create", `Created ${definition.kind} automation`, author, at);
      return automation;
    },

    /** Fields that aren't sent are deleted; only the on/off state stays. */
    update(
      automation: Automation,
      sent: JsonRecord,
      by: Account,
      { summary = "Edited automation", at }: Edit = {},
    ) {
      // `readDefinition` throws before `replace` is called, so an invalid edit leaves the old
      // definition and its trigger in force.
      replace(automation, readDefinition(sent));
      log(automation, "update", summary, by, at);
    },

    setEnabled(automation: Automation, enabled: boolean, by: Account) {
      // Without this, repeating the same state would add a log entry and arm the trigger anew.
      if (enabled === automation.enabled) return;
      turn(automation, enabled);
      log(automation, enabled ? "enable" : "disable", enabled ? "Enabled" : "Disabled", by);
    },

    runNow(automation: Automation, by: Account) {
      log(automation, "run", "Ran now (manual)", by);
      // Doesn't go through `fire`, so a one-shot automation stays on after a manual run.
      return runs.start(automation, { kind: "manual" });
    },

    remove(automation: Automation, by: Account) {
      // Turned off first, because deleting it from `all` alone would leave its trigger armed and
      // its runs going.
      turn(automation, false);
      all.delete(automation.id);
      log(automation, "delete", "Deleted", by);
    },

    /** Starts the active automations that wait for this event, such as somebody's return or the arming of a home. */
    happened(input: JsonRecord, isFor: (automation: Automation) => boolean) {
      // The event's kind must equal the automation's: `{ kind: "presence" }` starts only presence
      // automations, and of those only the ones that `isFor` accepts.
      for (const automation of all.values())
        if (automation.enabled && automation.definition.kind === input.kind && isFor(automation))
          fire(automation, input);
    },
  };
}
