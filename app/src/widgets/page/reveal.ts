import { KsMotion } from "@/config/themes";

/** The `ref` of something that people have just added: it scrolls into view if it is below the fold. */
export const reveal = (element: HTMLElement | null) =>
  element?.scrollIntoView({ block: "nearest", behavior: KsMotion.still() ? "instant" : "smooth" });
