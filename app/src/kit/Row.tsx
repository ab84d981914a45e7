import type { ReactNode } from "react";

/** Pieces side by side, wrapping where the room ends. */
export const Row = ({ children }: { children: ReactNode }) => (
  <div style={{ display: "flex", flexWrap: "wrap", gap: 12, alignItems: "center" }}>{children}</div>
);
