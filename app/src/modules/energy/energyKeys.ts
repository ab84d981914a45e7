/** What a pull loads anew stands under `pulled`. The tariff doesn't: somebody may be editing it. */
const pulled = ["energy", "figures"] as const;

export const energyKeys = {
  pulled,
  history: [...pulled, "history"],
  cycle: [...pulled, "cycle"],
  alerts: [...pulled, "alerts"],
  unusual: [...pulled, "unusual"],
  meters: ["energy", "meters"],
  tariff: ["energy", "tariff"],
  tariffOnPhone: ["energy", "tariffOnPhone"],
} as const;
