/*
 * Opens the given number of websockets, asks on each for the temperature series of all listed
 * devices, and counts the messages that arrive on them together. The parent process gets
 * "following" once the sockets have sent their subscriptions, and each message from it is answered
 * with the count so far.
 */
import { WebSocket } from "ws";

/** Follows devices from a process of its own, so that reading the updates isn't measured with sending them. */
const [url = "", token = "", subscribers = "", ...deviceIds] = process.argv.slice(2);
const COMMANDS_IN_A_FRAME = 10;
let heard = 0;

await Promise.all(
  Array.from({ length: Number(subscribers) }, async () => {
    const socket = new WebSocket(url);
    await new Promise((opened) => socket.once("open", opened));
    socket.on("message", () => heard++);
    const cmds = deviceIds.map((entityId, index) => ({
      cmdId: index + 1,
      type: "TIMESERIES",
      keys: "temperature",
      entityType: "DEVICE",
      entityId,
      unsubscribe: false,
      interval: 1000,
      agg: "NONE",
    }));
    for (let from = 0; from < cmds.length; from += COMMANDS_IN_A_FRAME) {
      // With 25 devices the frames hold 10, 10 and 5 commands, and just the one that starts at 0
      // carries the token.
      const authCmd = from === 0 ? { cmdId: 0, type: "AUTH", token } : undefined;
      socket.send(JSON.stringify({ cmds: cmds.slice(from, from + COMMANDS_IN_A_FRAME), authCmd }));
    }
  }),
);

process.on("message", () => process.send?.(heard));
process.on("disconnect", () => process.exit());
process.send?.("following");
