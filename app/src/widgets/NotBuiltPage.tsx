import ConstructionIcon from "~icons/material-symbols/construction-rounded";
import { KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";

/** Stands in for a page that this version doesn't have yet. */
export const NotBuiltPage = () => <KsEmptyState icon={ConstructionIcon} title={S.notImplemented} />;
