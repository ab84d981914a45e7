import type { Actor } from "../people/people";

export interface LogEntry {
  readonly by: Actor;
  readonly category: "people" | "access" | "devices" | "dashboards" | "data" | "plan" | "settings";
  /** Follows the name of who did it: "invited kim@example.com". */
  readonly summary: string;
  readonly details?: readonly string[];
  readonly reason?: string;
}

export interface DatedEntry extends LogEntry {
  readonly at: number;
}
