import { useMemo, useSyncExternalStore } from "react";
import { useLogin } from "@/core/context/services";
import { KestrinPermissions } from "@/utils/permissions";
import { onEvery } from "@/utils/useNow";
import type { AppDesign } from "../design/AppDesign";
import { AppZone } from "../design/AppZone";
import { useOnceLetGo } from "../design/useAppDesign";

/** The zones that this user sees at this time of day. The same array until a zone appears or disappears. */
export const useShownZones = ({ zones }: AppDesign): readonly AppZone[] => {
  const isAdmin = useLogin(({ user }) => KestrinPermissions.isAdmin(user));
  const marks = useSyncExternalStore(onEvery.minute, () =>
    zones.map((zone) => Number(AppZone.isShown(zone, { isAdmin, now: new Date() }))).join(""),
  );
  return useOnceLetGo(useMemo(() => zones.filter((_, place) => marks[place] === "1"), [zones, marks]));
};
