import type { QueryClient } from "@tanstack/react-query";
import type { Services } from "@/core/context/services";
import type { ChangeableLoad } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import * as read from "@/utils/read";
import { serverNow } from "@/utils/serverTime";
import { userSetting } from "@/utils/services/account/userSetting";
import { DashboardCustomization, type Change, type StoredChoices } from "./DashboardCustomization";

type Needs = Pick<Services, "client" | "offlineCache"> & { readonly queries: QueryClient };

const setting = userSetting("kestrinDashboards", read.object);
const key = ["dashboard choices"];
const copy = { name: "dashboard choices", read: read.object, atOnce: true };
const freshFor = 60_000;

const load = ({ client, queries }: Needs, staleTime: number) =>
  queries.fetchQuery({ queryKey: key, queryFn: () => setting.read(client), staleTime });

const write = async (
  { client, queries, offlineCache }: Needs,
  how: (now: StoredChoices) => StoredChoices,
  free?: true,
) => {
  const { stay } = client;
  const stored = await setting.change(client, how, free);
  if (stay.aborted) return;
  queries.setQueryData(key, stored);
  void offlineCache.put(copy.name, stored);
};

/** Fails, and writes nothing, when what is stored can't be read first. */
const change = (needs: Needs, id: string, how: Change, free?: true) =>
  write(needs, (now) => DashboardCustomization.changed(now, id, how), free);

/** @public What this person chose for their dashboards: in the user settings, and so the same on all their phones. */
export const DashboardCustomizationService = {
  change,

  async refresh(needs: Needs): Promise<void> {
    await load(needs, 0);
  },

  get: async (needs: Needs, id: string) => DashboardCustomization.find(await load(needs, freshFor), id),

  /** For a dashboard that is gone: its cover would take room for good. Never fails. */
  forget: (needs: Needs, id: string): Promise<void> =>
    write(needs, ({ [id]: _gone, ...others }) => others, true).catch(() => undefined),

  /** Never fails. */
  stampOpened: (needs: Needs, id: string): Promise<void> =>
    change(needs, id, () => ({ lastOpened: serverNow() }), true).catch(() => undefined),
};

/** @public The stored choices, for a view. `DashboardCustomization.of` reads an entry. */
export const useDashboardChoices = (): ChangeableLoad<StoredChoices> =>
  useLoad({ key, load: ({ client }) => setting.read(client), copy, freshFor });
