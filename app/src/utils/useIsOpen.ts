import { useEffect, useRef } from "react";

/** Whether the page is still open. A device may take long to answer, and people go elsewhere meanwhile. */
export function useIsOpen(): { readonly current: boolean } {
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);
  return isOpen;
}
