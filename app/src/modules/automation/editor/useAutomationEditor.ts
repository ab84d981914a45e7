import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useRef, useState } from "react";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { phoneTimeZone } from "@/platform/timeZone";
import { navigateTo } from "@/utils/appRouter";
import { hasPageBelow } from "@/utils/pageStack";
import { whyNotDone } from "@/utils/services/brand/whyNotDone";
import { AutomationApi } from "../AutomationApi";
import { GeofenceBackgroundService } from "../position/GeofenceBackgroundService";
import { documentOf, problemOf, type AutomationForm } from "./AutomationForm";

export type Change = (change: (form: AutomationForm) => Partial<AutomationForm>) => void;

const leave = () => (hasPageBelow() ? history.back() : navigateTo("/smart/automations", { replace: true }));

/** The form and its save. It stays as it is until the backend has taken it. */
export const useAutomationEditor = (start: () => AutomationForm) => {
  const services = useServices();
  const queries = useQueryClient();
  const [form, setForm] = useState(start);
  const [saving, setSaving] = useState(false);
  const [problem, setProblem] = useState<string>();
  // Two taps can come before the view is drawn again.
  const begun = useRef(false);
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

  const change: Change = (partOf) => {
    setProblem(undefined);
    setForm((held) => ({ ...held, ...partOf(held) }));
  };

  const send = async () => {
    const { backend } = services;
    const capabilities = DeviceCapsStore.instance(services);
    const document = await documentOf(form, phoneTimeZone() ?? "UTC", (id) => capabilities.load(id));
    if (!isOpen.current) return;
    const id = form.opened?.automation.id;
    await (id === undefined
      ? AutomationApi.create(backend, document)
      : AutomationApi.update(backend, id, document));
    void queries.invalidateQueries({ queryKey: AutomationApi.key, exact: true });
    // The list does this too, but the way back may lead to a device.
    void GeofenceBackgroundService.instance(services).sync();
    if (isOpen.current) leave();
  };

  const save = () => {
    if (begun.current) return;
    const found = problemOf(form);
    setProblem(found);
    if (found) return;
    begun.current = true;
    setSaving(true);
    send().catch((error: unknown) => {
      begun.current = false;
      setSaving(false);
      setProblem(whyNotDone(error, S.wtSaveFailed, form.opened && { gone: S.aeGone }));
    });
  };

  return { form, change, saving, problem, save };
};
