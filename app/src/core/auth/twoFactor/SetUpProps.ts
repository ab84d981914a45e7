import type { ReactNode } from "react";

export interface SetUpProps {
  onBack: () => void;
  onDone: () => void;
  /** Last on the page. */
  otherWay: ReactNode;
}
