import { KsMotion } from "@/config/themes";

/** For the `ref` of what people have just added: it may have come below the fold. */
export const reveal = (element: HTMLElement | null) =>
  element?.scrollIntoView({ block: "nearest", behavior: KsMotion.still() ? "instant" : "smooth" });
