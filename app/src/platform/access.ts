/** `blocked`: the system won't ask people again; only its settings can allow it. */
export type Access = "granted" | "refused" | "blocked";

/** Converts the values of the phone's plugins and of browsers. */
export const accessOf = (state: string): Access =>
  state === "granted" ? "granted" : state === "denied" ? "blocked" : "refused";
