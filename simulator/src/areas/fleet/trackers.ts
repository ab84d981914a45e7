/*
 * Installs a tracker for each demo vehicle and finds trackers again by name, by id or by account.
 * A vehicle is registered as a device whose `build` callback creates the tracker, and both are
 * kept together in one list. Lookups go through `all`, which leaves out trackers whose device has
 * been deleted.
 */
import { type Account, bodyOf, notFound } from "../../area";
import { reach, sees } from "../../entities";
import type { Ground } from "../../ground";
import type { Device } from "../device/device";
import { DEMO_VEHICLES, type DemoVehicle } from "./demoVehicles";
import { BEAT } from "./tracker/position";
import { createTracker } from "./tracker/tracker";

export type Tracker = ReturnType<typeof createTracker> & { readonly id: string; readonly device: Device };
export type Trackers = ReturnType<typeof createTrackers>;

/** The company's vehicles. `POST /simulator/trackers/<name>` `{refuses}` locks the tracker of one, or unlocks it. */
export function createTrackers({ devices, controls }: Ground) {
  const installed: Tracker[] = [];

  const add = (vehicle: DemoVehicle) => {
    // Filled by the `build` callback, which has to run before `devices.add` returns, because the
    // tracker is spread right afterwards.
    let made!: ReturnType<typeof createTracker>;
    const device = devices.add({
      name: vehicle.name,
      label: "",
      type: "KESTRIN-G2",
      place: { site: "Harbour plant", room: "" },
      every: BEAT,
      lostFor: vehicle.lostFor,
      isMobile: true,
      // `installed.length` is the number of trackers before this one, so the first gets 0. It
      // doesn't repeat, because deleted trackers stay in the list.
      build: (housing) => (made = createTracker(housing, vehicle, installed.length)).board,
    });
    installed.push({ ...made, id: device.record.id, device });
  };
  DEMO_VEHICLES.forEach(add);

  /** Without those that were deleted from the platform. */
  const all = () => installed.filter(({ id }) => devices.all.has(id));
  const named = (name: string) => {
    const tracker = all().find(({ vehicle }) => vehicle.name === name);
    if (!tracker) throw notFound(`No tracker is named ${name}`);
    return tracker;
  };

  controls.post("/trackers/:name", async (request) => {
    // Only a literal `true` locks the tracker; any other value, or none, unlocks it.
    named(request.req.param("name")).refuse((await bodyOf(request)).refuses === true);
    return request.json({});
  });

  return {
    add,
    all,
    named,
    of: (account: Account) => all().filter(({ device }) => sees(account, device.record)),
    /** The tracker, or a refusal if the caller has no access. */
    get(account: Account, id: string) {
      const tracker = all().find((one) => one.id === id);
      // An unknown id passes `undefined` here. `reach` has to refuse that, as the next line relies
      // on a tracker being there.
      reach(account, tracker?.device.record);
      return tracker!;
    },
  };
}
