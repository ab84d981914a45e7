import { useRef } from "react";
import type { Question } from "@/config/themes";
import { useOpenForm } from "./openForms";

/**
 * For a page that is no form but can still lose changes. Call the returned function when they are saved and the page
 * closes at once.
 */
export function useUnsavedGuard(
  unsaved: boolean,
  leaving: Partial<Question> = {},
  /** Called when people discard the changes. */
  drop: () => void = () => undefined,
) {
  const released = useRef(false);
  useOpenForm({ isUnsaved: () => unsaved && !released.current, leaving, drop });
  return () => void (released.current = true);
}
