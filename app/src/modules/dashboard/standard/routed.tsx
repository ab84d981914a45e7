/*
 * Turns the addresses of the two dashboard routes into props of the same view, one under the app's
 * navigation and one over it.
 */
import { Navigate, useParams, useSearchParams } from "react-router";
import { SingleDashboardView } from "./SingleDashboardView";

/** Its id is in the path or, from `navigateToDashboard`, in the query. */
export const SingleDashboardPage = () => {
  const [query] = useSearchParams();
  const id = useParams()["id"] ?? query.get("id");
  // An empty id counts as none, and replacing the entry keeps Back from returning here.
  if (!id) return <Navigate to="/dashboards" replace />;
  return (
    <SingleDashboardView
      id={id}
      title={query.get("title") || undefined}
      state={query.get("state") || undefined}
      hideToolbar={query.get("hideToolbar") === "true"}
    />
  );
};

export const FullscreenDashboardPage = () => <SingleDashboardView id={useParams()["id"] ?? ""} fullScreen />;
