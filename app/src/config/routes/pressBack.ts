import { showOvDialog } from "@/config/themes";
import { S } from "@/generated/S";
import { backStack } from "@/utils/backStack";
import { hasPageBelow } from "@/utils/pageStack";

interface Ways {
  readonly back: () => unknown;
  readonly exit: () => unknown;
}

/** One press closes one thing: what covers the page, then the page, then, after a question, the app. */
export const pressBack = async ({ back, exit }: Ways) => {
  if (backStack.pressBack()) return;
  if (hasPageBelow()) {
    back();
    return;
  }
  const sure = await showOvDialog({
    title: S.areYouSureYouWantToExit,
    message: S.confirmToCloseTheApp,
    confirmText: "OK",
    cancelText: S.cancel,
  });
  if (sure) exit();
};
