/*
 * Performs one action of an automation and reports its failure as a text. `act` picks the handler
 * by the action's type; a handler answers at once where it can, and otherwise with a promise.
 */
import { sees } from "../../entities";
import { isRecord, type JsonRecord, toText } from "../../json";
import { refusalIn } from "../device/board/part";
import { SECOND } from "../device/signals";
import type { Automation, World } from "./automation";
import { deviceOf, type Extensions } from "./conditions";

/** Why an action failed; nothing when it didn't. */
type Failure = string | undefined;

const ANSWER_WITHIN = 10 * SECOND;

function command(world: World, automation: Automation, { deviceId, method, params }: JsonRecord) {
  const device = deviceOf(world, automation, deviceId);
  if (!device) return "no such device";
  // A result that is known at once must be used synchronously: a jump of the clock doesn't wait for promises.
  const heard: Failure[] = [];
  // Listens only during the call, to catch a result that arrives before `call` returns. A success
  // is pushed as undefined, which is why the length of `heard` is tested below and not its
  // content.
  const stop = world.devices.onCommand(({ failure }) => heard.push(failure));
  const reply = device
    .call(toText(method), isRecord(params) ? params : {}, ANSWER_WITHIN, automation.definition.name)
    .then(refusalIn, () => "no answer");
  stop();
  // Tested after the call, so the command is issued even to an inactive device, and this answer
  // takes precedence over what was heard.
  if (!device.active) return "device offline";
  return heard.length > 0 ? heard[0] : reply;
}

function runScene({ scenes }: World, { author, definition }: Automation, { sceneId }: JsonRecord) {
  const scene = scenes.all().get(toText(sceneId));
  if (!scene || !sees(author, scene)) return "no such scene";
  // With 3 of 5 ok, the failure is "2 of 5 did not respond".
  return scenes
    .run(scene, definition.name)
    .then(({ ok, total }) => (ok < total ? `${total - ok} of ${total} did not respond` : undefined));
}

function notify({ notifications, people }: World, { author }: Automation, { title, body }: JsonRecord) {
  const user = people.users.get(author.userId);
  if (!user) return "nobody to tell";
  notifications.send([user], { type: "GENERAL", subject: toText(title), text: toText(body) });
  return undefined;
}

export function act(
  world: World,
  added: Extensions,
  automation: Automation,
  action: JsonRecord,
): Failure | Promise<Failure> {
  if (action.type === "device") return command(world, automation, action);
  if (action.type === "scene") return runScene(world, automation, action);
  if (action.type === "notify") return notify(world, automation, action);
  // The built-in types are matched first, so an added action can't replace them. "security" has
  // its own failure text for when no such action was added.
  const perform = added.actions.get(toText(action.type));
  if (perform) return perform(action, automation);
  return action.type === "security" ? "no such home" : "unknown action";
}
