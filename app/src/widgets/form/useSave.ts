import type { JsonObject } from "@kestrin/client";
import { QueryClientContext, type QueryKey } from "@tanstack/react-query";
import { use, useRef, useState } from "react";
import { showSnack, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { mayPass } from "@/utils/services/failure/failureOf";
import { sayWhy, type Why } from "@/utils/services/failure/whyNotDone";
import { sameJson } from "@/utils/sameJson";
import { findAdded } from "./findAdded";
import { SaveCalledOff } from "./SaveCalledOff";

export interface AfterSave<Answer> {
  /** Said after the reply. */
  done?: string | ((answer: Answer) => string) | undefined;
  /** What is loaded anew afterwards, also after a failure: without an answer nobody knows what happened. */
  reloads?: readonly QueryKey[] | undefined;
  /**
   * The draft of a new thing. Where the answer to a save was lost, people save once more: `reloads` then tell first
   * whether it is there already.
   */
  adds?: object | undefined;
  /** What to answer for a thing that is there already, where the opener needs more than that it is. */
  answerFor?: ((added: JsonObject) => Answer | undefined | Promise<Answer | undefined>) | undefined;
}

/** Saves what a layer holds, once at a time. Success closes the layer; a failure leaves it as it is, with a sentence. */
export function useSave<Answer>(
  layer: Pick<LayerHandle<Answer>, "open" | "close">,
  failure: Why = S.wtSaveFailed,
  { done, reloads = [], adds, answerFor = () => true as Answer }: AfterSave<Answer> = {},
) {
  const queries = use(QueryClientContext);
  const [saving, setSaving] = useState(false);
  const [problem, setProblem] = useState<string>();
  // Two taps can come before the view is drawn again.
  const running = useRef(false);
  const tried = useRef<{ adds: object; lists: readonly [QueryKey, unknown][] }>(undefined);

  /** The answer for what an earlier try has added. */
  const earlier = async () => {
    if (!adds || !queries) return undefined;
    if (!tried.current || !sameJson(tried.current.adds, adds)) {
      const lists = reloads.flatMap((queryKey) => queries.getQueriesData({ queryKey }));
      // Of a list that nobody has seen yet, all would be new.
      tried.current = { adds, lists: lists.filter(([, data]) => data !== undefined) };
      return undefined;
    }
    await Promise.all(reloads.map((queryKey) => queries.refetchQueries({ queryKey })));
    const { lists } = tried.current;
    const added = findAdded(
      adds,
      lists.map(([, data]) => data),
      lists.map(([queryKey]) => queries.getQueryData(queryKey)),
    );
    return added && answerFor(added);
  };

  const save = async (work: () => Answer | Promise<Answer>) => {
    if (running.current || !layer.open) return;
    running.current = true;
    setSaving(true);
    setProblem(undefined);
    try {
      const answer = (await earlier()) ?? (await work());
      // Undefined means dismissed to the opener. The layer stays busy while it leaves.
      layer.close(answer === undefined ? (true as Answer) : answer);
      if (done) showSnack(typeof done === "string" ? done : done(answer));
    } catch (error) {
      console.warn("not saved:", error instanceof Error ? error.message : error);
      // After a clear no there is nothing to look for: one that has come since is somebody else's.
      if (!mayPass(error)) tried.current = undefined;
      if (!(error instanceof SaveCalledOff)) setProblem(sayWhy(error, failure));
      running.current = false;
      setSaving(false);
    }
    for (const queryKey of reloads) void queries?.invalidateQueries({ queryKey });
  };
  return { saving, problem, setProblem, save };
}
