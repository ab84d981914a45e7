import { useState } from "react";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { useForm } from "@/widgets/form/useForm";
import { Automation } from "../Automation";
import { AutomationApi, whyNotSaved } from "../AutomationApi";
import { GeofenceBackgroundService } from "../position/GeofenceBackgroundService";
import { documentOf, formOf, newForm, problemOf, type AutomationForm } from "./AutomationForm";
import type { Preset } from "./preset";

export type Change = (change: (form: AutomationForm) => Partial<AutomationForm>) => void;

/** Only the web application draws these. */
export class IsFlow extends Error {
  readonly automation: Automation;

  constructor(automation: Automation) {
    super("It is a flow");
    this.automation = automation;
  }
}

interface Edited {
  /** Of one that is stored. */
  readonly id: string | undefined;
  /** What a new one begins with. */
  readonly preset: Preset;
}

/** The form of an automation and its save. */
export const useAutomationEditor = ({ id, preset }: Edited) => {
  const services = useServices();
  const { backend } = services;
  const [blank] = useState(() => newForm(preset));
  const bodyOf = (form: AutomationForm) =>
    documentOf(form, (device) => DeviceCapsStore.instance(services).load(device));
  const create = async (form: AutomationForm) => AutomationApi.create(backend, await bodyOf(form));
  const update = async (of: string, form: AutomationForm) =>
    AutomationApi.update(backend, of, await bodyOf(form));
  const list = async () => (await AutomationApi.list(backend)).automations;

  const form = useForm<AutomationForm>({
    about: ["automation", id ?? preset],
    whole: ["trigger"],
    check: (draft) => problemOf(draft),
    failed: (error) => whyNotSaved(error, S.wtSaveFailed, id !== undefined ? { gone: S.aeGone } : {}),
    reloads: [AutomationApi.key],
    ...(id === undefined
      ? {
          blank,
          write: create,
          adds: { list, correct: (added, draft) => update(String(added["id"]), draft) },
        }
      : {
          async read() {
            const found = (await list()).find((one) => one.id === id);
            if (found && Automation.isFlow(found)) throw new IsFlow(found);
            return found && formOf(found);
          },
          write: (draft) => update(id, draft),
          saveAsNew: create,
        }),
  });
  const change: Change = (partOf) => form.change((draft) => ({ ...draft, ...partOf(draft) }));
  // The list does this too, but it asks nobody: without access a location automation would never run.
  const askForPlace = () =>
    void GeofenceBackgroundService.instance(services).sync({ ask: form.draft?.trigger.kind === "geofence" });
  return { form, change, askForPlace };
};
