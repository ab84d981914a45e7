/*
 * Keeps one guard for each home and connects it to automations and notifications. `install` stores
 * how a system is set up, and `guardOf` builds it on first use and returns the same one from then
 * on. The guard's events come back through `tell`, which starts matching automations and informs
 * people of alarms and entries. In the other direction, automations can arm or disarm a home and
 * test its mode, with the rights of their author.
 */
import { BrandRefusal } from "../../area";
import type { Ground } from "../../ground";
import { type JsonRecord, toText } from "../../json";
import type { Automations } from "../automation";
import { ARMED_MODES, createGuard, type Guard, type SecurityEvent, type Setup } from "./guard";
import type { Home, Homes } from "./homes";

export type Security = ReturnType<typeof createSecurity>;

/** The initial state of a home's alarm system. */
type Installation = Setup & { readonly past?: readonly SecurityEvent[] };

/** The alarm systems of all homes, with their notifications and their events for automations. */
export function createSecurity(world: Ground & { automations: Automations }, homes: Homes) {
  const { automations, notifications } = world;
  const installations = new Map<string, () => Installation>();
  const guards = new Map<string, Guard>();

  const tell = (home: Home, { kind, mode, detail, by }: SecurityEvent) => {
    // Automations have no trigger of their own for a panic: it starts those that wait for an
    // alarm.
    const on = kind === "panic" ? "alarm" : kind;
    automations.happened({ kind: "security", on, mode }, ({ author, definition: { trigger } }) => {
      // A trigger without a mode takes the mode of the event and so fits any; one with "night"
      // fits events of that mode alone.
      const isMeant = trigger.homeId === home.id && trigger.on === on && (trigger.mode ?? mode) === mode;
      return isMeant && homes.roleOf(home, author.userId) !== undefined;
    });
    // Other kinds, such as "armed" or "silenced", reach automations but send no notification.
    if (on !== "alarm" && on !== "entry") return;
    notifications.send(homes.peopleIn(home), {
      type: "GENERAL",
      category: "security",
      subject: on === "alarm" ? `Alarm at ${home.name}` : `Disarm ${home.name}`,
      text: kind === "panic" ? `Panic from ${by}` : `${toText(detail?.sensor)} was tripped`,
      info: { type: "security", homeId: home.id },
    });
  };

  /** Created when first needed: until then it uses no inputs and no readings. */
  const guardOf = (home: Home) => {
    let guard = guards.get(home.id);
    if (!guard) {
      // A home without an installation gets an empty setup. `past` is split off because it belongs
      // to the events, not to the setup.
      const { past = [], ...setup } = installations.get(home.id)?.() ?? { sensors: [], sirens: [] };
      guard = createGuard(world, setup, (event) => tell(home, event));
      // Added directly and not through `happen`, so the history neither starts automations nor
      // notifies anybody. It has to be sorted newest first, like the list itself.
      guard.events.push(...past);
      guards.set(home.id, guard);
    }
    return guard;
  };

  const canArm = (home: Home, userId: string) =>
    ["owner", "member"].includes(homes.roleOf(home, userId) ?? "");

  const homeIn = ({ homeId }: JsonRecord, userId: string) => {
    const home = homes.all.get(toText(homeId));
    return home && homes.roleOf(home, userId) ? home : undefined;
  };

  automations.extensions.actions.set("security", (action, { author, definition }) => {
    const home = homeIn(action, author.userId);
    if (!home) return "no such home";
    if (!canArm(home, author.userId)) return "not allowed";
    // Anything that isn't an armed mode gives undefined, and the action then disarms.
    const mode = ARMED_MODES.find((one) => one === action.mode);
    try {
      // Nobody is there who could first close a window.
      if (mode) guardOf(home).arm(mode, definition.name, true);
      else guardOf(home).disarm(definition.name);
      return undefined;
    } catch (error) {
      // A refusal becomes the text of the result: "alarm_active" turns into "alarm active". Other
      // errors are passed on.
      if (error instanceof BrandRefusal) return error.code.replace("_", " ");
      throw error;
    }
  });
  automations.extensions.conditions.set("security", (condition, { author }) => {
    const home = homeIn(condition, author.userId);
    if (!home) return { ok: false, missing: "no such home" };
    // Asked before `guardOf`, so the condition creates no guard for a home without a system.
    if (!installations.has(home.id)) return { ok: false, missing: "no security system" };
    // The mode is set as soon as arming starts, so "away" already matches during the exit
    // countdown.
    const saw = guardOf(home).state().mode;
    return { saw, ok: saw === condition.mode };
  });

  return {
    guardOf,
    canArm,
    // Just stores the function. It has no effect on a guard that already exists.
    install: (home: Home, make: () => Installation) => void installations.set(home.id, make),
  };
}
