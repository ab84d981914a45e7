/** `blocked`: the system won't ask people again; only its settings can allow it. */
export type Access = "granted" | "refused" | "blocked";

/** From the word that the phone's plugins and browsers have for it. */
export const accessOf = (state: string): Access =>
  state === "granted" ? "granted" : state === "denied" ? "blocked" : "refused";
