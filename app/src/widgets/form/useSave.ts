import { useRef, useState } from "react";
import type { LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/brand/whyNotDone";

/** What did not work, said unless the cause is a general one such as no connection; or the whole sentence for an error. */
export type Failure = string | ((error: unknown) => string);

/** Saves what a layer holds, once at a time. Success closes the layer; a failure leaves it as it is, with a sentence. */
export function useSave<Answer>(layer: LayerHandle<Answer>, failure: Failure = S.wtSaveFailed) {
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
    } catch (error) {
      console.warn("not saved:", error instanceof Error ? error.message : error);
      setProblem(typeof failure === "string" ? whyNotDone(error, failure) : failure(error));
      running.current = false;
      setSaving(false);
    }
  };
  return { saving, problem, setProblem, save };
}
