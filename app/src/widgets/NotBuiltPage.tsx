import ConstructionIcon from "~icons/material-symbols/construction-rounded";
import { KsAppBar, KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";

/** Stands in for a page that this version doesn't have yet. */
export const NotBuiltPage = () => (
  <>
    <KsAppBar title="" />
    <main>
      <KsEmptyState icon={ConstructionIcon} title={S.notImplemented} />
    </main>
  </>
);
