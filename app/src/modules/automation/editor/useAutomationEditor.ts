import { useEffect, useEffectEvent, useState } from "react";
import { showSnack } from "@/config/themes";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { useIsOpen } from "@/utils/useIsOpen";
import { useDraft } from "@/widgets/form/useDraft";
import { useSavePage } from "@/widgets/form/useSavePage";
import { AutomationApi, whyNotSaved } from "../AutomationApi";
import { GeofenceBackgroundService } from "../position/GeofenceBackgroundService";
import { documentOf, problemOf, type AutomationForm } from "./AutomationForm";

export type Change = (change: (form: AutomationForm) => Partial<AutomationForm>) => void;

/** The form and its save. It stays as it is until the backend has taken it, also when the phone ends the app. */
export const useAutomationEditor = (about: string, start: () => AutomationForm) => {
  const services = useServices();
  const [first] = useState(start);
  const [form = first, changeForm] = useDraft<AutomationForm>(`automation ${about}`);
  const { saving, problem, setProblem, save } = useSavePage(
    (error) => whyNotSaved(error, S.wtSaveFailed, form.opened && { gone: S.aeGone }),
    { list: "/smart/automations", reloads: [AutomationApi.key] },
  );
  const isOpen = useIsOpen();

  const change: Change = (partOf) => {
    setProblem(undefined);
    changeForm((held = first) => ({ ...held, ...partOf(held) }));
  };
  const leave = useEffectEvent(() => {
    // Who comes back after an expired session goes on.
    if (isFullyAuthenticated(services.login.state.getState())) changeForm(() => undefined);
  });
  useEffect(() => () => leave(), []);

  const send = async () => {
    const { backend } = services;
    const capabilities = DeviceCapsStore.instance(services);
    const document = await documentOf(form, (id) => capabilities.load(id));
    // Leaving during the look-ups takes the save back.
    if (!isOpen.current) return;
    const id = form.opened?.automation.id;
    await (id === undefined
      ? AutomationApi.create(backend, document)
      : AutomationApi.update(backend, id, document));
    showSnack(S.auDraftSaved(form.name.trim()));
    // The list does this too, but it asks nobody: without access a location automation would never run.
    void GeofenceBackgroundService.instance(services).sync({ ask: form.trigger.kind === "geofence" });
  };

  const submit = () => {
    const found = problemOf(form);
    if (found) setProblem(found);
    else void save(send);
  };

  return { form, change, saving, problem, save: submit };
};
