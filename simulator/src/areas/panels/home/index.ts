/*
 * Keeps the list of devices in a hub's home and answers the panel methods that read, control,
 * search and extend it. Requests and shared attributes both lead to the same lazily created home,
 * and both add devices through the same function, which compares addresses. Each entry pairs a
 * listing, which says how a device is shown, with a member, which does the work. A refused request
 * throws and leaves the answer to the panel's envelope.
 */
import type { Ground } from "../../../ground";
import { isRecord, listOf, toText } from "../../../json";
import { lazy } from "../../../lazy";
import { type Params, whole } from "../../device/board/part";
import type { Methods } from "../envelope";
import type { Panel } from "../panel";
import type { Panels } from "../panels";
import { board } from "./board";
import { AROUND, demoHome, floorPlan, ROOMS } from "./demoHome";
import { bystander, type Listing, type Member, refuse } from "./member";
import { wled, type Wled } from "./wled";

/** Milliseconds for a search; a real one takes as many seconds as requested. */
const SEARCH = 800;

const isLight = (member: Member): member is Wled => member.kind === "wled";

function createHome(world: Ground, panel: Panel, isFurnished: boolean) {
  const entries: { id: string; listing: Listing; member: Member }[] = [];
  /** A device with a known address keeps its entry. */
  const add = (listing: Listing, member: Member) => {
    // Members without an address never match, so each gets an entry of its own. For a known
    // address only the member changes, while the id, name and room stay. Entries are never
    // removed, so the length gives unique ids.
    const known = entries.find((entry) => member.host && entry.member.host === member.host);
    if (known) known.member = member;
    else entries.push({ id: `d${entries.length + 1}`, listing, member });
  };
  const addDevice = ({ name, host, token }: Params) =>
    add({ name: toText(name) }, board(world, toText(host), toText(token)));
  const memberOf = ({ id }: Params) =>
    entries.find((entry) => entry.id === id)?.member ?? refuse("device.unknown");
  // The search through a list of one narrows the type to Wled, and gives undefined for any other
  // kind, which is then refused.
  const lightOf = (params: Params) => [memberOf(params)].find(isLight) ?? refuse("device.notWled");

  add({ name: panel.device.record.label }, bystander("panel"));
  if (isFurnished) for (const [listing, member] of demoHome(world)) add(listing, member);

  // Left out for hub version 0.1.5, where the call ends as an unknown method.
  const scan = async () => {
    await new Promise<void>((over) => world.clock.after(SEARCH, over));
    const own = entries.flatMap(({ id, listing: { name }, member: { kind, host } }) =>
      host ? [{ kind, name, host, added: id }] : [],
    );
    // A found device that has joined the home is listed once, as an own one with its id in
    // `added`. Finds without an address always stay, since own ones here all have one.
    return [...AROUND.filter(({ host }) => !own.some((one) => one.host === host)), ...own];
  };

  const methods: Methods = {
    addDevice,
    "home.get": () => ({
      rooms: isFurnished ? ROOMS.map(({ id, name }) => ({ id, name })) : [],
      hasPlan: isFurnished,
    }),
    "home.plan": lazy(async () => ({
      image: isFurnished ? `data:image/png;base64,${await floorPlan()}` : "",
    })),
    "devices.list": () => entries.map(({ id, listing, member }) => ({ id, kind: member.kind, ...listing })),
    "devices.live": () => entries.map(({ id, member }) => ({ id, ...member.live() })),
    "devices.control": (params) => (memberOf(params).control ?? refuse("device.noChannel"))(params),
    ...(panel.hubVersion !== "0.1.5" && { "devices.scan": scan }),
    "devices.add"({ kind, name, host }) {
      if (kind !== "wled" || !AROUND.some((found) => found.host === host)) refuse("device.unreachable");
      // Reached only if the check above didn't throw. Adding the same address again puts a new
      // light in the entry, so its earlier state and presets are gone.
      add({ name: toText(name) }, wled(toText(host), { segments: [["", 60, [255, 160, 0]]] }));
    },
    "wled.get": (params) => lightOf(params).get(),
    "wled.set": (params) => lightOf(params).set(isRecord(params.state) ? params.state : {}),
    "wled.savePreset": (params) => lightOf(params).savePreset(whole(params.preset), toText(params.name)),
    "wled.deletePreset": (params) => lightOf(params).deletePreset(whole(params.preset)),
  };
  return { methods, addDevice };
}

/** Gives each hub its home. Only the one at the Harbour plant has anything in it at first. */
export function homes(world: Ground, panels: Panels) {
  panels.each((panel) => {
    if (!panel.hubVersion) return;
    // Created at the first method request or the first shared device, whichever comes first.
    const home = lazy(() => createHome(world, panel, panel === panels.hub));
    panel.learn(() => home().methods);
    panel.onShared(({ panel_setup: setup }) => {
      // The same attributes can arrive again, for instance after the panel was offline. That does
      // no harm, because a known address keeps its entry.
      for (const entry of listOf(isRecord(setup) && setup.devices).filter(isRecord)) home().addDevice(entry);
    });
  });
}
