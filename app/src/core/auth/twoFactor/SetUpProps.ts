import type { ReactNode } from "react";

export interface SetUpProps {
  onBack: () => void;
  onDone: () => void;
  /** Shown last on the page. */
  otherWay: ReactNode;
}
