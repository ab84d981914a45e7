import { useMemo } from "react";
import { useLogin } from "@/core/context/services";
import { navigationItems } from "./navigationItems";

export const useNavigationItems = () => {
  const authority = useLogin(({ tokenScope }) => tokenScope);
  const layout = useLogin(({ mobileLoginInfo }) => mobileLoginInfo?.pages);
  return useMemo(() => navigationItems(authority, layout), [authority, layout]);
};
