import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { entryOf } from "@/widgets/form/entryOf";
import { mergeBy } from "@/utils/mergeEdits";
import { useForm } from "@/widgets/form/useForm";
import { Automation } from "../Automation";
import { AutomationApi, whyNotSaved } from "../AutomationApi";
import { askForPlace } from "../position/askForPlace";
import { documentOf, formOf, newForm, problemOf, type AutomationForm } from "./AutomationForm";
import type { Preset } from "./preset";

export type Change = (change: (form: AutomationForm) => Partial<AutomationForm>) => void;

/** Thrown for a flow, which only the web application can edit. */
export class IsFlow extends Error {
  readonly automation: Automation;

  constructor(automation: Automation) {
    super("It is a flow");
    this.automation = automation;
  }
}

interface Edited {
  /** Undefined for a new automation. */
  readonly id: string | undefined;
  /** What a new one begins with. */
  readonly preset: Preset;
}

export const useAutomationEditor = ({ id, preset }: Edited) => {
  const services = useServices();
  const { backend } = services;
  const queries = useQueryClient();
  const [blank] = useState(() => newForm(preset));
  const bodyOf = (form: AutomationForm) =>
    documentOf(form, (device) => DeviceCapsStore.instance(services).load(device));

  const form = useForm<AutomationForm>({
    about: ["automation", id ?? preset],
    merge: mergeBy({ whole: ["trigger"] }),
    check: (draft) => problemOf(draft),
    failed: (error) => whyNotSaved(error, S.wtSaveFailed, id !== undefined ? { gone: S.aeGone } : {}),
    reloads: [AutomationApi.key],
    known: id === undefined ? blank : undefined,
    ...entryOf({
      id,
      async list() {
        const all = await AutomationApi.list(backend);
        // On a slow line, the page would show the former name for seconds after the save.
        queries.setQueryData(AutomationApi.key, all);
        return all.automations;
      },
      draftOf(found) {
        if (Automation.isFlow(found)) throw new IsFlow(found);
        return formOf(found);
      },
      save: async (of, draft) =>
        of === undefined
          ? AutomationApi.create(backend, await bodyOf(draft))
          : AutomationApi.update(backend, of, await bodyOf(draft)),
    }),
  });
  const change: Change = (partOf) => form.change((draft) => ({ ...draft, ...partOf(draft) }));
  return { form, change, askForPlace: () => askForPlace(services, form.draft?.trigger.kind) };
};
