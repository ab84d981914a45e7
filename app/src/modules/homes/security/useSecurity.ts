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
import { serverNow } from "@/utils/serverTime";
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

/** Whether a home has carried out a disarm or panic command since then. */
const hasHeard = ({ status, events }: SecPlace, wish: Mode | "panic", since: number) => {
  const deed = wish === "off" ? "disarmed" : wish;
  return status === deed || events.some(({ at, kind }) => kind === deed && at >= since);
};

export const panicOf = ({ id }: SecPlace) => `panic ${id}`;

/** By the server's clock, which the phone knows to a second or two: nothing that is reported from now on is older. */
const justNow = () => serverNow() - 2000;

/** When each command was first sent. */
const sentAt = new WeakMap<object, number>();

export type SecurityActions = ReturnType<typeof useSecurity>["actions"];

export const useSecurity = () => {
  const services = useServices();
  const { backend } = services;
  const queries = useQueryClient();
  const places = useLoad({
    key: SecurityApi.key,
    load: () => SecurityApi.list(backend),
    // Polled even while disarmed, because smoke and water sensors are always active.
    every: 10_000,
    // No cache: "Armed" from an earlier visit must not pass for the present.
    forget: true,
  });

  // Confirming a change also discards the reply of a load that began before it.
  const replace = (place: SecPlace) =>
    places.showAtOnce((all) => all.map((other) => (other.id === place.id ? place : other))).confirm();
  const common = { failed: whyFailed, reloads: [SecurityApi.key] };

  const order = useAction({
    ...common,
    // A call for help doesn't wait for other commands either, and is retried until it arrives.
    command: ({ place: { id, name }, wish }: { place: SecPlace; wish: Mode | "panic" }) => ({
      to: thing("security", id),
      stops: wish === "off" || wish === "panic",
      does: { type: "security", homeId: id, mode: wish },
      name,
    }),
    idOf: ({ place, wish }) => (wish === "panic" ? panicOf(place) : place.id),
    // No optimistic update: the mode shows once the home reports it. After that, somebody else may arm it again or end
    // the alarm.
    atOnce({ place, wish }) {
      const since = justNow();
      return {
        confirm: () => undefined,
        undo: () => undefined,
        isThere: saysSince(queries, SecurityApi.key, (all: SecPlace[]) =>
          all.some((now) => now.id === place.id && hasHeard(now, wish, since)),
        ),
      };
    },
    async run(order, _, isWished) {
      const { place, wish } = order;
      const since = sentAt.get(order);
      sentAt.set(order, since ?? justNow());
      // Before it is sent again: the first try may have been carried out, and somebody may have armed the home since.
      const heard =
        since !== undefined &&
        (await SecurityApi.list(backend)).find((now) => now.id === place.id && hasHeard(now, wish, since));
      const now =
        heard ||
        (await (wish === "panic"
          ? SecurityApi.panic(backend, place.id)
          : changeMode(backend, place, wish, isWished)));
      if (isWished()) replace(now);
    },
  });
  // It undoes nothing, so it can be sent while another command is under way.
  const panic = async (place: SecPlace) => {
    if (await ksConfirmLoss(S.secPanic, S.secPanicAsk, S.secPanicYes))
      await order.run({ place, wish: "panic" });
  };
  const share = useAction({
    ...common,
    idOf: ({ id, sharing }) => `${id} ${sharing}`,
    atOnce: ({ id, sharing }) =>
      places.showAtOnce((all) => all.map((one) => (one.id === id ? { ...one, sharing } : one))),
    async run({ id, sharing }: SecPlace) {
      await SecurityApi.setSharing(backend, id, sharing);
      return GeofenceBackgroundService.instance(services).sync({ ask: sharing });
    },
    // Without a location for the home, the phone needs no permission for its own.
    done: (isReporting, { sharing, hasLocation }) =>
      sharing && !isReporting ? (hasLocation ? S.secLocationNeeded : S.secNoPlace) : undefined,
  });
  return { places, actions: { run: order.run, isBusy: order.isBusy, panic, share: share.run } };
};
