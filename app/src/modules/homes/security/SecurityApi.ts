import { createTurns } from "@kestrin/client";
import { notified } from "@/core/data/notified";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { failureOf } from "@/utils/services/failure/failureOf";
import { readPlace, type Mode } from "./SecPlace";

/** The backend will not arm: sensors are open, or the alarm is sounding or counting down. */
export class ArmRefused extends Error {
  override name = "ArmRefused";
  /** The names of the open sensors. */
  readonly open: readonly string[];
  readonly alarmActive: boolean;

  constructor(open: readonly string[], alarmActive: boolean) {
    super(alarmActive ? "The alarm is active" : "Sensors are open");
    this.open = open;
    this.alarmActive = alarmActive;
  }
}

const asRefusal = (failure: unknown): never => {
  const { status, reply } = failureOf(failure);
  const { error, details } = read.object(status === 409 && reply);
  if (error === "sensors_open") throw new ArmRefused(read.asTexts(read.object(details)["open"]) ?? [], false);
  throw error === "alarm_active" ? new ArmRefused([], true) : failure;
};

const list = async (backend: KestrinBackend) =>
  read.records(read.objectsIn(await backend.get("/api/home-security"), "places"), readPlace);

/** Sends a command and returns the home's new state, which is read again if the reply lacks it. */
const command = async (backend: KestrinBackend, id: string, name: string, body?: object) => {
  const reply = await backend.post(path`/api/home-security/${id}/${name}`, body, "free").catch(asRefusal);
  const place =
    readPlace(read.object(reply)) ?? (await list(backend).catch(() => [])).find((one) => one.id === id);
  if (!place) throw new Error("The reply is no place");
  return place;
};

/** People may turn it back before the first answer: the last wish has to arrive last. */
const inTurn = createTurns();

export const SecurityApi = {
  key: notified(["homeSecurity"]),

  list,

  /** With `force`, open sensors are ignored until they close. */
  arm: (backend: KestrinBackend, id: string, mode: Mode, force = false) =>
    command(backend, id, "arm", { mode, force }),

  /** The caller must have asked for the PIN on a wall display. */
  disarm: (backend: KestrinBackend, id: string) => command(backend, id, "disarm"),

  panic: (backend: KestrinBackend, id: string) => command(backend, id, "panic"),

  setSharing: (backend: KestrinBackend, id: string, sharing: boolean) =>
    inTurn(() => backend.put(path`/api/presence/${id}/sharing`, { sharing })),
};
