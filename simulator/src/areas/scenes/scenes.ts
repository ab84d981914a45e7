import { badRequest } from "../../area";
import { type Owned, sees } from "../../entities";
import type { Ground } from "../../ground";
import { isRecord, type JsonRecord, toText } from "../../json";
import { lazy } from "../../lazy";
import { refusalIn, whole } from "../device/board/part";
import { SECOND } from "../device/signals";
import type { Actor } from "../people/people";
import { demoScenes } from "./demoScenes";

export interface Scene extends Owned {
  readonly id: string;
  readonly authorId: string;
  name: string;
  icon: string;
  color: string;
  /** `{type: "device", deviceId, deviceName, method, params}`, `{type: "delay", seconds}` or a notice. */
  actions: readonly JsonRecord[];
}

export type Scenes = ReturnType<typeof createScenes>;

export const sceneJson = ({ id, name, icon, color, actions }: Scene) => ({ id, name, icon, color, actions });

/** The scene in a request, or a 400 refusal. */
export function readScene({ name, icon, color, actions }: JsonRecord) {
  if (typeof name !== "string" || name.trim() === "") throw badRequest("A scene needs a name");
  if (!Array.isArray(actions) || !actions.every(isRecord))
    throw badRequest("actions must be a list of objects");
  return { name: name.trim(), icon: toText(icon ?? "home"), color: toText(color ?? "brand"), actions };
}

const ANSWER_WITHIN = 5 * SECOND;

export function createScenes(world: Ground) {
  const { clock, devices, notifications, people, random } = world;
  const all = lazy(() => {
    const scenes = demoScenes(world).map((draft): Scene => ({ ...draft, id: random.uuid() }));
    return new Map(scenes.map((scene) => [scene.id, scene]));
  });

  /** A notice goes to the person who ran the scene; if an automation ran it, to all people of its owner. */
  function notify(scene: Scene, { title, body }: JsonRecord, by: Actor) {
    const hearers = [...people.users.values()].filter((user) =>
      typeof by === "string" ? user.tenantId === scene.tenantId && sees(user, scene) : user.id === by.userId,
    );
    notifications.send(hearers, { type: "GENERAL", subject: toText(title), text: toText(body) });
  }

  /** Returns whether the action succeeded. A scene can only use the devices of its owner. */
  async function perform(scene: Scene, action: JsonRecord, by: Actor) {
    const { type, deviceId, method, params } = action;
    if (type === "notify") notify(scene, action, by);
    if (type !== "device") return true;
    const device = devices.all.get(toText(deviceId));
    const owner = { ...scene, authority: scene.customerId ? "CUSTOMER_USER" : "TENANT_ADMIN" } as const;
    if (!device || !sees(owner, device.record)) return false;
    return device.call(toText(method), isRecord(params) ? params : {}, ANSWER_WITHIN, by).then(
      (reply) => refusalIn(reply) === undefined,
      () => false,
    );
  }

  /** Returns how many actions failed. The caller doesn't wait for delays: later actions run in the background. */
  async function performAll(scene: Scene, actions: readonly JsonRecord[], by: Actor) {
    const wait = actions.findIndex(({ type }) => type === "delay");
    const now = wait < 0 ? actions : actions.slice(0, wait);
    const outcomes = await Promise.all(now.map((action) => perform(scene, action, by)));
    if (wait >= 0) {
      const rest = () => void performAll(scene, actions.slice(wait + 1), by);
      clock.after(whole(actions[wait]?.seconds) * SECOND, rest);
    }
    return outcomes.filter((done) => !done).length;
  }

  return {
    all,
    named: (name: string) => [...all().values()].find((scene) => scene.name === name),
    async run(scene: Scene, by: Actor) {
      const total = scene.actions.length;
      return { ok: total - (await performAll(scene, scene.actions, by)), total };
    },
  };
}
