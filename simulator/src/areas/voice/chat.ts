/*
 * Answers chat messages by looking for known words. The route checks the consent to AI, validates
 * the messages and keeps the request; `answer` then finds the device and the wish in the last
 * message, and switchOutput calls the device. Only devices that switchable returns for the account
 * can be named, reported or switched.
 */
import { type Account, badRequest, bodyOf, BrandRefusal } from "../../area";
import type { Ground } from "../../ground";
import { isRecord, type JsonRecord, toText } from "../../json";
import { refusalIn } from "../device/board/part";
import type { Device } from "../device/device";
import { SECOND } from "../device/signals";
import { infoOf, switchable, titleOf } from "./switchable";

const MOST_MESSAGES = 21;
const CHATS_KEPT = 50;

function lastWords(messages: unknown) {
  const isMessage = (one: unknown): one is JsonRecord =>
    isRecord(one) && (one.role === "user" || one.role === "model") && typeof one.content === "string";
  if (!Array.isArray(messages) || messages.length > MOST_MESSAGES || !messages.every(isMessage))
    throw badRequest(`messages must be a list of at most ${MOST_MESSAGES} messages`);
  const last = messages.at(-1);
  if (last?.role !== "user") throw badRequest("The last message must be the user's");
  return toText(last.content).toLowerCase();
}

/** The device whose name has the most words in common with the text. */
function named(devices: readonly Device[], words: readonly string[]) {
  // Counts the title's words that occur in the text: "freezer fan on" gives "Freezer fan" 2. On a
  // tie the earlier device wins, as toSorted is stable.
  const score = (device: Device) =>
    titleOf(device)
      .toLowerCase()
      .split(" ")
      .filter((word) => words.includes(word)).length;
  return devices.filter((device) => score(device) > 0).toSorted((a, b) => score(b) - score(a))[0];
}

/**
 * The assistant, with a few rules in place of its language model. Returns the requests that it has answered, the newest
 * last.
 */
export function chatRoutes(world: Ground) {
  const { brand, caller, entitlements, gate, people } = world;
  const chats: JsonRecord[] = [];

  async function switchOutput(account: Account, device: Device, on: boolean) {
    entitlements.demand(account, "device.control");
    const { out_rpc = "setOutput", out_base = 1 } = (infoOf(device).io_map ?? {}) as JsonRecord;
    // A refusal in the reply and a failed call both end as `ok: false`, so the chat itself still
    // succeeds and tells the user.
    const ok = await device
      .call(toText(out_rpc), { index: out_base, value: Number(on) }, 5 * SECOND, account)
      .then(
        (reply) => refusalIn(reply) === undefined,
        () => false,
      );
    const [title, state] = [titleOf(device), on ? "on" : "off"];
    return {
      reply: ok ? `${title} is ${state} now.` : `${title} did not answer.`,
      executed: [{ label: `${title} ${state}`, ok }],
    };
  }

  async function answer(account: Account, text: string, chosen: unknown) {
    const words = text.split(/[\s,.!?]+/);
    const says = (...any: string[]) => any.some((word) => words.includes(word));
    const devices = switchable(world, account);
    // A device named in the text goes before the one chosen in the request.
    const device = named(devices, words) ?? devices.find(({ record }) => record.id === chosen);
    if (says("online", "offline")) {
      const away = devices.filter(({ active }) => !active).map(titleOf);
      return { reply: away.length > 0 ? `Offline: ${away.join(", ")}.` : "Everything is online." };
    }
    // Whole words are compared, so "online" is not taken for "on". If both wishes occur, off wins.
    const off = says("off", "stop", "बंद");
    if (!off && !says("on", "start", "चालू"))
      return { reply: "I can switch your devices on and off, and tell you which are offline." };
    return device ? switchOutput(account, device, !off) : { reply: "Which device do you mean?" };
  }

  brand.post("/api/ai/chat", async (request) => {
    const account = caller(request);
    // Comes before the body is read, so a request without consent is never kept.
    if (!gate.allowsAi(people.userOf(account))) throw new BrandRefusal(403, "ai_consent_required");
    const body = await bodyOf(request);
    const text = lastWords(body.messages);
    // The 51st request pushes out the oldest. It is kept before it is answered, so one that fails
    // for lack of the right to control is in the list too.
    if (chats.push(body) > CHATS_KEPT) chats.shift();
    return request.json(await answer(account, text, body.deviceId));
  });

  return chats as readonly JsonRecord[];
}
