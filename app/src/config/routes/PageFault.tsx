import { useLocation, useNavigate, useRouteError } from "react-router";
import BrokenIcon from "~icons/material-symbols/sentiment-dissatisfied-outline-rounded";
import { KsButton, KsEmptyState, showErrorNotification } from "@/config/themes";
import { S } from "@/generated/S";
import { hasPageBelow } from "@/utils/pageStack";
import { RetryOnWall } from "@/widgets/RetryOnWall";

/**
 * For code that failed to load: a newer version of the app may have replaced this one, with other files, and some
 * engines never request a failed file again. False without a network: then the page stays.
 */
export const startAnew = async (): Promise<boolean> => {
  const isReachable = await fetch("/", { cache: "no-store" }).then(
    ({ ok }) => ok,
    () => false,
  );
  if (isReachable) location.reload();
  return isReachable;
};

/** A view whose code failed to load throws the same error at every try, until the app restarts. */
const failedDownloads = new WeakSet<Error>();
addEventListener("vite:preloadError", ({ payload }) => void failedDownloads.add(payload));

/** In place of a page that crashed, or whose code is missing. The frame around it lives on. */
export const PageFault = ({ isMissing = false }) => {
  const navigate = useNavigate();
  const here = useLocation();
  const error = useRouteError();
  // The router clears an error when a page is opened, not when it renders again.
  const openAnew = () => navigate(here, { replace: true, state: here.state });
  const needsStart = isMissing || (error instanceof Error && failedDownloads.has(error));
  const startOrTell = async () => {
    if (!(await startAnew())) showErrorNotification(S.cwNetwork);
  };
  return (
    <main data-page-fault>
      <RetryOnWall onRetry={needsStart ? startAnew : openAnew} />
      <KsEmptyState
        icon={BrokenIcon}
        title={S.somethingWentWrong}
        onRetry={() => void (needsStart ? startOrTell : openAnew)()}
        extra={
          hasPageBelow() && (
            <KsButton look="text" onClick={() => void navigate(-1)}>
              {S.scBack}
            </KsButton>
          )
        }
      />
    </main>
  );
};
