import type { Fields } from "./message";
import type { Session } from "./Security1";

/** How far the device is with joining its network. */
export type StationState = "connected" | "connecting" | "wrongPassword" | "networkNotFound" | "failed";

const WiFiConfigPayload = { msg: 1 } as const;
/** The answer to each request is in the field after that of the request. */
const commands = {
  status: { msg: 0, field: 10 },
  set: { msg: 2, field: 12 },
  apply: { msg: 4, field: 14 },
} as const;
const Credentials = { ssid: 1, passphrase: 2 } as const;
const Answer = { status: 1, staState: 2, failReason: 10 } as const;

const ask = async (
  session: Session,
  { msg, field }: { msg: number; field: number },
  command: Fields = {},
) => {
  const reply = await session("prov-config", { [WiFiConfigPayload.msg]: msg, [field]: command });
  return reply.message(field + 1).accepted(Answer.status);
};

export const sendCredentials = async (
  session: Session,
  ssid: Uint8Array,
  password: string,
): Promise<void> => {
  const passphrase = new TextEncoder().encode(password);
  await ask(session, commands.set, { [Credentials.ssid]: ssid, [Credentials.passphrase]: passphrase });
  await ask(session, commands.apply);
};

/**
 * By their numbers. The third is "disconnected", the state between two tries; a device that gives up reports "failed".
 */
const states = ["connected", "connecting", "connecting"] as const;
const failReasons = ["wrongPassword", "networkNotFound"] as const;

export const readStationState = async (session: Session): Promise<StationState> => {
  const answer = await ask(session, commands.status);
  return states[answer.number(Answer.staState)] ?? failReasons[answer.number(Answer.failReason)] ?? "failed";
};
