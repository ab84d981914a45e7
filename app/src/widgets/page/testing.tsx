import { createMemoryRouter, Outlet, type RouteObject } from "react-router";
import { LeaveGuard } from "./LeaveGuard";

/** Pages that ask before they are left with unsaved changes, as all do in the app. */
export const guardedRouter = (children: RouteObject[], initialEntries = ["/"]) => {
  const element = (
    <>
      <Outlet />
      <LeaveGuard />
    </>
  );
  return createMemoryRouter([{ element, children }], { initialEntries });
};
