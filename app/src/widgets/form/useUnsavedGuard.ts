import { useRef } from "react";
import type { Question } from "@/config/themes";
import { useOpenForm } from "./openForms";

/**
 * For a page that is no form and has something to lose all the same. Call what it gives when that is saved and the page
 * leaves at once.
 */
export function useUnsavedGuard(
  unsaved: boolean,
  leaving: Partial<Question> = {},
  /** People gave the changes up. */
  drop: () => void = () => undefined,
) {
  const released = useRef(false);
  useOpenForm({ isUnsaved: () => unsaved && !released.current, leaving, drop });
  return () => void (released.current = true);
}
