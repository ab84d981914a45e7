import type { ReactNode } from "react";

/** Components side by side, in as many lines as they need. */
export const Row = ({ children }: { children: ReactNode }) => (
  <div style={{ display: "flex", flexWrap: "wrap", gap: 12, alignItems: "center" }}>{children}</div>
);
