import { isObject, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { AutoNames } from "../actionWords";
import { Automation } from "../Automation";

/** The backend's draft for a sentence. */
export interface DraftReply {
  /** The automation as the backend wrote it; undefined if it has no steps. */
  readonly draft: JsonObject | undefined;
  /** The same as it is shown. */
  readonly automation: Automation | undefined;
  readonly names: AutoNames;
  /** What keeps it from being saved. */
  readonly problems: readonly string[];
  /** What the user has still to decide. */
  readonly questions: readonly string[];
  /** What was assumed. */
  readonly notes: readonly string[];
}

export const stepsOf = (draft: JsonObject) => read.objects(read.object(draft["flow"])["steps"]);

const namesIn = (value: unknown) =>
  new Map(Object.entries(read.object(value)).map(([id, name]) => [id, read.spelled(name)]));

const lines = (value: unknown) => read.list(value).map(read.spelled);

export async function fetchDraft(
  backend: Pick<KestrinBackend, "post">,
  text: string,
  tz: string,
): Promise<DraftReply> {
  const reply = await backend.post("/api/ai/automation-draft", { text, tz });
  if (!isObject(reply)) throw new Error("The reply holds no draft");
  const written = read.object(reply["draft"]);
  const draft = stepsOf(written).length > 0 ? written : undefined;
  const { devices, homes, scenes } = read.object(reply["names"]);
  return {
    draft,
    automation: draft && Automation.fromJson(draft),
    names: new AutoNames({
      devices: namesIn(devices),
      homes: namesIn(homes),
      scenes: namesIn(scenes),
      unnamed: "?",
    }),
    problems: lines(reply["problems"]),
    questions: lines(reply["questions"]),
    notes: lines(reply["notes"]),
  };
}

const asAction = ({ type, seconds, action }: JsonObject) =>
  type === "wait" ? { type: "delay", seconds } : action;

/**
 * The document to save: plain actions in place of a flow where they mean the same, because the app can edit only
 * those.
 */
export function documentOf(draft: JsonObject, tz: string) {
  const { name, kind, trigger, conditions, simple, flow } = draft;
  const actions = stepsOf(draft).map(asAction);
  const isLinear = simple === true && read.object(flow)["mode"] !== "restart" && actions.every(isObject);
  return { name, kind, tz, trigger, conditions, ...(isLinear ? { actions } : { flow }) };
}
