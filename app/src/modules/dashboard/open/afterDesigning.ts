/*
 * Tidies up once a designer has closed: the list and the cached design are dropped, and a new
 * dashboard that is still blank brings up an offer to delete it.
 */
import type { QueryClient } from "@tanstack/react-query";
import { showSnack } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { viewerNow } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { forgetDesign } from "@/modules/app_view/design/useAppDesign";
import { DashboardApi, isBlank, newDashboards, whyNotChanged } from "../DashboardApi";
import { dashboardsKey } from "../dashboardPaging";
import { mayDelete } from "../dashboardRights";

/**
 * The designer doesn't report what it saved. A new dashboard that was left blank would count against the plan
 * unnoticed.
 */
export const afterDesigning = async (services: Services, queries: QueryClient, id: string) => {
  // Taken out before any return, so a later call for the same id no longer treats it as new.
  const isNew = newDashboards.delete(id);
  const { user } = services.login.state.getState();
  if (!user) return;
  const reload = () => void queries.invalidateQueries({ queryKey: dashboardsKey });
  reload();
  await forgetDesign(services, queries, id);

  // If the fetch fails, the blank check is skipped quietly.
  const dashboard = isNew ? await DashboardApi.get(services, id).catch(() => undefined) : undefined;
  if (!dashboard || !isBlank(dashboard)) return;
  // A failure becomes a sentence too, so either result reaches `showSnack`, and the list is
  // reloaded in both cases.
  const remove = () =>
    void DashboardApi.delete(services, id)
      .then(() => S.dbgDeleted(dashboard.title), whyNotChanged)
      .then(showSnack)
      .finally(reload);
  showSnack(S.dbStillEmpty(dashboard.title), {
    action: mayDelete(viewerNow(services)) ? { label: S.delete, onTap: remove } : undefined,
  });
};
