/*
 * Opens a sheet with a checkbox for each site and saves which of them a dashboard is shared with.
 * The dashboard passed in gives only its id and title. The selected ids come from a read of their
 * own, become the form's draft, and are replaced as a whole with each tap.
 */
import { KsCheckbox, openLayer, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { toggled } from "@/utils/toggled";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { Loaded } from "@/widgets/page/Loaded";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { companyWhyAny, whyActionFailed } from "../companyWhy";
import type { Site, SiteDashboard } from "./Site";

interface Props {
  layer: LayerHandle;
  dashboard: SiteDashboard;
  sites: readonly Site[];
}

export const showSharing = (dashboard: SiteDashboard, sites: readonly Site[]) =>
  openLayer((layer) => <SharingSheet layer={layer} dashboard={dashboard} sites={sites} />);

function SharingSheet({ layer, dashboard: { id, title }, sites }: Props) {
  const form = useForm({
    about: ["company", "sharingOf", id],
    ...saveOver({
      // Fetches all the dashboards and picks this one by id. Null means that the list no longer
      // has it.
      read: async ({ backend }) =>
        (await CompanyApi.siteDashboards(backend)).find((one) => one.id === id) ?? null,
      // Sends the complete list of ids and not a difference, so a draft that began from old data
      // would drop sites that others have added.
      write: ({ siteIds }, { backend }) => CompanyApi.shareDashboard(backend, id, siteIds),
    }),
    failed: whyActionFailed,
    done: S.csSharingSaved,
    reloads: [companyKeys.siteDashboards],
  });
  // False while there is no draft, because undefined isn't 0; `canSave` therefore checks the draft
  // separately. Selected ids without a checkbox count too, so saving can be possible with no box
  // ticked.
  const isMissingSite = form.draft?.siteIds.length === 0;
  return (
    <FormSheet
      layer={layer}
      form={form}
      title={title}
      subtitle={S.csShownIn}
      canSave={form.draft !== undefined && !isMissingSite}
      saveLabel={isMissingSite ? S.csChooseOne : S.wtSave}
    >
      <Loaded small load={form.load} why={companyWhyAny}>
        {/* Ids of sites that aren't listed stay selected. */}
        {({ siteIds }) => (
          <div>
            {sites.map((site) => (
              <KsCheckbox
                key={site.id}
                label={site.name}
                checked={siteIds.includes(site.id)}
                onChange={() => form.change({ siteIds: toggled(siteIds, site.id) })}
              />
            ))}
          </div>
        )}
      </Loaded>
    </FormSheet>
  );
}
