/*
 * Manages the stored readings of the company's devices: their sizes, their retention and the jobs
 * that measure or delete them. The routes check the caller's rights through `staff`, and anything
 * that works through devices is started as a job with a function of the store that handles one
 * device. A change of retention also starts a sweep for overdue readings. The list shows the
 * store's figures and the jobs side by side, so a client can follow the progress by asking again.
 */
import type { Context } from "hono";
import { type Account, badRequest, bodyOf, BrandRefusal, notFound } from "../../../area";
import type { Ground } from "../../../ground";
import { lazy } from "../../../lazy";
import type { Alarms } from "../../alarm/alarms";
import type { Device } from "../../device/devices";
import { DAY } from "../../device/signals";
import { createJobs, isActive } from "./jobs";
import { createStore, FOREVER, sizeOf, total } from "./store";

const PRESETS = [7, 30, 90, 180, 365, 730];

const nameOf = ({ record }: Device) => record.label || record.name;
/**
 * Makes typed text comparable. Anything but a string becomes empty, so a missing confirmation
 * can't match a name.
 */
const plain = (text: unknown) => (typeof text === "string" ? text.trim().toLowerCase() : "");

/** The readings that the company's devices have stored: their size, how long they are kept, deleting them. */
export function companyData(world: Ground & { alarms: Alarms }) {
  const { brand, controls, caller, clock, staff, companyLog, devices, alarms, people } = world;
  const store = createStore(clock);
  const jobs = createJobs(world);
  // The store's own object: the company's retention and the controls change its fields in place,
  // and the store works with the new values.
  const { policy } = store;

  // Evaluated anew at each call, so devices that are added or move to another site are taken into
  // account.
  const owned = () =>
    [...devices.all.values()].filter(({ record }) =>
      people.company.sites.some(({ id }) => id === record.customerId),
    );
  // A missing id, an unknown one and a device outside the company's sites all end in the same 404.
  const deviceOf = (id: unknown) => {
    const device = owned().find(({ record }) => record.id === id);
    if (!device) throw notFound();
    return device;
  };
  const log = (by: Account, summary: string) => companyLog.record({ by, category: "data", summary });
  // The newest device has not been measured yet.
  const measuredAtFirst = lazy(() => {
    for (const device of owned().slice(0, -1)) store.measure(device);
    return true;
  });

  // Starts no job when nothing is overdue, which keeps empty jobs out of the list.
  const sweep = () => {
    const overdue = owned().filter(store.isOverdue);
    if (overdue.length > 0) jobs.start("retention", overdue, store.sweep);
  };
  // Lazy, so the daily sweep begins with the first change of a retention and not with the server.
  const sweepsDaily = lazy(() => clock.every(DAY, sweep));

  brand.get("/api/company/data", (request) => {
    const { userId } = staff.demandManager(caller(request));
    // Has to come before the list is built, which reads the figures that this stores.
    measuredAtFirst();
    const listed = owned().map((device) => {
      const { id, name, label } = device.record;
      // `days` is the device's own setting, null if it has none; `effective` is the period that
      // applies to it.
      const retention = { days: store.ownDays.get(id) ?? null, effective: store.effective(device) };
      return { id, name, label, retention, stats: store.stats.get(id) ?? null };
    });
    // Devices without figures drop out here, so `measured` counts only those that contribute to
    // the totals.
    const sizes = listed.flatMap(({ stats }) => stats ?? []);
    return request.json({
      account: { name: staff.company.name },
      policy: { cap: policy.cap, companyDays: policy.companyDays, effective: store.effective() },
      presets: PRESETS,
      devices: listed,
      jobs: jobs.all.slice(0, 20),
      totals: { ...total(sizes), measured: sizes.length },
      canEdit: true,
      canDeleteAll: staff.roleOf(userId) === "owner",
      sweepEnabled: policy.sweepEnabled,
    });
  });

  // Shared by the company's and a device's setting, which differ in `of` and `set`. Accepted are
  // null for the default, `FOREVER` and the presets: 30 passes, 45 is refused. Nothing is stored
  // or logged before that check.
  const setRetention = async (request: Context, of: string, set: (days: number | null) => void) => {
    const by = staff.demandChange(caller(request));
    const { days } = await bodyOf(request);
    if (days !== null && (typeof days !== "number" || (days !== FOREVER && !PRESETS.includes(days))))
      throw new BrandRefusal(400, "retention_invalid");
    set(days);
    const period = days === FOREVER ? "forever" : `${days} days`;
    log(by, `set how long the readings of ${of} are kept to ${days === null ? "the default" : period}`);
    // After `set`, so that readings which the new period makes overdue go now and don't wait for
    // the daily sweep.
    sweep();
    sweepsDaily();
    return request.json({});
  };

  brand.put("/api/company/data/retention", (request) =>
    setRetention(request, "the company", (days) => (policy.companyDays = days)),
  );

  brand.put("/api/company/data/devices/:id/retention", (request) => {
    const id = request.req.param("id");
    // Null deletes the device's own entry instead of storing null, so the map holds only real
    // settings.
    return setRetention(request, nameOf(deviceOf(id)), (days) =>
      days === null ? store.ownDays.delete(id) : store.ownDays.set(id, days),
    );
  });

  brand.post("/api/company/data/preview", async (request) => {
    staff.demandManager(caller(request));
    const { deviceId, range } = await bodyOf(request);
    if (range !== "all") throw new BrandRefusal(400, "bad_range");
    // A single device is sized on the spot and thus counts as measured. The sum for all comes from
    // stored figures, and is marked as measured only when every device has some.
    if (deviceId !== undefined) return request.json({ ...sizeOf(deviceOf(deviceId)), measured: true });
    const all = owned();
    const sizes = all.flatMap(({ record }) => store.stats.get(record.id) ?? []);
    return request.json({ ...total(sizes), measured: sizes.length === all.length });
  });

  // Checks everything before it logs and starts, so a refused request leaves neither an entry nor
  // a job.
  const startDeletion = (
    by: Account,
    { deviceId, range, confirm, includeAlarms }: Record<string, unknown>,
    all: boolean,
  ) => {
    // Deleting everything needs the owner, on top of the right to make changes that the route has
    // checked.
    if (all) staff.demandOwner(by);
    const device = all ? undefined : deviceOf(deviceId);
    if (range !== "all") throw new BrandRefusal(400, "bad_range");
    // Case and outer spaces don't matter: " kc8-1001 " confirms "KC8-1001". A device is confirmed
    // by its name and not by its label, although the log prefers the label.
    if (plain(confirm) !== plain(device?.record.name ?? staff.company.name))
      throw new BrandRefusal(400, "confirm_mismatch");
    // A running deletion of everything blocks a single device's deletion too, since it covers that
    // device already.
    if (jobs.all.some((job) => job.kind === "delete_all" && isActive(job)))
      throw new BrandRefusal(409, "delete_pending");
    log(by, `deleted the data of ${device ? nameOf(device) : "every device"}`);
    return jobs.start(device ? "delete_device" : "delete_all", device ? [device] : owned(), (one) => {
      store.erase(one);
      if (includeAlarms !== true) return;
      // Alarms go only if `includeAlarms` is exactly true; the text "true" keeps them. Deleting
      // from a map while iterating over its values is allowed in JavaScript.
      for (const { id, originator } of alarms.all.values())
        if (originator.id === one.record.id) alarms.all.delete(id);
    });
  };

  brand.post("/api/company/data/jobs", async (request) => {
    const by = staff.demandChange(caller(request));
    const body = await bodyOf(request);
    // Comes before the kind is looked at, so a company without devices gets this refusal for every
    // kind of job.
    if (owned().length === 0) throw new BrandRefusal(400, "no_devices");
    if (body.kind === "delete_all" || body.kind === "delete_device")
      return request.json(startDeletion(by, body, body.kind === "delete_all"));
    if (body.kind !== "measure") throw badRequest("Unknown kind of job");
    log(by, "had the stored data measured");
    return request.json(jobs.start("measure", owned(), store.measure));
  });

  brand.post("/api/company/data/jobs/:id/cancel", (request) => {
    const by = staff.demandChange(caller(request));
    const job = jobs.all.find(({ id }) => id === request.req.param("id"));
    if (!job) throw notFound();
    // A job that is no longer active is returned unchanged, and nothing is logged.
    if (isActive(job)) {
      job.status = "cancelling";
      log(by, "stopped a data job");
    }
    return request.json(job);
  });

  // `{cap: -1, sweepEnabled: false, jobsFail: "The store is away", devicesFail: ["KC8-1001"]}`, each optional.
  controls.post("/data", async (request) => {
    // Values of the wrong type are ignored like missing ones, so a call changes only what it names
    // properly.
    const { cap, sweepEnabled, jobsFail, devicesFail } = await bodyOf(request);
    if (typeof cap === "number") policy.cap = cap;
    if (typeof sweepEnabled === "boolean") policy.sweepEnabled = sweepEnabled;
    if (typeof jobsFail === "string") jobs.trouble.error = jobsFail;
    if (Array.isArray(devicesFail)) jobs.trouble.devices = devicesFail;
    return request.json({});
  });
}
