import { useEffect, useEffectEvent, useState } from "react";
import { useBack } from "@/config/themes";
import { navigateTo } from "@/utils/appRouter";
import type { Path } from "@/utils/paths";
import { useSave, type AfterSave, type Failure } from "./useSave";

interface Options extends AfterSave<unknown> {
  /** Where people land when the page was opened by its address. */
  list: Path;
  /** Before the page is left. */
  onSaved?: () => void;
}

/** Leads back from a page whose work is done, or to `list` when it was opened by its address. */
export function useLeave(list: Path) {
  // By an effect, so that work which ends after people have left takes no other page away.
  const [isDone, setDone] = useState(false);
  const leave = useEffectEvent(useBack() ?? (() => navigateTo(list, { replace: true })));
  useEffect(() => {
    if (isDone) leave();
  }, [isDone]);
  return () => setDone(true);
}

/** `useSave` for a page that is a form: success leads back. */
export function useSavePage(failure: Failure, { list, onSaved, ...after }: Options) {
  const leave = useLeave(list);
  const close = () => {
    onSaved?.();
    leave();
  };
  return useSave({ open: true, close }, failure, after);
}
