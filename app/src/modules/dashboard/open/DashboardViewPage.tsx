/*
 * Turns the address into the view's props; `edit` and `own` count by their presence, so even
 * `edit=0` sets `edit`.
 */
import { useParams, useSearchParams } from "react-router";
import { KestrinDashboardView } from "./KestrinDashboardView";

export const DashboardViewPage = () => {
  const [query] = useSearchParams();
  return (
    <KestrinDashboardView
      id={useParams()["id"] ?? ""}
      name={query.get("name") ?? undefined}
      edit={query.has("edit")}
      own={query.has("own")}
      device={query.get("device") ?? undefined}
    />
  );
};
