import { useQueryClient } from "@tanstack/react-query";
import { ksConfirm, ksConfirmLoss } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { saysSince } from "@/core/data/loading";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { GeofenceBackgroundService } from "@/modules/automation/position/GeofenceBackgroundService";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { datedNow } from "@/utils/serverTime";
import { thing } from "@/utils/services/device/thing";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import type { Mode, SecPlace } from "./SecPlace";
import { ArmRefused, SecurityApi } from "./SecurityApi";

export const whyFailed = (error: unknown) =>
  error instanceof ArmRefused && error.alarmActive ? S.secDisarmFirst : whyNotDone(error, S.secFailed);

const agree = async (title: string, message: string, isWished: () => boolean) => {
  if (!(await ksConfirm({ title, message, confirmLabel: S.secArmAnyway })) || !isWished())
    throw new SaveCalledOff();
};

const changeMode = async (
  backend: KestrinBackend,
  { id, sensors }: SecPlace,
  mode: Mode,
  isWished: () => boolean,
) => {
  if (mode === "off") return SecurityApi.disarm(backend, id);
  const silent = sensors
    .filter(({ tripped, unwatched }) => tripped.is !== "live" && !unwatched.includes(mode))
    .map(({ name }) => name);
  if (silent.length > 0) await agree(S.secSilentTitle(silent.join(", ")), S.secSilentBody, isWished);
  try {
    return await SecurityApi.arm(backend, id, mode);
  } catch (error) {
    if (!(error instanceof ArmRefused) || error.alarmActive || !isWished()) throw error;
    await agree(S.secOpenTitle(error.open.join(", ")), S.secOpenBody, isWished);
    return SecurityApi.arm(backend, id, mode, true);
  }
};

/** Whether a home has done since then what stops something, or calls for help. */
const hasHeard = ({ status, events }: SecPlace, wish: Mode | "panic", since: number) => {
  const deed = wish === "off" ? "disarmed" : wish;
  return status === deed || events.some(({ at, kind }) => kind === deed && at >= since);
};

/** Orders that nobody has answered yet, and when they went out first. */
const unanswered = new WeakMap<object, number>();

export type SecurityActions = ReturnType<typeof useSecurity>["actions"];

export const useSecurity = () => {
  const services = useServices();
  const { backend } = services;
  const queries = useQueryClient();
  const places = useLoad({
    key: SecurityApi.key,
    load: () => SecurityApi.list(backend),
    // Disarmed, too: smoke and water wait for nobody to arm.
    every: 10_000,
    // The "Armed" of an earlier visit must not pass for the present.
    forget: true,
  });

  // Keeping a change also drops the answer of a load that began before it.
  const replace = (place: SecPlace) =>
    places.showAtOnce((all) => all.map((other) => (other.id === place.id ? place : other))).confirm();
  const common = { failed: whyFailed, reloads: [SecurityApi.key] };

  const order = useAction({
    ...common,
    // A call for help waits for nothing either, and goes out until it has arrived.
    command: ({ place: { id, name }, wish }: { place: SecPlace; wish: Mode | "panic" }) => ({
      to: thing("security", id),
      stops: wish === "off" || wish === "panic",
      does: { type: "security", homeId: id, mode: wish },
      name,
    }),
    idOf: ({ place }) => place.id,
    // Nothing shows before the home says so. Once it has heard this, another may arm it, or end the alarm.
    atOnce({ place, wish }) {
      const asked = datedNow();
      return {
        confirm: () => undefined,
        undo: () => undefined,
        isThere: saysSince(queries, SecurityApi.key, (all: SecPlace[]) =>
          all.some((now) => now.id === place.id && hasHeard(now, wish, asked.ts)),
        ),
      };
    },
    async run(order, _, isWished) {
      const { place, wish } = order;
      const since = unanswered.get(order);
      unanswered.set(order, since ?? datedNow().ts);
      // It may have been heard, and somebody may have armed the home since.
      const heard =
        since !== undefined &&
        (await SecurityApi.list(backend)).find((now) => now.id === place.id && hasHeard(now, wish, since));
      const now =
        heard ||
        (await (wish === "panic"
          ? SecurityApi.panic(backend, place.id)
          : changeMode(backend, place, wish, isWished)));
      unanswered.delete(order);
      if (isWished()) replace(now);
    },
  });
  // It takes nothing back, so it is asked also while something is under way.
  const panic = async (place: SecPlace) => {
    if (await ksConfirmLoss(S.secPanic, S.secPanicAsk, S.secPanicYes))
      await order.run({ place, wish: "panic" });
  };
  const share = useAction({
    ...common,
    async run({ id, sharing }: Pick<SecPlace, "id" | "sharing" | "hasLocation">) {
      await SecurityApi.setSharing(backend, id, sharing);
      return GeofenceBackgroundService.instance(services).sync({ ask: sharing });
    },
    // No phone is asked where it is for a home that is nowhere.
    done: (isReporting, { sharing, hasLocation }) =>
      sharing && !isReporting ? (hasLocation ? S.secLocationNeeded : S.secNoPlace) : undefined,
    busyUntilReloaded: SecurityApi.key,
  });
  return { places, actions: { run: order.run, isBusy: order.isBusy, panic, share } };
};
