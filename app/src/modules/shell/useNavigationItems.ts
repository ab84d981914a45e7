/*
 * Recomputes the destinations only when the role or the server's layout changes, so other renders
 * get the same array.
 */
import { useMemo } from "react";
import { useStore } from "zustand";
import { useLogin, useServices } from "@/core/context/services";
import { navigationItems } from "./navigationItems";

export const useNavigationItems = () => {
  const authority = useLogin(({ tokenScope }) => tokenScope);
  const layout = useStore(useServices().pageLayouts.pages);
  return useMemo(() => navigationItems(authority, layout), [authority, layout]);
};
