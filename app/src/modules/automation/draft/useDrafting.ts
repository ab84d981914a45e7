import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { phoneTimeZone } from "@/platform/timeZone";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { useForm } from "@/widgets/form/useForm";
import { Automation } from "../Automation";
import { AutomationApi, whyNotSaved } from "../AutomationApi";
import { documentOf, fetchDraft, type DraftReply } from "./Draft";

const shortest = 5;
const tz = () => phoneTimeZone() ?? "UTC";

/** Drafts and saves, one request at a time. A draft costs credits, so it is no load: nothing repeats it unasked. */
export function useDrafting(layer: LayerHandle<boolean>, firstText: string) {
  const { backend } = useServices();
  const [reply, setReply] = useState<DraftReply>();
  const [problem, setProblem] = useState<string>();
  const drafted = reply?.draft;
  const form = useForm<object>({
    about: ["drafted automation"],
    ...(drafted && { blank: documentOf(drafted, tz()) }),
    write: (document) => AutomationApi.create(backend, document),
    adds: {
      list: async () => (await AutomationApi.list(backend)).automations.map(({ id, name }) => ({ id, name })),
      correct: ({ id }, document) => AutomationApi.update(backend, String(id), document),
    },
    done: drafted && S.auDraftSaved(Automation.fromJson(drafted).name),
    failed: (error) => whyNotSaved(error, S.auDraftFailed),
    reloads: [AutomationApi.key],
  });
  const [isDrafting, setDrafting] = useState(false);
  // Two taps can come before the view is drawn again.
  const running = useRef(false);

  const draft = async (typed: string) => {
    const text = typed.trim();
    if (text.length < shortest || running.current) return;
    running.current = true;
    setDrafting(true);
    setProblem(undefined);
    setReply(undefined);
    try {
      setReply(await fetchDraft(backend, text, tz()));
    } catch (error) {
      setProblem(whyNotDone(error, S.auDraftFailed));
    }
    running.current = false;
    setDrafting(false);
  };

  const draftFirst = useEffectEvent(() => void draft(firstText));
  // oxlint-disable-next-line react/set-state-in-effect -- the request starts here, and shows that it has
  useEffect(() => draftFirst(), []);

  const save = async () => {
    if ((await form.save()) !== undefined) layer.close(true);
  };

  return { reply, problem: problem ?? form.problem, isDrafting, isSaving: form.saving, draft, save };
}
