import { createContext, use, useEffect, useState, type ReactNode } from "react";
import { AppIslandKeeper } from "./AppIslandKeeper";

const PageKeeper = createContext<AppIslandKeeper | undefined>(undefined);

/** The keeper of the page, otherwise one for as long as the caller is mounted. */
export const useIslandKeeper = (): AppIslandKeeper => {
  const [own] = useState(() => new AppIslandKeeper());
  useEffect(() => () => own.dispose(), [own]);
  return use(PageKeeper) ?? own;
};

/** Goes around the zones of a page, which then share a keeper. */
export const KeepsIslands = ({ children }: { children: ReactNode }) => {
  const keeper = useIslandKeeper();
  return <PageKeeper value={keeper}>{children}</PageKeeper>;
};
