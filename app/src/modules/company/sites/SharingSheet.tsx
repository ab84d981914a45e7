import { useState } from "react";
import { KsCheckbox, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { whyActionFailed } from "../companyWhy";
import type { Site, SiteDashboard } from "./Site";

interface Props {
  layer: LayerHandle;
  dashboard: SiteDashboard;
  sites: readonly Site[];
}

export const showSharing = (dashboard: SiteDashboard, sites: readonly Site[]) =>
  void openLayer((layer) => <SharingSheet layer={layer} dashboard={dashboard} sites={sites} />);

function SharingSheet({ layer, dashboard, sites }: Props) {
  const { backend } = useServices();
  // An id that matches no listed site stays among them.
  const [chosen, setChosen] = useState(dashboard.siteIds);
  return (
    <FormSheet
      layer={layer}
      title={dashboard.title}
      subtitle={S.csShownIn}
      canSave={chosen.length > 0}
      saveLabel={chosen.length > 0 ? S.wtSave : S.csChooseOne}
      onSave={() => CompanyApi.shareDashboard(backend, dashboard.id, chosen)}
      failure={whyActionFailed}
      done={S.csSharingSaved}
      reloads={[companyKeys.siteDashboards]}
    >
      <div>
        {sites.map(({ id, name }) => (
          <KsCheckbox
            key={id}
            label={name}
            checked={chosen.includes(id)}
            onChange={(isOn) => setChosen(isOn ? [...chosen, id] : chosen.filter((other) => other !== id))}
          />
        ))}
      </div>
    </FormSheet>
  );
}
