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

/** `useSave` for a page that is a form: success leads back. */
export function useSavePage(failure: Failure, { list, onSaved, ...after }: Options) {
  // By an effect, so that a save which ends after people have left takes no other page away.
  const [isSaved, setSaved] = useState(false);
  const leave = useEffectEvent(useBack() ?? (() => navigateTo(list, { replace: true })));
  useEffect(() => {
    if (isSaved) leave();
  }, [isSaved]);

  const close = () => {
    onSaved?.();
    setSaved(true);
  };
  return useSave({ open: true, close }, failure, after);
}
