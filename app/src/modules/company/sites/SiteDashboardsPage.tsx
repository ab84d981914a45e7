/*
 * Lists the dashboards with the names of the sites that share them, and opens the sharing sheet
 * for people who can edit. Sites and dashboards are two loads joined into one, because a dashboard
 * holds only site ids and the names come from the other load. The sheet reloads the dashboards'
 * key after saving, which brings the rows up to date.
 */
import DashboardIcon from "~icons/material-symbols/dashboard-outline-rounded";
import { KsEmptyState, KsGroup, KsRow } from "@/config/themes";
import { together } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { KsPage } from "@/widgets/page/KsPage";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { companyWhyAny } from "../companyWhy";
import { noCompany } from "../noCompany";
import { showSharing } from "./SharingSheet";
import type { Site, SiteDashboard } from "./Site";
import { useSites } from "./useSites";

/**
 * Goes through the sites and not the ids, so names follow the order of the site list and ids that
 * aren't in it are skipped. If no name is left, the text is empty and the wording for "not shared"
 * takes over.
 */
const sharedWith = ({ siteIds }: SiteDashboard, sites: readonly Site[]) =>
  sites.flatMap(({ id, name }) => (siteIds.includes(id) ? [name] : [])).join(", ") || S.csNotShared;

export const SiteDashboardsPage = () => {
  const shared = useLoad({
    key: companyKeys.siteDashboards,
    load: ({ backend }) => CompanyApi.siteDashboards(backend),
  });
  return (
    <KsPage
      title={S.whDashboards}
      subtitle={S.csSharedBetween}
      load={together(useSites(), shared)}
      why={companyWhyAny}
      instead={noCompany}
    >
      {([{ sites, canEdit }, dashboards]) =>
        dashboards.length === 0 ? (
          <KsEmptyState icon={DashboardIcon} title={S.csNoDashboards} />
        ) : (
          <KsGroup>
            {dashboards.map((dashboard) => (
              <KsRow
                key={dashboard.id}
                title={dashboard.title}
                subtitle={sharedWith(dashboard, sites)}
                icon={DashboardIcon}
                onTap={canEdit ? () => void showSharing(dashboard, sites) : undefined}
              />
            ))}
          </KsGroup>
        )
      }
    </KsPage>
  );
};
