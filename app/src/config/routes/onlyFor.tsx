import type { ComponentType } from "react";
import LockIcon from "~icons/material-symbols/lock-outline";
import { KsAppBar, KsEmptyState } from "@/config/themes";
import { useViewer, type Audience } from "@/core/navigation/access";
import { S } from "@/generated/S";

/** An address can be typed or sent: hiding the entry that leads to a page doesn't close it. */
export const onlyFor = (isFor: Audience, Page: ComponentType, isWholePage: boolean): ComponentType =>
  function GuardedPage() {
    const viewer = useViewer();
    if (isFor(viewer)) return <Page />;
    const refusal = (
      <div data-refused>
        <KsEmptyState icon={LockIcon} title={S.cmNoAccess} />
      </div>
    );
    if (!isWholePage) return refusal;
    return (
      <>
        <KsAppBar title={S.permissions} />
        <main>{refusal}</main>
      </>
    );
  };
