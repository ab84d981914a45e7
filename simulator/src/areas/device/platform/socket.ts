/*
 * Serves device readings and attributes over a websocket. Each connection has its own account, its
 * own map of subscriptions and a timer that closes it if no login succeeds in time. A frame is
 * parsed, its token is checked, and its commands are then carried out in order. A command replaces
 * or ends the subscription with its id, and closing the socket ends them all.
 */
import type { WebSocket } from "ws";
import type { Account, Simulator } from "../../../area";
import { sees } from "../../../entities";
import type { Attribute } from "../attributes";
import type { Device } from "../device";
import { latest } from "../history";
import type { createReports } from "../reports";
import { isRecord, type JsonRecord, toText } from "../../../json";

type Data = Record<string, [time: number, value: string][]>;

/**
 * In milliseconds of the simulator's clock, so 10 seconds.
 */
const AUTHENTICATE_WITHIN = 10_000;
/** Close codes: an invalid frame, and a caller without access. */
const BAD_FRAME = 1007;
const REFUSED = 1008;

/**
 * Blank names drop out: "a, ,b" gives a and b. With none left the result is undefined, which
 * stands for all keys.
 */
const keysOf = ({ keys }: JsonRecord) => {
  const asked = toText(keys)
    .split(",")
    .map((key) => key.trim())
    .filter(Boolean);
  return asked.length ? asked : undefined;
};

const readingsAsTexts = (readings: Iterable<[string, readonly [number, unknown] | undefined]>) => {
  const data: Data = {};
  // A key with no point is left out; a key with one gets a list of a single pair.
  for (const [key, point] of readings) if (point) data[key] = [[point[0], toText(point[1])]];
  return data;
};

const attributesAsTexts = (attributes: readonly Attribute[], keys?: readonly string[]) =>
  readingsAsTexts(
    attributes
      .filter(({ key }) => !keys || keys.includes(key))
      .map(({ key, value, lastUpdateTs }) => [key, [lastUpdateTs, value]]),
  );

/** The telemetry websocket: current values at once, then each change, for as long as a subscription lasts. */
export function telemetrySocket(
  { clock, callerOfToken, onSocket }: Simulator,
  devices: ReadonlyMap<string, Device>,
  reports: ReturnType<typeof createReports>,
) {
  const accept = (socket: WebSocket) => {
    // From command id to the function that stops that subscription.
    const subscriptions = new Map<number, () => void>();
    let account: Account | undefined;
    const tooLate = clock.after(AUTHENTICATE_WITHIN, () => socket.close(REFUSED, "No authentication"));

    const send = (subscriptionId: number, data: Data, errorCode = 0, errorMsg: string | null = null) =>
      socket.send(JSON.stringify({ subscriptionId, errorCode, errorMsg, data }));

    const subscribe = (id: number, device: Device, command: JsonRecord) => {
      const keys = keysOf(command);
      if (command.type === "TIMESERIES") {
        const current = (keys ?? [...device.signals.keys()]).map(
          (key): [string, ReturnType<typeof latest>] => [key, latest(device, key)],
        );
        // The current values go out before following starts, so that a change never arrives ahead
        // of them.
        send(id, readingsAsTexts(current));
        return reports.follow(device, keys, (readings) =>
          send(id, readingsAsTexts(Object.entries(readings))),
        );
      }
      send(id, attributesAsTexts(device.attributes.list(), keys));
      return device.attributes.follow((changed) => {
        const data = attributesAsTexts(changed, keys);
        // A change to other keys leaves nothing to tell, so no frame is sent.
        if (Object.keys(data).length) send(id, data);
      });
    };

    const obey = (command: JsonRecord) => {
      const id = Number(command.cmdId);
      // An id in use is freed first, so a repeated command cannot leave an old follower sending
      // under the same id.
      subscriptions.get(id)?.();
      subscriptions.delete(id);
      if (command.unsubscribe) return;
      const device = devices.get(String(command.entityId));
      if (command.type !== "TIMESERIES" && command.type !== "ATTRIBUTES") send(id, {}, 3, "Unknown command");
      else if (!device || !account) send(id, {}, 1, "Device with requested id wasn't found!");
      else if (!sees(account, device.record)) send(id, {}, 2, "Unauthorized");
      else subscriptions.set(id, subscribe(id, device, command));
    };

    const read = (frame: string) => {
      const message: unknown = JSON.parse(frame);
      const commands = isRecord(message) && Array.isArray(message.cmds) ? message.cmds.filter(isRecord) : [];
      const login = isRecord(message) && isRecord(message.authCmd) ? message.authCmd : undefined;
      return { commands, token: login && String(login.token) };
    };

    const authenticate = (token: string | undefined) => {
      // Once logged in, later frames need no token.
      if (token === undefined && account) return true;
      try {
        account = callerOfToken(token ?? "");
        tooLate();
        return true;
      } catch (refusal) {
        socket.close(REFUSED, refusal instanceof Error ? refusal.message : "Authentication failed");
        return false;
      }
    };

    socket.on("message", (frame: Buffer) => {
      try {
        const { commands, token } = read(frame.toString());
        // One frame can hold both login and commands, since the token is handled before them.
        // After a failed login its commands are dropped.
        if (authenticate(token)) commands.forEach(obey);
      } catch {
        socket.close(BAD_FRAME, "Failed to parse the commands");
      }
    });
    socket.on("close", () => {
      // A socket may close before any login, while the timer is still pending.
      tooLate();
      for (const stop of subscriptions.values()) stop();
      subscriptions.clear();
    });
  };
  onSocket("/api/ws", accept);
}
