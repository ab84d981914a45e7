import { useEffect, useEffectEvent, useState } from "react";
import { showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { useIsOpen } from "@/utils/useIsOpen";
import { useKeptDraft } from "@/widgets/form/useKeptDraft";
import { saveOver } from "@/widgets/form/saveOver";
import { useSavePage } from "@/widgets/form/useSavePage";
import { Automation } from "../Automation";
import { AutomationApi, whyNotSaved } from "../AutomationApi";
import { GeofenceBackgroundService } from "../position/GeofenceBackgroundService";
import { documentOf, formOf, problemOf, type AutomationForm } from "./AutomationForm";

export type Change = (change: (form: AutomationForm) => Partial<AutomationForm>) => void;

type Document = Awaited<ReturnType<typeof documentOf>>;

/** What sets it off is one thing: half of one person's and half of another's would be nobody's. */
const partsOf = ({ name, tz, conditions, actions, ...when }: Document) => ({
  ...{ name, tz, conditions, actions },
  when: [when],
});
type Parts = ReturnType<typeof partsOf>;
const wholeOf = ({ when: [when], ...rest }: Parts) => ({ ...rest, ...when });

/** What people have made of an automation and not saved yet. */
export const useAutomationDraft = (about: string) => useKeptDraft<AutomationForm>(`automation ${about}`);

/** The form and its save. It stays as it is until the backend has taken it, also when the phone ends the app. */
export const useAutomationEditor = (about: string, start: () => AutomationForm) => {
  const services = useServices();
  const [first] = useState(start);
  const [form = first, changeForm] = useAutomationDraft(about);
  const { saving, problem, setProblem, save } = useSavePage(
    (error) => whyNotSaved(error, S.wtSaveFailed, form.opened && { gone: S.aeGone }),
    {
      list: "/smart/automations",
      reloads: [AutomationApi.key],
      adds: form.opened ? undefined : { name: form.name },
    },
  );
  const isOpen = useIsOpen();

  const change: Change = (partOf) => {
    setProblem(undefined);
    changeForm((held = first) => ({ ...held, ...partOf(held) }));
  };
  const leave = useEffectEvent(() => changeForm(() => undefined));
  useEffect(() => () => leave(), []);

  const send = async () => {
    const { backend } = services;
    const capabilities = DeviceCapsStore.instance(services);
    const asSent = async (edited: AutomationForm) =>
      partsOf(await documentOf(edited, (id) => capabilities.load(id)));
    const document = await asSent(form);
    const opened = form.opened?.automation;
    const before = opened && (await asSent(formOf(opened)));
    // Leaving during the look-ups takes the save back.
    if (!isOpen.current) return;
    const create = (edited: Parts) => AutomationApi.create(backend, wholeOf(edited));
    if (!opened || !before) await create(document);
    else
      await saveOver({
        before,
        edited: document,
        async read() {
          const { automations } = await AutomationApi.list(backend);
          const now = automations.find(({ id }) => id === opened.id);
          if (now && Automation.isFlow(now)) throw new Error("It has become a flow");
          return now && asSent(formOf(now));
        },
        write: (merged) => AutomationApi.update(backend, opened.id, wholeOf(merged)),
        saveAsNew: create,
      });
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
