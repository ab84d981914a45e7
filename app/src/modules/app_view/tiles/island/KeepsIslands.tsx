import { createContext, use, useEffect, useState, type ReactNode } from "react";
import { AppIslandKeeper } from "./AppIslandKeeper";

const PageKeeper = createContext<AppIslandKeeper | undefined>(undefined);

/** The keeper of the page, else one that lives as long as the caller. */
export const useIslandKeeper = (): AppIslandKeeper => {
  const [own] = useState(() => new AppIslandKeeper());
  useEffect(() => () => own.dispose(), [own]);
  return use(PageKeeper) ?? own;
};

/** Around the zones of a page. */
export const KeepsIslands = ({ children }: { children: ReactNode }) => {
  const keeper = useIslandKeeper();
  return <PageKeeper value={keeper}>{children}</PageKeeper>;
};
