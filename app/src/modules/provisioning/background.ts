/*
 * Loads `OpenClaims` only when kept claims need it; the key `claims` must equal the one it keeps
 * them under.
 */
import type { Background } from "@/core/context/Background";

/** @public */
export const provisioning: Background = {
  unfinished: {
    claims: async (services, kept) =>
      (await import("./claim/OpenClaims")).OpenClaims.instance(services).finish(kept),
  },
  async onLeave({ unfinished }) {
    const kept = await unfinished.left("claims");
    if (kept) (await import("./claim/OpenClaims")).OpenClaims.tellLost(kept);
  },
};
