import GoneIcon from "~icons/material-symbols/search-off-rounded";
import { KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";
import { OtherSites } from "./OtherSites";

/** In place of a thing that isn't there, at least not in this site. */
export const Gone = ({ title = S.notFound }: { title?: string }) => (
  <KsEmptyState icon={GoneIcon} title={title} extra={<OtherSites />} />
);
