import type { Background } from "@/core/context/Background";

/** @public */
export const automation: Background = {
  onReturn: async (services) => (await import("./position/reportOnReturn")).reportOnReturn(services),
};
