/*
 * Keeps the LAN service stocked with devices and channel names while the cloud answers, so that
 * both are there when it doesn't. prepareOnReturn is the entry: it loads what is stored, publishes
 * the count, does a full preparation if possible and then follows the favourites. The run times
 * and the followed services are held per LAN service in weak collections, so repeated calls
 * neither learn too often nor subscribe twice.
 */
import type { User } from "@kestrin/client";
import type { Services } from "@/core/context/services";
import { whoMayControl } from "@/core/navigation/access";
import { LanControlService } from "@/modules/device/lan/LanControlService";
import { localDeviceCount } from "@/utils/services/cloud/localDeviceCount";
import { passedSince } from "@/utils/passedSince";
import { learningOrder, lookUpName } from "./learningOrder";
import { learnNow } from "./learnNow";

type Needs = Pick<
  Services,
  "backend" | "channelNames" | "client" | "entitlements" | "favourites" | "live" | "logger" | "storage"
>;

const learnAgainAfter = 30 * 60_000;
const lastRuns = new WeakMap<LanControlService, number>();

/** Stores everything that local control needs, while the cloud is reachable. Never fails. */
export const prepareLocalControl = async (needs: Needs, user: User): Promise<void> => {
  const lan = LanControlService.instance(needs);
  if (!whoMayControl({ user, entitlement: needs.entitlements.current.getState() })) return lan.clear();
  const { stay } = needs.client;
  await lan.load();
  try {
    // An empty service learns regardless of the time, for instance after a clear. A service that
    // never ran counts as infinitely long ago.
    if (lan.count.getState() < 1 || passedSince(lastRuns.get(lan) ?? -Infinity) >= learnAgainAfter) {
      // Noted before the first await, so that an overlapping call sees it. A failed run counts
      // too: with devices present, the next attempt waits half an hour.
      lastRuns.set(lan, Date.now());
      const order = await learningOrder(needs);
      // The client may have ended while the order was being read; nothing must be learned for it
      // then.
      if (!stay.aborted) await lan.learnMany(order);
    }
    // Names are kept for all learned devices on every call, even when learning was skipped.
    const learned = lan.devices.map(([id]) => id);
    await needs.channelNames.keep(learned, stay);
  } catch (error) {
    needs.logger.debug(`lan: devices not prepared: ${String(error)}`);
  }
};

const followed = new WeakSet<LanControlService>();

/** A new favourite is learned at once: it is what people will look for while the cloud is away. */
const followFavourites = (needs: Needs & Pick<Services, "login">, lan: LanControlService) => {
  if (followed.has(lan)) return;
  followed.add(lan);
  const { list } = needs.favourites;
  const learnChosen = async (ids: readonly string[]) => {
    const named = ids.map(async (id) => [id, (await lookUpName(needs, id)) ?? ""] as const);
    await learnNow(needs, await Promise.all(named));
  };
  const stop = list.subscribe((now, before) => {
    // Compares the lists before and after: from a to a and b, only b is new. Devices with an
    // endpoint are dropped as well, so re-adding a known favourite costs no request.
    const known = new Set(before.map(({ deviceId }) => deviceId));
    const chosen = now.filter(({ kind, deviceId }) => kind === "device" && !known.has(deviceId));
    void learnChosen(chosen.map(({ deviceId }) => deviceId).filter((id) => !lan.endpoint(id)));
  });
  needs.client.stay.addEventListener("abort", stop);
};

/**
 * Replaces the whole state, since it is a bare number.
 */
const showCount = (count: number) => localDeviceCount.setState(count, true);

/** The step of `ForegroundWork`. Without the cloud it only loads what was learned before. */
export const prepareOnReturn = async (needs: Needs & Pick<Services, "login">, reachable: boolean) => {
  const lan = LanControlService.instance(needs);
  const { stay } = needs.client;
  lan.count.subscribe(showCount);
  await lan.load();
  // A subscription reports only later changes, so the count is also shown once by hand.
  showCount(lan.count.getState());
  const { user } = needs.login.state.getState();
  if (reachable && user) await prepareLocalControl(needs, user);
  // An aborted signal fires no further event, so a subscription made now would never be stopped.
  if (!stay.aborted) followFavourites(needs, lan);
};
