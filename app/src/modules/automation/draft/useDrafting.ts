import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { JsonObject } from "@kestrin/client";
import { showSnack, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { phoneTimeZone } from "@/platform/timeZone";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { useSave } from "@/widgets/form/useSave";
import { Automation } from "../Automation";
import { AutomationApi, whyNotSaved } from "../AutomationApi";
import { documentOf, fetchDraft, type DraftReply } from "./Draft";

const shortest = 5;

/** Drafts and saves, one request at a time. A draft costs credits, so it is no load: nothing repeats it unasked. */
export function useDrafting(layer: LayerHandle<boolean>, firstText: string) {
  const { backend } = useServices();
  const [reply, setReply] = useState<DraftReply>();
  const { saving, problem, setProblem, save } = useSave(
    layer,
    (error) => whyNotSaved(error, S.auDraftFailed),
    { reloads: [AutomationApi.key], adds: reply?.automation && { name: reply.automation.name } },
  );
  const [isDrafting, setDrafting] = useState(false);
  // Two taps can come before the view is drawn again.
  const running = useRef(false);
  const tz = () => phoneTimeZone() ?? "UTC";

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

  const keep = (drafted: JsonObject) =>
    save(async () => {
      await AutomationApi.create(backend, documentOf(drafted, tz()));
      showSnack(S.auDraftSaved(Automation.fromJson(drafted).name));
      return true;
    });

  return { reply, problem, isDrafting, isSaving: saving, draft, save: keep };
}
