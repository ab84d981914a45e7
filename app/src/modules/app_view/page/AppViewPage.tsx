/*
 * Opens the dashboard whose id is in the route.
 */
import { useParams } from "react-router";
import { AppDashboardPage } from "./AppDashboardPage";

export const AppViewPage = () => <AppDashboardPage dashboardId={useParams()["id"] ?? ""} />;
