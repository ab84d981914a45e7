import type { ReactNode } from "react";

interface Props {
  children: ReactNode;
  /** In pixels. */
  maxWidth?: number;
}

/** A centred column, so that lines stay readable on a wide screen. */
export const KsConstrained = ({ children, maxWidth = 640 }: Props) => (
  <div style={{ width: "100%", maxWidth, marginInline: "auto" }}>{children}</div>
);
