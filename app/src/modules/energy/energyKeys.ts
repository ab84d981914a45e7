/** Pulling the page down reloads everything below `pulled`. */
const pulled = ["energy", "figures"] as const;

export const energyKeys = {
  pulled,
  history: [...pulled, "history"],
  cycle: [...pulled, "cycle"],
  alerts: [...pulled, "alerts"],
  unusual: [...pulled, "unusual"],
  meters: ["energy", "meters"],
  tariff: [...pulled, "tariff"],
  tariffOnPhone: ["energy", "tariffOnPhone"],
} as const;
