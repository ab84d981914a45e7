/*
 * Keeps loaded delivery settings and the user's edits as two separate states, and saves the
 * choices. `change` collects just the members that were touched, while `save` needs complete
 * choices, so the caller has to lay `edits` over the loaded ones first. After a save, what was
 * sent leaves the edits.
 */
import { useState } from "react";
import { showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { saveOver } from "@/widgets/form/saveOver";
import { useUnsavedGuard } from "@/widgets/form/useUnsavedGuard";
import { DeliveryApi, type Choices } from "./DeliveryApi";
import { ndPhoneOk } from "./deliveryWording";

export interface Choosing {
  choices: Choices;
  change: (members: Partial<Choices>) => void;
}

/** Unsaved changes lie over what was loaded, so that neither a reload nor the reply to a save takes them away. */
export function useDelivery() {
  const { backend } = useServices();
  const load = useLoad({
    key: ["notificationDelivery"],
    load: () => DeliveryApi.load(backend),
    once: true,
  });
  const [edits, setEdits] = useState<Partial<Choices>>({});
  const dirty = Object.keys(edits).length > 0;
  useUnsavedGuard(dirty, { title: S.ndLeaveTitle, confirmLabel: S.ndLeave });

  const saving = useAction({
    async run(sent: Choices) {
      const saved = await saveOver({
        before: load.data?.choices ?? sent,
        edited: sent,
        read: async () => (await DeliveryApi.load(backend)).choices,
        // `choices` comes after the reply, so a member of that name in the reply can't replace
        // what was written.
        write: async (choices) => ({ ...(await DeliveryApi.save(backend, choices)), choices }),
      });
      load.showAtOnce((before) => ({ ...before, ...saved })).keep();
      // An edit made while the save was running differs from what was sent, and stays unsaved.
      // Objects are compared by identity, so a `muted` that was replaced meanwhile counts as newer
      // even if its content is equal.
      const isNewer = ([name, value]: [string, unknown]) => value !== sent[name as keyof Choices];
      setEdits((now) => Object.fromEntries(Object.entries(now).filter(isNewer)));
    },
    done: S.ndSaved,
    failed: S.wtSaveFailed,
  });

  return {
    load,
    edits,
    dirty,
    change: (members: Partial<Choices>) => setEdits((now) => ({ ...now, ...members })),
    isSaving: saving.isBusy(),
    // An invalid number is reported here, and no request is made.
    save: (choices: Choices) =>
      void (ndPhoneOk(choices.phone) ? saving.run(choices) : showSnack(S.ndPhoneBad)),
  };
}
