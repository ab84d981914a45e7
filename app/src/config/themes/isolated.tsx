import type { ReactNode } from "react";

/** A name or a figure keeps its own direction: in Arabic "3 phase meter #1" and "24.6 °C" would be torn apart. */
export const isolated = (content: ReactNode): ReactNode =>
  typeof content === "string" || typeof content === "number" ? <bdi>{content}</bdi> : content;
