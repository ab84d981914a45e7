/*
 * Simulates hub backups in two places: the panel's own methods make them, and the brand's routes
 * show and switch the copies kept in the cloud. Both sides share one record per hub, so turning
 * the cloud off changes what the next backup reports. Panels without a hub version get no record,
 * and the routes answer for them as not found.
 */
import type { Context } from "hono";
import { notFound } from "../../../area";
import type { Ground } from "../../../ground";
import { demandDeviceRight } from "../../device/directory/deviceRights";
import { DAY, HOUR, SECOND } from "../../device/signals";
import { PanelRefusal } from "../envelope";
import type { Panels } from "../panels";

const KEEP = 7;
const BACKUP = 1.5 * SECOND;

/**
 * The size varies with the hour, from 412,000 up to 441,760 bytes, so that the same time gives the
 * same copy.
 */
const copyAt = (time: number) => ({
  at: Math.floor(time / 1000),
  name: `panel-${new Date(time).toISOString().slice(0, 19).replaceAll(":", "")}.backup`,
  size: 412_000 + (Math.floor(time / HOUR) % 97) * 310,
});

interface Kept {
  on: boolean;
  /** The newest first. */
  backups: ReturnType<typeof copyAt>[];
}

/** The backups that hubs make, and the copies that the brand backend keeps. The old hub has no password yet. */
export function backups(world: Ground, panels: Panels) {
  const { brand, caller, clock, devices } = world;
  const cloud = new Map<string, Kept>();

  panels.each((panel) => {
    if (!panel.hubVersion) return;
    // The latest 02:00 UTC: at 10:00 the remainder is 8 hours, which leads back to today's; at
    // 01:00 it is 23 hours, which leads to yesterday's.
    const lastNight = clock.now() - ((clock.now() - 2 * HOUR) % DAY);
    const isKept = panel === panels.hub;
    const kept: Kept = {
      on: isKept,
      backups: isKept ? [0, 1, 2].map((days) => copyAt(lastNight - days * DAY)) : [],
    };
    cloud.set(panel.id, kept);

    const hasPassword = panel !== panels.old;
    const made = (time: number) => ({
      at: Math.floor(time / 1000),
      ok: true,
      copies: kept.on ? ["panel", "cloud"] : ["panel"],
    });
    let last = hasPassword ? made(lastNight) : undefined;
    panel.learn(() => ({
      "backup.status": () => ({ hasPassword, last, cloudLinked: true, settings: { cloud: true } }),
      async "backup.now"() {
        if (!hasPassword) throw new PanelRefusal("backup.noPassword");
        await new Promise<void>((over) => clock.after(BACKUP, over));
        // The switch is read after the wait, so a change made during the backup still counts. An
        // eighth copy pushes out the oldest.
        if (kept.on) kept.backups = [copyAt(clock.now()), ...kept.backups].slice(0, KEEP);
        last = made(clock.now());
        return last;
      },
    }));
  });

  const answer = (on?: boolean) => (request: Context) => {
    const account = caller(request);
    const kept = cloud.get(devices.get(account, request.req.param("id") ?? "").record.id);
    if (!kept) throw notFound();
    // Reading needs no control right. Switching off only clears the flag, and the copies already
    // kept stay listed.
    if (on !== undefined) {
      demandDeviceRight(world, account, "control");
      kept.on = on;
    }
    return request.json({ available: true, keep: KEEP, ...kept });
  };
  const path = "/api/devices/:id/backups/cloud";
  brand.get(path, answer());
  brand.post(path, answer(true));
  brand.delete(path, answer(false));
}
