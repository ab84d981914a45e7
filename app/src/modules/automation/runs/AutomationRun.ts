import { isObject, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

/** One condition that a step looked at. */
export type RunCheck = Readonly<ReturnType<typeof readCheck>>;

export interface RunStep {
  readonly kind: string;
  readonly at: number;
  readonly ok: boolean;
  /** Of an "if": "then" for its first way. */
  readonly branch: string | undefined;
  readonly checks: readonly RunCheck[];
  readonly action: JsonObject | undefined;
  /** What the device or the service answered. */
  readonly result: string | undefined;
  /** How long it waited, or waits at most. */
  readonly seconds: number | undefined;
  readonly round: number | undefined;
  readonly of: number | undefined;
  readonly timedOut: boolean;
  /** "waiting" for as long as it does, else a remark of the backend. */
  readonly note: string | undefined;
}

/** One time that an automation was set off. */
export interface AutomationRun {
  readonly id: string;
  readonly status: string;
  readonly startedAt: number | undefined;
  readonly finishedAt: number | undefined;
  /** When a waiting run carries on. */
  readonly resumeAt: number | undefined;
  readonly error: string | undefined;
  /** What set it off. */
  readonly input: JsonObject | undefined;
  /** Only a run that was asked for by itself has its steps. */
  readonly trace: readonly RunStep[];
}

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
  /** Why there was nothing to see. */
  missing: read.text(json["missing"]),
});

export const RunStep = {
  fromJson: (json: JsonObject): RunStep => ({
    kind: read.asText(json["kind"]) ?? "",
    at: read.time(read.decimal(json["at"])) ?? 0,
    ok: json["ok"] === true,
    branch: read.text(json["branch"]),
    checks: read.records(json["checks"], readCheck),
    action: objectOrText(json["action"]),
    result: read.text(json["result"]),
    seconds: read.decimal(json["seconds"]),
    round: read.whole(json["round"]),
    of: read.whole(json["of"]),
    timedOut: json["timedOut"] === true,
    note: read.text(json["note"]),
  }),

  /** Such a step neither succeeds nor fails. */
  neutral: ({ kind }: RunStep) => kind === "trigger" || kind === "if" || kind === "repeat",
};

export const AutomationRun = {
  fromJson: (json: JsonObject): AutomationRun => ({
    id: read.asText(json["id"]) ?? "",
    status: read.asText(json["status"]) ?? "",
    startedAt: isoTime(json["startedAt"]),
    finishedAt: isoTime(json["finishedAt"]),
    resumeAt: isoTime(json["resumeAt"]),
    error: read.text(json["error"]),
    input: objectOrText(json["input"]),
    trace: read.records(json["trace"], RunStep.fromJson),
  }),

  live: ({ status }: AutomationRun) => status === "running" || status === "waiting",

  /** In milliseconds. */
  took: ({ startedAt, finishedAt }: AutomationRun) =>
    startedAt === undefined || finishedAt === undefined ? undefined : finishedAt - startedAt,
};
