import { useState } from "react";
import { KsCheckbox, KsNote, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveOver } from "@/widgets/form/saveOver";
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
  const { backend } = useServices();
  const read = async () => (await CompanyApi.siteDashboards(backend)).find((one) => one.id === id) ?? null;
  const stored = useLoad({ key: ["company", "sharingOf", id], load: read, once: true });
  const [edited, setEdited] = useState<readonly string[]>();
  // An id that matches no listed site stays among them.
  const chosen = edited ?? stored.data?.siteIds ?? [];
  const isMissingSite = Boolean(stored.data) && chosen.length === 0;
  return (
    <FormSheet
      layer={layer}
      title={title}
      subtitle={S.csShownIn}
      canSave={chosen.length > 0}
      saveLabel={isMissingSite ? S.csChooseOne : S.wtSave}
      onSave={() =>
        saveOver({
          before: stored.data?.siteIds ?? [],
          edited: chosen,
          read: async () => (await read())?.siteIds,
          write: (siteIds) => CompanyApi.shareDashboard(backend, id, siteIds),
        })
      }
      failure={whyActionFailed}
      done={S.csSharingSaved}
      reloads={[companyKeys.siteDashboards]}
    >
      <Loaded small load={stored} why={companyWhyAny}>
        {(found) =>
          found ? (
            <div>
              {sites.map((site) => (
                <KsCheckbox
                  key={site.id}
                  label={site.name}
                  checked={chosen.includes(site.id)}
                  onChange={(isOn) =>
                    setEdited(isOn ? [...chosen, site.id] : chosen.filter((other) => other !== site.id))
                  }
                />
              ))}
            </div>
          ) : (
            <KsNote text={S.cwGoneAny} />
          )
        }
      </Loaded>
    </FormSheet>
  );
}
