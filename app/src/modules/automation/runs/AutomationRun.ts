import { isObject, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

/** One condition that a step looked at. */
export type RunCheck = Readonly<ReturnType<typeof readCheck>>;

export type RunStep = Readonly<ReturnType<typeof readRunStep>>;

/** One run of an automation. */
export type AutomationRun = Readonly<ReturnType<typeof readAutomationRun>>;

const objectOrText = (value: unknown) => {
  const object = read.json(value);
  return isObject(object) ? object : undefined;
};

const isoTime = (value: unknown) => read.time(read.text(value));

const readCheck = (json: JsonObject) => ({
  type: read.asText(json["type"]) ?? "",
  ok: json["ok"] === true,
  /** A time, a reading, the people at home, a security mode. */
  saw: json["saw"],
  /** Why there was no value. */
  missing: read.text(json["missing"]),
});

const readRunStep = (json: JsonObject) => ({
  kind: read.asText(json["kind"]) ?? "",
  at: read.time(read.decimal(json["at"])) ?? 0,
  ok: json["ok"] === true,
  /** For an "if": "then" if its condition was met. */
  branch: read.text(json["branch"]),
  checks: read.records(json["checks"], readCheck),
  action: objectOrText(json["action"]),
  /** What the device or the service answered. */
  result: read.text(json["result"]),
  /** How long it waited, or waits at most. */
  seconds: read.decimal(json["seconds"]),
  round: read.whole(json["round"]),
  of: read.whole(json["of"]),
  timedOut: json["timedOut"] === true,
  /** "waiting" while the step waits, otherwise a remark of the backend. */
  note: read.text(json["note"]),
});

export const RunStep = {
  fromJson: readRunStep,

  /** Such a step neither succeeds nor fails. */
  neutral: ({ kind }: RunStep) => kind === "trigger" || kind === "if" || kind === "repeat",
};

const readAutomationRun = (json: JsonObject) => ({
  id: read.asText(json["id"]) ?? "",
  status: read.asText(json["status"]) ?? "",
  startedAt: isoTime(json["startedAt"]),
  finishedAt: isoTime(json["finishedAt"]),
  /** When a waiting run carries on. */
  resumeAt: isoTime(json["resumeAt"]),
  error: read.text(json["error"]),
  /** What set it off. */
  input: objectOrText(json["input"]),
  /** Only the reply for a single run has its steps; the list has none. */
  trace: read.records(json["trace"], RunStep.fromJson),
});

export const AutomationRun = {
  fromJson: readAutomationRun,

  live: ({ status }: AutomationRun) => status === "running" || status === "waiting",

  /** In milliseconds. */
  took: ({ startedAt, finishedAt }: AutomationRun) =>
    startedAt === undefined || finishedAt === undefined ? undefined : finishedAt - startedAt,
};
