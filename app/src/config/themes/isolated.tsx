import type { ReactNode } from "react";
import { KsParts } from "./surfaces/KsParts";

/** A name or a figure keeps its own direction: in Arabic "3 phase meter #1" and "24.6 °C" would be torn apart. */
export const isolated = (content: ReactNode): ReactNode => {
  if (typeof content === "number") return <bdi>{content}</bdi>;
  return typeof content === "string" ? (
    <bdi>
      <KsParts text={content} />
    </bdi>
  ) : (
    content
  );
};
