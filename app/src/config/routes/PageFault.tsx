import { useLocation, useNavigate } from "react-router";
import BrokenIcon from "~icons/material-symbols/sentiment-dissatisfied-outline-rounded";
import { KsButton, KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";
import { hasPageBelow } from "@/utils/pageStack";

/** In place of a page that crashed or could not be loaded. The frame around it lives on. */
export const PageFault = () => {
  const navigate = useNavigate();
  const here = useLocation();
  // Opened anew rather than drawn anew: a part that could not be loaded is asked for again.
  const retry = () => void navigate(here, { replace: true, state: here.state });
  return (
    <main>
      <KsEmptyState
        icon={BrokenIcon}
        title={S.somethingWentWrong}
        onRetry={retry}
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
