/*
 * Shows the company's sites as cards, with actions that depend on the right to edit and on the
 * number of sites. The view that `useSites` loads feeds both the page and `useSiteActions`, so the
 * actions judge by the same list that the user sees. Cards get handlers only where the action is
 * possible, and people who can't edit get notes in place of the controls.
 */
import NewSiteIcon from "~icons/material-symbols/add-business-outline-rounded";
import DashboardsIcon from "~icons/material-symbols/dashboard-customize-outline-rounded";
import { KsFab, KsGroup, KsNote, KsRow } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { KsPage } from "@/widgets/page/KsPage";
import { companyWhyAny } from "../companyWhy";
import { NoCompany, noCompany } from "../noCompany";
import type { SitesView } from "./Site";
import { SiteCard } from "./SiteCard";
import { useSiteActions } from "./useSiteActions";
import { useSites } from "./useSites";

/**
 * A negative limit means that there is none, so only the count is shown. With 3 of 5 sites in use,
 * the wording gets 5 first and then 3.
 */
const usage = ({ used, limit }: SitesView) => (limit < 0 ? S.csCount(used) : S.csOfLimit(limit, used));

export const CompanySitesPage = () => {
  const view = useSites();
  const { create, open, moveOut } = useSiteActions(view.data);
  return (
    <KsPage
      title={S.csTitle}
      subtitle={view.data?.sites.length ? usage(view.data) : ""}
      load={view}
      why={companyWhyAny}
      instead={noCompany}
      fab={view.data?.canEdit && <KsFab label={S.csNew} icon={NewSiteIcon} onTap={() => void create()} />}
    >
      {({ sites, canEdit }) => {
        if (sites.length === 0) return <NoCompany />;
        // Moving a device or sharing a dashboard takes a second site. With just one, a note is
        // shown and device chips get no handler.
        const hasSeveral = sites.length >= 2;
        return (
          <>
            {!hasSeveral && <KsNote text={canEdit ? S.csOneSiteAdmin : S.csOneSite} />}
            {sites.map((site) => (
              <SiteCard
                key={site.id}
                site={site}
                onTap={canEdit ? () => void open(site) : undefined}
                onTapDevice={canEdit && hasSeveral ? (device) => void moveOut(device, site) : undefined}
              />
            ))}
            {hasSeveral && canEdit && (
              <KsGroup>
                <KsRow
                  title={S.csShareDash}
                  subtitle={S.csShareDashBody}
                  icon={DashboardsIcon}
                  onTap={() => navigateTo("/company/sites/dashboards")}
                />
              </KsGroup>
            )}
            {hasSeveral && !canEdit && <KsNote text={S.csSwitchOnWeb} />}
          </>
        );
      }}
    </KsPage>
  );
};
