import { useEffect, useEffectEvent, useState } from "react";
import { modalOf, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { phoneTimeZone } from "@/platform/timeZone";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { Automation } from "../Automation";
import { AutomationApi, whyNotSaved } from "../AutomationApi";
import { askForPlace } from "../position/askForPlace";
import { documentOf, fetchDraft, type DraftReply } from "./Draft";

const shortest = 5;
const tz = () => phoneTimeZone() ?? "UTC";

/**
 * Drafts and saves, one request at a time. A draft costs credits, so it doesn't use `useLoad`, which repeats
 * requests.
 */
export function useDrafting(layer: LayerHandle<boolean>, firstText: string) {
  const services = useServices();
  const { backend } = services;
  const [reply, setReply] = useState<DraftReply>();
  const description = useForm({
    about: ["automation", "description", firstText],
    blank: { text: firstText },
    async save({ text }) {
      setReply(undefined);
      setReply(await fetchDraft(backend, text.trim(), tz()));
    },
    failed: S.auDraftFailed,
  });
  const drafted = reply?.draft;
  const form = useForm<object>({
    about: ["drafted automation"],
    ...(drafted && { blank: documentOf(drafted, tz()) }),
    save: saveNew((document) => AutomationApi.create(backend, document), {
      list: async () => (await AutomationApi.list(backend)).automations.map(({ id, name }) => ({ id, name })),
      correct: ({ id }, document) => AutomationApi.update(backend, String(id), document),
    }),
    done: drafted && S.auDraftSaved(Automation.fromJson(drafted).name),
    failed: (error) => whyNotSaved(error, S.auDraftFailed),
    reloads: [AutomationApi.key],
  });

  const draft = () => {
    if (description.draft.text.trim().length >= shortest) void description.save();
  };
  const draftFirst = useEffectEvent(() => firstText && draft());
  useEffect(() => void draftFirst(), []);

  const close = (isSaved?: boolean) => {
    description.drop();
    layer.close(isSaved);
  };
  const save = async () => {
    // One that was saved without an answer, and described anew since, is corrected.
    if (drafted) form.change(() => documentOf(drafted, tz()));
    if ((await form.save()) === undefined) return;
    if (reply?.automation) askForPlace(services, reply.automation.kind);
    close(true);
  };
  // Who only looks at the draft of an idea loses nothing.
  const unsaved = description.draft.text !== firstText;

  return {
    reply,
    problem: description.problem ?? form.problem,
    isDrafting: description.saving,
    isSaving: form.saving,
    description,
    modal: modalOf({ ...layer, close }, { busy: form.saving, unsaved }),
    draft,
    save,
  };
}
