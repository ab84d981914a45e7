import { rarely } from "@/core/data/Load";
import { toast, useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { wallLock } from "@/platform/wallLock";
import { navigateTo } from "@/utils/appRouter";
import { readSiteChoices } from "@/utils/services/brand/sites";
import { useIsOpen } from "@/utils/useIsOpen";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";

/** Stands for the user's own site in place of an id. */
export const OWN_SITE = "";

/** The sites that the user may open, as seen from the one with this id. */
export const useSiteChoices = (from: string | undefined, enabled = true) =>
  useLoad({
    key: ["company", "sites", "choices", from],
    load: ({ site }) => site.load(),
    every: rarely,
    copy: { name: "sites", read: (sites) => readSiteChoices({ sites }), atOnce: true },
    enabled,
  });

/**
 * Goes to another site and there to the home page, or with `stay` to the page that is open. After a failure the user is
 * where they were.
 */
export const useSiteSwitch = ({
  onArrival,
  stay = false,
}: { onArrival?: () => void; stay?: boolean } = {}) => {
  const isOpen = useIsOpen();
  return useAction({
    idOf: (id: string) => id,
    oneAtATime: true,
    // A wall belongs to its site: in another one, people would switch the wrong machines.
    confirm: () => wallLock.passes(),
    async run(id, { site }) {
      await (id === OWN_SITE ? site.goHome() : site.enter(id, () => isOpen.current));
      onArrival?.();
      if (!stay) navigateTo("/home", { replace: true });
    },
    failed: (error, id) => whyNotDone(error, id === OWN_SITE ? S.cmSomethingWrong : S.stOpenFailed),
    tell: toast,
  });
};
