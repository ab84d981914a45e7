/*
 * Loads the slots of one kind for a device and offers to learn, send and delete their codes.
 * Learning and deleting first wait for the device's answer, then change the slot in the loaded
 * list and name that list for reloading. The returned object is what the page and its cards share,
 * including which slot is busy.
 */
import { useIsFetching } from "@tanstack/react-query";
import { ksConfirmLoss } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { useIsOpen } from "@/utils/useIsOpen";
import { thing } from "@/utils/services/device/thing";
import { remoteOf, type RemoteKind, type Slot } from "./RemoteApi";

/**
 * Slot numbers can recur between the two kinds, so the kind is part of the id: slot 5 gives "ir5"
 * or "rf5".
 */
const idOf = ({ kind, id }: Slot) => `${kind}${id}`;

export type Remote = ReturnType<typeof useRemote>;

export const useRemote = (deviceId: string, kind: RemoteKind) => {
  const api = remoteOf(useServices().client, deviceId);
  // The kind belongs to the key, so infrared and RF lists are kept apart.
  const key = ["device", deviceId, "codes", kind];
  const slots = useLoad({ key, load: () => api.slots(kind) });
  const isOpen = useIsOpen();

  // Matching by number alone is enough, because one list holds a single kind.
  const mark = ({ id }: Slot, learned: boolean) =>
    slots.showAtOnce((all) => all.map((slot) => (slot.id === id ? { ...slot, learned } : slot))).confirm();

  const learn = useAction({
    idOf,
    oneAtATime: true,
    async run(slot: Slot) {
      // The ref is read anew before a poll, so leaving the page ends the wait.
      const wasHeard = await api.learn(slot, () => isOpen.current);
      if (wasHeard) mark(slot, true);
      return wasHeard;
    },
    done(wasHeard, slot) {
      // Leaving the page also gives false, which would otherwise be announced as no signal.
      if (!isOpen.current) return undefined;
      return wasHeard ? S.rrLearned(slot.kind.toUpperCase(), slot.id) : S.rrNoSignal;
    },
    failed: () => S.rrLearnFailed,
    reloads: [key],
  });

  const send = useAction({
    idOf,
    repeats: true,
    command: (slot) => ({
      to: thing(deviceId, idOf(slot)),
      stops: false,
      each: true,
      name: `${slot.kind.toUpperCase()} ${slot.id}`,
    }),
    run: (slot: Slot) => api.order("send", slot),
    done: (_, slot) => S.rrSent(slot.kind.toUpperCase(), slot.id),
    failed: () => S.rrSendFailed,
  });

  const remove = useAction({
    idOf,
    confirm: (slot: Slot) => ksConfirmLoss(S.rrDeleteTitle(slot.kind, slot.id), S.rrDeleteBody, S.hmDelete),
    async run(slot) {
      // If the device doesn't confirm, this throws and the slot stays marked as learned.
      await api.order("delete", slot);
      mark(slot, false);
    },
    failed: () => S.hmDeleteFailed,
    reloads: [key],
  });

  return {
    slots,
    isLoading: useIsFetching({ queryKey: key }) > 0,
    learn: learn.run,
    send: send.run,
    remove: remove.run,
    /** The device learns one code at a time, and no slot can be tapped meanwhile. */
    isListening: learn.isBusy(),
    isLearning: (slot: Slot) => learn.isBusy(idOf(slot)),
    isWorking: (slot: Slot) => send.isBusy(idOf(slot)) || remove.isBusy(idOf(slot)),
  };
};
