import { Suspense } from "react";
import { Outlet } from "react-router";

export const RootShell = () => (
  <Suspense>
    <Outlet />
  </Suspense>
);
