/** Everything under `site` is loaded again by a manual refresh, and after a sensor was changed. */
const site = ["water", "site"] as const;

export const waterKeys = {
  site,
  sensors: [...site, "sensors"],
  readings: [...site, "readings"],
  mislinked: [...site, "mislinked"],
  history: [...site, "history"],
  week: ["water", "week"],
  alerts: ["water", "alerts"],
  bill: ["water", "bill"],
  tariff: ["water", "tariff"],
} as const;
