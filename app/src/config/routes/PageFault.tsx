import { useLocation, useNavigate } from "react-router";
import BrokenIcon from "~icons/material-symbols/sentiment-dissatisfied-outline-rounded";
import { KsButton, KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";
import { hasPageBelow } from "@/utils/pageStack";

/** In place of a page that crashed. The frame around it lives on. */
export const PageFault = ({ onRetry }: { onRetry?: () => void }) => {
  const navigate = useNavigate();
  const here = useLocation();
  // The router lets go of an error when a page is opened, not when it is drawn anew.
  const openAnew = () => void navigate(here, { replace: true, state: here.state });
  return (
    <main data-page-fault>
      <KsEmptyState
        icon={BrokenIcon}
        title={S.somethingWentWrong}
        onRetry={onRetry ?? openAnew}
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
