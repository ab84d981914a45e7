/*
 * Serves a device's activity, its uptime and the notes that people leave on it, after writing a
 * few demo notes. A note is kept under one id in two places: `activity` has its text, and `notes`
 * has its device and author. Deleting relies on the second to decide who may remove what, so both
 * must be filled and emptied together.
 */
import type { Context } from "hono";
import { badRequest, bodyOf, forbidden, notFound } from "../../../area";
import { isAdministrator } from "../../../entities";
import type { Ground } from "../../../ground";
import { accountOf } from "../../people/people";
import { DAY, HOUR } from "../signals";
import { uptimeOf } from "./uptime";

const LONGEST_NOTE = 1000;

/**
 * Device name, age in milliseconds counted back from the time of setup, and text. The devices must
 * have been added before this area is set up.
 */
const DEMO_NOTES = [
  ["KC8-1001", 27 * HOUR, "Conveyor belt tightened. Listen for squeaking at the start of the next shift."],
  ["KS1-2001", 50 * HOUR, "Bled the pump and topped the circuit up to 1.5 bar."],
  ["KS1-2002", 2 * DAY, "No power at the socket. The electrician comes on Thursday."],
] as const;

/** The history of one device, its times online, and people's notes about it. */
export function deviceHistory({
  brand,
  caller,
  clock,
  random,
  people,
  devices,
  activity,
  entitlements,
}: Ground) {
  const notes = new Map<string, { deviceId: string; userId: string }>();
  const asked = (request: Context) => devices.get(caller(request), request.req.param("id") ?? "");
  const numberIn = (request: Context, name: string) => {
    const sent = request.req.query(name);
    // Written as a negation so that text is refused too: "abc" becomes NaN, and no comparison with
    // NaN holds. An empty value counts as 0 and is refused as well.
    if (sent !== undefined && !(Number(sent) > 0)) throw badRequest(`Invalid ${name}`);
    return sent === undefined ? undefined : Number(sent);
  };

  entitlements.include("module.history");

  for (const [name, ago, text] of DEMO_NOTES) {
    const { record } = devices.named(name)!;
    const by = accountOf(people.demo.demo);
    const id = activity.record({ kind: "note", text, device: record, by, at: clock.now() - ago });
    notes.set(id, { deviceId: record.id, userId: by.userId });
  }

  brand.get("/api/devices/:id/activity", (request) =>
    request.json(
      activity.page(caller(request), {
        deviceId: asked(request).record.id,
        kinds: request.req.query("kinds")?.split(","),
        before: numberIn(request, "before"),
        limit: numberIn(request, "limit"),
      }),
    ),
  );

  brand.get("/api/devices/:id/uptime", (request) => {
    const days = numberIn(request, "days") ?? 7;
    // Without the entitlement, a request for 7 days is answered with the last day and `limited:
    // true`, not with an error. A request for one day or less is never limited.
    const limited = days > 1 && !entitlements.has(caller(request), "module.history");
    const now = clock.now();
    return request.json({ ...uptimeOf(asked(request), now - (limited ? 1 : days) * DAY, now), limited });
  });

  brand.post("/api/devices/:id/notes", async (request) => {
    const [by, { record }] = [caller(request), asked(request)];
    const { text } = await bodyOf(request);
    // The length counts before trimming, so surrounding spaces use up part of the limit.
    if (typeof text !== "string" || !text.trim() || text.length > LONGEST_NOTE)
      throw badRequest("The note is not valid");
    const id = activity.record({ id: random.uuid(), kind: "note", text: text.trim(), device: record, by });
    notes.set(id, { deviceId: record.id, userId: by.userId });
    return request.json({ id });
  });

  brand.delete("/api/devices/:id/notes/:noteId", (request) => {
    const [account, id] = [caller(request), request.req.param("noteId")];
    const note = notes.get(id);
    // An id that isn't in `notes`, such as that of another kind of activity, leaves undefined here
    // and ends as not found. So does a note of another device.
    if (note?.deviceId !== asked(request).record.id) throw notFound();
    if (note.userId !== account.userId && !isAdministrator(account)) throw forbidden();
    notes.delete(id);
    activity.remove(id);
    return request.json({});
  });
}
