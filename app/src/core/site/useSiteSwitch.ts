import { useRef, useState } from "react";
import { showErrorNotification } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { wallLock } from "@/platform/wallLock";
import { navigateTo } from "@/utils/appRouter";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";

/** In place of a site's id: the user's own. */
export const OWN_SITE = "";

/** The sites that the user may open, as seen from the one with this id. */
export const useSiteChoices = (from: string | undefined) => {
  const { site } = useServices();
  return useLoad({ key: ["company", "sites", "choices", from], load: () => site.load(), every: rarely });
};

/**
 * Goes to another site and there to the home page, or with `stay` to the page that is open. After a failure the user is
 * where they were.
 */
export const useSiteSwitch = ({
  onArrival,
  stay = false,
}: { onArrival?: () => void; stay?: boolean } = {}) => {
  const { site } = useServices();
  const [goingTo, setGoingTo] = useState<string>();
  // Two taps can come before the view is drawn again.
  const isUnderWay = useRef(false);

  const go = async (id: string) => {
    if (isUnderWay.current) return;
    isUnderWay.current = true;
    try {
      // A wall belongs to its site: whoever comes next would switch the machines of another.
      if (!(await wallLock.passes())) return;
      setGoingTo(id);
      await (id === OWN_SITE ? site.goHome() : site.enter(id));
      onArrival?.();
      if (!stay) navigateTo("/home", { replace: true });
    } catch (error) {
      showErrorNotification(whyNotDone(error, id === OWN_SITE ? S.cmSomethingWrong : S.stOpenFailed));
    } finally {
      isUnderWay.current = false;
      setGoingTo(undefined);
    }
  };
  return { goingTo, go: (id: string) => void go(id) };
};
