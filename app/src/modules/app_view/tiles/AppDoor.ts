import { createContext, use } from "react";

/** Around each tile of the dashboard's page. */
export const AppDoor = createContext<(() => void) | undefined>(undefined);

/** Opens the details of the tile that the caller is part of. Undefined where it has none to open. */
export const useAppDoor = () => use(AppDoor);
