import GoneIcon from "~icons/material-symbols/search-off-rounded";
import { KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";
import { OtherSites } from "./OtherSites";

/** Shown for a thing that doesn't exist, at least not in this site. */
export const Gone = ({ title = S.notFound }: { title?: string }) => (
  <KsEmptyState icon={GoneIcon} title={title} extra={<OtherSites />} />
);
