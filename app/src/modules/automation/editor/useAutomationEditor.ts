/*
 * Runs the editor's form for a new or an existing automation, from its first draft to the saved
 * result. A new one starts from the preset. An existing one starts from the cached list if it is
 * there, and is otherwise found in the loaded list. Saving builds the backend's document, which
 * may need the capabilities of devices, then creates or updates, and an update is also put into
 * the cached list.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { entryOf } from "@/widgets/form/entryOf";
import { mergeBy } from "@/utils/mergeEdits";
import { useForm } from "@/widgets/form/useForm";
import { Automation } from "../Automation";
import { AutomationApi, whyNotSaved, type AutomationList } from "../AutomationApi";
import { askForPlace } from "../position/askForPlace";
import { documentOf, formOf, newForm, problemOf, type AutomationForm } from "./AutomationForm";
import type { Preset } from "./preset";

/**
 * Takes a function and not a value, so that a change is worked out from the newest form. Only the
 * members it returns are replaced.
 */
export type Change = (change: (form: AutomationForm) => Partial<AutomationForm>) => void;

/** Thrown for a flow, which only the web application can edit. */
export class IsFlow extends Error {
  /**
   * Lets whoever catches the error show the automation without loading it again.
   */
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
  // Worked out once, on the first render, so a later refresh of the list doesn't replace this
  // starting form.
  const [known] = useState(() => {
    if (id === undefined) return newForm(preset);
    const list = queries.getQueryData<AutomationList>(AutomationApi.key);
    const listed = list?.automations.find((one) => one.id === id);
    // A flow isn't turned into a form here. It stays undefined, and draftOf below throws IsFlow
    // when it meets the flow.
    return listed && !Automation.isFlow(listed) ? formOf(listed) : undefined;
  });
  // Asynchronous, because the document can depend on what a device is able to do, which may have
  // to be loaded first.
  const bodyOf = (form: AutomationForm) =>
    documentOf(form, (device) => DeviceCapsStore.instance(services).load(device));

  const form = useForm<AutomationForm>({
    about: ["automation", id ?? preset],
    merge: mergeBy({ whole: ["trigger"] }),
    check: (draft) => problemOf(draft),
    // The text for an automation that is gone applies only to an existing one, since a new one
    // can't have been deleted.
    failed: (error) => whyNotSaved(error, S.wtSaveFailed, id !== undefined ? { gone: S.aeGone } : {}),
    reloads: [AutomationApi.key],
    known,
    ...entryOf({
      id,
      list: async () => (await AutomationApi.list(backend)).automations,
      draftOf(found) {
        if (Automation.isFlow(found)) throw new IsFlow(found);
        return formOf(found);
      },
      async save(of, draft) {
        const body = await bodyOf(draft);
        if (of === undefined) return AutomationApi.create(backend, body);
        const answer = await AutomationApi.update(backend, of, body);
        // `enabled` comes from the list and not from the form, so saving an edit doesn't seem to
        // switch the automation on or off.
        const asSaved = (one: Automation) =>
          one.id === of ? Automation.fromJson({ ...body, id: of, enabled: one.enabled }) : one;
        // On a slow line, the list would show the former name for seconds.
        queries.setQueryData<AutomationList>(
          AutomationApi.key,
          (list) => list && { ...list, automations: list.automations.map(asSaved) },
        );
        return answer;
      },
    }),
  });
  // Spreads the part over the draft one level deep. A change inside the trigger must therefore
  // return the whole trigger.
  const change: Change = (partOf) => form.change((draft) => ({ ...draft, ...partOf(draft) }));
  // The draft can still be missing while the automation loads, hence the optional access.
  return { form, change, askForPlace: () => askForPlace(services, form.draft?.trigger.kind) };
};
