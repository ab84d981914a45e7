import type { Path } from "@/utils/paths";
import type { Why } from "@/utils/services/failure/whyNotDone";
import { useLeave } from "../page/useLeave";
import { useSave, type AfterSave } from "./useSave";

interface Options extends AfterSave<unknown> {
  /** Where people land when the page was opened by its address. */
  list: Path;
  /** Before the page is left. */
  onSaved?: () => void;
}

/** `useSave` for a page that is a form: success leads back. */
export function useSavePage(failure: Why, { list, onSaved, ...after }: Options) {
  const leave = useLeave(list);
  const close = () => {
    onSaved?.();
    leave();
  };
  return useSave({ open: true, close }, failure, after);
}
