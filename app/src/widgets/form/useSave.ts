import { QueryClientContext, type QueryKey } from "@tanstack/react-query";
import { use, useRef, useState } from "react";
import { showSnack, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { sayWhy, type Why } from "@/utils/services/failure/whyNotDone";
import { SaveCalledOff } from "./SaveCalledOff";

export interface AfterSave<Answer> {
  /** Said after the reply. */
  done?: string | ((answer: Answer) => string) | undefined;
  /** What is loaded anew afterwards, also after a failure: without an answer nobody knows what happened. */
  reloads?: readonly QueryKey[] | undefined;
}

/** Saves what a layer holds, once at a time. Success closes the layer; a failure leaves it as it is, with a sentence. */
export function useSave<Answer>(
  layer: Pick<LayerHandle<Answer>, "open" | "close">,
  failure: Why = S.wtSaveFailed,
  { done, reloads = [] }: AfterSave<Answer> = {},
) {
  const queries = use(QueryClientContext);
  const [saving, setSaving] = useState(false);
  const [problem, setProblem] = useState<string>();
  // Two taps can come before the view is drawn again.
  const running = useRef(false);

  const save = async (work: () => Answer | Promise<Answer>) => {
    if (running.current || !layer.open) return;
    running.current = true;
    setSaving(true);
    setProblem(undefined);
    try {
      const answer = await work();
      // Undefined means dismissed to the opener. The layer stays busy while it leaves.
      layer.close(answer === undefined ? (true as Answer) : answer);
      if (done) showSnack(typeof done === "string" ? done : done(answer));
    } catch (error) {
      console.warn("not saved:", error instanceof Error ? error.message : error);
      if (!(error instanceof SaveCalledOff)) setProblem(sayWhy(error, failure));
      running.current = false;
      setSaving(false);
    }
    for (const queryKey of reloads) void queries?.invalidateQueries({ queryKey });
  };
  return { saving, problem, setProblem, save };
}
