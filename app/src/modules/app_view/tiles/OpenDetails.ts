import { createContext, use } from "react";

/** Opens the details of the tile around it. Only tiles on the page of a dashboard have it. */
export const OpenDetails = createContext<(() => void) | undefined>(undefined);

/** Undefined where the tile has no details to open. */
export const useOpenDetails = () => use(OpenDetails);
