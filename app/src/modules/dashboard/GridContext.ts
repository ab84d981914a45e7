import type { QueryClient } from "@tanstack/react-query";
import type { Services } from "@/core/context/services";
import type { ChangeableLoad } from "@/core/data/Load";
import type { Provisional } from "@/utils/services/device/commandThing";
import type { Viewer } from "@/core/navigation/access";
import type { Why } from "@/utils/services/failure/whyNotDone";
import type { Card } from "./cards";
import type { StoredChoices } from "./choices/DashboardCustomization";
import type { ListedDashboard } from "./ListedDashboard";

/** Something that is done to one dashboard. */
export interface Job {
  /** What it does, and the dashboard's id: another job for the same dashboard doesn't wait. */
  readonly id: string;
  readonly confirm?: () => Promise<boolean>;
  readonly atOnce?: () => Provisional;
  /** Returns the message to show when it is done. */
  readonly run: () => Promise<string | void>;
  readonly failed: Why;
}

/** The context for the menu of a card. */
export interface GridContext extends Services {
  readonly queries: QueryClient;
  readonly viewer: Viewer;
  readonly dashboards: ChangeableLoad<readonly ListedDashboard[]>;
  readonly choices: ChangeableLoad<StoredChoices>;
  readonly knownTags: readonly string[];
  readonly perform: (job: Job) => void;
  readonly open: (card: Card) => void;
}
