import { ksConfirm } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { GeofenceBackgroundService } from "@/modules/automation/position/GeofenceBackgroundService";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import type { Mode, SecPlace } from "./SecPlace";
import { ArmRefused, SecurityApi } from "./SecurityApi";

export const whyFailed = (error: unknown) =>
  error instanceof ArmRefused && error.alarmActive ? S.secDisarmFirst : whyNotDone(error, S.secFailed);

/** Undefined when sensors are open and people would rather close them first. */
const changeMode = async (backend: KestrinBackend, id: string, mode: Mode) => {
  if (mode === "off") return SecurityApi.disarm(backend, id);
  try {
    return await SecurityApi.arm(backend, id, mode);
  } catch (error) {
    if (!(error instanceof ArmRefused) || error.alarmActive) throw error;
    const anyway = await ksConfirm({
      title: S.secOpenTitle(error.open.join(", ")),
      message: S.secOpenBody,
      confirmLabel: S.secArmAnyway,
    });
    return anyway ? SecurityApi.arm(backend, id, mode, true) : undefined;
  }
};

export type SecurityActions = ReturnType<typeof useSecurity>["actions"];

/** What the security page loads and does. */
export const useSecurity = () => {
  const services = useServices();
  const { backend } = services;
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
    places.showAtOnce((all) => all.map((other) => (other.id === place.id ? place : other))).keep();
  const common = { idOf: ({ id }: { id: string }) => id, failed: whyFailed, reloads: [SecurityApi.key] };

  const arm = useAction({
    ...common,
    async run({ id, mode }: { id: string; mode: Mode }) {
      const place = await changeMode(backend, id, mode);
      if (place) replace(place);
    },
  });
  const panic = useAction({
    ...common,
    confirm: () =>
      ksConfirm({ title: S.secPanic, message: S.secPanicAsk, confirmLabel: S.secPanicYes, danger: true }),
    run: async ({ id }: { id: string }) => replace(await SecurityApi.panic(backend, id)),
  });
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
  return { places, actions: { arm, panic, share } };
};
