import { settings } from "@/config/settings";
import { serverFetch } from "../net/http";

/**
 * Whether a radio of the phone can be used, or what stands in the way.
 * - `blocked`: the system won't ask people again; only its settings can allow it.
 * - `approximate`: the location is allowed, but not the precise one, without which Android lists no networks.
 * - `unsupported`: there is no such radio, as in a browser.
 */
export type RadioAccess =
  | "granted"
  | "refused"
  | "blocked"
  | "approximate"
  | "locationOff"
  | "off"
  | "unsupported";

/** A browser has no radios. The simulator plays them, with the devices that they would find. */
export const playedRadio = async <Reply>(path: string, body?: object): Promise<Reply> => {
  const reply = await serverFetch(
    `${settings.platformUrl}/simulator/radio/${path}`,
    body && { method: "POST", headers: { "content-type": "application/json" }, body: JSON.stringify(body) },
  );
  if (!reply.ok) throw new Error(`The radio answered ${reply.status}`);
  return (await reply.json()) as Reply;
};

/** A real server plays none. */
export const playedAccess = (radio: "bluetooth" | "wifi"): Promise<RadioAccess> =>
  playedRadio<{ access?: RadioAccess }>(radio).then(
    ({ access = "unsupported" }) => access,
    () => "unsupported",
  );
