import { createContext, use } from "react";

/** Opens the details of the tile around it. Only tiles on the page of a dashboard have it. */
export const AppDoor = createContext<(() => void) | undefined>(undefined);

/** Opens the details of the tile that the caller is part of. Undefined where it has none to open. */
export const useOpenDetails = () => use(AppDoor);
