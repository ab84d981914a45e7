import { badRequest, bodyOf, type Simulator } from "./area";
import type { FrameTrouble, RequestTrouble, Trouble } from "./trouble";

interface TroubleBody {
  requests?: RequestTrouble;
  frames?: FrameTrouble | null;
  nullLists?: boolean;
  dropSockets?: boolean;
  cloudDown?: boolean;
  silenceDevice?: string;
  wakeDevice?: string;
  clear?: boolean;
}

const FRAMES: readonly FrameTrouble[] = ["silent", "repeated", "half"];

/**
 * Controls for tests in a browser; tests in Node call the same functions directly. They need no token. Bodies and
 * replies are JSON. Areas add further controls of their own.
 *
 * - `POST /simulator/trouble` with any of
 *   - `requests`: `{path, method, times, delay, status, errorCode, message, body, html, retryAfter, drop}`, see
 *     `RequestTrouble`
 *   - `frames`: "silent", "repeated", "half", or null for none: a fault of all frames of the websocket
 *   - `nullLists`: true writes null for every empty list, false writes `[]` again
 *   - `dropSockets`: true closes every open websocket
 *   - `cloudDown`: true takes both servers and the websocket offline, while devices still answer in their network
 *   - `silenceDevice`, `wakeDevice`: the id of a device that stops answering, or answers again
 *   - `clear`: true ends all faults, before the rest is applied
 * - `POST /simulator/clock` `{advance}`: advances the time by milliseconds; returns `{now}`
 * - `POST /simulator/reset` `{seed}`: resets everything, with everybody signed out
 * - `GET /simulator/outbox?to=`: mails and text messages, the newest last
 */
export function worldControls(
  { controls, clock, outbox }: Simulator,
  trouble: Trouble,
  reset: (seed?: number) => void,
) {
  controls.post("/trouble", async (request) => {
    const wanted: TroubleBody = await bodyOf(request);
    if (wanted.frames && !FRAMES.includes(wanted.frames)) throw badRequest("Unknown trouble");
    const { status = 200 } = wanted.requests ?? {};
    if (!(Number.isInteger(status) && status >= 200 && status <= 599)) throw badRequest("Unknown status");
    if (wanted.clear) trouble.clear();
    if (wanted.requests) trouble.requests(wanted.requests);
    if (wanted.frames !== undefined) trouble.frames(wanted.frames ?? undefined);
    if (wanted.nullLists !== undefined) trouble.nullLists(wanted.nullLists);
    if (wanted.dropSockets) trouble.dropSockets();
    if (wanted.cloudDown !== undefined) trouble.cloudDown(wanted.cloudDown);
    if (wanted.silenceDevice) trouble.silenceDevice(wanted.silenceDevice);
    if (wanted.wakeDevice) trouble.wakeDevice(wanted.wakeDevice);
    return request.json({});
  });

  controls.post("/clock", async (request) => {
    const { advance } = await bodyOf(request);
    if (typeof advance !== "number" || !(advance >= 0)) throw badRequest("Time only moves on");
    clock.advance(advance);
    return request.json({ now: clock.now() });
  });

  controls.post("/reset", async (request) => {
    const { seed } = await bodyOf(request);
    reset(typeof seed === "number" ? seed : undefined);
    return request.json({});
  });

  controls.get("/outbox", (request) => request.json(outbox.to(request.req.query("to"))));
}
