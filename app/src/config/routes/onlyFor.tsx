import type { ComponentType } from "react";
import { useViewer, type Audience } from "@/core/navigation/access";
import { NoAccess } from "@/widgets/page/NoAccess";

/** An address can be typed or sent: hiding the entry that leads to a page doesn't close it. */
export const onlyFor = (isFor: Audience, Page: ComponentType, isWholePage: boolean): ComponentType =>
  function GuardedPage() {
    return isFor(useViewer()) ? <Page /> : <NoAccess isWholePage={isWholePage} />;
  };
