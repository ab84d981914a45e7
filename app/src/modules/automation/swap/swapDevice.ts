import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

/** An automation or a scene, and in how many places it uses the old device. */
export type SwapItem = Readonly<ReturnType<typeof readItem>>;

export interface SwapPlan {
  readonly automations: readonly SwapItem[];
  readonly scenes: readonly SwapItem[];
}

export const SwapPlan = {
  isEmpty: ({ automations, scenes }: SwapPlan) => automations.length + scenes.length === 0,
};

const readItem = ({ name, places }: JsonObject) => ({
  name: read.asText(name) ?? "",
  places: read.whole(places) ?? 1,
});

/** Asks where the device `from` is used. Only with `apply` does the backend put `to` in its place. */
export async function swapDevice(
  backend: Pick<KestrinBackend, "post">,
  { from, to, apply = false }: { from: string; to: string; apply?: boolean },
): Promise<SwapPlan> {
  const free = apply ? undefined : "free";
  const reply = read.object(await backend.post("/api/automations/swap-device", { from, to, apply }, free));
  return {
    automations: read.records(reply["automations"], readItem),
    scenes: read.records(reply["scenes"], readItem),
  };
}
